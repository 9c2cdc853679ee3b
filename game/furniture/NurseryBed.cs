using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>Where eggs and babies lie, kids sleep, and adults come to look at the little ones.</summary>
public sealed class NurseryBed : ItemBase
{
    public List<GenericBabySlot> bedSlots = [], extraBedSlots = [];

    public delegate void OnBedSlotChangeEvent(int slotIndex);

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalStage stage);

    /// <summary>A place has got or lost its egg or baby.</summary>
    public static event OnBedSlotChangeEvent? OnBedSlotChange;

    /// <summary>An egg or a baby from the last visit lies in its place again.</summary>
    public static event OnLoadAnimalEvent? OnAnimalLoaded;

    /// <summary>The first place on the bed that holds nobody, or -1.</summary>
    public int GetAvailableBedSlotIndex() => -1;

    public List<int> GetAvailableBedSlotIndexes(bool checkIntent) => [];

    public GenericBabySlot GetBedSlotByIndex(int index) => bedSlots[index];

    public GenericBabySlot? GetBedSlotByAnimal(Animal? animal) => null;

    public GenericBabySlot? GetExtraBedSlotByAnimal(Animal animal) => null;

    public bool IsBabyAnimalInExtraSlot(BabyAnimal baby) => false;

    public int GetBabyBedSlotCount() => 0;

    public List<GenericBabySlot> GetExtraSlots() => extraBedSlots;

    /// <summary>Empties a place without a word to the saved data.</summary>
    public void NullSlot(GenericBabySlot slot)
    {
        slot.activeBabyAnimal = null;
        OnBedSlotChange?.Invoke(slot.ID);
    }

    /// <summary>Makes the egg or baby of this key in the first free place.</summary>
    public Animal? AddToSlotSpawnDebug(string animalKey, bool save) => null;

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) { }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);

    void OnLoadAnimal(string animalKey, AnimalStage stage) => OnAnimalLoaded?.Invoke(animalKey, stage);

    protected override void Wake()
    {
        base.Wake();
        if (HouseController.Instance is { } house) house.nurseryBed = this;
        HouseController.OnLoadAnimal += OnLoadAnimal;
    }

    protected override void OnDestroyed() => HouseController.OnLoadAnimal -= OnLoadAnimal;
}
