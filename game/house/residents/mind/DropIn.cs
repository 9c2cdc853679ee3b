namespace Mollips;

/// <summary>Finds what a creature would use where the player lets go of it.</summary>
static class DropIn
{
    /// <summary>What lies at the middle of its lower half.</summary>
    public static Collider2D? FindUnder(GrownAnimal animal)
    {
        Bounds drawn = animal.skeletonAnimation.WorldBounds;
        Vector2 point = new(drawn.Centre.X, drawn.Centre.Y - (drawn.Size.Y / 4));
        return Query2D.Point(point, ~(1 << GameLayers.Animal | 1 << Layers.IgnoreRaycast));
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

    /// <summary>What stands below it, if that takes creatures that are dropped on it.</summary>
    public static ObjectOfInterest? Below(GrownAnimal animal)
    {
        const float Far = 20;
        Vector3 place = animal.Transform.Position;
        if (!Query.Ray(place, -Vector3.UnitY, Far, 1 << GameLayers.ObjectOfInterest, triggers: true, out Hit hit)) return null;
        if (hit.Object.GetInParents<ObjectOfInterest>() is not { canDropIn: true } thing) return null;
        return thing.CheckAvailability(animal, checkIntent: false) ? thing : null;
    }
}
