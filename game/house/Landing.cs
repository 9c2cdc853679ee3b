namespace Mollips;

/// <summary>A sign, a letter or a star: it lands where it covers none of the others, and where no present hides it.</summary>
public sealed class Landing : Component
{
    static readonly List<Landing> all = [];

    /// <summary>What is drawn of it, from its own point and at its own size.</summary>
    public required Rect Area { get; init; }

    /// <summary>Where it is, or as little aside of it as there is room; in view, if it is there.</summary>
    public Vector3 FindPlace()
    {
        const float Step = 0.2f, Farthest = 6;
        Vector3 place = Transform.Position;
        bool isSeen = IsInView(AreaAt(place));
        for (float way = 0; way < Farthest; way += Step)
        {
            foreach (float aside in (ReadOnlySpan<float>)[way, -way])
            {
                Vector3 spot = place with { X = place.X + aside };
                if (IsFree(spot) && (!isSeen || IsInView(AreaAt(spot)))) return spot;
            }
        }

        return place;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    static bool IsInView(Rect area) => Camera.Main is { } camera
        && MathF.Abs(area.Centre.X - camera.Transform.Position.X) + (area.Width / 2) < camera.Extents().X;

    Rect AreaAt(Vector3 place)
    {
        float size = Transform.LocalScale.X;
        return new Rect(place.X + (Area.X * size), place.Y + (Area.Y * size), Area.Width * size, Area.Height * size);
    }

    bool IsFree(Vector3 spot)
    {
        Rect area = AreaAt(spot);
        foreach (Landing other in all)
        {
            // What rolls counts where it will lie.
            Vector3 place = other.Get<CollectibleReward>()?.Place ?? other.Transform.Position;
            if (other != this && other.AreaAt(place).Overlaps(area)) return false;
        }

        return ItemManager.Instance?.activeHatchableBoxList.Exists(box => box.Transform.Position.Z < spot.Z
            && box.spriteRenderer is { } picture && Rect.Between(picture.WorldBounds.Min.XY(), picture.WorldBounds.Max.XY()).Overlaps(area)) != true;
    }
}
