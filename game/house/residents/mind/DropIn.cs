namespace Mollips;

/// <summary>Finds what a creature would use where the player lets go of it.</summary>
static class DropIn
{
    /// <summary>The piece on whose mark it stands, or hangs a little above it, or else what lies at the middle of its lower half.</summary>
    public static SceneObject? FindUnder(GrownAnimal animal)
    {
        const float Aside = 0.7f, Reach = 1.2f, Sunk = 0.3f;
        SlotHint? mark = HouseController.Instance!.slotHints
            .Where(hint => hint != null && hint.IsHintActive() && Way(hint) is { X: > -Aside and < Aside, Y: > -Reach and < Sunk })
            .MinBy(hint => Way(hint).LengthSquared());
        if (mark?.Owner.GetInParents<ItemBase>() is { } item) return item.Owner;
        return Query2D.Point(LowerHalf(animal), ~(1 << GameLayers.Animal | 1 << Layers.IgnoreRaycast))?.Owner;

        Vector2 Way(SlotHint hint) => (hint.Transform.Position - animal.Transform.Position).XY();
    }

    /// <summary>The action of a thing that serves it best, if the thing takes creatures that are dropped on it.</summary>
    public static ObjectOfInterest? Best(SceneObject thing, GrownAnimal animal)
    {
        ObjectOfInterest? best = null;
        int highest = 0;
        foreach (ObjectOfInterest candidate in thing.GetAll<ObjectOfInterest>())
        {
            if (!candidate.canDropIn || !candidate.CheckAvailability(animal, checkIntent: false)) continue;
            if (candidate.objectType == OOI_TYPE.SLEEP && animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) > 90) continue;
            int utility = candidate.CalculateUtility(animal);
            if (best is null || utility > highest) (best, highest) = (candidate, utility);
        }

        return best;
    }

    /// <summary>
    /// The first thing on its way to the floor, as the picture shows it, that takes creatures which are dropped on it. To food one walks.
    /// </summary>
    public static ObjectOfInterest? Below(GrownAnimal animal)
    {
        const float Narrow = 0.1f;
        Vector2 place = LowerHalf(animal);
        float floor = Floor.HeightAt(animal.Transform.Position.Z);
        List<Collider2D> things = [];
        Query2D.Box(
            new Vector2(place.X, (place.Y + floor) / 2), new Vector2(Narrow, place.Y - floor), 1 << GameLayers.ObjectOfInterest, things);
        return things.Where(thing => thing.WorldBounds.Max.Y < place.Y).OrderByDescending(static thing => thing.WorldBounds.Max.Y)
            .SelectMany(static thing => thing.Owner.GetAll<ObjectOfInterest>())
            .FirstOrDefault(use =>
                use is { canDropIn: true, objectType: not OOI_TYPE.FOOD } && use.CheckAvailability(animal, checkIntent: false));
    }

    static Vector2 LowerHalf(GrownAnimal animal)
    {
        Bounds drawn = animal.skeletonAnimation.WorldBounds;
        return new Vector2(drawn.Centre.X, drawn.Centre.Y - (drawn.Size.Y / 4));
    }
}
