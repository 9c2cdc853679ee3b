using Quillotar;
using static Mollips.AnimalManager;
using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>Makes milk while an adult runs in its wheel. The player pulls the bottles off it, and hungry kids wait beside it.</summary>
public sealed class BabyFoodMachine : WheelMachine, IClickable
{
    /// <summary>How many bottles its runners fill up to.</summary>
    const int foodItemSlots = MAX_BOTTLES;

    const string KEY_SAVEDATA_BOTTLES = "Baby_Food_Machine_Bottles";

    const int MAX_BOTTLES = 3;

    /// <summary>Seconds without any food after which a first player gets new bottles.</summary>
    const float BOTTLE_TUTORIAL_RECHECK_TIME = 10;

    const int MakingTrack = 1, FirstSlideTrack = 2, TapTrack = 7;

    /// <summary>In the order in which the places fill.</summary>
    static readonly AttachmentData[] bottles =
    [
        new("default", "bottle right target", "bottle right"),
        new("default", "bottle middle target", "bottle middle"),
        new("default", "bottle left target", "bottle left"),
    ];

    public required Template foodItemPrefab;

    /// <summary>From the machine to the middle of the floor where hungry kids wait.</summary>
    public Vector3 foodAskingOffset;

    public SoundItem? bottleMaking, bottleSlide, counterNumberChange, tapSound;

    readonly List<Asking> foodAskingAnimalList = [];
    BFMSkinController skinController = null!;
    SoundObject? bottleMakingSO;
    TrackEntry? bottleCreationTrackEntry;
    bool isInStory;
    float timeWithoutFood;

    /// <summary>Bottles that stand on it.</summary>
    public int activeFoodItems { get; private set; }

    public override string TimerKey => "BabyFoodMachineTimerKey";

    protected override int PowerTrack => 6;

    protected override (int Track, string Name) Wheel => (5, "track 5 machine");

    /// <summary>While nobody drinks milk, what the player has pulled off still counts: else the floor would fill with bottles.</summary>
    protected override bool HasWork => activeFoodItems + (IsMilkDrunk ? 0 : BottlesOnFloor) < foodItemSlots;

    static bool IsMilkDrunk => AnimalManager.Instance is { } creatures
        && creatures.AnimalCountOfStage(AnimalStage.Baby) + creatures.AnimalCountOfStage(AnimalStage.Kid) > 0;

    static int BottlesOnFloor => HouseController.Instance?.foodItems.Count(static food => food != null && food.foodSlot.canEatKid) ?? 0;

    public int GetActiveBottleCount() => activeFoodItems;

    /// <summary>Makes one bottle out of nothing, also while the machine is still in its box.</summary>
    public void GiveReward() => SpawnBottle();

