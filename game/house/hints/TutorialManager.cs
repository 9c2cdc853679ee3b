using Quillotar;

namespace Mollips;

/// <summary>
/// Leads the player through the first day: keeps how far it has come, and asks for the hand that points at what comes next.
/// </summary>
public sealed class TutorialManager : Component
{
    /// <summary>How urgent the hand is at a box or a story that the player can pay for.</summary>
    public const int Offer = 8;

    const string completedTutorialString = "Completed_Tutorial";

    /// <summary>Seconds that a pickup, and the sign of the first story, wait before the hand points at them.</summary>
    public static float currencyHintTimeOut = 5, storyHintTimeOut = 5;

    /// <summary>The first story that the player is led to.</summary>
    public StoryTimeItem firstStorySTKey = new();

    ActionHint? collectablesActionHint, storyActionHint, minigameActionHint, hatchFirstEggActionHint, growAnimalActionHint,
        clickStoryActionHint, feedBabyKidActionHint, hatchItemActionHint, fridgeActionHint;

    Routine? wayToFridge;

    /// <summary>The hand is leaving the box: its end must not bring it back there.</summary>
    bool isLeavingBox;

    public delegate void OnTutorialProgressEvent(TutorialStageProgress stage);

    /// <summary>A stage has been reached, perhaps once more.</summary>
    public static event OnTutorialProgressEvent? OnTutorialProgress;

    /// <summary>Saved as its number, which only ever rises.</summary>
    public enum TutorialStageProgress
    {
        None = 0,
        HatchFirstEgg = 1,
        CollectableRewardCompleted = 2,
        HatchFirstItem = 3,
        FeedFirstBaby = 4,
        FirstStoryCompleted = 5,
        PlayFirstMinigame = 6,
    }

    public static TutorialManager? Instance { get => field.Living(); private set; }

    public TutorialStageProgress tutorialStage { get; private set; }

    /// <summary>A stage behind the present one changes nothing.</summary>
    public void SetCompletedTutorialStage(TutorialStageProgress completedStage)
    {
        if (completedStage < tutorialStage) return;
        tutorialStage = completedStage;
        SavedData.SetInt(completedTutorialString, (int)completedStage);
        OnTutorialProgress?.Invoke(completedStage);
    }

    public bool TutorialStoryTime(string stKey) => stKey == firstStorySTKey.name;

    public void ShowCollectableHint(CollectibleReward collectable) =>
        Point(ref collectablesActionHint, collectable.Transform, new Vector3(0, -0.5f, 0), wait: 0, priority: 2);

    public void HideCollectableHint() => Withdraw(ref collectablesActionHint);

    /// <summary>From the creature that leads the player to the door of the first minigame, or at the door when it waits there.</summary>
    public void ShowMinigameHint(Transform door)
    {
        const float AtTheDoor = 5;
        if (HouseController.Instance?.GetAnimalObject(HouseController.TutorialAnimalKey) is not { } animal) return;
        Vector3 offset = new(0, 0.5f, 0);
        bool isThere = MathF.Abs(animal.Transform.Position.X - door.Position.X) < AtTheDoor;

        // Once the creature has arrived, the hand need not lead any more.
        if (isThere && !minigameActionHint.IsMarked() && minigameActionHint.StartTransform != door) HideMinigameHint();
        if (isThere) Point(ref minigameActionHint, door, offset, wait: 0, priority: 3);
        else Lead(ref minigameActionHint, animal.Transform, offset, door, offset, wait: 0, priority: 3);
    }

    public void HideMinigameHint() => Withdraw(ref minigameActionHint);

    /// <summary>At its middle: the bed covers its foot.</summary>
    public void ShowFirstEggHatchHint(Transform egg)
    {
        if (tutorialStage <= TutorialStageProgress.HatchFirstEgg) return;
        Point(ref hatchFirstEggActionHint, egg, new Vector3(0, 0.5f, 0), wait: 5, priority: 4);
    }

