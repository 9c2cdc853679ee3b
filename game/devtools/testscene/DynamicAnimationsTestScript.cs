namespace Mollips;

/// <summary>Plays a list of animations one after the other, and begins anew.</summary>
public sealed class DynamicAnimationsTestScript : BaseAnimationController
{
    public required WeightedAsset[] animationRefs { get; init; }

    public bool play { get; set; } = true;

    protected override void Start()
    {
        Init();
        Run(Play());
    }

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(0.5f);
        WeightedAnimList list = AddRefs(animationRefs, AnimationTrack.TrackBody);
        for (int i = 0; play; i = (i + 1) % animationRefs.Length)
        {
            TrackEntry entry = controller.SetAnimation(list.Anim(i), loop: false);
            while (!entry.IsComplete) yield return Wait.NextFrame;
        }
    }
}
