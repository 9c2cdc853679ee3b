namespace Engine;

/// <summary>Something to press: a thick sweet whose face goes down under the finger.</summary>
public sealed class Button : Component, IPointerPress, IPointerClick
{
    const float Depth = 6;

    /// <summary>From pressed over a little too large to rest.</summary>
    static readonly Curve release = new(new(0, 0, 6, 6), new(0.5f, 3), new(1, 1));

    TweenHandle move, scale;
    Vector2 rest;
    bool isDown;

    /// <summary>What happens on a click; it can be added to, taken from and replaced.</summary>
    public Action? Clicked { get; set; }

    public bool IsInteractable
    {
        get;
        set
        {
            field = value;
            Pale?.SetActive(!value);
        }
    } = true;

    /// <summary>It asks to be pressed, so nobody taps there in vain.</summary>
    public bool Calls { get; set; }

    /// <summary>What goes down on a press, with everything on it. The rest of the button stays.</summary>
    public RectTransform? Face { get; init; }

    /// <summary>Covers the button while it cannot be pressed.</summary>
    public SceneObject? Pale { get; init; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable || Face == null || isDown) return;
        if (!move.IsRunning) rest = Face.AnchoredPosition;
        isDown = true;
        Animate(rest - new Vector2(0, Depth), 0.97f, 0.06f);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!isDown) return;
        isDown = false;
        Animate(rest, 1, 0.2f);
        scale.Ease(release);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable && pointer.Button == MouseButton.Left) Clicked?.Invoke();
    }

    void Animate(Vector2 position, float size, float seconds)
    {
        move.Cancel();
        scale.Cancel();
        move = Tween.MoveAnchored(Face!, position, seconds).Ease(Ease.CubicOut);
        scale = Tween.Scale(Face!, size, seconds);
    }
}
