namespace Mollips;

/// <summary>Lets any creature eat for a while, with what it holds in its paws.</summary>
public sealed class EatingController : BaseAnimationController, IEndable
{
    public WeightedAsset[] bodyFrontEatRefs = [], bodyFrontEatEndRefs = [], bodyFrontEatStartRefs = [];

    readonly Dictionary<int, SkinController<SkeletonRenderer>> skinControllers = [];
    WeightedAnimList bodyFrontEats = new(), bodyFrontEatEnds = new(), bodyFrontEatStarts = new();

    public override void Init()
    {
        base.Init();
        bodyFrontEats = AddRefs(bodyFrontEatRefs, AnimationTrack.TrackBody);
        bodyFrontEatEnds = AddRefs(bodyFrontEatEndRefs, AnimationTrack.TrackBody);
        bodyFrontEatStarts = AddRefs(bodyFrontEatStartRefs, AnimationTrack.TrackBody);
    }

    public void StartEatFor(float time, Action? onEnd) => Run(Eat(time, onEnd));

    public void End(bool instant, Action? callback) => callback?.Invoke();

    public void ActivateAttachment(SkeletonRenderer figure, AttachmentData attachment) => SkinsOf(figure).ActivateSlotSkin(attachment);

    public void DeactivateAttachment(SkeletonRenderer figure, AttachmentData attachment) => SkinsOf(figure).DeactivateSlotSkin(attachment);

    IEnumerator<Wait> Eat(float time, Action? onEnd)
    {
        TrackEntry start = controller.SetAnimation(bodyFrontEatStarts.Anim(-1), loop: false);
        yield return Wait.Until(() => start.IsComplete);
        controller.SetAnimation(bodyFrontEats.Anim(-1), loop: true);
        yield return Wait.Seconds(time);
        TrackEntry end = controller.SetAnimation(bodyFrontEatEnds.Anim(-1), loop: true);
        yield return Wait.Until(() => end.IsComplete);
        onEnd?.Invoke();
    }

    SkinController<SkeletonRenderer> SkinsOf(SkeletonRenderer figure)
    {
        int id = figure.Owner.InstanceId;
        if (!skinControllers.TryGetValue(id, out SkinController<SkeletonRenderer>? skins)) skinControllers[id] = skins = new(figure);
        return skins;
    }
}
