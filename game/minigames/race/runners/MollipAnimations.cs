namespace Mollips.PetsRacing;

/// <summary>Moves the body, face and eyes of a runner.</summary>
public sealed class MollipAnimations : Component
{
    const int Body = (int)AnimationTrack.TrackBody;

    public required WalkController walkController;
    public required EmotionController emotionController;
    public required JumpingController jumpingController;
    public required EyeController lookingController;

    /// <summary>Played with every <see cref="JumpTo"/>.</summary>
    public required SoundItem jumpSound;

    /// <summary>Up and down.</summary>
    public required AnimationReference[] jumpingAnimationRef;

    public required AnimationReference stoppedAnimationRef, paddleAnimationRef;

    /// <summary>In its paw while it paddles.</summary>
    public required SceneObject paddle;

    /// <summary>One for each place on the podium.</summary>
    public required AnimationReference[] WiningAnimationRef;

    Mollip mollip = null!;
    SpineAnimationsController controller = null!;
    Emotion currentEmotion = Emotion.Neutral;
    Vector3 lookPosition;
    float currentSpeed, targetSpeed;
    bool playingJumpAnim, playingPaddleAnim;
    bool enableUpdate = true, emotionOverride = true, lookingOverride = true;

    public void SetWalkSpeed(float targetSpeed, float currentSpeed) =>
        (this.targetSpeed, this.currentSpeed) = (targetSpeed, currentSpeed);

    public void UpdateWalking() => walkController.UpdateMovementAnimation(targetSpeed, currentSpeed);

    public void PlayIdle() => PlayBody(stoppedAnimationRef);

    public void PlayJumpAnimation(JumpDirection direction)
    {
        playingJumpAnim = true;
        PlayBody(jumpingAnimationRef[direction == JumpDirection.UP ? 0 : 1]);
    }

    public void PlayPaddleAnimation()
    {
        if (playingPaddleAnim) return;
        PlayBody(paddleAnimationRef);
        playingPaddleAnim = true;
        paddle.SetActive(true);
    }

    public void PlayWinAnimation(int index) => PlayBody(WiningAnimationRef[index]);

    /// <summary>Empty gives the face back to the body's animation.</summary>
    public void SetEmotion(Emotion emotion)
    {
        emotionOverride = emotion != Emotion.Empty;
        if (!emotionOverride)
        {
            emotionController.End(true, null);
            controller.ResetTrack((int)AnimationTrack.TrackFace);
        }

        currentEmotion = emotion;
    }

    /// <summary>The eyes follow this point until they are sent to zero, which ends it for good.</summary>
    public void LookAt(Vector3 point)
    {
        if (point == Vector3.Zero)
        {
            lookingOverride = false;
            lookingController.End(true, null);
        }

        lookPosition = point;
    }

    /// <param name="onJumpEnd">Whether nobody broke it off.</param>
    public void JumpTo(Vector3 position, JumpLandingType landing, bool localSpace, Action<bool>? onJumpEnd, Action? onGroundHit)
    {
        const float Speed = 10;
        ClearBody();
        jumpingController.JumpToDynamic(position, Speed, landing, localSpace, onJumpEnd, onGroundHit, instantStart: false);
        SoundManager.Play(jumpSound);
    }

    public void ResetAnims()
    {
        controller.ResetTrack(Body);
        emotionController.End(true, null);
        playingJumpAnim = false;
    }

    public void EnableUpdate(bool enable) => enableUpdate = enable;

    protected override void Wake()
    {
        emotionController.Init();
        walkController.Init(OnStepCallback, null, isBird: false);
        jumpingController.Init();
        mollip = Get<Mollip>()!;
        controller = new SpineAnimationsController(Get<SkeletonRenderer>()!);
    }

    protected override void Update()
    {
        if (!enableUpdate) return;
        if (emotionOverride) emotionController.UpdateEmotions(currentEmotion);
        if (lookingOverride) lookingController.LookAt(lookPosition);
        if (GameManager.Instance is not { gameStarted: true } game || mollip.isJumping) return;
        if (playingJumpAnim)
        {
            playingJumpAnim = false;
            UpdateWalking();
        }
        else if (!playingPaddleAnim)
        {
            UpdateWalking();
        }
        else if (!game.boosterController.IsBoosterActive(Boosters.Paddle))
        {
            StopPaddleAnimation();
        }
    }

    void StopPaddleAnimation()
    {
        SetWalkSpeed(0, 0);
        UpdateWalking();
        PlayIdle();
    }

    void PlayBody(AnimationReference animation)
    {
        ClearBody();
        controller.SetAnimation(animation, Body, loop: true);
    }

    /// <summary>The paddle is put away, and walking will begin anew.</summary>
    void ClearBody()
    {
        walkController.End(true, null);
        playingPaddleAnim = false;
        paddle.SetActive(false);
    }

    void OnStepCallback()
    {
        SoundItem[]? steps = mollip.finishPodium?.runningSounds ?? mollip.currentPlatform?.runningSounds ?? mollip.startLine?.runningSounds;
        if (steps is not null) SoundManager.PlayRandom(Transform, steps);
    }
}
