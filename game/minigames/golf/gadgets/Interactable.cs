namespace Mollips.Golf;

/// <summary>Something in a level that listens to the button of its colour.</summary>
public abstract class Interactable : Component
{
    public InteractableColor interactableColor;
    public InteractableType interactableType;

    /// <summary>Takes the colour, where the gadget is not drawn in it.</summary>
    public SpriteRenderer? indicatorSprite;

    public SoundItem? OnButtonDownSound, OnButtonUpSound;

    /// <summary>Seconds that a press lasts at least: who only taps the button gets the whole movement too.</summary>
    public float shortestPress;

    bool isHeld;
    Routine? tap;

    public InteractableColor GetInteractableColor() => interactableColor;

    public InteractableType GetInteractableType() => interactableType;

    protected override void Wake()
    {
        if (indicatorSprite is null) return;
        indicatorSprite.Enabled = interactableColor != InteractableColor.NONE;
        indicatorSprite.Colour = interactableColor switch
        {
            InteractableColor.YELLOW => new Colour(1, 235 / 255f, 4 / 255f),
            InteractableColor.GREEN => new Colour(0, 1, 0),
            InteractableColor.RED => new Colour(1, 0, 0),
            InteractableColor.BLUE => new Colour(0, 0, 1),
            _ => indicatorSprite.Colour,
        };
    }

    protected override void Start()
    {
        InteractablesHandler.OnButtonDown += OnButtonDownEvent;
        InteractablesHandler.OnButtonUp += OnButtonUpEvent;
    }

    protected override void OnDestroyed()
    {
        InteractablesHandler.OnButtonDown -= OnButtonDownEvent;
        InteractablesHandler.OnButtonUp -= OnButtonUpEvent;
    }

    protected virtual void OnButtonDown() => PlaySound(OnButtonDownSound);

    protected virtual void OnButtonUp() => PlaySound(OnButtonUpSound);

    /// <summary>In place of the last sound that a gadget of this kind has made.</summary>
    protected SoundObject? PlaySound(SoundItem? item)
    {
        GameManager? game = GameManager.Instance;
        if (game?.GetSoundObject(interactableType) is { } last) last.Stop();
        SoundObject? sound = SoundManager.Play(item);
        game?.SetSoundObject(interactableType, sound);
        return sound;
    }

    void OnButtonDownEvent(InteractableColor color)
    {
        if (color != interactableColor) return;
        isHeld = true;
        if (tap is not null) return;
        OnButtonDown();
        if (shortestPress > 0) tap = Run(FinishTap());
    }

    void OnButtonUpEvent(InteractableColor color)
    {
        if (color != interactableColor) return;
        isHeld = false;
        if (tap is null) OnButtonUp();
    }

    IEnumerator<Wait> FinishTap()
    {
        yield return Wait.Seconds(shortestPress);
        tap = null;
        if (!isHeld) OnButtonUp();
    }
}
