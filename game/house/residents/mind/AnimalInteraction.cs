namespace Mollips;

/// <summary>Two adults meet.</summary>
public sealed class AnimalInteraction : FreeAction
{
    /// <summary>Added to the score for each unit of distance.</summary>
    const float weight_distance = -1;

    public int baseScore;
    public required Adult target;

    /// <summary>How much the first one would like to meet the other.</summary>
    public int CalculateUtility(GrownAnimal animal, GrownAnimal other) => baseScore + ScoreChanges(animal)
        + (int)(MathF.Floor(Vector3.Distance(animal.Transform.Position, other.Transform.Position)) * weight_distance);

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => target != null && target.IsInterruptible(isDrag: false);

    public override Vector3 GetPathingPosition(GrownAnimal animal) => target.Transform.Position;

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => animal.WalkTo(GetPathingPosition(animal), success =>
    {
        if (success && InteractionController.Instance is { } meetings) meetings.PlayRandomInteraction(animal, target, callback);
        else callback?.Invoke(false);
    });
}
