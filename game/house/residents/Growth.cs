using System.Globalization;
using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>How creatures grow, and what the player gets for it.</summary>
public static class Growth
{
    /// <summary>Begins the saved time, in Unix seconds, at which a baby or kid has eaten; 0 when it has slept since.</summary>
    public const string MealPrefix = "Growth_Meal_";

    /// <summary>Seconds in which a creature springs up from its former size to the next.</summary>
    public const float SpringTime = 0.6f;

    /// <summary>Seconds until the stars of a hatched egg drop, besides those that the hatching screen takes.</summary>
    const float eggRewardDelay = 2, HatchingTime = 5;

    /// <summary>Begins the saved mark of a creature that has hatched and whose stars have still to drop.</summary>
    const string OwedStarsPrefix = "Owed_Stars_";

    /// <summary>How far in front of the nursery bed a new kid lands.</summary>
    const float BeforeBed = 4;

    /// <summary>Gives a creature its next stage and the body that goes with it.</summary>
    public static void GrowAnimal(this AnimalManager creatures, string animalKey)
    {
        AnimalStage stage = creatures.GetAnimalStage(animalKey);
        if (HouseController.Instance is not { } house || stage == AnimalStage.Adult) return;
        if (stage == AnimalStage.Locked || house.GetAnimalObject(animalKey) is not { } body)
        {
            Log.Warning($"animal {animalKey} is not in a growable state");
            return;
        }

        TrackGrowth(creatures, stage);
        TraceLogging.Log(TraceLogging.LogPrio.HIGH, typeof(AnimalManager), $"{animalKey} Growing Up From {stage}");
        SavedData.SetDouble(MealPrefix + animalKey, 0);
        if (stage == AnimalStage.Egg) Hatch(creatures, house, animalKey, body);
        else if (stage == AnimalStage.Baby) BecomeKid(creatures, house, animalKey, body);
        else BecomeAdult(creatures, house, animalKey, body);
    }

    /// <summary>
    /// Eggs and machines go on while the player is away, and so do babies and kids: who was fed has got tired and slept meanwhile, and is
    /// hungry again. Alone that takes longer.
    /// </summary>
    public static void SleepMeanwhile(this AnimalManager creatures, string animalKey)
    {
        const int LongerAlone = 3;
        AnimalParameters pace = creatures.animalParameters;
        double meal = SavedData.GetDouble(MealPrefix + animalKey);
        int needed = LongerAlone * (pace.GetActiveTime(animalKey) + pace.GetSleepTime(animalKey));
        int cycles = SavedData.ReadInt(Baby.GrowthCyclePrefix + animalKey);

        // Whoever asks to grow up already goes on asking.
        if (meal <= 0 || TimerManager.Instance!.Now - meal < needed || cycles >= pace.GetEatSleepIterations(animalKey)) return;
        SavedData.SetDouble(MealPrefix + animalKey, 0);
        SavedData.SetInt(Baby.GrowthCyclePrefix + animalKey, cycles + 1);
        foreach (AnimalNeedKVP need in HouseManager.Instance?.GetAnimalHouseData(animalKey)?.savedNeeds ?? [])
        {
            if (need.need == ANIMAL_NEEDS.HUNGER) need.value = 0;
            else if (need.need == ANIMAL_NEEDS.ENERGY) need.value = 100;
        }
    }

    /// <summary>Drops three stars, and beside an adult its sticker.</summary>
    public static void SpawnCollectables(this AnimalManager creatures, Vector3 collectablePos, string animalKey)
    {
        ReadOnlySpan<Vector3> aroundAdult = [new(-3.27f, 1, 0), new(-1.98f, 1, 0), new(1.68f, 1, 0)];
        ReadOnlySpan<Vector3> aroundChild = [new(-1.9f, 0, 0), new(-1.15f, 0, 0.001f), new(1.15f, 0, 0.002f)];
        HouseController house = HouseController.Instance!;
        bool isAdult = creatures.GetAnimalStage(animalKey) == AnimalStage.Adult;
        foreach (Vector3 offset in isAdult ? aroundAdult : aroundChild)
        {
            house.SpawnCollectableReward(
                collectablePos + offset,
                house.rewardStarCurrency.name,
                amount: 1,
                startInvisible: true,
                new Vector3(0, 3 * Chance.Range(1, 3), 0),
                showHintIfNotPickedUp: isAdult && animalKey == FirstAnimalKey,
                id: "",
                expires: true,
                dropAnimated: true).StartDropAnimation();
        }

        if (!isAdult) return;
        ItemManager.Instance?.SpawnStickerBox(collectablePos + Vector3.UnitY, UnlockRequirement.Animal, animalKey)?.StartDropAnimation();
    }

    /// <summary>The stars of those who hatched at the end of the last visit.</summary>
    public static void DropOwedStars(this AnimalManager creatures)
    {
        foreach (string animalKey in creatures.GetUnlockedAnimals())
        {
            if (HouseController.Instance!.GetAnimalObject(animalKey) is not { } creature || !TakeOwedStars(animalKey)) continue;
            creatures.SpawnCollectables(InFrontOf(creature.Transform.Position), animalKey);
        }
    }

