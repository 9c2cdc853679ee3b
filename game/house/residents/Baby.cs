using Quillotar;

namespace Mollips;

/// <summary>
/// A creature that has just hatched and lies in the nursery bed. It gets hungry, eats what it is given, sleeps, and after enough of both
/// it wants to grow.
/// </summary>
public sealed class Baby : BabyAnimal, IClickable
{
    /// <summary>Begins the saved number of meals and sleeps that it, or a kid, has had.</summary>
    public const string GrowthCyclePrefix = "Growth_Cycle_";

    /// <summary>Whole seconds for which it pleads, or waits, at a time.</summary>
    const int animationTimeMin = 4, animationTimeMax = 9;

    /// <summary>The dice that choose what it plays while it asks for food.</summary>
    const int probabilityMin = 1, probabilityMax = 10;

    const string babyHatch = "reactions/bodyFrontHatching01", babyIdle = "idle/bodyFrontIdle01", babyGiggle = "reactions/bodyFrontWin02";

    const string babyFrontHungry01 = "needs/bodyFrontHungry01", babyFrontHungry02 = "needs/bodyFrontHungry02";

    const string babyEatStart = "food/bodyFrontEatStart01", babyEat = "food/bodyFrontEat01", babyEatEnd = "food/bodyFrontEatEnd01";

    const string babySleepStartFront = "sleep/bodyFrontSleepStart01", babySleepFront01 = "sleep/bodyFrontSleep01",
        babySleepFront02 = "sleep/bodyFrontSleep02", babySleepEndFront = "sleep/bodyFrontSleepEnd01";

    /// <summary>Seconds for which it says that it is tired.</summary>
    const float SleepyTime = 3;

    public required Template growParticleTemplate;
    public required EmoticonItem hungryEmoticon, sleepyEmoticon, growUpEmoticon;
    public SoundItem? GrowSound, hatchedHelloSound, hatchedWave1Sound, hatchedWave2Sound, eatStart, eat, eatEnd, sleepStart01, sleep01,
        sleep02, sleepEnd01;
    public SoundItem[] hungry01 = [], hungry02 = [], readyToGrow = [], giggles = [];

    readonly TapTracker taps = new();
    SoundObject? eatLoopSoundObject, sleepingLoopSoundObject, readyToGrowLoopSoundObject;
    int sleepEatCycleCountCompleted;
    Routine? needsRoutine;
    TrackEntry? pleading;
    AttachmentData inPaws;

    /// <summary>A story holds it.</summary>
    bool inStoryTime;

    bool growUpStart;

    /// <summary>It wants a tap now, and no more food.</summary>
    public bool readyToGrowUp { get; private set; }

    /// <summary>It still greets everybody, unless something else has begun.</summary>
    bool justGrownUp => skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName == babyHatch;

