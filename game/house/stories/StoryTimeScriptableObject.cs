namespace Mollips;

/// <summary>A story as the house sees it: what it waits for, and where it begins and pays.</summary>
public sealed class StoryTimeScriptableObject : DataAsset
{
    /// <summary>Names its graph.</summary>
    public string flowName = "";

    /// <summary>Where its sign stands.</summary>
    public Vector3 hintPos;

    /// <summary>All must hold; none: it can be played from the beginning.</summary>
    public StoryTimeRequirement[] requirements = [];

    public StoryTimePriceRequirement[] price = [];

    /// <summary>One pickup each, whatever the amount.</summary>
    public StoryTimePrice[] reward = [];

    /// <summary>Only then it takes part in the game.</summary>
    public bool isLive = true;

    /// <summary>Where its rewards fall; at its sign unless set.</summary>
    public Vector3 rewardPos { get => field == Vector3.Zero ? hintPos : field; set; }
}
