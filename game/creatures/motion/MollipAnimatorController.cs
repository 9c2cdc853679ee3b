namespace Mollips;

/// <summary>Lets a creature that nobody drives walk on the spot, look and make a face, as is set here.</summary>
public sealed class MollipAnimatorController : Component
{
    public Transform? lookPosition;
    public Emotion emotion = Emotion.Empty;

    /// <summary>Below 0 to the left.</summary>
    public float walkSpeed;

    WalkController? walkController;
    EmotionController? emotionController;
    EyeController? eyeController;

    protected override void Wake()
    {
        walkController ??= Get<WalkController>();
        emotionController ??= Get<EmotionController>();
        eyeController ??= Get<EyeController>();
        emotionController?.Init();
        walkController?.Init();
    }

    protected override void Update()
    {
        emotionController?.UpdateEmotions(emotion);
        if (lookPosition != null) eyeController?.LookAt(lookPosition.Position);
        walkController?.UpdateMovementAnimation(walkSpeed, walkSpeed);
    }
}
