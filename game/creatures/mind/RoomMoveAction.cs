namespace Mollips;

/// <summary>Moves to another room. No room asks for that, so it is never available.</summary>
public sealed class RoomMoveAction : AIAction
{
    public override int CalculateUtility(GrownAnimal animal) => 0;

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => false;

    public override Vector3 GetPathingPosition(GrownAnimal animal) => animal.Transform.Position;

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => callback?.Invoke(false);

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
