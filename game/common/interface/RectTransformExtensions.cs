namespace Mollips;

/// <summary>Where elements of the interface lie. A rectangle's x and y are its lower left corner.</summary>
public static class RectTransformExtensions
{
    /// <summary>Elements that only touch do not overlap.</summary>
    /// <param name="allowInverse">Mirrored elements count as what they cover.</param>
    public static bool Overlaps(this RectTransform a, RectTransform b, bool allowInverse = false)
    {
        Rect r = WorldRect(a), s = WorldRect(b);
        if (allowInverse) (r, s) = (Upright(r), Upright(s));
        return r.Overlaps(s);
    }

    /// <summary>From its lower left corner in the world, with the size that is drawn.</summary>
    public static Rect GetWorldRect(this RectTransform rectTransform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectTransform.GetWorldCorners(corners);
        Vector2 size = rectTransform.Size * rectTransform.WorldScale.XY();
        return new Rect(corners[0].X, corners[0].Y, size.X, size.Y);
    }

    public static Rect ViewportRect(this RectTransform rectTransform)
    {
        Vector2 place = rectTransform.AnchoredPosition, size = rectTransform.OwnSize;
        return new Rect(place.X, place.Y, size.X, size.Y);
    }

    /// <summary>Its own size, round its place in the world.</summary>
    static Rect WorldRect(this RectTransform rectTransform)
    {
        Vector2 size = rectTransform.OwnSize * rectTransform.WorldScale.XY();
        Vector2 corner = rectTransform.Position.XY() - (size / 2);
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    static Rect Upright(Rect rect) => Rect.Between(Vector2.Min(rect.Min, rect.Max), Vector2.Max(rect.Min, rect.Max));
}