    public override void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        base.ActivateMPM(animal, onComplete);
        if (MPMSlot.activeAnimal != animal) return;
        isInStory = false;
        AnalyticsWrapper.TrackEventOnce("Used Baby Food Machine", "Used Baby Food Machine");
    }

    /// <summary>A kid waits beside the machine and shows its hunger.</summary>
    public void ActivateAskForFood(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        const float WaitingTime = 5;
        animal.interactingItem = this;
        Asking asking = new(animal, onComplete);
        foodAskingAnimalList.Add(asking);
        animal.WalkTo(FindAskingPlace(animal), Arrive);

        void Arrive(bool success)
        {
            if (!success)
            {
                EndAsking(asking, false);
                return;
            }

            if (!StoryTimeManager.IsPlaying)
            {
                TutorialManager.Instance?.ShowFeedBabyHint(animal.Transform, Transform);

                // After a short way its first bubble is still there.
                if (!animal.IsBubbleShowing()) animal.ShowBubble(HouseController.Instance!.hungerEmoticonKid, WaitingTime, null);
            }

            string plea = $"needs/bodyFrontHungry0{Chance.Range(1, 3)}";
            animal.IdleInPlace(loop: false, WaitingTime, isLeftInPeace => EndAsking(asking, isLeftInPeace), begin: plea);
        }
    }

    /// <summary>A story's creature makes bottles until there are two, but at least one.</summary>
    public void StorytimeActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        // Whoever runs already is sent away.
        MPMSlot.activeAnimal?.GetInterrupted(instant: true, null);
        MPMSlot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        isInStory = true;
        StartRunning(animal);
    }

    /// <summary>The finger has pulled the last bottle off and carries it from now on.</summary>
    public void BottleClick(Vector3 screenPos)
    {
        if (activeFoodItems == 0 || TouchControls.Instance?.GetClosestTouch(screenPos.XY()) is not { } touch) return;
        Vector3 place = Camera.Main!.FromScreen(screenPos) with { Z = Transform.Position.Z - 0.1f };
        string kind = Chance.Pick(FoodItemManagerData.Instance!.foodItemDict.FindAll(static kind => kind.Value.edibleByKid)).Key;
        Food bottle = foodItemPrefab.Copy(place).Get<Food>()!;
        bottle.Become(kind);
        bottle.Init(place, kind);
        skinController.UnloadSlotSkin(bottles[activeFoodItems - 1]);
        Figure.SetEmpty(FirstSlideTrack + activeFoodItems - 1, mix: 0);
        SetCount(activeFoodItems - 1);
        TouchControls.Instance.AssignDragObjectToTouch(touch, bottle.Transform);
        if (activeFoodItems == 0) TutorialManager.Instance?.HideFeedBabyHint();
    }

    /// <summary>On the first days nobody runs on after a restart: the player needs the creature for other things.</summary>
    public override void SetAnimalIntoMachine(string animalKey)
    {
        if (TutorialManager.Instance is { tutorialStage: < TutorialStageProgress.PlayFirstMinigame }) return;
        base.SetAnimalIntoMachine(animalKey);
    }

    public override void GiveOfflineCompletedReward(string animalKey)
    {
        if (TimerManager.Instance?.GetTimer(TimerKey) is not { } timer) return;
        if (timer.IsDone()) SpawnBottle();
        int period = CalculateTimeForNextItem();
        long elapsed = TimerManager.Instance.Now - timer.GetTargetTime();
        for (long needed = period; needed < elapsed && HasWork; needed += period) SpawnBottle();
        timer.DeleteTimer();
        if (HasWork) SetAnimalIntoMachine(animalKey);
        else MPMManager.Instance?.ReleaseEntry(animalKey);
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) => target switch
    {
        nameof(ActivateMPM) => base.CheckAvailability(animal, target, checkIntent),
        nameof(ActivateAskForFood) => animal is Kid,
        _ => false,
    };

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (foodAskingAnimalList.Find(asking => asking.Animal == animal) is not { } asking)
        {
            base.Interrupt(animal, instant, callback);
            return;
        }

        EndAsking(asking, false);
        callback?.Invoke();
    }

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        if (target == nameof(ActivateAskForFood))
        {
            foreach (Asking asking in foodAskingAnimalList.ToArray()) asking.Animal.GetInterrupted(instant: false, null);
            callback?.Invoke();
            return;
        }

        base.InterruptAll(instant, target, callback);
    }

    public override int GetPriority() => 51;

    protected override void OnTap()
    {
        // Whoever taps the milk does not know yet that it wants to be pulled.
        if (ActionHintManager.Instance?.GetActiveHint() is { } hand && hand.StartTransform == Transform) hand.Hurry();
        if (Figure.Current(TapTrack) is { IsComplete: false }) return;
        Figure.Set(TapTrack, "track 7 player tap", loop: false);
        SoundManager.Play(Transform, tapSound);
    }

    protected override void Wake()
    {
        // Before it goes into its box: the first play fills it there.
        skinController = new BFMSkinController(Get<SkeletonRenderer>()!);
        activeFoodItems = Math.Clamp(SavedData.ReadInt(KEY_SAVEDATA_BOTTLES), 0, MAX_BOTTLES);
        for (int i = activeFoodItems; i < MAX_BOTTLES; i++) skinController.UnloadSlotSkin(bottles[i]);
        base.Wake();
        if (HouseController.Instance is { } house) house.babyFoodMachine = this;
    }

    protected override void Update()
    {
        HelpFirstPlayer();
        base.Update();
    }

    protected override void OnSecondPassed() => SoundManager.Play(Transform, counterNumberChange);

    /// <summary>A bottle that is being made goes on without a runner, and then for the next one.</summary>
    protected override void BeginWork()
    {
        const int StoryPeriod = 3;
        if (bottleCreationTrackEntry is not null) return;
        if (isInStory) CountDown(StoryPeriod, MakeBottle);
        else Produce(MakeBottle);
    }

    void MakeBottle()
    {
        if (!HasWork && !isInStory)
        {
            Leave();
            return;
        }

        bottleCreationTrackEntry = Figure.Set(MakingTrack, "track 1 bottle making", loop: false);
        bottleCreationTrackEntry.Completed += _ => EndBottle();
        bottleMakingSO = SoundManager.Play(Transform, bottleMaking, loop: true);
    }

    void EndBottle()
    {
        const int EnoughForStory = 2;
        bottleCreationTrackEntry = null;
        SpawnBottle();
        int track = FirstSlideTrack + activeFoodItems - 1;
        Figure.Set(track, $"track {track} bottle slide {activeFoodItems}", loop: false);
        if (bottleMakingSO != null) bottleMakingSO.Stop();
        SoundManager.Play(Transform, bottleSlide);
        if (MPMSlot.activeAnimal is not { } runner) return;
        if (isInStory ? activeFoodItems < EnoughForStory : HasWork)
        {
            BeginWork();
        }
        else if (isInStory)
        {
            End(runner, true);
        }
        else
        {
            Leave();
        }
    }

    void SpawnBottle()
    {
        if (activeFoodItems == MAX_BOTTLES) return;
        SetCount(activeFoodItems + 1);
        skinController.LoadSlotSkin(bottles[activeFoodItems - 1]);
    }

    void SetCount(int count)
    {
        activeFoodItems = count;
        SavedData.SetInt(KEY_SAVEDATA_BOTTLES, count);
    }

    /// <summary>Somewhere before the machine where it may go and hides nothing; in a crowd, where it has the most room.</summary>
    Vector3 FindAskingPlace(GrownAnimal animal)
    {
        const float RoomAside = 3, RoomInDepth = 2.5f;
        const int Tries = 20;
        HouseController house = HouseController.Instance!;
        Vector3 middle = Transform.Position + foodAskingOffset, found = middle;
        float most = 0;
        for (int i = 0; i < Tries; i++)
        {
            Vector3 place = middle + new Vector3(Chance.Range(-RoomAside, RoomAside), 0, Chance.Range(-RoomInDepth, RoomInDepth));
            place.Y = Floor.HeightAt(place.Z);
            if (!house.CheckHouseAreaAccessibility(animal, place)) continue;
            if (!house.IsTaken(place, animal)) return place;
            float room = house.RoomAt(place, animal);
            if (room > most) (found, most) = (place, room);
        }

        return found;
    }

    /// <summary>The idle of a kid that was taken away reports late, when the kid may be asking again.</summary>
    void EndAsking(Asking asking, bool success)
    {
        if (foodAskingAnimalList.Remove(asking)) asking.OnComplete?.Invoke(asking.Animal, success);
    }

    /// <summary>Without food and without an adult who could make some, a first player could not go on.</summary>
    void HelpFirstPlayer()
    {
        if (activeFoodItems > 0 || HouseController.Instance is not { foodItems.Count: 0 }) return;
        if (TutorialManager.Instance is not { tutorialStage: <= TutorialStageProgress.FeedFirstBaby }) return;
        timeWithoutFood += Time.Delta;
        if (timeWithoutFood < BOTTLE_TUTORIAL_RECHECK_TIME) return;
        timeWithoutFood = 0;
        if (AnimalManager.Instance!.AnimalCountOfStage(AnimalStage.Adult) > 0) return;
        for (int i = 0; i < MAX_BOTTLES; i++) SpawnBottle();
    }

    /// <summary>One wait of a kid for its milk.</summary>
    sealed class Asking(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        public GrownAnimal Animal => animal;

        public Action<GrownAnimal, bool>? OnComplete => onComplete;
    }
}
