namespace Mollips;

/// <summary>Follows a creature on its way. Scripts let creatures walk; this cannot.</summary>
public sealed class MoveAction : WayAction
{
    public float speed;

    public override void Begin(Action? onComplete, Action<float>? onProgress) =>
        throw new NotImplementedException("Creatures walk by the word \"walk\" of a script.");
}
