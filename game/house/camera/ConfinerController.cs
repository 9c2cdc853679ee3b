namespace Mollips;

/// <summary>Keeps an upright area of the house as a polygon, for the cameras and for whoever asks what lies in it.</summary>
public class ConfinerController : Component
{
    /// <summary>Only its shape is read: it takes no taps and no drops.</summary>
    public required PolygonCollider2D confiner;

    public Bounds Bounds => confiner.WorldBounds;

    public virtual void RebuildConfiner(Bounds newRoomBounds)
    {
        Vector3 place = confiner.Transform.Position;
        Vector2 min = (newRoomBounds.Min - place).XY(), max = (newRoomBounds.Max - place).XY();
        confiner.Points = [min, new(min.X, max.Y), max, new(max.X, min.Y)];
    }

    /// <summary>The share of an area's width that lies inside.</summary>
    public float CheckAreaWithinConfiner(Bounds area)
    {
        Bounds own = Bounds;
        float overlap = MathF.Min(area.Max.X, own.Max.X) - MathF.Max(area.Min.X, own.Min.X);
        return overlap <= 0 ? 0 : overlap / area.Size.X;
    }
}
