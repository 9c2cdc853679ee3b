using Quillotar;

namespace Mollips;

/// <summary>A creature that has still to hatch: it takes its time, then it wants to be tapped open.</summary>
public sealed class Egg : BabyAnimal, IClickable
{
    /// <summary>Height of the middle and size of what can be tapped of an egg in a basket.</summary>
    const float BasketMiddle = 6.2f, BasketHeight = 15;

    const int LastCrack = 5;

    /// <summary>A crack needs so long before the next one.</summary>
    const float CrackTime = 0.7f;

    static readonly Vector3 middle = new(0, 1.5f, 0);

    public required AnimationReference eggIdle01, eggIdle02, eggIdle03, eggHatchFadeOut, eggHatchFadeIn;
    public required Template clickParticleTemplate, FinishExplosionParticleTemplate;
    public SoundItem[] crackSounds = [], readyToHatchSounds = [];
    public SoundItem? clickSound;
    public required AnimalTimer timer;
    public required BoxCollider mainCollider;

    readonly TapTracker taps = new();
    SoundObject? readyToHatchLoopSoundObject;
    TrackEntry? knocking;
    int crackLevel;
    bool canCrack, timerComplete;

    /// <summary>It hatches: its key, its place, itself.</summary>
    public event Action<string, Vector3, Egg>? OnAnimalHatch;

    string TimerKey => "animal_" + animalKey;

    public override void Init(string animalKey)
    {
        base.Init(animalKey);
        PlayIdleAnim();
        TimeSpan time = AnimalManager.Instance!.animalParameters.GetEggTimerTime(animalKey);
        if (time > TimeSpan.Zero)
        {
            Timer running = timer.StartTimer(TimerKey, time + TimeSpan.FromSeconds(1), out bool wasCompleted);
            if (!wasCompleted)
            {
                running.TimerEndEvent += OnTimerComplete;
                return;
            }
        }

        OnTimerComplete(TimerKey);
    }

    public override string GetAnimalKey() => animalKey;

    public Timer? GetTimer() => timer.GetTimer();

    public void OnClickStart(Vector3 touchPos) => taps.Begin();

