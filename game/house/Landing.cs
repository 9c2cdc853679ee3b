namespace Mollips;

/// <summary>A sign, a letter or a star: it lands where it covers none of the others and no egg, and where no present and nobody hides it.</summary>
public sealed class Landing : Component
{
    static readonly List<Landing> all = [];

    /// <summary>What is drawn of it, from its own point and at its own size.</summary>
    public required Rect Area { get; init; }

    /// <summary>It is drawn before all that stands on the floor.</summary>
    public bool IsOnTop { get; init; }

    /// <summary>Where it is, or as little aside of it as there is room in the open house; in view, if it is there.</summary>
    public Vector3 FindPlace()
    {
        const float Step = 0.2f, Farthest = 6;
        Vector3 place = Inside(Transform.Position);
        bool isSeen = HouseController.IsInSight(place.X);
        for (float way = 0; way < Farthest; way += Step)
        {
            foreach (float aside in (ReadOnlySpan<float>)[way, -way])
            {
                Vector3 spot = Inside(place with { X = place.X + aside });
                if (IsFree(spot) && (!isSeen || HouseController.IsInSight(spot.X))) return spot;
            }
        }

        return place;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    /// <summary>As near to a place as all of it lies in the light, where a finger finds it.</summary>
    Vector3 Inside(Vector3 place)
    {
        if (HouseController.Instance is not { activeAreaConfiner.WorldBounds: var light }) return place;
        Rect area = AreaAt(place);
        return place with { X = place.X + MathF.Max(light.Min.X - area.X, 0) + MathF.Min(light.Max.X - area.Max.X, 0) };
    }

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

        return IsOnTop || HouseController.Instance?.IsHidden(area, spot.Z) != true;
    }
}
