namespace Mollips;

/// <summary>Something to eat that lies in the house.</summary>
public sealed class Food : ItemBase
{
    public FoodSlot foodSlot = new();

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) => foodSlot.RemoveIntent(animal);

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
}
