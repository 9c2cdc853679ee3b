using Quillotar;

namespace Mollips;

/// <summary>
/// The surprises of the house: one every five minutes for whoever is at home, and some more after a time away, asleep or closed.
/// </summary>
public sealed class HiddenRewardsManager : Component
{
    const int REWARD_MINUTE_TIMER_MINUTES = 5;
    const string SAVEDATA_KEY = "HiddenRewardsAppCloseTime", HouseName = "House";

    public List<HiddenRewardScriptableObject> _hiddenRewardsData = [];

    /// <summary>Which times count: at home, in other scenes, while the game is paused, while it is closed.</summary>
    public bool _inHouseSceneTimer = true, _outOfHouseSceneTimer = true, _pausedGameTimer = true, _closedGameTimer = true;

    /// <summary>Places that exist; once there, they stay.</summary>
    readonly List<HiddenRewardScriptableObject> _activeRewardsData = [];

    /// <summary>Those of them where nothing lies.</summary>
    readonly List<HiddenRewardScriptableObject> _filteredRewardsData = [];

    float _timeSinceLastReward;
    bool _activeHouseScreen, _collectiblesSpawned, _gameIsPaused;

    /// <summary>Times away that have ended and are not paid yet.</summary>
    bool _spawnOutOfHouseSceneRewards, _spawnPausedGameRewards, _spawnClosedGameRewards;

    DateTime? _hasWentOutOfSceneDateTime, _hasPausedGameDateTime;

    /// <summary>When the last frame at home was shown.</summary>
    DateTime _lastFrame;

    public static HiddenRewardsManager? Instance { get => field.Living(); private set; }

    /// <summary>Fills every place that is free.</summary>
    public void SpawnAllAvailableRewards()
    {
        _timeSinceLastReward = 0;
        UpdateActiveAreaRewardList();
        UpdateRewardsThatCanStillSpawn();
        Log.Info($"Available rewards spawned: {_filteredRewardsData.Count}");
        SpawnRewards(_filteredRewardsData.Count);
    }

    public void AddHiddenRewardToList(HiddenRewardScriptableObject reward) => _hiddenRewardsData.Add(reward);

    public void RemoveHiddenRewardFromList(HiddenRewardScriptableObject reward) => _hiddenRewardsData.Remove(reward);

