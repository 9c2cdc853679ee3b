namespace Mollips;

/// <summary>Plays an animation once.</summary>
public sealed class PlaySingleAnimationStoryTimeUnit : BaseProgressUnit
{
    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    public ValueInput<string> AnimationInput { get; private set; } = null!;

    public ValueInput<AnimationTrack> TrackInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
        AnimationInput = AddValueInput("Animation", "");
        TrackInput = AddValueInput("Track", AnimationTrack.TrackBody);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject target = SpineObjectInput.Read(flow);
        string animation = AnimationInput.Read(flow);
        AnimationTrack track = TrackInput.Read(flow);
        base.Enter(flow);
        if (target.Get<Animal>() is { } animal) animal.PlayAnimation(animation, loop: false, track, OnActionComplete, OnProgress);
        else if (Skeletons.ControllerOf(target) is { } controller) PlayOn(controller);
        else return OnComplete;
        return null;

        void PlayOn(ISpineAnimationsController controller) => StoryTimeManager.Instance!.Motions.PlayAnimationOnAnimationController(
            controller, animation, track, OnActionComplete, OnProgress);
    }
}

/// <summary>Plays an animation several times, at least once.</summary>
public sealed class PlayLoopAnimationStoryTime : BaseUnit
{
    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    public ValueInput<string> AnimationInput { get; private set; } = null!;

    public ValueInput<AnimationTrack> TrackInput { get; private set; } = null!;

    public ValueInput<int> LoopAmountInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
        AnimationInput = AddValueInput("Animation", "");
        TrackInput = AddValueInput("Track", AnimationTrack.TrackBody);
        LoopAmountInput = AddValueInput("Loop Amount", 1);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject target = SpineObjectInput.Read(flow);
        string animation = AnimationInput.Read(flow);
        AnimationTrack track = TrackInput.Read(flow);
        int amount = LoopAmountInput.Read(flow);
        base.Enter(flow);
        if (target.Get<Animal>() is { } animal) animal.PlayLoopAnimation(animation, amount, track, OnActionComplete);
        else if (Skeletons.ControllerOf(target) is { } controller) PlayOn(controller);
        else return OnComplete;
        return null;

        void PlayOn(ISpineAnimationsController controller) => StoryTimeManager.Instance!.Motions.PlayLoopAnimationOnAnimationController(
            controller, animation, track, amount, OnActionComplete);
    }
}

/// <summary>Repeats an animation. A stop lets the story go on; the animation itself plays until another one comes.</summary>
public sealed class PlayAnimationUntilStoryTimeAction : BaseDoUntilUnit
{
    ISpineAnimationsController? controller;
    bool stopEntered;

    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    public ValueInput<string> AnimationInput { get; private set; } = null!;

    public ValueInput<AnimationTrack> TrackInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
        AnimationInput = AddValueInput("Animation", "");
        TrackInput = AddValueInput("Track", AnimationTrack.TrackBody);
    }

    protected override ControlOutput? StartInputEnter(Flow flow)
    {
        if (stopEntered) return OnComplete;
        SceneObject target = SpineObjectInput.Read(flow);
        string animation = AnimationInput.Read(flow);
        AnimationTrack track = TrackInput.Read(flow);
        if (target.Get<GrownAnimal>() is { } animal)
        {
            controller = animal.PlayAnimationUntil(animation, track);
            return null;
        }

        controller = Skeletons.ControllerOf(target) ?? throw new GraphError($"{target} has no skeleton that could play {animation}");
        controller.SetAnimation(animation, (int)track, loop: true);
        return null;
    }

    protected override ControlOutput? StopInputEnter(Flow flow)
    {
        if (controller is not null) return OnComplete;
        stopEntered = true;
        return null;
    }
}

