namespace Mollips;

/// <summary>Finds what serves a creature best right now.</summary>
public static class BehaviourSelector
{
    /// <summary>Less than this is not worth a walk.</summary>
    public const int MIN_FALLBACK_UTILITY = 15;

    static readonly Vector2 surroundings = new(320, 10);
    static readonly List<Collider2D> colliders = [];
    static readonly List<ObjectOfInterest> objects = [];

    /// <summary>
    /// Food for the hungry, a bed for the tired, something to play with for all others, and for those who find neither food nor bed.
    /// What was in vain last time comes last. Or nothing.
    /// </summary>
    public static AIAction? SelectNextAction(GrownAnimal animal)
    {
        if (animal is Kid { readyToGrowUp: true }) return null;
        AnimalAI ai = animal.animalAI;
        OOI_TYPE? inVain = ai.lastAction is null ? (ai.lastNonNullAction as ObjectOfInterest)?.objectType : null;
        bool isHungry = IsHungryNearFood(animal), isTired = animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) == 0;
        ObjectOfInterest? best = FindNeeded(isInVain: false) ?? FindBest(animal, OOI_TYPE.GENERIC) ?? FindNeeded(isInVain: true);
        TraceLogging.Log(
            TraceLogging.LogPrio.LOW, typeof(BehaviourSelector), $"{animal.GetAnimalKey()} Selected Action {best?.interestObject.Name}");
        return best;

        ObjectOfInterest? FindNeeded(bool isInVain)
        {
            ObjectOfInterest? found = isHungry && (inVain == OOI_TYPE.FOOD) == isInVain ? FindBest(animal, OOI_TYPE.FOOD) : null;
            return found ?? (isTired && (inVain == OOI_TYPE.SLEEP) == isInVain ? FindBest(animal, OOI_TYPE.SLEEP) : null);
        }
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

    /// <summary>Adults that a creature could meet.</summary>
    public static List<Adult> GetNearbyAnimals(GrownAnimal animal)
    {
        Vector3 reach = new(160, 5, 5);
        Span<Collider?> found = new Collider?[32];
        int count = Query.Box(animal.Transform.Position, reach, 1 << GameLayers.Animal, triggers: true, found);
        List<Adult> nearby = [];
        foreach (Collider? collider in found[..count])
        {
            if (collider!.Object.Get<Adult>() is { } other && other != animal) nearby.Add(other);
        }

        return nearby;
    }

    public static int CalculateInteractionUtility(AnimalInteraction interaction, GrownAnimal animal, GrownAnimal other) =>
        interaction.CalculateUtility(animal, other);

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

    static bool CheckActionAvailability(AIAction action, GrownAnimal animal) => action.CheckAvailability(animal, checkIntent: true);

    static int CalculateUtility(AIAction action, GrownAnimal animal) => action.CalculateUtility(animal);

    static ObjectOfInterest? FindBest(GrownAnimal animal, OOI_TYPE wanted)
    {
        // Whoever is the only one in the picture plays there.
        bool staysInSight = wanted == OOI_TYPE.GENERIC && HouseController.Instance!.IsMissed(animal);
        SceneObject? usedLast = wanted == OOI_TYPE.GENERIC ? animal.animalAI.lastNonNullAction?.Owner : null;
        ObjectOfInterest? best = null;
        int highest = MIN_FALLBACK_UTILITY - 1;
        foreach (ObjectOfInterest candidate in GetSurroundingActions(animal))
        {
            if (candidate.objectType != wanted || !CheckActionAvailability(candidate, animal)) continue;
            if (staysInSight && !HouseController.IsInSight(candidate.Transform.Position.X)) continue;
            int utility = CalculateUtility(candidate, animal) + Chance.Range(0, 5);
            if (utility > highest && candidate.Owner != usedLast) (best, highest) = (candidate, utility);
        }

        return best;
    }
}
