using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>A way out of the house into a minigame: for a tap, and for an adult that is dropped on it.</summary>
public sealed class DoorLoadMinigame : Component, IClickable, ICaller
{
    /// <summary>Seconds until it hops, and from one time to the next.</summary>
    const float FirstCall = 3, BetweenCalls = 17;

    public required Minigame minigame;

    /// <summary>The story that opens it.</summary>
    public required StoryTimeItem storyRequired;

    /// <summary>It is open from the beginning, for trying.</summary>
    public bool testDoor;

    /// <summary>What shows it.</summary>
    public Renderer? renderer;

    /// <summary>Where creatures can be dropped; the door's own place unless set.</summary>
    public Transform? hintTransform;

    public SoundItem? clickSound, refuseSound;

    /// <summary>Takes the triggers "Click", and "Call" now and then while it calls the player.</summary>
    public Animator? animator;

    readonly TapTracker tap = new(maxDrag: 150);
    GrownAnimal? tutorialAnimal;
    Routine? tutorialHint;
    float untilCall;
    bool transitioning, hintsShown, wasVisible, isCalling;

    public bool minigameUnlocked { get; set; }

    /// <summary>After the first story the player is to find the jumper.</summary>
    public bool IsNextOnFirstDays =>
        IsOfFirstDays && TutorialManager.Instance is { tutorialStage: TutorialStageProgress.FirstStoryCompleted };

    /// <summary>It has opened, and the player has not yet looked at it and gone on.</summary>
    public bool IsNew { get; private set; }

    /// <summary>The player looks at a way into a game.</summary>
    public bool CanBeSeen => minigameUnlocked && IsVisible;

    bool IsOfFirstDays => minigame == Minigame.Jumper;

    Transform HintTarget => hintTransform ?? Transform;

    bool IsVisible => renderer is { IsVisible: true };

    /// <summary>A ring shows where to go: it is new, or the next thing to find.</summary>
    bool IsPointedOut => isCalling && (IsNew || IsNextOnFirstDays);

    string EventName => $"Started {minigame} Minigame";

    /// <summary>A creature may come in now.</summary>
    public bool CanDragMollipOnSlot() => !transitioning && SceneTransitionManager.Instance is not { IsTransitionActive: true };

    /// <summary>This creature goes into the minigame, and nobody else.</summary>
    public void OnDragMollipOnSlot(string key)
    {
        if (transitioning) return;
        MinigameManager.Instance!.AddTravellingMollip(key, clear: true);
        transitioning = Leave();
    }

    public Minigame GetMinigameType() => minigame;

    public void CallPlayer(bool isTurn)
    {
        isCalling = isTurn;
        untilCall = FirstCall;
    }

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!tap.IsTap || transitioning) return;
        if (!minigameUnlocked)
        {
            Refuse();
            return;
        }

        transitioning = Leave();
        animator?.SetTrigger("Click");
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    protected override void Wake() => HouseController.Instance?.RegisterMinigameDoor(this);

    protected override void Start()
    {
        minigameUnlocked = testDoor;
        if (MinigameManager.Instance?.GetMinigameState(minigame) != MinigameState.Unlocked)
        {
            StoryTimeManager.OnStoryTimeFinished += CheckIfMinigameWasUnlocked;
            return;
        }

        minigameUnlocked = true;
        HouseController.Instance?.RecalculateActiveArea();
        if (IsOfFirstDays && TutorialManager.Instance is { tutorialStage: < TutorialStageProgress.PlayFirstMinigame }) Announce();
    }

    protected override void Update()
    {
        if (!minigameUnlocked || HouseController.Instance is not { } house) return;
        if (wasVisible && !IsVisible)
        {
            // The letter of the same story comes first, and its window hides the whole house.
            IsNew &= renderer!.WorldBounds.TouchesFlat(Camera.Main!.View);
            HideHints();
        }

        wasVisible = IsVisible;
        if (isCalling) untilCall -= Time.Delta;
        if (untilCall < 0)
        {
            untilCall = BetweenCalls;
            animator?.SetTrigger("Call");
        }

        bool isWanted = house.isMollipBeingDragged || IsPointedOut;
        if (isWanted && !hintsShown && IsVisible) ShowHints(house);
        else if (!isWanted && hintsShown) HideHints();
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeFinished -= CheckIfMinigameWasUnlocked;
        if (tutorialAnimal is not null) tutorialAnimal.FallEndEvent -= DelayedActionHint;
    }

    bool Leave()
    {
        AnalyticsWrapper.TrackEventOnce(EventName, EventName);
        SoundManager.Play(clickSound);
        return MinigameManager.Instance!.LoadMinigame(minigame, "", didMinigameRestart: false);
    }

    /// <summary>Still locked: it rattles, and the hand shows at once what comes first.</summary>
    void Refuse()
    {
        SoundManager.Play(refuseSound);
        Rattle.Shake(Transform, degrees: 2);
        ActionHintManager.Instance?.GetActiveHint()?.Hurry();
    }

    void CheckIfMinigameWasUnlocked(string storyKey)
    {
        if (storyKey != storyRequired.name) return;
        StoryTimeManager.OnStoryTimeFinished -= CheckIfMinigameWasUnlocked;
        minigameUnlocked = true;
        HouseController.Instance?.RecalculateActiveArea();
        Announce();
    }

    /// <summary>That of the first days is also pointed at, anew whenever the creature that leads there has landed.</summary>
    void Announce()
    {
        IsNew = true;
        if (!IsOfFirstDays) return;
        tutorialAnimal = HouseController.Instance?.GetAnimalObject(HouseController.TutorialAnimalKey)?.Get<GrownAnimal>();
        if (tutorialAnimal is not null) tutorialAnimal.FallEndEvent += DelayedActionHint;
        DelayedActionHint();
    }

    /// <summary>Points at the door as long as the player does not find it.</summary>
    void DelayedActionHint()
    {
        tutorialHint?.Stop();
        tutorialHint = Run(Point());

        // A story takes the hand away. It comes back, as nothing else opens before this door.
        IEnumerator<Wait> Point()
        {
            while (TutorialManager.Instance is { tutorialStage: < TutorialStageProgress.PlayFirstMinigame } tutorial)
            {
                yield return Wait.Seconds(storyHintTimeOut);
                tutorial.ShowMinigameHint(Transform);
            }
        }
    }

    /// <summary>Only adults go through doors.</summary>
    void ShowHints(HouseController house)
    {
        hintsShown = true;
        if (!IsNextOnFirstDays) TutorialManager.Instance?.HideMinigameHint();
        if (house.isAdultBeingDragged || IsPointedOut) house.GetItemHint().ShowHint(HintTarget, null, null);
    }

    void HideHints()
    {
        hintsShown = false;
        HouseController.Instance?.HideHints(HintTarget);
    }
}
