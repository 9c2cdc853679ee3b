namespace Mollips;

/// <summary>An animation together with the track on which it plays.</summary>
public sealed record SpineAni(AnimationReference referenceAnimation, int index)
{
    /// <summary>By its name alone, for whichever skeleton it will play on.</summary>
    public SpineAni(string refAniName, int index) : this(new AnimationReference("", refAniName), index) { }

    public string refAniName => referenceAnimation.Name;
}
