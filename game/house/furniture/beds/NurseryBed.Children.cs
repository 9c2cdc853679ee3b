using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips;

/// <content>Which egg or baby lies where, also over visits.</content>
public sealed partial class NurseryBed
{
    public const string KEY_SAVEDATA_SLOT_ANIMALS = "Nursery_Bed_Slots";

    /// <summary>The place of the first egg; new ones prefer it too.</summary>
    const int MiddleSlot = 1;

    /// <summary>Who lies where, as saved: the places on the bed, then the baskets.</summary>
    string[] slotsArray = [];

    public delegate void OnBedSlotChangeEvent(int slotIndex);

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalStage stage);

    /// <summary>A place has got or lost its egg or baby.</summary>
    public static event OnBedSlotChangeEvent? OnBedSlotChange;

    /// <summary>An egg or a baby from the last visit lies in its place again.</summary>
    public static event OnLoadAnimalEvent? OnAnimalLoaded;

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

    static void ReportNoPlace(string animalKey) => Log.Error($"Couldn't find an extra bed slot to spawn {animalKey}.");

    /// <summary>Empties a place; the saved data do not change.</summary>
    void NullSlot(GenericBabySlot slot)
    {
        slot.activeBabyAnimal = null;
        OnBedSlotChange?.Invoke(slot.ID);
    }

    void LoadSavedData()
    {
        slotsArray = HouseController.IsFirstTimePlaying()
            ? ["", AnimalManager.FirstAnimalKey, ""]
            : SavedData.GetString(KEY_SAVEDATA_SLOT_ANIMALS, "").Split(';');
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

        // The glowing egg beside it has shown this one until now.
        HouseController.Instance?.UpdateHintGraphics();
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
}
