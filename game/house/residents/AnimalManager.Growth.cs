using System.Globalization;
using Quillotar;

namespace Mollips;

/// <content>How creatures grow, what the player gets for it, and how loudly the hungry ones may call.</content>
public sealed partial class AnimalManager
{
    /// <summary>Seconds until the stars of a hatched egg drop, besides those that the hatching screen takes.</summary>
    const float eggRewardDelay = 2, HatchingTime = 5;

    const int hungrySoundLimit = 3;

    /// <summary>Begins the saved mark of a creature that has hatched and whose stars have still to drop.</summary>
    const string OwedStarsPrefix = "Owed_Stars_";

    /// <summary>How far in front of the nursery bed a new kid lands.</summary>
    const float BeforeBed = 4;

    /// <summary>Who is calling for food right now, by its sound.</summary>
    readonly List<SoundObject> hungryAnimals = [];

    /// <summary>Gives a creature its next stage and the body that goes with it.</summary>
    public void GrowAnimal(string animalKey)
    {
        AnimalStage stage = GetAnimalStage(animalKey);
        if (HouseController.Instance is not { } house || stage == AnimalStage.Adult) return;
        if (stage == AnimalStage.Locked || house.GetAnimalObject(animalKey) is not { } body)
        {
            Log.Warning($"animal {animalKey} is not in a growable state");
            return;
        }

        TrackGrowth(stage);
        TraceLogging.Log(TraceLogging.LogPrio.HIGH, typeof(AnimalManager), $"{animalKey} Growing Up From {stage}");
        if (stage == AnimalStage.Egg) Hatch(house, animalKey, body);
        else if (stage == AnimalStage.Baby) BecomeKid(house, animalKey, body);
        else BecomeAdult(house, animalKey, body);
    }

    /// <summary>Drops three stars, and beside an adult its sticker.</summary>
    public void SpawnCollectables(Vector3 collectablePos, string animalKey)
    {
        ReadOnlySpan<Vector3> aroundAdult = [new(-3.27f, 1, 0), new(-1.98f, 1, 0), new(1.68f, 1, 0)];
        ReadOnlySpan<Vector3> aroundChild = [Vector3.Zero, new(-0.75f, 0, 0.001f), new(0.75f, 0, 0.002f)];
        HouseController house = HouseController.Instance!;
        bool isAdult = GetAnimalStage(animalKey) == AnimalStage.Adult;
        foreach (Vector3 offset in isAdult ? aroundAdult : aroundChild)
        {
            house.SpawnCollectableReward(
                collectablePos + offset,
                house.rewardStarCurrency.name,
                amount: 1,
                startInvisible: true,
                new Vector3(0, 3 * Chance.Range(1, 3), 0),
                showHintIfNotPickedUp: animalKey == HouseController.FirstAnimalKey,
                id: "",
                expires: true,
                dropAnimated: true).StartDropAnimation();
        }

        if (!isAdult) return;
        ItemManager.Instance?.SpawnStickerBox(collectablePos + Vector3.UnitY, UnlockRequirement.Animal, animalKey)?.StartDropAnimation();
    }

    /// <summary>Drops the stars of a hatched egg after a while; when the player has gone by then, they wait for the next visit.</summary>
    public IEnumerator<Wait> WaitForEggDelay(float time, Vector3 collectablePos, string animalKey)
    {
        // The house lays out the stars of the first egg again by itself.
        bool isFirst = animalKey == HouseController.FirstAnimalKey;
        if (!isFirst) SavedData.SetInt(OwedStarsPrefix + animalKey, 1);
        yield return Wait.Seconds(time + HatchingTime);
        if (HouseController.Instance is not null && (isFirst || TakeOwedStars(animalKey))) SpawnCollectables(collectablePos, animalKey);
    }

    /// <summary>Lets a baby call for food, unless three are calling already.</summary>
    public void TryToPlayHungrySound(Baby baby, SoundItem[] sfx)
    {
        hungryAnimals.RemoveAll(static sound => sound == null);
        if (hungryAnimals.Count < hungrySoundLimit && SoundManager.PlayRandom(baby.Transform, sfx) is { } sound) hungryAnimals.Add(sound);
    }

