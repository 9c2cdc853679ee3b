namespace Mollips;

/// <summary>The dark screen with a spotlight in which eggs and boxes are tapped open.</summary>
public sealed class HatchingUI : UserInterfaceBase
{
    public delegate void OnHatchingCompleteEvent(string eventKey);

    /// <summary>The screen closes. Told the tag of the item or the key of the creature that came out of a box.</summary>
    public static event OnHatchingCompleteEvent? OnHatchingComplete;

    public static HatchingUI? Instance { get => field == null ? null : field; private set; }

    /// <param name="instant">Without any flight: the first egg of the game.</param>
    public void Open(Egg egg, bool instant) { }

    /// <summary>The egg has hatched: the baby stands in the light now.</summary>
    public void OnEggHatch() => OnHatchingComplete?.Invoke("");

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }
}
