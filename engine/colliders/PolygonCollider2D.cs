namespace Engine;

/// <summary>A free shape: three corners or more, in order round it.</summary>
public sealed class PolygonCollider2D : Collider2D
{
    public PolygonCollider2D() => Points = [new(0, 1), new(-1, -1), new(1, -1)];

    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            if (value.Count < 3) throw new ArgumentException($"A polygon needs three corners, not {value.Count}.");
            Vector2[] copy = [.. value];
            field = copy;
            SetCorners(copy);
        }
    }
}
