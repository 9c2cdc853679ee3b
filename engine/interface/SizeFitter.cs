namespace Engine;

/// <summary>Makes its rectangle as large as its layout, text or picture would like to be.</summary>
public sealed class SizeFitter : Component
{
    public bool Width { get; init; } = true;

    public bool Height { get; init; } = true;

    internal Vector2 Fit(Vector2 size, RectTransform rect)
    {
        Vector2 preferred = rect.PreferredSize(size.X) ?? size;
        return new Vector2(Width ? preferred.X : size.X, Height ? preferred.Y : size.Y);
    }

    protected internal override void OnEnabled()
    {
        Owner.RectTransform.Fitter = this;
        Owner.RectTransform.ContentChanged();
    }

    protected internal override void OnDisabled() => Owner.RectTransform.Fitter = null;
}