/// <summary>Ends what a track plays and takes the skeleton back to rest.</summary>
public sealed class ResetAnimationTrackStoryTimeUnit : BaseUnit
{
    public ValueInput<AnimationTrack> AnimationTrackInput { get; private set; } = null!;

    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimationTrackInput = AddValueInput("Animation Track", AnimationTrack.TrackBody);
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Skeletons.ControllerOf(SpineObjectInput.Read(flow))?.ResetTrack((int)AnimationTrackInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>Gives somebody another look.</summary>
public sealed class SwapSkinStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    public ValueInput<string> SkinNameInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
        SkinNameInput = AddValueInput("Skin Name", "");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject target = SpineObjectInput.Read(flow);
        string skin = SkinNameInput.Read(flow);
        if (target.Get<Adult>() is { } adult) adult.SwapSkin(skin);
        else if (target.Get<SkeletonRenderer>() is { } skeleton) StoryTimeManager.Instance!.Stage.SwapSkin(skeleton, skin);
        return OnComplete;
    }
}

/// <summary>A step for one picture on somebody.</summary>
public abstract class AttachmentUnit : BaseUnit
{
    public ValueInput<SceneObject> SpineObjectInput { get; private set; } = null!;

    public ValueInput<AttachmentData> AttachmentDataInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SpineObjectInput = AddValueInput<SceneObject>("Spine Object");
        AttachmentDataInput = AddValueInput<AttachmentData>("Attachment Data");
    }

    protected sealed override ControlOutput? Enter(Flow flow)
    {
        SceneObject target = SpineObjectInput.Read(flow);
        AttachmentData data = AttachmentDataInput.Read(flow);
        if (target.Get<Adult>() is { } adult) Change(adult, data);
        else if (target.Get<SkeletonRenderer>() is { } skeleton) Change(skeleton, data);
        return OnComplete;
    }

    protected abstract void Change(Adult adult, AttachmentData data);

    protected abstract void Change(SkeletonRenderer skeleton, AttachmentData data);
}

/// <summary>Puts something into somebody's paws, or onto them.</summary>
public sealed class ActivateAttachmentStoryTimeUnit : AttachmentUnit
{
    protected override void Change(Adult adult, AttachmentData data) => adult.ActivateAttachment(data);

    protected override void Change(SkeletonRenderer skeleton, AttachmentData data) =>
        StoryTimeManager.Instance!.Stage.ActivateAttachment(skeleton, data);
}

/// <summary>Takes it away again.</summary>
public sealed class DeactivateAttachmentStoryTimeUnit : AttachmentUnit
{
    protected override void Change(Adult adult, AttachmentData data) => adult.DeactivateAttachment(data);

    protected override void Change(SkeletonRenderer skeleton, AttachmentData data) =>
        StoryTimeManager.Instance!.Stage.DeactivateAttachment(skeleton, data);
}

/// <summary>Something moves with a bone from now on.</summary>
public sealed class FollowBoneStoryTimeUnit : BaseUnit
{
    public ValueInput<SkeletonRenderer> SkeletonToFollowInput { get; private set; } = null!;

    public ValueInput<SceneObject> FollowerObjectInput { get; private set; } = null!;

    public ValueInput<string> BoneNameInput { get; private set; } = null!;

    public ValueInput<Vector3> OffsetInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SkeletonToFollowInput = AddValueInput<SkeletonRenderer>("Skeleton To Follow");
        FollowerObjectInput = AddValueInput<SceneObject>("Follower Object");
        BoneNameInput = AddValueInput("Bone Name", "");
        OffsetInput = AddValueInput("Offset", Vector3.Zero);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        StoryTimeManager.Instance!.Stage.AddFollower(
            SkeletonToFollowInput.Read(flow), FollowerObjectInput.Read(flow), BoneNameInput.Read(flow), OffsetInput.Read(flow));
        return OnComplete;
    }
}

/// <summary>It stays where the bone has carried it.</summary>
public sealed class StopFollowingBoneStoryTimeUnit : BaseUnit
{
    public ValueInput<SceneObject> FollowerObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        FollowerObjectInput = AddValueInput<SceneObject>("Follower Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        StoryTimeManager.Instance!.Stage.RemoveFollower(FollowerObjectInput.Read(flow));
        return OnComplete;
    }
}

static class Skeletons
{
    /// <summary>For a skeleton in the house or on the screen; none for anything else.</summary>
    public static ISpineAnimationsController? ControllerOf(SceneObject target) =>
        target.Get<SkeletonRenderer>() is { } world ? new SpineAnimationsController(world)
        : target.Get<SkeletonGraphic>() is { } graphic ? new SpineUIAnimationsController(graphic)
        : null;
}
