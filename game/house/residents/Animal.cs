using Quillotar;

namespace Mollips;

/// <summary>A creature that stands in the house, at any stage of its life.</summary>
public abstract class Animal : Component
{
    /// <summary>Whole seconds between two drops of its needs.</summary>
    public int needUpdateInterval = 1;

    public SoundItem[] pickUpSounds = [];
    public SoundItem? jumpSound, landingSound;
    public Template? shadowTemplate;

    public string animalKey = "";
    public SkinController<SkeletonRenderer> skinController = null!;
    public SpineAnimationsController spineAnimationsController = null!;
    public EyeController? eyeController;
    public DialogController? dialogController;

    /// <summary>How much a need drops each time.</summary>
    protected int changeValue = 5;

    protected Action? storyTimeEndCallback;

    readonly Dictionary<AnimationTrack, Routine> animationRoutines = [];
    Routine? eyeFollowRoutine;
    SceneObject? spawnedShadow;
    int growUpCalls;

    public AnimalData.AnimalType animalType { get; private set; }

    public SkeletonRenderer skeletonAnimation { get; private set; } = null!;

    /// <summary>Since the last sleep that let it grow. It is saved: a child that was fed stays so while the player is away.</summary>
    protected bool HasEaten
    {
        get => SavedData.GetDouble(Growth.MealPrefix + animalKey) > 0;
        set => SavedData.SetDouble(Growth.MealPrefix + animalKey, value ? TimerManager.Instance!.Now : 0);
    }

    /// <summary>Gives the body its creature: the looks of the creature's present stage, a voice and a shadow.</summary>
    public virtual void Init(string animalKey)
    {
        this.animalKey = animalKey;
        AnimalManager manager = AnimalManager.Instance!;
        animalType = manager.GetAnimalType(animalKey);
        skeletonAnimation = Get<SkeletonRenderer>()!;
        skeletonAnimation.Restart(manager.GetFullSkinName(animalKey));
        skinController = new SkinController<SkeletonRenderer>(skeletonAnimation);
        dialogController = Get<DialogController>();
        spineAnimationsController = new SpineAnimationsController(skeletonAnimation);
        spineAnimationsController.AddListener(Speak);
        dialogController?.Init();
        if (Get<HatController>() is { } hat) hat.animalKey = animalKey;
        if (shadowTemplate is null) return;
        spawnedShadow = shadowTemplate.Copy();
        spawnedShadow.Get<ShadowController>()?.Init(Transform, Owner.Name);
    }

    public abstract string GetAnimalKey();

    /// <summary>Stops whatever it does, then calls back.</summary>
    /// <param name="instant">At once; else when the running movement has ended.</param>
    public abstract void GetInterrupted(bool instant, Action? callback);

    /// <summary>
    /// Plays an animation and follows one pass of it. A later one on the same track ends it: then nobody is called back.
    /// </summary>
    /// <param name="onProgress">Told every frame how much has passed, 0 to 1.</param>
    public virtual void PlayAnimation(string name, bool loop, AnimationTrack track, Action? onComplete = null,
        Action<float>? onProgress = null)
    {
        Follow(track, Play());

        IEnumerator<Wait> Play()
        {
            float end = spineAnimationsController.SetAnimation(name, (int)track, loop).AnimationEnd;
            if (end == 0) yield return Wait.NextFrame;
            for (float elapsed = 0; elapsed < end;)
            {
                yield return Wait.NextFrame;
                elapsed += Time.Delta;
                onProgress?.Invoke(elapsed / end);
            }

            onProgress?.Invoke(1);
            onComplete?.Invoke();
        }
    }

    /// <summary>Repeats an animation. The caller ends it through the controller that this returns.</summary>
    public virtual ISpineAnimationsController PlayAnimationUntil(string name, AnimationTrack track)
    {
        // Else the end of what played before would still tell somebody, who then plays something else.
        if (animationRoutines.TryGetValue(track, out Routine? running)) running.Stop();
        SpineAnimationsController controller = new(skeletonAnimation);
        controller.SetAnimation(name, (int)track, loop: true);
        return controller;
    }

    /// <summary>Repeats an animation and calls back after so many seconds; it goes on until something else plays.</summary>
    public virtual void PlayAnimationFor(string name, int time, AnimationTrack track, Action? onComplete = null)
    {
        Follow(track, Play());

        IEnumerator<Wait> Play()
        {
            spineAnimationsController.SetAnimation(name, (int)track, loop: true);
            yield return Wait.Seconds(time);
            onComplete?.Invoke();
        }
    }

    /// <summary>Plays an animation so many times in a row, at least once.</summary>
    public virtual void PlayLoopAnimation(string name, int loopCount, AnimationTrack track, Action? onComplete = null)
    {
        Follow(track, Play());

        IEnumerator<Wait> Play()
        {
            int plays = 0;
            do
            {
                yield return Wait.Seconds(spineAnimationsController.SetAnimation(name, (int)track, loop: false).AnimationEnd);
            }
            while (++plays < loopCount);

            onComplete?.Invoke();
        }
    }

    /// <summary>Lets what plays come to its end. A later animation on the same track ends it, and nobody is called back.</summary>
    public void FinishAnimation(AnimationTrack track, Action onComplete)
    {
        TrackEntry? playing = skeletonAnimation.Skeleton.State.Current((int)track);
        Follow(track, Finish());

        IEnumerator<Wait> Finish()
        {
            while (playing is { IsComplete: false }) yield return Wait.NextFrame;
            onComplete();
        }
    }

