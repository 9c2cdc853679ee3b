using System.Globalization;
using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>
/// Where eggs and babies lie: three on the bed, the others in baskets beside it. Kids sleep in free places, and adults come to look at the
/// little ones.
/// </summary>
public sealed partial class NurseryBed : PillowBed
{
    /// <summary>One for each pillow, and one for all of them.</summary>
    const int PILLOW_ANIMATION_COUNT = 4;

    /// <summary>How far in front of the bed creatures get out, and watch.</summary>
    const float Front = 4, WatchDistance = 1.5f;

    public List<GenericBabySlot> bedSlots = [], extraBedSlots = [];
    public List<Slot> watchSlots = [];

    /// <summary>The faces of an adult that looks at the little ones.</summary>
    public AnimationReference[] facialAnimations = [];

    public SoundItem[] chattingSounds = [];

    SoundObject? chattingSoundObject;

    public override bool SleepersSit => true;

    protected override bool AttractsDragged =>
        HouseController.Instance is { isKidBeingDragged: true } house && house.DraggedAnimalsWantToSleep();

    protected override int Hops => PILLOW_ANIMATION_COUNT;

    bool HasSomebody => bedSlots.Exists(static slot => !IsFree(slot));

    /// <summary>The first place on the bed that holds nobody, or -1.</summary>
    public int GetAvailableBedSlotIndex() => bedSlots.FindIndex(IsFree);

    public List<int> GetAvailableBedSlotIndexes(bool checkIntent) =>
        [.. Enumerable.Range(0, bedSlots.Count).Where(index => IsFreeFor(bedSlots[index], animal: null, checkIntent))];

    public GenericBabySlot GetBedSlotByIndex(int index) => bedSlots[index];

    public GenericBabySlot? GetBedSlotByAnimal(Animal? animal) => animal == null ? null : GetBedSlotByAnimal(animal.GetAnimalKey());

    public GenericBabySlot? GetExtraBedSlotByAnimal(Animal animal) => Checked(extraBedSlots.Find(slot => slot.activeBabyAnimal == animal));

    public bool IsBabyAnimalInExtraSlot(BabyAnimal baby) => GetExtraBedSlotByAnimal(baby) is not null;

    public int GetBabyBedSlotCount() => bedSlots.Count(static slot => slot.activeBabyAnimal is Baby);

    public List<GenericBabySlot> GetExtraSlots() => extraBedSlots;

    /// <summary>A kid sleeps in the nearest free place.</summary>
    public override void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        GenericBabySlot? nearest = Nearest(GetAvailableBedSlotIndexes(checkIntent: false).Select(GetBedSlotByIndex), animal);
        if (nearest is null)
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        nearest.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        GetIn(nearest, animal, Front, Sleep);

