namespace Engine;

/// <summary>Keeps the whole view inside the box round an area. Where the area is smaller than the view, it is centred.</summary>
public sealed class Confiner
{
    Rect? known;

    public bool Enabled { get; set; } = true;

    public PolygonCollider2D? Area
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    /// <summary>The area has changed: measure it anew.</summary>
    public void Forget() => known = null;

    internal void Confine(ref Vector3 at, float size)
    {
        if (!Enabled || Area is not { IsDestroyed: false } area) return;
        known ??= Rect.Between(area.WorldBounds.Min.XY(), area.WorldBounds.Max.XY());
        at.X = Confine(at.X, size * Screen.Aspect, known.Value.Min.X, known.Value.Max.X);
        at.Y = Confine(at.Y, size, known.Value.Min.Y, known.Value.Max.Y);
    }

    static float Confine(float at, float half, float min, float max) =>
        max - min <= 2 * half ? (min + max) / 2 : Math.Clamp(at, min + half, max - half);
}
