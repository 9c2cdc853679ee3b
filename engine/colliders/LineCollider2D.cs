namespace Engine;

/// <summary>A line with round ends: what rolls along it feels neither its corners nor where the next one begins.</summary>
public sealed class LineCollider2D : Collider2D
{
    public LineCollider2D() => Points = [new(-0.5f, 0), new(0.5f, 0)];

    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            if (value.Count < 2) throw new ArgumentException($"A line needs two points, not {value.Count}.");
            Vector2[] copy = [.. value];
            field = copy;
            SetCorners(copy);
        }
    }

    public float Thickness
    {
        get;
        set
        {
            field = value;
            SetCorners([.. Points]);
        }
    } = 0.1f;

    internal override bool IsClosed => false;

    internal override float Reach(Vector3 worldScale) => Thickness / 2 * MathF.Max(MathF.Abs(worldScale.X), MathF.Abs(worldScale.Y));
}