    static void TrackGrowth(AnimalManager creatures, AnimalStage stage)
    {
        string step = stage switch
        {
            AnimalStage.Egg => "Hatched",
            AnimalStage.Baby => "Grown To Kid",
            _ => "Grown To Adult",
        };
        int minutes = (int)(SavedData.total_play_time / 60);
        string owned = creatures.GetUnlockedAnimalCount().ToString(CultureInfo.InvariantCulture);
        VexaPulse.TrackEvent("Pets", "Pets " + step, owned, minutes.ToString(CultureInfo.InvariantCulture), minutes);
    }

    static void Hatch(AnimalManager creatures, HouseController house, string animalKey, SceneObject egg)
    {
        creatures.SetAnimalStage(animalKey, AnimalStage.Baby);
        NurseryBed? bed = house.nurseryBed;
        Animal former = egg.Get<Animal>()!;
        GenericBabySlot? onBed = bed?.GetBedSlotByAnimal(former);
        GenericBabySlot? beside = onBed is null ? bed?.GetExtraBedSlotByAnimal(former) : null;
        Baby baby = (Baby)house.SpawnBaby(animalKey, egg.Transform.Position);
        baby.GrowAnimation();
        if (onBed is not null)
        {
            bed!.AddToSlot(onBed.ID, animalKey);
        }
        else if (beside is not null)
        {
            bed!.AddToExtraSlot(animalKey, beside.ID);
            baby.ActivateBasket();
        }

        baby.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        Vector3 place = bed is null
            ? baby.Transform.Position
            : bed.Transform.Position + ((onBed ?? beside)?.positionOffset ?? Vector3.Zero);
        creatures.Run(WaitForEggDelay(creatures, eggRewardDelay, InFrontOf(place), animalKey));
    }

    /// <summary>Drops the stars of a hatched egg after a while; when the player has gone by then, they wait for the next visit.</summary>
    static IEnumerator<Wait> WaitForEggDelay(AnimalManager creatures, float time, Vector3 collectablePos, string animalKey)
    {
        // The house lays out the stars of the first egg again by itself.
        bool isFirst = animalKey == FirstAnimalKey;
        if (!isFirst) SavedData.SetInt(OwedStarsPrefix + animalKey, 1);
        yield return Wait.Seconds(time + HatchingTime);
        if (HouseController.Instance is not null && (isFirst || TakeOwedStars(animalKey))) creatures.SpawnCollectables(collectablePos, animalKey);
    }

    static Vector3 InFrontOf(Vector3 place)
    {
        float z = Math.Clamp(place.Z - 2, Floor.Front, Floor.Back);
        return new Vector3(place.X, Floor.HeightAt(z) + 0.01f, z);
    }

    static void BecomeKid(AnimalManager creatures, HouseController house, string animalKey, SceneObject baby)
    {
        Vector3 start = baby.Transform.Position;
        float front = (house.nurseryBed is { } bed ? bed.Transform.Position.Z : start.Z) - BeforeBed;
        creatures.SetAnimalStage(animalKey, AnimalStage.Kid);
        SavedData.SetInt(Baby.GrowthCyclePrefix + animalKey, 0);
        GrownAnimal kid = (GrownAnimal)house.SpawnKid(animalKey, start);
        kid.Get<DepthScaler>()?.SpringUp(CreatureParts.BabySize / CreatureParts.KidSize, SpringTime);
        kid.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        kid.Jump(
            new Vector3(start.X, Floor.HeightAt(front), front), time: -1, height: -1, instantStart: false, JumpLandingType.Any,
            _ =>
            {
                kid.EnableDisableNavmeshAgent(true);
                kid.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI);
            },
            landingCallback: null, "M2-pet-jump-from-sofa", "M2-pet-land-on-floor");
        house.nurseryBed?.UpdateSlotInfo();

        // They spring up where the baby lay and fall in front of the bed: under it they would seem to hang in the cloud.
        creatures.SpawnCollectables(new Vector3(start.X, start.Y + 0.5f, InFrontOf(start).Z), animalKey);
    }

    static void BecomeAdult(AnimalManager creatures, HouseController house, string animalKey, SceneObject kid)
    {
        Vector3 aside = new(-0.6f, 0, -0.3f);
        Vector3 origin = kid.Transform.Position;
        creatures.SetAnimalStage(animalKey, AnimalStage.Adult);
        Adult adult = (Adult)house.SpawnAdult(animalKey, origin);

        // It may have been in the middle of a jump, or asleep in the cloud. A step aside it shows itself whole, with the sticker beside it.
        adult.Transform.Position = origin + aside;
        adult.animalMotor.StandOnFloor();
        Log.Info($"{animalKey} Adult spawned at {adult.Transform.Position}");

        // It finds the ground at its new place.
        adult.EnableDisableNavmeshAgent(false);
        adult.EnableDisableNavmeshAgent(true);
        adult.Celebrate();
        Vector3 kidsPlace = adult.Transform.Position - aside with { Y = Floor.HeightAt(aside.Z) };
        creatures.SpawnCollectables(kidsPlace + new Vector3(0, 0.5f, -0.1f), animalKey);
    }

    /// <summary>Whether a creature still has stars to drop. They count as dropped from then on.</summary>
    static bool TakeOwedStars(string animalKey)
    {
        if (!SavedData.HasKey(OwedStarsPrefix + animalKey)) return false;
        SavedData.DeleteKey(OwedStarsPrefix + animalKey);
        return true;
    }
}
