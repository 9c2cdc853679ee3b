namespace Mollips;

/// <summary>Something to do without an item: it serves no need, and no place has to be reserved or reached for it.</summary>
public abstract class FreeAction : AIAction
{
    public override int CalculateUtility(GrownAnimal animal) => 0;

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => true;

    public override Vector3 GetPathingPosition(GrownAnimal animal) => animal.Transform.Position;

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
