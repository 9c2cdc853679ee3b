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

    /// <summary>Food for the hungry, a bed for the tired; where there is none, and for all others, something to play with. Or nothing.</summary>
    public static AIAction? SelectNextAction(GrownAnimal animal)
    {
        if (animal is Kid { readyToGrowUp: true }) return null;

        // What has just not helped is passed over once.
        AnimalAI ai = animal.animalAI;
        OOI_TYPE inVain = ai.hasLookedElsewhere ? OOI_TYPE.GENERIC : (ai.lastNonNullAction as ObjectOfInterest)?.objectType ?? OOI_TYPE.GENERIC;
        ai.hasLookedElsewhere = inVain != OOI_TYPE.GENERIC;

        ObjectOfInterest? best = null;
        if (inVain != OOI_TYPE.FOOD && IsHungryNearFood(animal)) best = FindBest(animal, OOI_TYPE.FOOD);
        if (best is null && inVain != OOI_TYPE.SLEEP && animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) == 0) best = FindBest(animal, OOI_TYPE.SLEEP);
        best ??= FindBest(animal, OOI_TYPE.GENERIC);
        TraceLogging.Log(TraceLogging.LogPrio.LOW, typeof(BehaviourSelector), $"{animal.GetAnimalKey()} Selected Action {best?.interestObject.Name}");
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

    static ObjectOfInterest? FindBest(GrownAnimal animal, OOI_TYPE wanted)
    {
        SceneObject? usedLast = wanted == OOI_TYPE.GENERIC ? animal.animalAI.lastNonNullAction?.Owner : null;
        ObjectOfInterest? best = null;
        int highest = MIN_FALLBACK_UTILITY - 1;
        foreach (ObjectOfInterest candidate in GetSurroundingActions(animal))
        {
            if (candidate.objectType != wanted || !candidate.CheckAvailability(animal, checkIntent: true)) continue;
            int utility = candidate.CalculateUtility(animal) + Chance.Range(0, 5);
            if (utility > highest && candidate.Owner != usedLast) (best, highest) = (candidate, utility);
        }

        return best;
    }
}
