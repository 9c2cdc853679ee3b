namespace Mollips;

/// <summary>A place in the nursery for an egg or a baby.</summary>
public sealed class GenericBabySlot : Slot
{
    public BabyAnimal? activeBabyAnimal { get => field.Living(); set; }
}
