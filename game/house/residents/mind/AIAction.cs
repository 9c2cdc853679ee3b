namespace Mollips;

/// <summary>Something that a grown creature can do.</summary>
public abstract class AIAction : Component
{
    /// <summary>What is added to its needs when it has done so.</summary>
    public List<AnimalNeedKVP> parameterChanges = [];

    /// <summary>How much it would serve this creature now.</summary>
    public abstract int CalculateUtility(GrownAnimal animal);

    /// <param name="checkIntent">Places that another creature is on its way to count as taken.</param>
    public abstract bool CheckAvailability(GrownAnimal animal, bool checkIntent);

    /// <summary>Where it has to walk for it.</summary>
    public abstract Vector3 GetPathingPosition(GrownAnimal animal);

    /// <summary>Reserves a place before it sets out.</summary>
    public abstract void DeclareIntent(GrownAnimal animal);

    /// <param name="callback">Whether it worked out.</param>
    public abstract void InvokeAction(GrownAnimal animal, Action<bool>? callback);

    public abstract void EndAction(GrownAnimal? animal, bool success);

    /// <summary>How much the changes would do for this creature: no need rises above 100.</summary>
    protected int ScoreChanges(GrownAnimal animal)
    {
        int score = 0;
        foreach (AnimalNeedKVP change in parameterChanges) score += Math.Min(100 - animal.GetNeedValue(change.need), change.value);
        return score;
    }
}
