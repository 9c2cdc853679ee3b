namespace Mollips;

/// <summary>Moves to another room. No room asks for that, so it is never available.</summary>
public sealed class RoomMoveAction : FreeAction
{
    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => false;

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => callback?.Invoke(false);
}
