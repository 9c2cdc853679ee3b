namespace Mollips;

/// <summary>The parts of a scene's interface that code from elsewhere reaches for. That of the newest scene counts.</summary>
public sealed class CanvasReferences : Component
{
    public Image? fadeBox;

    /// <summary>The bars above and below a story.</summary>
    public Image? letterboxTop, letterboxBot;

    /// <summary>Switched off while nothing in the main canvas may be pressed.</summary>
    public RayCaster? graphicRaycaster;

    /// <summary>Switched off while the whole interface is dead.</summary>
    public EventSystem? eventSystem;

    public static CanvasReferences? Instance { get => field.Living(); private set; }

    protected override void Wake() => Instance = this;

    protected override void Start() => eventSystem = EventSystem.Current;
}