    public List<HiddenRewardScriptableObject> GetHiddenRewards() => _hiddenRewardsData;

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        _spawnClosedGameRewards = true;
        Scenes.ActiveChanged += OnSceneChanged;
        HouseController.OnCollectiblesSpawned += OnCollectiblesSpawned;
    }

    protected override void OnDestroyed()
    {
        Scenes.ActiveChanged -= OnSceneChanged;
        HouseController.OnCollectiblesSpawned -= OnCollectiblesSpawned;
    }

    protected override void OnPause(bool paused)
    {
        _gameIsPaused = paused;
        if (paused) _hasPausedGameDateTime = Time.UtcNow;
        else _spawnPausedGameRewards = true;
    }

    protected override void OnQuit()
    {
        // Whoever only saw the title has still to be paid for the time before.
        if (_spawnClosedGameRewards && _closedGameTimer && !string.IsNullOrEmpty(SavedData.GetString(SAVEDATA_KEY))) return;
        if (_closedGameTimer) SavedDataHelper.SetDateTime(SAVEDATA_KEY, Time.LocalNow);
        else SavedData.SetString(SAVEDATA_KEY, "");
    }

    protected override void Update()
    {
        if (_gameIsPaused || !_activeHouseScreen) return;

        // A computer that goes to sleep does not pause the game before.
        if (SecondsSince(_lastFrame) > REWARD_MINUTE_TIMER_MINUTES * 60) (_hasPausedGameDateTime, _spawnPausedGameRewards) = (_lastFrame, true);
        _lastFrame = Time.UtcNow;
        if (_inHouseSceneTimer)
        {
            _timeSinceLastReward += Time.Delta;
            if (_timeSinceLastReward > REWARD_MINUTE_TIMER_MINUTES * 60 && _collectiblesSpawned) AttemptToSpawnRewards(1);
        }

        if (!_collectiblesSpawned) return;
        if (_outOfHouseSceneTimer && Take(ref _spawnOutOfHouseSceneRewards) && _hasWentOutOfSceneDateTime is { } left) PayTimeOut(left);
        if (_pausedGameTimer && Take(ref _spawnPausedGameRewards) && _hasPausedGameDateTime is { } paused)
        {
            PayRest(SecondsSince(paused) + (int)_timeSinceLastReward);
        }

        if (_closedGameTimer && Take(ref _spawnClosedGameRewards) && !string.IsNullOrEmpty(SavedData.GetString(SAVEDATA_KEY)))
        {
            SavedDataHelper.TryGetUnfixedDateTimeByKey(SAVEDATA_KEY, out DateTime closed);
            PayRest(SecondsSince(closed.ToUniversalTime()));

            // Paid once, also when the game never gets to closing, or goes back to how it was.
            SavedData.SetString(SAVEDATA_KEY, "");
        }
    }

    static bool Take(ref bool isDue)
    {
        bool wasDue = isDue;
        isDue = false;
        return wasDue;
    }

    /// <summary>None when the clock has been set back meanwhile.</summary>
    static double SecondsSince(DateTime time) => Math.Max((Time.UtcNow - time).TotalSeconds, 0);

    void OnSceneChanged(string from, string to)
    {
        if (_activeHouseScreen && to != HouseName)
        {
            _activeHouseScreen = false;
            _hasWentOutOfSceneDateTime = Time.UtcNow;
        }
        else if (to == HouseName)
        {
            _activeHouseScreen = true;
            _lastFrame = Time.UtcNow;
            _collectiblesSpawned = false;
            _spawnOutOfHouseSceneRewards = true;
        }
    }

    void OnCollectiblesSpawned() => _collectiblesSpawned = true;

    /// <summary>A minigame counts half; what is too short for a surprise is not lost.</summary>
    void PayTimeOut(DateTime left)
    {
        int seconds = (int)(SecondsSince(left) + _timeSinceLastReward);
        int amount = (int)MathF.Round(seconds / 60f * 0.5f);
        if (amount >= 1) AttemptToSpawnRewards(amount);
        else _timeSinceLastReward = seconds;
    }

    /// <summary>The longer nobody played, the less each hour counts.</summary>
    void PayRest(double seconds)
    {
        int amount = (int)MathF.Round(MathF.Sqrt((float)(seconds / 60) / 3));
        if (amount >= 1) AttemptToSpawnRewards(amount);
    }

    void AttemptToSpawnRewards(int amount)
    {
        _timeSinceLastReward = 0;
        UpdateActiveAreaRewardList();
        UpdateRewardsThatCanStillSpawn();
        SpawnRewards(amount);
    }

    void UpdateActiveAreaRewardList() =>
        _activeRewardsData.AddRange(_hiddenRewardsData.Where(place => !_activeRewardsData.Contains(place) && Exists(place)).ToArray());

    static bool Exists(HiddenRewardScriptableObject place) => !place.UseItemTagAsConstraint
        || (ItemManager.Instance?.activeItemDict.GetValueOrDefault(place.ItemTag) is { } item && item != null && item.Owner.IsActiveInHierarchy);

    void UpdateRewardsThatCanStillSpawn()
    {
        _filteredRewardsData.Clear();
        _filteredRewardsData.AddRange(
            _activeRewardsData.Where(static place => !HouseController.Instance!.CheckIfCollectibleExists(place.name)));
    }

    void SpawnRewards(int amount)
    {
        for (; amount > 0 && _filteredRewardsData.Count > 0; amount--)
        {
            int index = Chance.Range(0, _filteredRewardsData.Count);
            InstantiateReward(_filteredRewardsData[index]);
            _filteredRewardsData.RemoveAt(index);
        }
    }

    static void InstantiateReward(HiddenRewardScriptableObject place)
    {
        CollectibleReward reward = HouseController.Instance!.SpawnCollectableReward(
            place.RewardPos, place.RewardItem.name, 1, startInvisible: false, Vector3.Zero, showHintIfNotPickedUp: false, place.name,
            expires: false, dropAnimated: false);
        if (place.SelectedAnimation == HiddenRewardScriptableObject.AnimationType.FadeIn)
        {
            reward.StartFadeInAnimation(place.FadeInAnimationTime);
        }
        else
        {
            reward.StartSlideInAnimation(place.SlideInStart, place.SlideInAnimationTime);
        }
    }
}
