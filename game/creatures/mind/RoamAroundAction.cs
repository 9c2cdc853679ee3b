namespace Mollips;

/// <summary>Strolls about, led by whoever gave it this: by itself it does nothing.</summary>
public sealed class RoamAroundAction : AIAction
{
    public override int CalculateUtility(GrownAnimal animal) => 0;

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => true;

    public override Vector3 GetPathingPosition(GrownAnimal animal) => animal.Transform.Position;

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) { }

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
