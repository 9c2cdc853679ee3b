namespace Mollips;

/// <summary>Lets a creature say things: in a bubble, and with its face and body when it takes part in a talk.</summary>
public sealed class DialogController : BaseAnimationController, IEndable
{
    public WeightedAsset[] faceTalkNeutralRefs = [], faceTalkPositiveRefs = [], faceTalkNegativeRefs = [], bodyIdleRightRefs = [],
        bodyIdleLeftRefs = [];
    public DialogBubble? bubble;

    WeightedAnimList faceTalkNeutrals = new(), faceTalkPositives = new(), faceTalkNegatives = new(), bodyIdleRights = new(),
        bodyIdleLefts = new();
    Routine? part;

    /// <summary>How many bubbles there were: the time of one does not end the next.</summary>
    int bubbles;

    /// <summary>Its part in the talk shows a bubble.</summary>
    bool isTalking;

    /// <summary>It talks or listens.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsBubbleShowing { get; private set; }

    public override void Init()
    {
        base.Init();
        faceTalkNeutrals = AddRefs(faceTalkNeutralRefs, AnimationTrack.TrackFace);
        faceTalkPositives = AddRefs(faceTalkPositiveRefs, AnimationTrack.TrackFace);
        faceTalkNegatives = AddRefs(faceTalkNegativeRefs, AnimationTrack.TrackFace);
        bodyIdleRights = AddRefs(bodyIdleRightRefs, AnimationTrack.TrackBody);
        bodyIdleLefts = AddRefs(bodyIdleLeftRefs, AnimationTrack.TrackBody);
    }

    public DialogBubble? GetBubble() => bubble;

    /// <summary>Shows a picture for some seconds, whatever else ends meanwhile.</summary>
    public void ShowBubble(EmoticonItem item, float time, Action? onActionComplete, int bubbleIndex = 0)
    {
        ShowBubbleNoTimer(item, bubbleIndex);
        Run(HideLater(bubbles));

        IEnumerator<Wait> HideLater(int shown)
        {
            yield return Wait.Seconds(time);
            if (shown == bubbles) HideBubbleNoTimer();
            onActionComplete?.Invoke();
        }
    }

    /// <summary>Shows a picture until <see cref="HideBubbleNoTimer"/>.</summary>
    public void ShowBubbleNoTimer(EmoticonItem item, int bubbleIndex)
    {
        IsBubbleShowing = true;
        bubbles++;
        bubble?.Show(item.Sprite, bubbleIndex);
    }

    public void HideBubbleNoTimer()
    {
        bubble?.Hide();
        IsBubbleShowing = false;
    }

    public void ParticipateInDialog(DialogItem item, Direction dir, float time, Action? onComplete)
    {
        if (item.state == DialogState.Talk) TalkFor(item, dir, time, onComplete);
        else if (item.state == DialogState.Listen) ListenFor(dir, time, onComplete);
    }

    public void End(bool instant, Action? callback)
    {
        part?.Stop();
        IsPlaying = false;
        if (isTalking) FallSilent();
        bubble?.Hide();
        callback?.Invoke();
    }

    void TalkFor(DialogItem item, Direction dir, float time, Action? onComplete)
    {
        WeightedAnimList? face = item.emotion switch
        {
            Emotion.Negative => faceTalkNegatives,
            Emotion.Positive => faceTalkPositives,
            Emotion.Neutral => faceTalkNeutrals,
            _ => null,
        };
        TakePart(face, dir, time, onComplete);
        isTalking = true;
        bubble?.Show(item.emoticon?.Sprite, 0);
    }

    void ListenFor(Direction dir, float time, Action? onComplete) => TakePart(null, dir, time, onComplete);

    void TakePart(WeightedAnimList? face, Direction dir, float time, Action? onComplete)
    {
        part?.Stop();
        if (isTalking) FallSilent();
        IsPlaying = true;
        part = Run(Play());

        IEnumerator<Wait> Play()
        {
            if (face is not null) controller.SetAnimation(face.Anim(-1), loop: true);
            controller.SetAnimation((dir == Direction.Left ? bodyIdleLefts : bodyIdleRights).Anim(-1), loop: true);
            yield return Wait.Seconds(time);
            FallSilent();
            IsPlaying = false;
            onComplete?.Invoke();
        }
    }

    void FallSilent()
    {
        controller.ResetTrack((int)AnimationTrack.TrackFace);
        if (isTalking) bubble?.Hide();
        isTalking = false;
    }
}
