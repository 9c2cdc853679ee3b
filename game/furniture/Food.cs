namespace Mollips;

/// <summary>Something to eat that lies in the house.</summary>
public sealed class Food : ItemBase, ICollectable
{
    public FoodSlot foodSlot = new();

    CollectibleData data = new() { type = CollectibleType.Food, amount = 1 };

    /// <summary>A new food, made by a machine.</summary>
    public void Init(Vector3 position, string foodKey) => Init(new CollectibleData { type = CollectibleType.Food, key = foodKey, position = position, amount = 1 });

    /// <summary>A food that has lain here before.</summary>
    public void Init(CollectibleData data)
    {
        this.data = data;
        foodSlot.foodKey = data.key;
        Transform.Position = data.position;
    }

    public CollectibleData GetData() => data;

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) => foodSlot.RemoveIntent(animal);

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
}
