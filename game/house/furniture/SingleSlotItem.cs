namespace Mollips;

/// <summary>An item that serves one creature at a time.</summary>
public abstract class SingleSlotItem : ItemBase
{
    protected abstract Slot OnlySlot { get; }

    public override void DeclareIntent(GrownAnimal animal, string target)
    {
        if (CheckAvailability(animal, target, checkIntent: true)) OnlySlot.intendedAnimal = animal;
    }

    public override void RemoveIntent(GrownAnimal animal) => OnlySlot.RemoveIntent(animal);

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        InterruptUsers([OnlySlot]);
        callback?.Invoke();
    }

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
}