    static void TrackGrowth(AnimalStage stage)
    {
        string step = stage switch
        {
            AnimalStage.Egg => "Hatched",
            AnimalStage.Baby => "Grown To Kid",
            _ => "Grown To Adult",
        };
        int minutes = (int)(SavedData.total_play_time / 60);
        string owned = Instance!.unlockedAnimals.Count.ToString(CultureInfo.InvariantCulture);
        VexaPulse.TrackEvent("Pets", "Pets " + step, owned, minutes.ToString(CultureInfo.InvariantCulture), minutes);
    }

    void Hatch(HouseController house, string animalKey, SceneObject egg)
    {
        SetAnimalStage(animalKey, AnimalStage.Baby);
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
        Run(WaitForEggDelay(eggRewardDelay, InFrontOf(place), animalKey));
    }

    static Vector3 InFrontOf(Vector3 place)
    {
        float z = Math.Clamp(place.Z - 2, HouseController.LIMIT_BOUNDS_FRONT_Z, HouseController.LIMIT_BOUNDS_BACK_Z);
        return new Vector3(place.X, HouseController.GetFloorYFromZStatic(z) + 0.01f, z);
    }

    void BecomeKid(HouseController house, string animalKey, SceneObject baby)
    {
        Vector3 start = baby.Transform.Position;
        float front = (house.nurseryBed is { } bed ? bed.Transform.Position.Z : start.Z) - BeforeBed;
        SetAnimalStage(animalKey, AnimalStage.Kid);
        SavedData.SetInt(Baby.GrowthCyclePrefix + animalKey, 0);
        GrownAnimal kid = (GrownAnimal)house.SpawnKid(animalKey, start);
        kid.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        kid.Jump(
            new Vector3(start.X, house.GetFloorYFromZ(front), front), time: -1, height: -1, instantStart: false, JumpLandingType.Any,
            _ =>
            {
                kid.EnableDisableNavmeshAgent(true);
                kid.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI);
            },
            landingCallback: null, "M2-pet-jump-from-sofa", "M2-pet-land-on-floor");
        house.nurseryBed?.UpdateSlotInfo();

        // They spring up where the baby lay and fall in front of the bed: under it they would seem to hang in the cloud.
        SpawnCollectables(new Vector3(start.X, start.Y + 0.5f, InFrontOf(start).Z), animalKey);
    }

    void BecomeAdult(HouseController house, string animalKey, SceneObject kid)
    {
        Vector3 aside = new(-0.6f, 0, -0.3f);
        Vector3 origin = kid.Transform.Position;
        SetAnimalStage(animalKey, AnimalStage.Adult);
        Adult adult = (Adult)house.SpawnAdult(animalKey, origin);

        // It may have been in the middle of a jump, or asleep in the cloud. A step aside it shows itself whole, with the sticker beside it.
        adult.Transform.Position = origin + aside;
        adult.animalMotor.StandOnFloor();
        Log.Info($"{animalKey} Adult spawned at {adult.Transform.Position}");

        // It finds the ground at its new place.
        adult.EnableDisableNavmeshAgent(false);
        adult.EnableDisableNavmeshAgent(true);
        adult.Celebrate();
        Vector3 front = adult.Transform.Position - aside with { Y = HouseController.GetFloorYFromZStatic(aside.Z) };
        SpawnCollectables(front + new Vector3(0, 0.5f, -0.1f), animalKey);
    }

    /// <summary>Whether a creature still has stars to drop. They count as dropped from then on.</summary>
    static bool TakeOwedStars(string animalKey)
    {
        if (!SavedData.HasKey(OwedStarsPrefix + animalKey)) return false;
        SavedData.DeleteKey(OwedStarsPrefix + animalKey);
        return true;
    }

    void DropOwedStars()
    {
        foreach (string animalKey in unlockedAnimals)
        {
            if (HouseController.Instance!.GetAnimalObject(animalKey) is not { } creature || !TakeOwedStars(animalKey)) continue;
            SpawnCollectables(InFrontOf(creature.Transform.Position), animalKey);
        }
    }
}