    /// <summary>A story wants it: calls back as soon as it is free.</summary>
    public virtual void GetReadyForStoryTime(EmptyAction emptyAction, Action? onComplete) => onComplete?.Invoke();

    public virtual void EndStoryTime()
    {
        ActivateShadow(true);
        StopFollowWithEyes();
        spineAnimationsController.ResetTrack((int)AnimationTrack.TrackFace);
        DeactivateAllAttachments();
    }

    /// <summary>Called once when its story ends; a later one replaces it.</summary>
    public virtual void AddOnStoryTimeEndCallback(Action callback) => storyTimeEndCallback = callback;

    public void SwapSkin(string skin) => skinController.SwapActiveSkin(skin);

    public void ActivateAttachment(AttachmentData data) => skinController.ActivateSlotSkin(data);

    public void DeactivateAttachment(AttachmentData data) => skinController.DeactivateSlotSkin(data);

    public void PlayDialog(DialogItem item, Direction dir, float duration, Action? onComplete) =>
        dialogController?.ParticipateInDialog(item, dir, duration, onComplete);

    public bool IsBubbleShowing() => dialogController is { IsBubbleShowing: true };

    public void ShowBubble(EmoticonItem item, float time, Action? onActionComplete) =>
        dialogController?.ShowBubble(item, time, onActionComplete, bubbleIndex: 0);

    public void HideBubble(bool instant, Action? callback) => dialogController?.End(instant, callback);

    /// <summary>Its eyes follow something until told otherwise, or until that is gone.</summary>
    public void StartFollowWithEyes(Transform target)
    {
        eyeFollowRoutine?.Stop();
        eyeFollowRoutine = Run(Watch());

        IEnumerator<Wait> Watch()
        {
            while (true)
            {
                yield return Wait.NextFrame;
                if (target == null) break;
                eyeController?.LookAt(target.Position);
            }

            StopFollowWithEyes();
        }
    }

    public void StopFollowWithEyes()
    {
        eyeFollowRoutine?.Stop();
        eyeFollowRoutine = null;
        eyeController?.End(instant: true, null);
    }

    /// <summary>Its eyes go to a place, and come back a moment after the last call.</summary>
    public void Glance(Vector3 place)
    {
        const float Moment = 0.8f;
        eyeFollowRoutine?.Stop();
        eyeController?.LookAt(place);
        eyeFollowRoutine = Run(LookAway());

        IEnumerator<Wait> LookAway()
        {
            yield return Wait.Seconds(Moment);
            StopFollowWithEyes();
        }
    }

    public void LookAtWithEyes(Vector3 target, bool enable)
    {
        if (enable) eyeController?.LookAt(target);
        else eyeController?.End(instant: true, null);
    }

    public void ActivateShadow(bool state)
    {
        if (spawnedShadow != null) spawnedShadow.SetActive(state);
    }

    /// <summary>Works out how fast its needs drop from the time that a full need lasts at this stage.</summary>
    public void CalculateChangeValue()
    {
        int ticks = Math.Max(1, AnimalManager.Instance!.animalParameters.GetActiveTime(animalKey) / needUpdateInterval);
        changeValue = (int)MathF.Ceiling(Chance.Range(0.8f, 1.2f) * (100f / ticks));
    }

    /// <summary>
    /// Shows that it wants to grow up, and asks again when the bubble has gone and no story plays. A new call takes the place of an
    /// earlier one.
    /// </summary>
    protected void CallForTap(EmoticonItem growUpEmoticon, Action askAgain)
    {
        const float BubbleTime = 10;
        int call = ++growUpCalls;
        dialogController?.ShowBubble(growUpEmoticon, BubbleTime, () => Run(AskAgain()), bubbleIndex: 1);

        IEnumerator<Wait> AskAgain()
        {
            while (StoryTimeManager.IsPlaying) yield return Wait.NextFrame;
            if (call == growUpCalls) askAgain();
        }
    }

    /// <summary>Becomes what comes next in its life.</summary>
    protected void GrowUp(Template particles, SoundItem? sound)
    {
        TutorialManager.Instance?.HideGrowAnimalHint();
        TutorialManager.Instance?.HideFeedBabyHint();
        SoundManager.Play(Transform.Position, sound);
        AnimalManager.Instance!.GrowAnimal(animalKey);

        // So little behind the new body that the light shines round it, and the stars fly before it.
        Transform grown = HouseController.Instance?.GetAnimalObject(animalKey)?.Transform ?? Transform;
        particles.Copy(grown.Position + new Vector3(0, 0.7f, 0.005f)).Destroy(after: 1);
    }

    /// <summary>Nobody is called back any more for what plays on any track.</summary>
    protected void ForgetAnimations()
    {
        foreach (Routine routine in animationRoutines.Values) routine.Stop();
    }

    void DeactivateAllAttachments() => skinController.DeactivateAllSlotSkins();

    void Follow(AnimationTrack track, IEnumerator<Wait> play)
    {
        if (animationRoutines.TryGetValue(track, out Routine? running)) running.Stop();
        animationRoutines[track] = Run(play);
    }

    /// <summary>
    /// A yawn or a giggle has a sound, which its animation names. It is heard every other time, so that nobody tires of it.
    /// </summary>
    void Speak(TrackEntry entry, SkeletonEvent e)
    {
        if (e.Name == "voice" && Chance.Range(0, 2) == 0) SoundManager.Play(Transform, Sounds.Effect(e.Text));
    }
}