    public void HideFirstEggHatchHint() => Withdraw(ref hatchFirstEggActionHint);

    public void ShowGrowAnimalHint(Transform animal) =>
        Point(ref growAnimalActionHint, animal, new Vector3(0, 0.3f, 0), wait: 5, priority: 5);

    public void HideGrowAnimalHint() => Withdraw(ref growAnimalActionHint);

    /// <summary>From the bottles in the machine, or one on the floor, to whoever is hungry.</summary>
    public void ShowFeedBabyHint(Transform baby, Transform? machine) => Run(ShowFeedBabyHint(baby, machine, wait: 0));

    /// <summary>The same, after the player has had some time to find out alone.</summary>
    public void ShowFeedBabyHintTutorial(Transform baby, Transform? machine) => Run(ShowFeedBabyHint(baby, machine, wait: 5));

    public void HideFeedBabyHint() => Withdraw(ref feedBabyKidActionHint);

    /// <summary>To the fridge's door, and then from its food to a grown creature that is hungry, while the player may be on the way.</summary>
    /// <param name="isAsked">The player wants to know; else whatever else there is to do goes first.</param>
    public void ShowFridgeHint(Adult hungry, bool isAsked)
    {
        if (!isAsked && wayToFridge is { IsRunning: true }) return;
        if (HouseController.Instance?.GetItemAtPos(hungry.Transform.Position, typeof(Fridge)) is not Fridge fridge) return;
        wayToFridge?.Stop();
        Withdraw(ref fridgeActionHint);
        wayToFridge = Run(ShowWayToFridge(hungry, fridge, isAsked));
    }

    /// <summary>At the lock, which is where the token goes.</summary>
    public void ShowClickItemHatchHint(Transform itemBox)
    {
        Transform place = itemBox.Get<HatchableBox>()?.GetStarPosition() ?? itemBox;
        Point(ref hatchItemActionHint, place, new Vector3(0, 0.1f, 0), wait: 5, priority: Offer);
    }

    public void HideClickItemHatchHint()
    {
        isLeavingBox = true;
        Withdraw(ref hatchItemActionHint);
        isLeavingBox = false;
    }

    /// <summary>The player can pay for a story.</summary>
    public void ShowClickStoryHint(Transform storyHint) =>
        Point(ref clickStoryActionHint, storyHint, new Vector3(0, 0.1f, 0), wait: 5, priority: Offer);

    /// <summary>Only when the hand points at this very sign.</summary>
    public void HideClickStoryHint(Transform storyHint)
    {
        if (clickStoryActionHint.IsMarked() || clickStoryActionHint.StartTransform == storyHint) Withdraw(ref clickStoryActionHint);
    }

    /// <summary>At the sign of the first story.</summary>
    public void ShowStoryHint(Transform storyHint) =>
        Point(ref storyActionHint, storyHint, new Vector3(0, 0.5f, 0), wait: 0, priority: 9);

    public void HideStoryHint() => Withdraw(ref storyActionHint);

    protected override void Wake()
    {
        if (Instance is not null)
        {
            Destroy();
            return;
        }

        Instance = this;
        tutorialStage = (TutorialStageProgress)SavedData.ReadInt(completedTutorialString);
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
        ActionHintManager.OnHintHide += OnHintHide;
    }

    /// <summary>The first climb ends the first days as soon as it begins.</summary>
    protected override void Start()
    {
        if (tutorialStage >= TutorialStageProgress.PlayFirstMinigame) return;
        if (MinigameManager.Instance?.IsMinigameBeenPlayed(Minigame.Jumper) != true) return;
        SetCompletedTutorialStage(TutorialStageProgress.PlayFirstMinigame);
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
        ActionHintManager.OnHintHide -= OnHintHide;
    }

