namespace Mollips.PetsRacing;

/// <summary>A window over the river with the player's creature in it.</summary>
public abstract class RaceWindow : UserInterfaceBase
{
    const float VeilStrength = 0.3f;

    public required SkeletonGraphic skeletonView;

    /// <summary>Lies over everything else.</summary>
    public required Image veil;

    public void SetSkin(string skin)
    {
        Skeleton creature = skeletonView.Skeleton;
        if (creature.Data.FindSkin(skin) is { } known) creature.Skin = known;
    }

    public override void TweenOpen()
    {
        Tween.Alpha(veil, VeilStrength, tweenSpeed);
        base.TweenOpen();
    }

    public override void TweenClose()
    {
        Tween.Alpha(veil, 0, tweenSpeed);
        base.TweenClose();
    }

    public override void TweenCloseInMotion()
    {
        Tween.Alpha(veil, 0, tweenSpeed);
        base.TweenCloseInMotion();
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }
}