        void Sleep(bool isThere)
        {
            float time = AnimalManager.Instance!.animalParameters.RollSleepTime(animal.GetAnimalKey());
            if (isThere) animal.Sleep(time, (success, _) => GetOut(nearest, animal, success));
            else GetOut(nearest, animal, success: false);
        }
    }

    /// <summary>An adult stands beside the bed and makes faces at whoever lies in it.</summary>
    public void ActivateWatch(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        int index = GetAvailableWatchSlotIndex(animal, checkIntent: false);
        if (index < 0)
        {
            animal.GetInterrupted(instant: true, null);
            onComplete?.Invoke(animal, false);
            return;
        }

        Slot place = watchSlots[index];
        place.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        Vector3 watched = Transform.Position + Chance.Pick(bedSlots.FindAll(static slot => !IsFree(slot))).positionOffset;

        // Two look from both sides, so that neither hides the other.
        WalkAgent? other = watchSlots.Find(slot => slot != place && slot.activeAnimal is not null)?.activeAnimal?.Get<WalkAgent>();
        bool isRight = other is null ? animal.Transform.Position.X >= Transform.Position.X : other.Destination.X < watched.X;
        animal.WalkTo(watched + new Vector3(isRight ? WatchDistance : -WatchDistance, 0, -Front), success =>
        {
            if (place.activeAnimal != animal) return;
            if (success) Watch(place, animal, isRight ? "Left" : "Right", times: 0);
            else End(place, false);
        });
    }

    /// <summary>Sleep or watch, whichever the creature is made for.</summary>
    public void ActivateInteraction(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        if (animal is Kid) ActivateSleep(animal, onComplete);
        else if (animal is Adult) ActivateWatch(animal, onComplete);
        else Log.Error("NurseryBed - ActivateInteraction - Animal is neither Kid nor Adult.");
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => animal switch
    {
        Adult when target == nameof(ActivateWatch) => GetAvailableWatchSlotIndex(animal, checkIntent: true) >= 0,
        Kid when target == nameof(ActivateSleep) => GetAvailableBedSlotIndex(animal, checkIntent: true) >= 0,
        _ => false,
    };

    public override void DeclareIntent(GrownAnimal animal, string target)
    {
        if (!CheckAvailability(animal, target, checkIntent: true)) return;
        if (animal is Kid) bedSlots[GetAvailableBedSlotIndex(animal, checkIntent: true)].intendedAnimal = animal;
        else watchSlots[GetAvailableWatchSlotIndex(animal, checkIntent: true)].intendedAnimal = animal;
    }

    public override void RemoveIntent(GrownAnimal animal)
    {
        foreach (GenericBabySlot slot in bedSlots) slot.RemoveIntent(animal);
        foreach (Slot slot in watchSlots) slot.RemoveIntent(animal);
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (animal is Adult)
        {
            if (GetWatchSlotByAnimal(animal) is { } watch) End(watch, false);
        }
        else if (GetBedSlotByAnimal(animal) is { } bed)
        {
            bed.interruptIsInstant = instant;
        }

        callback?.Invoke();
    }

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        if (target == nameof(ActivateSleep)) InterruptUsers(bedSlots);
        else if (target == nameof(ActivateWatch)) InterruptUsers(watchSlots);
        callback?.Invoke();
    }

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target)
    {
        int index = GetAvailableBedSlotIndex(animal, checkIntent: false);
        return index < 0 ? (0, 0) : (PlaceOf(bedSlots[index]).X - Transform.Position.X, 0);
    }

    protected override void Wake()
    {
        // It is never locked.
        if (!SavedData.HasKey(savedataUnlockKey))
        {
            SavedData.SetString(savedataUnlockKey, Time.UnixNow.ToString(CultureInfo.InvariantCulture));
        }

        base.Wake();
        LoadSavedData();
        HouseController.OnLoadAnimal += OnLoadAnimal;
        OnUnlockAnimal += PlaceNewEgg;
        if (HouseController.Instance is { } house) house.nurseryBed = this;
    }

    protected override void OnDestroyed()
    {
        HouseController.OnLoadAnimal -= OnLoadAnimal;
        OnUnlockAnimal -= PlaceNewEgg;
    }

    protected override void MarkPlaces()
    {
        foreach (GenericBabySlot slot in bedSlots.FindAll(IsFree)) Mark(slot);
    }

    static bool IsFree(GenericBabySlot slot) => slot.activeBabyAnimal is null && slot.activeAnimal is null;

    static bool IsFreeFor(GenericBabySlot slot, GrownAnimal? animal, bool checkIntent) =>
        slot.activeBabyAnimal is null && slot.IsFreeFor(animal, checkIntent);

    int GetAvailableBedSlotIndex(GrownAnimal? animal, bool checkIntent) =>
        bedSlots.FindIndex(slot => IsFreeFor(slot, animal, checkIntent));

    int GetAvailableExtraBedSlotIndex() => extraBedSlots.FindIndex(static slot => slot.activeBabyAnimal is null);

    GenericBabySlot? GetBedSlotByAnimal(string animalKey) => Checked(
        bedSlots.Find(slot => slot.activeAnimal?.GetAnimalKey() == animalKey || slot.activeBabyAnimal?.GetAnimalKey() == animalKey),
        animalKey);

    Slot? GetWatchSlotByAnimal(GrownAnimal animal) => Checked(watchSlots.Find(slot => slot.activeAnimal == animal));

    /// <summary>The place that a search has found; warns when it found none.</summary>
    T? Checked<T>(T? slot, string animal = "The given Animal") where T : Slot
    {
        if (slot is null) Log.Warning($"{Name} - {animal} is not active inside a Slot.");
        return slot;
    }

    int GetAvailableWatchSlotIndex(GrownAnimal? animal, bool checkIntent) =>
        HasSomebody ? watchSlots.FindIndex(slot => slot.IsFreeFor(animal, checkIntent)) : -1;

    /// <summary>Jumps back to where it came from, unless somebody has taken it away.</summary>
    void GetOut(GenericBabySlot slot, GrownAnimal animal, bool success)
    {
        if (!success && slot.interruptIsInstant) slot.End(false);
        else Jump(animal, slot.originalAnimalPos, _ => slot.End(true));
    }

    /// <summary>Makes one face after another, and grows tired of it sooner or later.</summary>
    void Watch(Slot slot, GrownAnimal animal, string side, int times)
    {
        if (slot.activeAnimal != animal) return;
        if (times > 0 && Chance.Range(0, 100) <= (times * 5) + 25)
        {
            End(slot, true);
            return;
        }

        if (facialAnimations.Length > 0) animal.PlayAnimation(Chance.Pick(facialAnimations).Name, loop: true, AnimationTrack.TrackFace);
        if (chattingSoundObject == null && chattingSounds.Length > 0)
        {
            chattingSoundObject = SoundManager.PlayRandom(Transform, chattingSounds);
        }

        animal.PlayAnimation(
            $"idle/body{side}Idle0{Chance.Range(1, 4)}", loop: true, AnimationTrack.TrackBody, () => Watch(slot, animal, side, times + 1));
    }

    /// <summary>The watcher turns to other things.</summary>
    void End(Slot slot, bool success)
    {
        slot.activeAnimal?.PlayAnimation("emotions/faceEmpty01", loop: false, AnimationTrack.TrackFace);
        if (chattingSoundObject != null) chattingSoundObject.Stop();
        chattingSoundObject = null;
        slot.End(success);
    }
}