    static void Point(ref ActionHint? hint, Transform target, Vector3 offset, float wait, int priority)
    {
        if (!hint.IsMarked()) return;
        const ActionHint.MoveType Stays = ActionHint.MoveType.Stacionary;
        hint = ActionHintManager.Instance?.ShowHint(target, offset, null, Vector3.Zero, Stays, wait, priority);
    }

    static void Lead(
        ref ActionHint? hint, Transform from, Vector3 fromOffset, Transform to, Vector3 toOffset, float wait, int priority)
    {
        if (!hint.IsMarked()) return;
        const ActionHint.MoveType Goes = ActionHint.MoveType.OnlyForward;
        hint = ActionHintManager.Instance?.ShowHint(from, fromOffset, to, toOffset, Goes, wait, priority);
    }

    /// <summary>In the machine, or else on the floor.</summary>
    static Transform? FindMilk(HouseController house, Transform? machine, out Vector3 offset)
    {
        bool hasBottles = house.babyFoodMachine is { activeFoodItems: > 0 };
        offset = hasBottles ? new Vector3(1.2f, 2.1f, 0) : new Vector3(0, 0.1f, 0);
        return hasBottles ? machine ?? house.babyFoodMachine!.Transform : house.GetBabyFoodOnGround();
    }

    static void Withdraw(ref ActionHint? hint)
    {
        // Whoever hears of it may ask for the next one at once.
        ActionHint? old = hint;
        hint = null;
        ActionHintManager.Instance?.HideHint(old);
    }

    /// <summary>While a baby asks: milk may come later, and something more urgent may take the hand for some time.</summary>
    IEnumerator<Wait> ShowFeedBabyHint(Transform baby, Transform? machine, float wait)
    {
        yield return Wait.Seconds(wait);
        do
        {
            if (feedBabyKidActionHint == null && HouseController.Instance is { } house
                && FindMilk(house, machine, out Vector3 offset) is { } milk)
            {
                Lead(ref feedBabyKidActionHint, milk, offset, baby, new Vector3(0, 0.5f, 0), wait: 5, priority: 7);
                if (feedBabyKidActionHint is { } hand) hand.load.Sprite = Resources.Sprite("house/food/food/MilkBottle")?.Centred;
            }

            yield return Wait.Seconds(1);
        }
        while (baby != null && baby.Get<BabyAnimal>() is { state: BabyAnimal.State.AskingForFood });
    }

    IEnumerator<Wait> ShowWayToFridge(Adult hungry, Fridge fridge, bool isAsked)
    {
        const float LongestWay = 60, Moment = 20;
        int priority = isAsked ? 7 : 10;
        bool wasOpen = fridge.doorOpen;
        for (float end = Time.Now + (isAsked ? LongestWay : Moment); Time.Now < end && hungry != null;)
        {
            // What has been taken out finds its eater, wherever it is let go.
            if (fridge.Food is not { } food || HouseController.Instance!.HasFoodForAdults) break;
            if (fridge.doorOpen != wasOpen) Withdraw(ref fridgeActionHint);
            wasOpen = fridge.doorOpen;
            if (!wasOpen) Point(ref fridgeActionHint, fridge.Transform, new Vector3(0, 1.6f, 0), wait: 0, priority);
            else Lead(ref fridgeActionHint, food, new Vector3(0, 0.3f, 0), hungry.Transform, new Vector3(0, 0.5f, 0), wait: 0, priority);
            yield return Wait.Seconds(0.5f);
        }

        Withdraw(ref fridgeActionHint);
    }

    void OnStoryTimeFinished(string stKey)
    {
        if (TutorialStoryTime(stKey)) SetCompletedTutorialStage(TutorialStageProgress.FirstStoryCompleted);
    }

    /// <summary>With the hand free again, it may show what is waiting.</summary>
    void OnHintHide()
    {
        if (!isLeavingBox) ItemManager.Instance?.TryShowItemClickHint(false);
    }
}
