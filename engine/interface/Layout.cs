namespace Engine;

/// <summary>Arranges the active rectangles below it. Disabled, it leaves them where they are.</summary>
public abstract class Layout : Component
{
    float spacing;
    Vector2 padding;
    Vector2 alignment = new(0.5f);

    public float Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            Changed();
        }
    }

    /// <summary>Room left free at both sides, and at top and bottom.</summary>
    public Vector2 Padding
    {
        get => padding;
        set
        {
            padding = value;
            Changed();
        }
    }

    /// <summary>Where the content stands when there is more room: (0, 1) is the upper left.</summary>
    public Vector2 Alignment
    {
        get => alignment;
        set
        {
            alignment = value;
            Changed();
        }
    }

    internal abstract Vector2 PreferredSize(RectTransform rect, float width);

    internal abstract void Arrange(RectTransform rect);

    protected internal override void OnEnabled()
    {
        Owner.RectTransform.Layout = this;
        Changed();
    }

    protected internal override void OnDisabled() => Owner.RectTransform.Layout = null;

    private protected void Changed()
    {
        if (IsActiveAndEnabled) Owner.RectTransform.ContentChanged();
    }

    private protected static bool IsArranged(Transform child) => child is RectTransform && child.Owner.IsActive;

    /// <summary>Upper left corner of content that is so large, right and down from the corner of the rectangle.</summary>
    private protected Vector2 Begin(RectTransform rect, Vector2 content)
    {
        Vector2 free = rect.Size - (2 * padding) - content;
        return padding + new Vector2(free.X * alignment.X, free.Y * (1 - alignment.Y));
    }
}
