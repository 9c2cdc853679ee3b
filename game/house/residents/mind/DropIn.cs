namespace Mollips;

/// <summary>
/// Finds what a creature would use where the player lets go of it: the piece on whose mark it or the finger is, else the one before which
/// it hangs, else the first one on its way to the floor.
/// </summary>
static class DropIn
{
    /// <summary>So little above a mark it is on it, and so little above the floor it only wants to stand again.</summary>
    const float Near = 1.2f;

    /// <summary>A free place on which it stands or the finger lies; its feet hang below the finger.</summary>
    public static SlotHint? FindMark(GrownAnimal animal, Vector3 finger)
    {
        const float Aside = 0.7f, Sunk = 0.3f;
        Vector2 feet = animal.Transform.Position.XY(), hand = Camera.Main!.FromScreen(finger).XY();
        return HouseController.Instance!.slotHints
            .Where(hint => hint != null && hint.IsHintActive() && (IsOn(Way(hint, feet)) || IsOn(Way(hint, hand))))
            .MinBy(hint => MathF.Min(Way(hint, feet).LengthSquared(), Way(hint, hand).LengthSquared()));

        static Vector2 Way(SlotHint hint, Vector2 from) => hint.Transform.Position.XY() - from;
        static bool IsOn(Vector2 way) => way is { X: > -Aside and < Aside, Y: > -Near and < Sunk };
    }

    /// <summary>The piece with this mark, or else what lies at the middle of its lower half.</summary>
    public static SceneObject? FindUnder(GrownAnimal animal, SlotHint? mark) =>
        mark?.Owner.GetInParents<ItemBase>() is { } item
            ? item.Owner
            : Query2D.Point(LowerHalf(animal), ~(1 << GameLayers.Animal | 1 << Layers.IgnoreRaycast))?.Owner;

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

    /// <summary>The best action of the first piece on its way to the floor, as the picture shows it. To a meal one walks.</summary>
    public static ObjectOfInterest? Below(GrownAnimal animal)
    {
        const float Narrow = 0.1f;
        Vector2 place = LowerHalf(animal);
        Vector3 feet = animal.Transform.Position;
        float floor = Floor.HeightAt(feet.Z);
        if (feet.Y - floor < Near) return null;
        List<Collider2D> things = [];
        Query2D.Box(
            new Vector2(place.X, (place.Y + floor) / 2), new Vector2(Narrow, place.Y - floor), 1 << GameLayers.ObjectOfInterest, things);
        return things.Where(thing => thing.WorldBounds.Max.Y < place.Y).OrderByDescending(static thing => thing.WorldBounds.Max.Y)
            .Select(thing => Best(thing.Owner, animal)).FirstOrDefault(static use => use is { interestObject: not Food });
    }

    static Vector2 LowerHalf(GrownAnimal animal)
    {
        Bounds drawn = animal.skeletonAnimation.WorldBounds;
        return new Vector2(drawn.Centre.X, drawn.Centre.Y - (drawn.Size.Y / 4));
    }
}
