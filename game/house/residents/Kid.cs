using Quillotar;

namespace Mollips;

/// <summary>A creature that walks about but has still to grow: after enough meals and sleeps it asks for a tap.</summary>
public sealed class Kid : GrownAnimal, IClickable
{
    /// <summary>Only who is this tired sleeps well enough to grow.</summary>
    const int TiredEnergy = 30;

    public required EmoticonItem growUpEmoticon;
    public required Template growParticleTemplate;
    public SoundItem? GrowSound;

    SoundObject? eatSoundObjectLoop;
    int sleepEatCycleCountCompleted;

    public bool readyToGrowUp { get; private set; }

    bool MayGrow => sleepEatCycleCountCompleted >= AnimalManager.Instance!.animalParameters.GetEatSleepIterations(animalKey);

    public override void Init(string animalKey)
    {
        base.Init(animalKey);
        readyToGrowUp = false;
        sleepEatCycleCountCompleted = SavedData.ReadInt(Baby.GrowthCyclePrefix + animalKey);
        SetNeedValue(ANIMAL_NEEDS.ENERGY, 100);
        SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
        CalculateChangeValue();
        if (dialogController?.GetBubble() is { } bubble) bubble.dialogClick.onClickEvent += OnClickDialog;
        BodyStateChangeEvent += (oldState, _) =>
        {
            // Whoever takes it from its meal may play something else before the bite is over.
            if (oldState == ANIMAL_BODY_STATE.Eating) StopChewingSound();
        };
        CheckGrowth(checkEat: true);
    }

    public override string GetAnimalKey() => animalKey;

    /// <summary>One that is not ready takes no tap from what it stands behind.</summary>
    public override int GetPriority() => readyToGrowUp ? base.GetPriority() : 51;

    public void OnClickStart(Vector3 touchPos) => ClickAction();

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos) { }

    public void OnClickCanceled(Vector3 touchPos) { }

    /// <summary>One that is ready grows instead of being picked up.</summary>
    public override void OnDragStart(Vector3 touchPos)
    {
        if (MayGrow && readyToGrowUp) ClickAction();
        else base.OnDragStart(touchPos);
    }

    public override void WalkTo(
        Vector3 target, Action<bool>? callback, bool animate = true, bool staticPosition = true, float movementSpeed = -1)
    {
        if (interactingItem is Food || HouseController.Instance!.CheckHouseAreaAccessibility(this, target))
        {
            base.WalkTo(target, callback, animate, staticPosition, movementSpeed);
            return;
        }

        Log.Warning($"{Owner.Name} tried to access area unreachable by it: {target}");
        ChangeBodyState(ANIMAL_BODY_STATE.None);
        callback?.Invoke(false);
    }

    /// <summary>Takes the food, chews four times, and swallows.</summary>
    public override void EatFood(string foodKey, Action? callback)
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Eating);
        TutorialManager.Instance?.HideFeedBabyHint();
        SoundManager.Play(Transform, eatStart01);
        PlayAnimation("food/bodyFrontEatStart01", loop: false, AnimationTrack.TrackBody, () =>
        {
            if (bodyState == ANIMAL_BODY_STATE.Eating) eatSoundObjectLoop = SoundManager.PlayRandom(Transform, eat01, loop: true);
            Chew(bites: 4);
        });

        void Chew(int bites)
        {
            if (bites > 0 && bodyState == ANIMAL_BODY_STATE.Eating)
            {
                PlayAnimation("food/bodyFrontEat01", loop: false, AnimationTrack.TrackBody, () => Chew(bites - 1));
                return;
            }

            StopChewingSound();
            if (bodyState == ANIMAL_BODY_STATE.Eating) Swallow();
            else callback?.Invoke();
        }

        void Swallow()
        {
            ChangeNeedValue(ANIMAL_NEEDS.HUNGER, 100);
            SoundManager.Play(Transform, eatEnd01);
            PlayAnimation("food/bodyFrontEatEnd01", loop: false, AnimationTrack.TrackBody, () =>
            {
                HasEaten = true;
                EndMeal(callback);
                CheckGrowth(checkEat: false);
            });
        }
    }

    public override void Sleep(float time, Action<bool, float>? callback)
    {
        TutorialManager.Instance?.HideFeedBabyHint();
        bool counts = GetNeedValue(ANIMAL_NEEDS.ENERGY) <= TiredEnergy;
        spineAnimationsController.SetAnimation("emotions/faceEmpty01", (int)AnimationTrack.TrackFace, loop: false);
        StartSleep(time, (success, share) =>
        {
            // One that asks to grow up keeps its last meal: so it asks at the next visit, too.
            if (success && HasEaten && counts && !readyToGrowUp) CountCycle();
            callback?.Invoke(success, share);
        });
    }

    public override void EndStoryTime()
    {
        base.EndStoryTime();
        CheckGrowth(checkEat: false);
    }

    /// <summary>Asks to grow up when it has done all that it needs for it.</summary>
    /// <param name="checkEat">Only when it has eaten lately.</param>
    public void CheckGrowth(bool checkEat)
    {
        if (StoryTimeManager.IsPlaying) return;
        if (MayGrow && (HasEaten || !checkEat)) GrowUpStart();
    }

    protected override void OnQuit() => FinishMeal();

    protected override void OnDestroyed()
    {
        if (dialogController?.GetBubble() is { } bubble) bubble.dialogClick.onClickEvent -= OnClickDialog;
        FinishMeal();
    }

    /// <summary>The player leaves the house before it has swallowed: its bottle is gone, so it has eaten.</summary>
    void FinishMeal()
    {
        if (bodyState != ANIMAL_BODY_STATE.Eating) return;
        if (AnimalManager.Instance?.GetAnimalStage(animalKey) != AnimalManager.AnimalStage.Kid) return;
        SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
        HasEaten = true;
    }

    void GrowUpStart()
    {
        if (behaviourState == ANIMAL_BEHAVIOUR_STATE.Manual) return;
        readyToGrowUp = true;
        TutorialManager.Instance?.ShowGrowAnimalHint(Transform);
        CallForTap(growUpEmoticon, GrowUpStart);
    }

    /// <summary>Becomes an adult, when it is ready.</summary>
    void ClickAction()
    {
        if (!MayGrow || !readyToGrowUp) return;
        GrowUp(growParticleTemplate, GrowSound);
    }

    void OnClickDialog() => ClickAction();

    void StopChewingSound()
    {
        if (eatSoundObjectLoop != null) eatSoundObjectLoop.Stop();
    }

    void CountCycle()
    {
        HasEaten = false;
        sleepEatCycleCountCompleted++;
        CalculateChangeValue();
        SavedData.SetInt(Baby.GrowthCyclePrefix + animalKey, sleepEatCycleCountCompleted);
    }
}
