namespace Engine;

/// <summary>Lets the interface of a scene hear fingers and mouse. While it is disabled the whole interface is dead.</summary>
public sealed class EventSystem : Component
{
    readonly Pointers pointers = new();

    /// <summary>That of the newest scene.</summary>
    public static EventSystem? Current { get; private set; }

    protected internal override void Wake()
    {
        Current = this;
        Owner.NeverRests = true;
    }

    protected internal override void OnDisabled() => pointers.LetGo();

    protected internal override void Update() => pointers.Follow();
}
