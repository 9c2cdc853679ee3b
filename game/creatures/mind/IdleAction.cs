namespace Mollips;

/// <summary>Stands about for a while.</summary>
public sealed class IdleAction : AIAction
{
    const float IdleTime = 5;

    public override int CalculateUtility(GrownAnimal animal) => 0;

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => true;

    /// <summary>Nowhere: it is done on the spot.</summary>
    public override Vector3 GetPathingPosition(GrownAnimal animal) => new(float.NegativeInfinity);

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => animal.IdleInPlace(loop: false, IdleTime, callback);

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
