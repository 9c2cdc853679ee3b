namespace Mollips;

/// <summary>The look on a creature's face.</summary>
public sealed class EmotionController : BaseAnimationController, IEndable
{
    public WeightedAsset[] faceNeutralRefs = [], facePositiveRefs = [], faceNegativeRefs = [], faceEmptyRefs = [];

    readonly WeightedAnimList[] faces = [new(), new(), new(), new()];
    Emotion currentEmotion = Emotion.Empty;

    public static Emotion GetCurrentEmotion() => (Emotion)Chance.Range(0, 3);

    public override void Init()
    {
        base.Init();
        faces[(int)Emotion.Neutral] = AddRefs(faceNeutralRefs, AnimationTrack.TrackFace);
        faces[(int)Emotion.Positive] = AddRefs(facePositiveRefs, AnimationTrack.TrackFace);
        faces[(int)Emotion.Negative] = AddRefs(faceNegativeRefs, AnimationTrack.TrackFace);
        faces[(int)Emotion.Empty] = AddRefs(faceEmptyRefs, AnimationTrack.TrackFace);
        currentEmotion = Emotion.Empty;
    }

    /// <summary>May be called every frame: only a change plays something.</summary>
    public void UpdateEmotions(Emotion emotion)
    {
        if (emotion == currentEmotion) return;
        if (Enum.IsDefined(emotion)) controller.SetAnimation(faces[(int)emotion].Anim(-1), loop: true);
        currentEmotion = emotion;
    }

    public void End(bool instant, Action? callback)
    {
        UpdateEmotions(Emotion.Empty);
        callback?.Invoke();
    }
}
