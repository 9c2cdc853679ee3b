namespace Mollips;

/// <summary>Two adults meet.</summary>
public sealed class AnimalInteraction : AIAction
{
    public int baseScore;

    /// <summary>Added to the score for each unit of distance.</summary>
    public float weight_distance = -1;

    public required Adult target;

    /// <summary>It takes two.</summary>
    public override int CalculateUtility(GrownAnimal animal) => 0;

    public int CalculateUtility(GrownAnimal animal, GrownAnimal other)
    {
        int utility = baseScore;
        foreach (AnimalNeedKVP change in parameterChanges) utility += Math.Min(100 - animal.GetNeedValue(change.need), change.value);
        return utility + (int)(MathF.Floor(Vector3.Distance(animal.Transform.Position, other.Transform.Position)) * weight_distance);
    }

    public override bool CheckAvailability(GrownAnimal animal, bool checkIntent) => target != null && target.IsInterruptible(isDrag: false);

    public override Vector3 GetPathingPosition(GrownAnimal animal) => target.Transform.Position;

    public override void DeclareIntent(GrownAnimal animal) { }

    public override void InvokeAction(GrownAnimal animal, Action<bool>? callback) => animal.WalkTo(
        GetPathingPosition(animal),
        success =>
        {
            if (success && InteractionController.Instance is { } meetings) meetings.PlayRandomInteraction(animal, target, callback);
            else callback?.Invoke(false);
        },
        animate: true, staticPosition: true, movementSpeed: -1);

    public override void EndAction(GrownAnimal? animal, bool success) { }
}
