using System.Globalization;
using Quillotar;
using static Mollips.AnimalManager;
using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>
/// Runs the house while one is in it: lays out what lies on its floor, lets its creatures in, and knows where everybody and everything is.
/// </summary>
public sealed partial class HouseController : Component
{
    public const string FIRST_TIME_PLAYING_STRING = "FirstTimePlaying", TUTORIAL_ANIMAL_SAVEDATA_KEY = "TutorialAnimal";

    const int ITEM_HINT_INITIAL_SPAWN_COUNT = 3;

    /// <summary>Of more foods than this the oldest are forgotten.</summary>
    const int MostFoods = 100;

    public static string TutorialAnimalKey = FirstAnimalKey;

    /// <summary>Where a grown creature stands that has no place of its own yet.</summary>
    public static Vector3 defaultAnimalSpawnPos { get; private set; }

    /// <summary>Opens boxes.</summary>
    public CurrencyItem rewardCurrency = new(Currencies.Token);

    /// <summary>Flies to the star bar.</summary>
    public CurrencyItem rewardStarCurrency = new(Currencies.Star);

    public SoundItem? backgroundMusic;
    public Template? eggAnimalPrefab, babyAnimalPrefab, collectableRewardPrefab, foodItemPrefab, itemBoxPrefab;
    public required Template kidAnimalPrefab, adultAnimalPrefab, ItemHintPrefab;
    public required EmoticonItem sleepEmoticon, hungerEmoticonKid, hungerEmoticonAdult;

    /// <summary>By <see cref="BoxType"/>.</summary>
    public List<Sprite> itemBoxSprites = [];

    public NurseryBed? nurseryBed;
    public BabyFoodMachine? babyFoodMachine;

    /// <summary>An egg over a free place of the nursery bed; it leads to the window with all creatures.</summary>
    public PetsCollectionHint? petsCollectionHint;

    /// <summary>Steps of a first player's way.</summary>
    public JumperDropEventSO? openedHouseEventSO, purchasedItemEventSO;