    bool IsPleading => pleading is not null && skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody) == pleading;

    bool MayGrow => sleepEatCycleCountCompleted >= AnimalManager.Instance!.animalParameters.GetEatSleepIterations(animalKey);

    public override void Init(string animalKey)
    {
        base.Init(animalKey);
        animalParams.Init();
        StartNeeds(
            TutorialManager.Instance is { tutorialStage: < TutorialManager.TutorialStageProgress.FeedFirstBaby } ? 0 : Chance.Range(0, 4));
        sleepEatCycleCountCompleted = SavedData.ReadInt(GrowthCyclePrefix + animalKey);
        SetNeedValue(ANIMAL_NEEDS.ENERGY, 100);
        SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
        PlayIdle();
        CalculateChangeValue();
        if (dialogController?.GetBubble() is { } bubble) bubble.dialogClick.onClickEvent += OnClickDialog;
        CheckGrowth(checkEat: false);
    }

    public override string GetAnimalKey() => animalKey;

    /// <summary>It has just come out of its egg.</summary>
    public void GrowAnimation()
    {
        SwapSkin(AnimalManager.Instance!.GetFullSkinName(animalKey));
        SavedData.SetInt(GrowthCyclePrefix + animalKey, 0);
        sleepEatCycleCountCompleted = 0;
        PlayAnimation(babyHatch, loop: false, AnimationTrack.TrackBody, PlayIdle);

        // It sat rolled up in its shell, and never stood there.
        skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)!.MixDuration = 0;
        skeletonAnimation.Skeleton.Advance(0);
        SoundManager.Play(Transform, hatchedHelloSound, onStop: () =>
            SoundManager.Play(Transform, hatchedWave1Sound, onStop: () => SoundManager.Play(Transform, hatchedWave2Sound)));
    }

    public void ActivateBasket() => EnableBedSkin();

    public override void PlayAnimation(
        string name, bool loop, AnimationTrack track, Action? onComplete = null, Action<float>? onProgress = null)
    {
        // Whoever sleeps makes no faces.
        if (track == AnimationTrack.TrackFace && state == State.Sleeping) return;
        base.PlayAnimation(name, loop, track, onComplete, onProgress);
    }

    public override void StartEating(Food food)
    {
        state = State.Eating;
        dialogController?.HideBubbleNoTimer();
        dialogController?.End(instant: true, null);
        if (TutorialManager.Instance is { } tutorial)
        {
            tutorial.HideFeedBabyHint();
            if (tutorial.tutorialStage < TutorialManager.TutorialStageProgress.FeedFirstBaby)
            {
                tutorial.SetCompletedTutorialStage(TutorialManager.TutorialStageProgress.FeedFirstBaby);
            }
        }

        HouseManager.Instance?.RemoveCollectable(food, tryUpdate: true);

        // Now, as the bottle is gone: the player may leave the house before it is empty.
        HasEaten = true;
        AnalyticsWrapper.TrackEventOnce("Gave Food To Baby Pet", "Gave Food To Baby Pet");
        inPaws = food.InPaws;
        ActivateAttachment(inPaws);
        SoundManager.Play(Transform, eatStart);
        PlayAnimation(babyEatStart, loop: false, AnimationTrack.TrackBody, Chew);

        void Chew()
        {
            eatLoopSoundObject = SoundManager.Play(Transform, eat, loop: true);
            PlayLoopAnimation(babyEat, 4, AnimationTrack.TrackBody, Swallow);
        }

        void Swallow()
        {
            eatLoopSoundObject?.Stop();
            SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
            SoundManager.Play(Transform, eatEnd);
            PlayAnimation(babyEatEnd, loop: false, AnimationTrack.TrackBody, Rest);
        }
    }

    public override void StartSleeping()
    {
        TutorialManager.Instance?.HideFeedBabyHint();
        state = State.Sleeping;
        float time = AnimalManager.Instance!.animalParameters.RollSleepTime(animalKey);
        SoundManager.Play(Transform, sleepStart01);
        PlayAnimation(babySleepStartFront, loop: false, AnimationTrack.TrackBody, Sleep);

        void Sleep()
        {
            bool isDeep = Chance.Range(0, 10) > 4;
            sleepingLoopSoundObject = SoundManager.Play(Transform, isDeep ? sleep01 : sleep02, loop: true);
            PlayAnimationFor(isDeep ? babySleepFront01 : babySleepFront02, (int)MathF.Round(time), AnimationTrack.TrackBody, WakeUp);
        }

        void WakeUp()
        {
            sleepingLoopSoundObject?.Stop();
            SetNeedValue(ANIMAL_NEEDS.ENERGY, 100);
            SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
            HasEaten = false;
            SavedData.SetInt(GrowthCyclePrefix + animalKey, ++sleepEatCycleCountCompleted);
            CalculateChangeValue();
            SoundManager.Play(Transform, sleepEnd01);
            PlayAnimation(babySleepEndFront, loop: false, AnimationTrack.TrackBody, Rest);
        }
    }

    /// <summary>Calls for a tap, again and again until it gets one.</summary>
    public void GrowUpStart()
    {
        if (inStoryTime) return;
        readyToGrowLoopSoundObject?.Stop();
        needsRoutine?.Stop();
        if (!IsPleading) dialogController?.GetBubble()?.Pulsate(true);
        Plead();
        growUpStart = readyToGrowUp = true;
        TutorialManager.Instance?.ShowGrowAnimalHint(Transform);
        CallForTap(growUpEmoticon, GrowUpStart);
    }

    public void OnClickStart(Vector3 touchPos) => taps.Begin();

    public void OnClickContinue(Vector3 touchPos)
    {
        taps.Continue(touchPos);
        if (state != State.Sleeping && !inStoryTime && Camera.Main is { } camera) Glance(camera.FromScreen(touchPos));
    }

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!taps.IsTap) return;
        if (growUpStart) ClickEndAction();
        else Answer();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    /// <summary>Asks for nothing more, until it feels the need again. Whoever eats or sleeps goes on.</summary>
    public void FallSilent()
    {
        dialogController?.HideBubbleNoTimer();
        dialogController?.End(instant: true, null);
        if (state == State.AskingForFood || IsPleading) PlayIdle();
        if (state == State.AskingForFood) state = State.Idle;
    }

    public override void GetInterrupted(bool instant, Action? callback)
    {
        needsRoutine?.Stop();
        FallSilent();
        if (state == State.Idle)
        {
            callback?.Invoke();
            return;
        }

        if (state == State.Eating) HasEaten = false;
        DeactivateAttachment(inPaws);
        (state == State.Sleeping ? sleepingLoopSoundObject : eatLoopSoundObject)?.Stop();
        PlayAnimation(state == State.Sleeping ? babySleepEndFront : babyEatEnd, loop: false, AnimationTrack.TrackBody, () =>
        {
            PlayIdle();
            state = State.Idle;
            callback?.Invoke();
        });
    }

    public override void GetReadyForStoryTime(EmptyAction emptyAction, Action? onComplete)
    {
        // At once: the story may be over before it has woken up.
        inStoryTime = true;
        GetInterrupted(instant: false, onComplete);
    }

    public override void EndStoryTime()
    {
        // One that had no part in the story goes on with what it does.
        if (!inStoryTime)
        {
            if (state == State.Idle) CheckGrowth(checkEat: false);
            return;
        }

        base.EndStoryTime();
        PlayAnimation("emotions/faceEmpty01", loop: false, AnimationTrack.TrackFace);
        if (HouseController.Instance?.nurseryBed is { } bed && bed.GetBedSlotByAnimal(this) is { } slot)
        {
            Transform.Position = bed.Transform.Position + slot.positionOffset;
        }

        inStoryTime = false;
        state = State.Idle;
        PlayIdle();
        StartNeeds(0);
        CheckGrowth(checkEat: false);
        if (TutorialManager.Instance is { tutorialStage: < TutorialManager.TutorialStageProgress.FeedFirstBaby } tutorial)
        {
            tutorial.ShowFeedBabyHintTutorial(Transform, HouseController.Instance?.babyFoodMachine?.Transform);
        }

        Action? callback = storyTimeEndCallback;
        storyTimeEndCallback = null;
        callback?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (dialogController?.GetBubble() is { } bubble) bubble.dialogClick.onClickEvent -= OnClickDialog;
    }

    /// <summary>Asks to grow up when it has done all that it needs for it.</summary>
    /// <param name="checkEat">Only when it has eaten lately.</param>
    void CheckGrowth(bool checkEat)
    {
        if (StoryTimeManager.IsPlaying) return;
        if (MayGrow && (HasEaten || !checkEat)) GrowUpStart();
    }

    void OnClickDialog() => ClickEndAction();

    /// <summary>Becomes a kid, when it is ready.</summary>
    void ClickEndAction()
    {
        if (inStoryTime || !MayGrow || !growUpStart) return;

        // A second finger in the same frame would let the kid grow too.
        growUpStart = false;
        readyToGrowLoopSoundObject?.Stop();
        GrowUp(growParticleTemplate, GrowSound);
    }

    /// <summary>It has been tapped, and is not yet to grow. Whoever eats or sleeps is left in peace.</summary>
    void Answer()
    {
        if (inStoryTime || state is State.Eating or State.Sleeping) return;
        SoundManager.PlayRandom(Transform, state == State.AskingForFood ? hungry01 : giggles);
        if (state == State.AskingForFood) ActionHintManager.Instance?.GetActiveHint()?.Hurry();
        if (state == State.Idle && !justGrownUp) PlayAnimation(babyGiggle, loop: false, AnimationTrack.TrackBody, PlayIdle);
    }

    void PlayIdle() => PlayAnimation(babyIdle, loop: true, AnimationTrack.TrackBody);

    /// <summary>Done with a meal or a sleep.</summary>
    void Rest()
    {
        DeactivateAttachment(inPaws);
        state = State.Idle;
        PlayIdle();
        CheckGrowth(checkEat: false);
    }

    /// <summary>Its needs begin to drop after so many seconds. There is never more than one such routine.</summary>
    void StartNeeds(float delay)
    {
        needsRoutine?.Stop();
        needsRoutine = Run(NeedsChange(delay));
    }

    IEnumerator<Wait> NeedsChange(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        while (true)
        {
            yield return Wait.Seconds(needUpdateInterval);
            if (state == State.Idle) ChangeNeedValue(ANIMAL_NEEDS.HUNGER, -changeValue);
            if (state is State.Idle or State.Eating) ChangeNeedValue(ANIMAL_NEEDS.ENERGY, -changeValue);
            HouseManager.Instance?.AddBabyAnimalHouseData(animalKey);
            if (state != State.Idle || justGrownUp || StoryTimeManager.IsPlaying) continue;

            // A story has kept it from asking.
            if (MayGrow)
            {
                GrowUpStart();
                yield break;
            }

            bool isHungry = GetNeedValue(ANIMAL_NEEDS.HUNGER) <= 1, isTired = GetNeedValue(ANIMAL_NEEDS.ENERGY) <= 1;
            if (!HasEaten && isHungry) AskForFood();
            else if (HasEaten && isTired) GetSleepy();
        }
    }

    /// <summary>It does not ask for what nobody can give it.</summary>
    void AskForFood()
    {
        if (HouseController.Instance is not { } house || !house.IsMilkMachineUnlocked()) return;
        dialogController?.ShowBubbleNoTimer(hungryEmoticon, bubbleIndex: 0);
        state = State.AskingForFood;
        PlayHungryAnimation(4, Rolls(4) ? babyFrontHungry01 : babyFrontHungry02);
        TutorialManager.Instance?.ShowFeedBabyHint(Transform, house.babyFoodMachine?.Transform);
    }

    /// <summary>Pleads and waits by turns until somebody feeds it.</summary>
    void GoOnAsking()
    {
        if (state != State.AskingForFood) return;
        int time = Chance.Range(animationTimeMin, animationTimeMax);
        if (Rolls(5)) PlayAnimationFor(babyIdle, time, AnimationTrack.TrackBody, GoOnAsking);
        else PlayHungryAnimation(time, Rolls(4) ? babyFrontHungry02 : babyFrontHungry01);
    }

    void PlayHungryAnimation(int time, string animation)
    {
        AnimalManager.Instance!.TryToPlayHungrySound(this, animation == babyFrontHungry01 ? hungry02 : hungry01);
        PlayAnimationFor(animation, time, AnimationTrack.TrackBody, GoOnAsking);
    }

    bool Rolls(int atMost) => Chance.Range(probabilityMin, probabilityMax) <= atMost;

    void GetSleepy()
    {
        if (IsBubbleShowing()) return;
        ShowBubble(sleepyEmoticon, SleepyTime, () =>
        {
            if (!inStoryTime && state is State.AskingForFood or State.Idle) StartSleeping();
        });
    }

    /// <summary>Both hands up, and a call with every turn, until something else plays.</summary>
    void Plead()
    {
        PlayReadySound();
        if (IsPleading) return;
        ForgetAnimations();
        pleading = spineAnimationsController.SetAnimation(babyFrontHungry01, (int)AnimationTrack.TrackBody, loop: true);
        pleading.Completed += PleadAgain;
        pleading.Ended += StopPleading;
    }

    void PleadAgain(TrackEntry entry) => PlayReadySound();

    void StopPleading(TrackEntry entry)
    {
        entry.Completed -= PleadAgain;
        entry.Ended -= StopPleading;
        if (entry != pleading) return;
        pleading = null;
        readyToGrowLoopSoundObject?.Stop();
    }

    void PlayReadySound() => readyToGrowLoopSoundObject = SoundManager.PlayRandom(Transform, readyToGrow);
}