    public void OnClickContinue(Vector3 touchPos) => taps.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!taps.IsTap) return;
        if (timerComplete)
        {
            OpenHatchingScreen(instant: false);
            return;
        }

        SoundManager.Play(clickSound);
        if (timer.animating || !AdServices.RewardedAdsEnabled() || Scenes.Find<EggSkipUI>() is not { } window) return;
        window.Init(this);
        window.Open();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    /// <param name="instant">Without any flight into the light: the first egg of the game.</param>
    public void OpenHatchingScreen(bool instant) => HatchingUI.Instance?.Open(this, instant);

    /// <summary>One tap on it in the light. The fifth breaks it open.</summary>
    public void AdvanceCrack()
    {
        SoundManager.Instance?.PlayOneShotRandom(crackSounds);
        Burst(clickParticleTemplate);
        if (!canCrack) return;
        canCrack = false;
        CallLater(nameof(LetCrack), CrackTime);
        if (++crackLevel == LastCrack)
        {
            BreakOpen();
            return;
        }

        if (crackLevel > 1)
        {
            skinController.DeactivateSlotSkin(Crack(crackLevel - 1));
            Play(eggIdle02, loop: false).Completed += _ => PlayIdleAnim();
        }
        else
        {
            FeelTap();
        }

        skinController.ActivateSlotSkin(Crack(crackLevel));
        if (crackLevel == LastCrack - 1) skinController.ActivateSlotSkin(new AttachmentData("eggs/egg eyes", "eyes", "eyes"));
    }

    public override void Call(string method)
    {
        if (method == nameof(LetCrack)) LetCrack();
        else base.Call(method);
    }

    public void PlayHatchingStartFadeOutAnim(Action onComplete) => Play(eggHatchFadeOut, loop: false).Completed += _ => onComplete();

    public void PlayHatchingStartFadeInAnim(Action onComplete) => Play(eggHatchFadeIn, loop: false).Completed += _ => onComplete();

    public void PlayIdleAnim() => Play(eggIdle01, loop: true);

    public void SetScale(Vector3 newScale) => Transform.LocalScale = newScale;

    /// <summary>Shortens the time by a negative span. One that is ready has none left.</summary>
    public void SkipTimer(TimeSpan timeSpan)
    {
        if (!timerComplete) timer.SkipTimer(TimerKey, timeSpan, out _);
    }

    public void SetHideTimer() => timer.Hide();

    public void SetShowTimer()
    {
        if (GetTimer() is { } running && !running.IsDone()) timer.Show();
    }

    public override void EnableBedSkin()
    {
        mainCollider.Centre = mainCollider.Centre with { Y = BasketMiddle };
        mainCollider.Size = mainCollider.Size with { Y = BasketHeight };
        base.EnableBedSkin();
    }

    public override void GetInterrupted(bool instant, Action? callback) => callback?.Invoke();

    public override void StartEating(Food food) { }

    public override void StartSleeping() { }

    protected override void Start() => UpdateTimerBubble();

    protected override void OnDestroyed()
    {
        if (GetTimer() is { } running) running.TimerEndEvent -= OnTimerComplete;
    }

    static AttachmentData Crack(int level) => new("eggs/egg cracks", "crack", "crack" + level);

    /// <summary>Shows the countdown at the side of its place in the bed.</summary>
    void UpdateTimerBubble()
    {
        if (HouseController.Instance?.nurseryBed is not { } bed) return;
        if (bed.GetBedSlotByAnimal(this) is { } slot) timer.SetBubblePosition((CountdownBubble.BubblePosition)slot.ID);
        else if (bed.IsBabyAnimalInExtraSlot(this)) timer.SetBubblePosition(CountdownBubble.BubblePosition.Down);
    }

    void OnTimerComplete(string timerKey)
    {
        canCrack = timerComplete = true;
        Run(KnockWhenSeen());
        timer.Hide();
        if (Scenes.Find<EggSkipUI>() is { } window && window.IsFor(this)) window.Close();
        TutorialManager.Instance?.ShowFirstEggHatchHint(Transform);
    }

    /// <summary>While something else stands in the light, it waits.</summary>
    IEnumerator<Wait> KnockWhenSeen()
    {
        while (HatchingUI.Instance is { IsLit: true }) yield return Wait.NextFrame;
        Knock();
    }

    /// <summary>Wants out: it hops and calls until something else plays.</summary>
    void Knock()
    {
        PlayReadySound();
        knocking = Play(eggIdle03, loop: true);
        knocking.Completed += KnockAgain;
        knocking.Ended += StopKnocking;
    }

    void KnockAgain(TrackEntry entry)
    {
        PlayReadySound();
        TutorialManager.Instance?.ShowFirstEggHatchHint(Transform);
    }

    void StopKnocking(TrackEntry entry)
    {
        if (knocking is null) return;
        knocking.Completed -= KnockAgain;
        knocking.Ended -= StopKnocking;
        knocking = null;
        readyToHatchLoopSoundObject?.Stop();
    }

    void PlayReadySound()
    {
        if (StoryTimeManager.IsPlaying) return;
        readyToHatchLoopSoundObject = SoundManager.PlayRandom(Transform, readyToHatchSounds);
    }

    void LetCrack() => canCrack = true;

    /// <summary>The first tap only presses it flat for a moment: somebody in there has felt it.</summary>
    void FeelTap()
    {
        const float Springing = 0.35f;
        Vector3 size = Transform.LocalScale;
        Transform.LocalScale = size * new Vector3(1.09f, 0.88f, 1);
        Tween.Scale(Transform, size, Springing).Ease(Ease.BackOut);
    }

    void BreakOpen()
    {
        if (knocking is not null) StopKnocking(knocking);
        Burst(FinishExplosionParticleTemplate);
        skinController.DeactivateSlotSkin(Crack(LastCrack - 1));
        OnAnimalHatch?.Invoke(animalKey, Transform.Position, this);
        HatchingUI.Instance?.OnEggHatch();
        Enabled = false;
    }

    TrackEntry Play(AnimationReference animation, bool loop) =>
        spineAnimationsController.SetAnimation(animation, (int)AnimationTrack.TrackBody, loop);

    /// <summary>Where the egg is drawn, over the darkened house when it stands in the light.</summary>
    void Burst(Template effect)
    {
        SceneObject burst = effect.Copy(Transform.Position + middle);
        if (skeletonAnimation.SortingLayer == SortingLayers.ForeGround)
        {
            HatchingUI.SetLayerAllChildren(burst.Transform, "ForeGround", skeletonAnimation.SortingOrder + 1, objectLayer: -1);
        }

        burst.Destroy(after: 1);
    }
}
