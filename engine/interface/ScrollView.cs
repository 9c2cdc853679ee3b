namespace Engine;

/// <summary>A window onto content larger than itself. It follows the finger, glides on, and springs back from beyond its ends.</summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll
{
    /// <summary>Units for one notch of the wheel.</summary>
    const float Notch = 60;

    Vector2 velocity, dragStart, contentStart;

    /// <summary>Moves it: of several the one that came last.</summary>
    PointerEvent? finger;

    /// <summary>What moves; a child of the scroll view.</summary>
    public required RectTransform Content { get; init; }

    public bool IsHorizontal { get; init; }

    public bool IsVertical { get; init; } = true;

    /// <summary>0 to 1 each: x 0 shows the left end, y 1 the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            (Vector2 low, Vector2 room) = Room();
            return new Vector2(Share(-low.X, room.X), Share(-low.Y, room.Y));
        }
        set
        {
            (Vector2 low, Vector2 room) = Room();
            Content.AnchoredPosition -= low + (Vector2.Clamp(value, Vector2.Zero, Vector2.One) * room);
            Content.AnchoredPosition += Excess();
            velocity = Vector2.Zero;
        }
    }

    internal bool HidesSomething => Free(Room().Room) != Vector2.Zero;

    public void OnBeginDrag(PointerEvent pointer) => Hold(pointer, pointer.PressedIn(Owner.RectTransform));

    public void OnDrag(PointerEvent pointer)
    {
        // Another one has let go: this one goes on from where it is.
        if (finger is null) Hold(pointer, pointer.In(Owner.RectTransform));
        if (finger != pointer) return;
        Vector2 before = Content.AnchoredPosition;
        Content.AnchoredPosition = contentStart + Free(pointer.In(Owner.RectTransform) - dragStart);

        // Beyond an end it follows more and more reluctantly.
        Content.AnchoredPosition += Excess() / 2;
        if (Time.UnscaledDelta > 0) velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - before) / Time.UnscaledDelta, 0.5f);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (finger == pointer) finger = null;
    }

    public void OnScroll(PointerEvent pointer)
    {
        Content.AnchoredPosition -= Free(pointer.Scroll) * Notch;
        Content.AnchoredPosition += Excess();
        velocity = Vector2.Zero;
    }

    /// <summary>A finger also finds it between the things on it.</summary>
    protected internal override void Wake()
    {
        if (Get<Graphic>() is null) Owner.Add(new Image { Colour = Colour.Clear });
    }

    protected internal override void OnEnabled() => Owner.RectTransform.ClipsContent = true;

    protected internal override void OnDisabled()
    {
        Owner.RectTransform.ClipsContent = false;
        finger = null;
        velocity = Vector2.Zero;
    }

    protected internal override void LateUpdate()
    {
        float seconds = Time.UnscaledDelta;
        if (finger is not null)
        {
            // A finger that rests before it lets go throws nothing.
            velocity *= MathF.Exp(-10 * seconds);
            return;
        }

        Vector2 excess = Excess();
        if (velocity == Vector2.Zero && excess == Vector2.Zero) return;
        Vector2 step = velocity * seconds;
        if (excess.X != 0) step.X = Settle(excess.X, seconds);
        if (excess.Y != 0) step.Y = Settle(excess.Y, seconds);
        velocity = new Vector2(excess.X == 0 ? velocity.X : 0, excess.Y == 0 ? velocity.Y : 0) * MathF.Exp(-3 * seconds);
        if (velocity.LengthSquared() < 1) velocity = Vector2.Zero;
        Content.AnchoredPosition += step;
    }

    static float Share(float hidden, float room) => room > 0 ? hidden / room : 0;

    static float Settle(float excess, float seconds) => MathF.Abs(excess) < 0.5f ? excess : excess * (1 - MathF.Exp(-12 * seconds));

    void Hold(PointerEvent pointer, Vector2 from)
    {
        finger = pointer;
        velocity = Vector2.Zero;
        dragStart = from;
        contentStart = Content.AnchoredPosition;
    }

    Vector2 Free(Vector2 way) => new(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);

    /// <summary>Where the content's lower left corner lies from the view's, and how much of it does not fit.</summary>
    (Vector2 Low, Vector2 Room) Room()
    {
        RectTransform view = Owner.RectTransform;
        Rect content = Content.Rect;
        Vector2 scale = Content.LocalScale.XY();
        Vector2 corner = Content.LocalPosition.XY() + (content.Min * scale) - view.Rect.Min;
        return (corner, Vector2.Max(Vector2.Zero, (content.Size * scale) - view.Size));
    }

    /// <summary>The way back to where the content fills the view again. Content that fits lies at the left and at the top.</summary>
    Vector2 Excess()
    {
        (Vector2 low, Vector2 room) = Room();
        float top = Owner.RectTransform.Size.Y - (Content.Size.Y * Content.LocalScale.Y);
        float x = Math.Clamp(low.X, -room.X, 0), y = top > 0 ? top : Math.Clamp(low.Y, -room.Y, 0);
        return Free(new Vector2(x, y) - low);
    }
}
