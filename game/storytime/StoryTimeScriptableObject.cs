using Engine;

namespace Mollips;

/// <summary>A story as the house sees it: what it waits for, and where it begins and pays.</summary>
public sealed class StoryTimeScriptableObject : DataAsset
{
    /// <summary>Names its graph.</summary>
    public string flowName = "";

    /// <summary>Where its sign stands, and where its rewards fall.</summary>
    public Vector3 hintPos, rewardPos;

    /// <summary>All must hold; none: it can be played from the beginning.</summary>
    public StoryTimeRequirement[] requirements = [];

    public StoryTimePriceRequirement[] price = [];

    /// <summary>Only then it takes part in the game.</summary>
    public bool isLive = true;
}
