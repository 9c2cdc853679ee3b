namespace Mollips;

/// <summary>Stands about for a while.</summary>
public sealed class IdleAction : FreeAction
{
    const float IdleTime = 5;

    /// <summary>Nowhere: it is done on the spot.</summary>
    public override Vector3 GetPathingPosition(GrownAnimal animal) => new(float.NegativeInfinity);

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => animal.IdleInPlace(loop: false, IdleTime, callback);
}