    /// <summary>The place of the nursery bed over which that egg stands, or -1.</summary>
    int nest;

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalStage stage);

    public delegate void OnSpawnAnimalEvent(string animalKey, AnimalStage stage);

    public delegate void OnIntroCurrencyPickedUpEvent();

    public delegate void OnHouseControllerLoadEvent();

    public delegate void OnCollectiblesSpawnedEvent();

    /// <summary>A creature is to be placed in the house.</summary>
    public static event OnLoadAnimalEvent? OnLoadAnimal;

    /// <summary>A creature has been placed.</summary>
    public static event OnSpawnAnimalEvent? OnSpawnAnimal;

    /// <summary>No currency is left on the floor.</summary>
    public static event OnIntroCurrencyPickedUpEvent? OnIntroCurrencyPickedUp;

    /// <summary>All creatures and things are there.</summary>
    public static event OnHouseControllerLoadEvent? OnHouseControllerLoad;

    /// <summary>What lay on the floor at the last visit lies there again.</summary>
    public static event OnCollectiblesSpawnedEvent? OnCollectiblesSpawned;

    public static HouseController? Instance { get => field.Living(); private set; }

    /// <summary>Every room, open or not, in the order in which the house was built.</summary>
    public List<RoomData> rooms { get; } = [];

    /// <summary>Until the first egg has hatched.</summary>
    public static bool IsFirstTimePlaying() => SavedData.GetString(FIRST_TIME_PLAYING_STRING, "1") == "1";

    /// <summary>Shows a room, for the story that wakes it. It stays locked.</summary>
    public void EnableRoom(string roomKey)
    {
        foreach (RoomData room in rooms)
        {
            if (room.GetRoomKey() == roomKey) room.Owner.SetActive(true);
        }
    }

    /// <summary>Opens a room for good.</summary>
    public void SetRoomActive(string roomKey)
    {
        foreach (RoomData room in rooms)
        {
            if (room.GetRoomKey() != roomKey) continue;
            room.isActive = true;
            room.Owner.SetActive(true);
        }
    }

    /// <summary>The player has everything: all creatures grown, all stories played, all boxes opened.</summary>
    public void CheckForCompletedGame()
    {
        AnimalManager creatures = AnimalManager.Instance!;
        if (creatures.Data.animalDict.Exists(entry => creatures.GetAnimalStage(entry.Key) < AnimalStage.Kid)) return;
        if (StoryTimeManager.Instance is not { ActiveStoryTimes.Count: 0, InactiveStoryTimes.Count: 0 }) return;
        if (ItemManager.Instance is not { } items) return;
        if (items.activeItemDict.Values.Any(item => item != null && !item.Owner.IsActiveInHierarchy)) return;
        int days = (int)((Time.UnixNow - SavedData.first_launch_timestamp) / TimeSpan.SecondsPerDay) + 1;
        AnalyticsWrapper.GA_TrackEventOnce(
            "Completed The Game Days", "Generic", "Completed The Game In Days", days.ToString(CultureInfo.InvariantCulture), days);
        AnalyticsWrapper.TrackEventOnce("Completed The Game", "Completed The Game");
    }

    /// <summary>Shows the egg that the player can pay for over a free place, as long as there is somebody new to find.</summary>
    public void UpdateHintGraphics()
    {
        if (petsCollectionHint is not { } hint || nurseryBed is not { } bed) return;
        AnimalManager creatures = AnimalManager.Instance!;
        nest = bed.GetAvailableBedSlotIndex();
        hint.Owner.SetActive(nest >= 0 && creatures.GetUnlockedAnimalCount() < creatures.Data.animalDict.Count);
        if (!hint.Owner.IsActive) return;
        hint.Transform.Position = bed.Transform.Position + bed.GetBedSlotByIndex(nest).positionOffset;
        hint.SetEggSprite(NewPetHint.FindAffordable());
    }

    protected override void Wake()
    {
        Instance = this;
        AnimalManager.OnAnimalStateChanged += OnAnimalStateChanged;
        StoryTimeManager.OnStoryTimeStarted += StoryTimeManager_OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
        StoryTimeManager.OnStoryTimeUnlocked += StoryTimeManager_OnStoryTimeUnlocked;
        RoomUnlockManager.OnRoomUnlock += OnRoomUnlock;
        OnLoadAnimal += OnLoadAnimalHouse;
        defaultAnimalSpawnPos = new Vector3(Floor.FreeSpot.X, Floor.HeightAt(-0.812f), Floor.FreeSpot.Y);
        TutorialAnimalKey = SavedData.GetString(TUTORIAL_ANIMAL_SAVEDATA_KEY, TutorialAnimalKey);
    }

    protected override void Start()
    {
        if (TouchControls.Instance is { } touches)
        {
            touches.SetInterface(new HouseTouchController());
            touches.EnableTouches(true);
            touches.ToggleCameraDrag(true);
        }

        SoundManager.Play(backgroundMusic, loop: true);
        for (int i = 0; i < ITEM_HINT_INITIAL_SPAWN_COUNT; i++) SpawnNewHint();
        SpawnCollectables();

        // The signs of stories, which come next, make way for them.
        ItemManager.Instance?.SpawnStickerBoxesFromSavedData();
        LoadAnimals();
        MeetSomebody();

        // Without a nursery there is no place for a first egg.
        if (nurseryBed != null)
        {
            if (IsFirstTimePlaying()) PlayStartAnimation();
            else RepeatIntroCurrency();
        }

        petsCollectionHint?.Init(answer =>
        {
            PetsCollectionUI.Instance?.Open();
            answer(false);
        });
        CurrencyManager.OnCurrencyUpdated += OnCurrencyUpdated;
        AnimalManager.Instance!.DropOwedStars();
        OnHouseControllerLoad?.Invoke();
        GoogleAnalytics.TrackPageview("House");
        AdServices.HidePanelAd(false);
        JumperDropTracker.TrackJumperDropEventOnce(openedHouseEventSO);
        Bodies.IgnoreLayers(GameLayers.Animal, GameLayers.Animal);
        RefreshBoxesAndArea();
        RecalculateTotalArea();

        // The creatures decide before the end of this frame, and like to be where the player looks.
        CameraController.Instance?.brain.Refresh();
    }

    protected override void Update()
    {
        if (foodItems.Count > MostFoods) foodItems.RemoveAt(0);

        // A kid may lie down in the place of the egg.
        if (nurseryBed is { } bed && bed.GetAvailableBedSlotIndex() != nest) UpdateHintGraphics();
        KeepPlayerCompany();
    }

    protected override void OnDestroyed()
    {
        AnimalManager.OnAnimalStateChanged -= OnAnimalStateChanged;
        StoryTimeManager.OnStoryTimeStarted -= StoryTimeManager_OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
        StoryTimeManager.OnStoryTimeUnlocked -= StoryTimeManager_OnStoryTimeUnlocked;
        RoomUnlockManager.OnRoomUnlock -= OnRoomUnlock;
        CurrencyManager.OnCurrencyUpdated -= OnCurrencyUpdated;
        OnLoadAnimal -= OnLoadAnimalHouse;
    }

    /// <summary>The very first visit: an egg in the nursery, the light on it, and three bottles for whoever hatches.</summary>
    void PlayStartAnimation()
    {
        Log.Info($"Playing start animation  house:{this}");
        HouseUI.Instance?.EnableUI(false);
        AnimalManager.Instance!.UnlockAnimal(FirstAnimalKey, AnimalStage.Egg);
        DeleteAllCollectables();
        GetAnimalObject(FirstAnimalKey)?.Get<Egg>()?.OpenHatchingScreen(true);
        for (int i = 0; i < 3; i++) babyFoodMachine?.GiveReward();
    }

    /// <summary>The stars of the first hatching were lost with the last visit: they drop once more.</summary>
    void RepeatIntroCurrency()
    {
        if (HasIntroCurrency) return;
        if (TutorialManager.Instance is not { tutorialStage: <= TutorialStageProgress.HatchFirstEgg }) return;
        if (GetAnimalObject(FirstAnimalKey) is not { } first) return;
        Vector3 below = first.Transform.Position - new Vector3(0, 2.5f, 0);
        float z = Floor.DepthAt(below.Y);
        AnimalManager.Instance!.SpawnCollectables(new Vector3(below.X, Floor.HeightAt(z) + 0.5f, z), FirstAnimalKey);
    }

    void OnCurrencyUpdated(string currency, int amount)
    {
        ItemManager.Instance?.RefreshActiveBoxes();
        if (currency == Currencies.Token) UpdateHintGraphics();
    }

    void OnStoryTimeFinished(string name)
    {
        CheckForCompletedGame();
        RefreshBoxesAndArea();
    }

    void OnRoomUnlock(string roomKey) => RefreshBoxesAndArea();

    void StoryTimeManager_OnStoryTimeUnlocked(string name) => RecalculateActiveArea();

    void StoryTimeManager_OnStoryTimeStarted(string storyKey) => CalculateSTBounds(storyKey);

    void OnAnimalStateChanged(string animalKey, AnimalStage stage)
    {
        if (stage >= AnimalStage.Kid) CheckForCompletedGame();
        UpdateHintGraphics();
    }

    void RefreshBoxesAndArea()
    {
        ItemManager.Instance?.RefreshActiveBoxes();
        RecalculateActiveArea();
        UpdateHintGraphics();
    }
}
