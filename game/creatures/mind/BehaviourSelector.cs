using Engine;

namespace Mollips;

/// <summary>Finds what serves a creature best right now.</summary>
public static class BehaviourSelector
{
    /// <summary>Less than this is not worth a walk.</summary>
    public const int MIN_FALLBACK_UTILITY = 15;

    static readonly Vector2 surroundings = new(320, 10);
    static readonly List<Collider2D> colliders = [];
    static readonly List<ObjectOfInterest> objects = [];

    /// <summary>The best thing to use, or none.</summary>
    public static AIAction? SelectNextAction(GrownAnimal animal)
    {
        OOI_TYPE wanted = FindWish(animal);
        Trace(animal, $" Selected type {wanted}.");
        SceneObject? usedLast = wanted == OOI_TYPE.GENERIC ? animal.animalAI.lastNonNullAction?.Owner : null;
        ObjectOfInterest? best = null;
        int highest = 0;
        foreach (ObjectOfInterest candidate in GetSurroundingActions(animal))
        {
            if (candidate.objectType != wanted || !candidate.CheckAvailability(animal, checkIntent: true)) continue;
            int utility = candidate.CalculateUtility(animal) + Chance.Range(0, 5);
            if (utility > highest && candidate.Owner != usedLast) (best, highest) = (candidate, utility);
        }

        if (animal is Kid { readyToGrowUp: true })
        {
            Trace(animal, " Selected Action null (Kid ready to grow)");
            return null;
        }

        if (highest < MIN_FALLBACK_UTILITY)
        {
            Trace(animal, $" Selected Action null (fallback). Highest Utility was {highest}");
            return null;
        }

        Trace(animal, " Selected Action");
        return best;
    }

    /// <summary>All things to use around a creature. The list serves until the next call.</summary>
    public static List<ObjectOfInterest> GetSurroundingActions(GrownAnimal animal)
    {
        colliders.Clear();
        objects.Clear();
        Query2D.Box(animal.Transform.Position.XY(), surroundings, Layers.DefaultMask, colliders);
        foreach (Collider2D collider in colliders) collider.Owner.GetAll(objects);
        return objects;
    }

    /// <summary>It is as hungry as can be, and there is a place where it could eat.</summary>
    internal static bool IsHungryNearFood(GrownAnimal animal)
    {
        if (animal.GetNeedValue(ANIMAL_NEEDS.HUNGER) != 0) return false;
        HouseController house = HouseController.Instance!;
        if (animal is not Adult) return house.babyFoodMachine != null;
        foreach (RoomData room in house.rooms)
        {
            if (room.GetRoomKey() == "Kitchen") return room.isActive;
        }

        return false;
    }

    /// <summary>Hunger before sleep before play. What it sought in vain last time is passed over once.</summary>
    static OOI_TYPE FindWish(GrownAnimal animal)
    {
        AnimalAI ai = animal.animalAI;
        OOI_TYPE? inVain = ai.lastAction is null && !ai.hasLookedElsewhere ? (ai.lastNonNullAction as ObjectOfInterest)?.objectType : null;
        ai.hasLookedElsewhere = inVain is not null;
        if (inVain != OOI_TYPE.FOOD && IsHungryNearFood(animal)) return OOI_TYPE.FOOD;
        if (inVain != OOI_TYPE.SLEEP && animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) == 0) return OOI_TYPE.SLEEP;
        return OOI_TYPE.GENERIC;
    }

    static void Trace(GrownAnimal animal, string message) =>
        TraceLogging.Log(TraceLogging.LogPrio.LOW, typeof(BehaviourSelector), animal.GetAnimalKey() + message);
}
