using System.Globalization;
using Engine;
using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>
/// Where eggs and babies lie: three on the bed, the others in baskets beside it. Kids sleep in free places, and adults come to look at the
/// little ones.
/// </summary>
public sealed class NurseryBed : PillowBed
{
    public const string KEY_SAVEDATA_SLOT_ANIMALS = "Nursery_Bed_Slots";

    /// <summary>One for each pillow, and one for all of them.</summary>
    const int PILLOW_ANIMATION_COUNT = 4;

    /// <summary>The place of the first egg; new ones prefer it too.</summary>
    const int MiddleSlot = 1;

    /// <summary>How far in front of the bed creatures get out, and watch.</summary>
    const float Front = 4, WatchDistance = 1.5f;

    public List<GenericBabySlot> bedSlots = [], extraBedSlots = [];
    public List<Slot> watchSlots = [];

    /// <summary>The faces of an adult that looks at the little ones.</summary>
    public AnimationReference[] facialAnimations = [];

    public SoundItem[] chattingSounds = [];

    SoundObject? chattingSoundObject;

    /// <summary>Who lies where, as saved: the places on the bed, then the baskets.</summary>
    string[] slotsArray = [];

    public delegate void OnBedSlotChangeEvent(int slotIndex);

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalStage stage);

    /// <summary>A place has got or lost its egg or baby.</summary>
    public static event OnBedSlotChangeEvent? OnBedSlotChange;

    /// <summary>An egg or a baby from the last visit lies in its place again.</summary>
    public static event OnLoadAnimalEvent? OnAnimalLoaded;

    protected override bool AttractsDragged =>
        HouseController.Instance is { isKidBeingDragged: true } house && house.DraggedAnimalsWantToSleep();

    protected override int Hops => PILLOW_ANIMATION_COUNT;

    bool HasSomebody => bedSlots.Exists(static slot => !IsFree(slot));

    /// <summary>The first place on the bed that holds nobody, or -1.</summary>
    public int GetAvailableBedSlotIndex() => bedSlots.FindIndex(IsFree);

    public int GetAvailableBedSlotIndex(GrownAnimal? animal, bool checkIntent) =>
        bedSlots.FindIndex(slot => IsFreeFor(slot, animal, checkIntent));

    public List<int> GetAvailableBedSlotIndexes(bool checkIntent) =>
        [.. Enumerable.Range(0, bedSlots.Count).Where(index => IsFreeFor(bedSlots[index], animal: null, checkIntent))];

    public int GetAvailableExtraBedSlotIndex() => extraBedSlots.FindIndex(static slot => slot.activeBabyAnimal is null);

    public GenericBabySlot GetBedSlotByIndex(int index) => bedSlots[index];

    public GenericBabySlot? GetBedSlotByAnimal(Animal? animal) => animal == null ? null : GetBedSlotByAnimal(animal.GetAnimalKey());

    public GenericBabySlot? GetBedSlotByAnimal(string animalKey) => Checked(
        bedSlots.Find(slot => slot.activeAnimal?.GetAnimalKey() == animalKey || slot.activeBabyAnimal?.GetAnimalKey() == animalKey),
        animalKey);

    public GenericBabySlot? GetExtraBedSlotByAnimal(Animal animal) => Checked(extraBedSlots.Find(slot => slot.activeBabyAnimal == animal));

    public Slot? GetWatchSlotByAnimal(GrownAnimal animal) => Checked(watchSlots.Find(slot => slot.activeAnimal == animal));

    public bool IsBabyAnimalInExtraSlot(BabyAnimal baby) => GetExtraBedSlotByAnimal(baby) is not null;

    public int GetBabyBedSlotCount() => bedSlots.Count(static slot => slot.activeBabyAnimal is Baby);

    public List<GenericBabySlot> GetExtraSlots() => extraBedSlots;

    /// <summary>A creature that is in the house already takes this place on the bed.</summary>
    public void AddToSlot(int slot, string animalKey)
    {
        Log.Info("Add to Slot");
        bedSlots[slot].activeBabyAnimal = HouseController.Instance?.GetAnimalObject(animalKey)?.Get<BabyAnimal>();
        OnBedSlotChange?.Invoke(slot);
        SaveData();
    }

    /// <summary>The same for a basket; when it is taken, another one serves.</summary>
    public void AddToExtraSlot(string animalKey, int slot)
    {
        if (slot < 0 || (extraBedSlots[slot].activeBabyAnimal is { } other && other.GetAnimalKey() != animalKey))
        {
            slot = GetAvailableExtraBedSlotIndex();
        }

        if (slot < 0)
        {
            ReportNoPlace(animalKey);
            return;
        }

        Log.Info("Add to Extra Slot");
        extraBedSlots[slot].activeBabyAnimal = HouseController.Instance?.GetAnimalObject(animalKey)?.Get<BabyAnimal>();
        SaveData();
    }

    public void UpdateSlotInfo() => SaveData();

    /// <summary>Empties a place without a word to the saved data.</summary>
    public void NullSlot(GenericBabySlot slot)
    {
        slot.activeBabyAnimal = null;
        OnBedSlotChange?.Invoke(slot.ID);
    }

    /// <summary>An egg or a baby lies here no more, be it on the bed or in a basket.</summary>
    public void Leave(BabyAnimal baby)
    {
        if (bedSlots.Find(slot => slot.activeBabyAnimal == baby) is { } slot) NullSlot(slot);
        else GetExtraBedSlotByAnimal(baby)?.activeBabyAnimal = null;
    }

    /// <summary>Makes the egg or baby of this key in the first free place.</summary>
    public Animal? AddToSlotSpawnDebug(string animalKey, bool save)
    {
        int index = GetAvailableBedSlotIndex();
        bool isExtra = index < 0;
        if (isExtra) index = GetAvailableExtraBedSlotIndex();
        if (index < 0)
        {
            ReportNoPlace(animalKey);
            return null;
        }

        BabyAnimal? animal = SpawnInto(isExtra ? extraBedSlots[index] : bedSlots[index], animalKey);
        if (isExtra) animal?.EnableBedSkin();
        OnBedSlotChange?.Invoke(index);
        if (save) SaveData();
        return animal;
    }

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
        GenericBabySlot watched = Chance.Pick(bedSlots.FindAll(static slot => !IsFree(slot)));
        bool isRight = animal.Transform.Position.X >= Transform.Position.X;
        Vector3 beside = Transform.Position + watched.positionOffset + new Vector3(isRight ? WatchDistance : -WatchDistance, 0, -Front);
        animal.WalkTo(beside, success =>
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

    static void ReportNoPlace(string animalKey) => Log.Error($"Couldn't find an extra bed slot to spawn {animalKey}.");

    /// <summary>A place that somebody was looked for in.</summary>
    T? Checked<T>(T? slot, string animal = "The given Animal")
        where T : Slot
    {
        if (slot is null) Log.Warning($"{Name} - {animal} is not active inside a Slot.");
        return slot;
    }

    int GetAvailableWatchSlotIndex(GrownAnimal? animal, bool checkIntent) =>
        HasSomebody ? watchSlots.FindIndex(slot => slot.IsFreeFor(animal, checkIntent)) : -1;

    void LoadSavedData()
    {
        slotsArray = HouseController.IsFirstTimePlaying()
            ? ["", HouseController.FirstAnimalKey, ""]
            : SavedData.GetString(KEY_SAVEDATA_SLOT_ANIMALS, "")!.Split(';');
        if (slotsArray.Length < bedSlots.Count) slotsArray = [.. slotsArray, .. Enumerable.Repeat("", bedSlots.Count - slotsArray.Length)];
    }

    void SaveData()
    {
        IEnumerable<string> onBed = bedSlots.Select(static slot => slot.activeBabyAnimal?.GetAnimalKey() ?? "");
        IEnumerable<string> beside = extraBedSlots.Select(static slot => slot.activeBabyAnimal?.GetAnimalKey()).OfType<string>();
        slotsArray = [.. onBed, .. beside];
        SavedData.SetString(KEY_SAVEDATA_SLOT_ANIMALS, string.Join(';', slotsArray));
    }

    /// <summary>Puts an egg or baby back to where it lay, or into the first place that nobody has.</summary>
    void OnLoadAnimal(string animalKey, AnimalStage stage)
    {
        if (stage > AnimalStage.Baby) return;
        int place = Array.IndexOf(slotsArray, animalKey);
        bool isKnown = place >= 0;
        if (!isKnown) place = Array.IndexOf(slotsArray, "");
        if (place >= 0 && place < bedSlots.Count) AddToSlotSpawn(place, animalKey, save: false);
        else AddToExtraSlotSpawn(animalKey, save: false);
        if (isKnown || place >= 0) OnAnimalLoaded?.Invoke(animalKey, stage);
    }

    void PlaceNewEgg(string animalKey)
    {
        int place = IsFree(bedSlots[MiddleSlot]) ? MiddleSlot : GetAvailableBedSlotIndex();
        if (place >= 0) AddToSlotSpawn(place, animalKey, save: true);
        else AddToExtraSlotSpawn(animalKey, save: true);
    }

    void AddToSlotSpawn(int slot, string animalKey, bool save)
    {
        SpawnInto(bedSlots[slot], animalKey);
        slotsArray[slot] = animalKey;
        OnBedSlotChange?.Invoke(slot);
        if (save) SaveData();
    }

    void AddToExtraSlotSpawn(string animalKey, bool save)
    {
        int slot = GetAvailableExtraBedSlotIndex();
        if (slot < 0)
        {
            ReportNoPlace(animalKey);
            return;
        }

        BabyAnimal? animal = SpawnInto(extraBedSlots[slot], animalKey);
        if (save) SaveData();
        animal?.EnableBedSkin();
    }

    BabyAnimal? SpawnInto(GenericBabySlot slot, string animalKey)
    {
        Vector3 place = Transform.Position + slot.positionOffset;
        HouseController house = HouseController.Instance!;
        BabyAnimal? animal = AnimalManager.Instance!.GetAnimalStage(animalKey) switch
        {
            AnimalStage.Egg => (BabyAnimal)house.SpawnEgg(animalKey, place),
            AnimalStage.Baby => (BabyAnimal)house.SpawnBaby(animalKey, place),
            _ => null,
        };
        if (animal is Baby baby && HouseManager.Instance?.GetAnimalHouseData(animalKey) is { } record)
        {
            foreach (AnimalNeedKVP need in record.savedNeeds) baby.SetNeedValue(need.need, need.value);
        }

        return slot.activeBabyAnimal = animal;
    }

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
