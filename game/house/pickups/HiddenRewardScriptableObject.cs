namespace Mollips;

/// <summary>A place in the house where a surprise turns up now and then.</summary>
public sealed class HiddenRewardScriptableObject : DataAsset
{
    /// <summary>Tells the surprises on the floor apart, also in the saved data.</summary>
    public required string name;

    public required CurrencyItem RewardItem;
    public Vector3 RewardPos;

    /// <summary>The place exists only together with the thing that has this tag.</summary>
    public bool UseItemTagAsConstraint;

    public string ItemTag = "";
    public AnimationType SelectedAnimation;
    public SlideInLocationType SelectedSlideInLocation;
    public float SlideInDistanceAway = 0.9f, SlideInAnimationTime = 3, FadeInAnimationTime = 3;

    public enum AnimationType
    {
        SlideIn,
        FadeIn,
    }

    public enum SlideInLocationType
    {
        top,
        bottom,
        left,
        right,
    }

    /// <summary>Where it comes from when it slides in.</summary>
    internal Vector3 SlideInStart => RewardPos + (SlideInDistanceAway * SelectedSlideInLocation switch
    {
        SlideInLocationType.top => Vector3.UnitY,
        SlideInLocationType.bottom => -Vector3.UnitY,
        SlideInLocationType.left => -Vector3.UnitX,
        _ => Vector3.UnitX,
    });
}
