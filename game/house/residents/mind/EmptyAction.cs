namespace Mollips;

/// <summary>Nothing to do, for as long as something else drives the creature: whoever gave it this takes it away again.</summary>
public sealed class EmptyAction : AIAction
{
    public override int CalculateUtility(GrownAnimal animal) => throw new NotSupportedException("Nobody chooses to do nothing.");

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => true;

    public override Vector3 GetPathingPosition(GrownAnimal animal) => throw new NotSupportedException("Doing nothing has no place.");

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) { }

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
