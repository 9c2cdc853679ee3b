namespace Mollips;

/// <summary>A piece of furniture that is only looked at.</summary>
public sealed class Ornament : ItemBase
{
    public static Ornament Build(string drawing, float x, float z)
    {
        SceneObject thing = DrawnPiece.OnFloor("house/furniture/" + drawing, x, z);
        DrawnPiece.Block(thing);
        return thing.Add(new Ornament { renderer = thing.GetAllInChildren<SpriteRenderer>().MaxBy(static part => part.Sprite!.Size.X) });
    }

    public override void DeclareIntent(GrownAnimal animal, string target) { }

    public override void RemoveIntent(GrownAnimal animal) { }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback) => callback?.Invoke();

    public override void InterruptAll(bool instant, string target, Action? callback) => callback?.Invoke();

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => false;

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);
}
