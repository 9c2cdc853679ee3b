namespace Mollips;

/// <summary>
/// Keeps all that can be pressed in the house: the signs of stories, the hints over boxes, the pointing hand. What is out of view
/// gets a mark at that edge of the screen.
/// </summary>
public sealed class HintManager : Component
{
    /// <summary>New stories are offered one for each open room, within these bounds.</summary>
    const int NEW_HINT_MIN_AMOUNT = 1, NEW_HINT_MAX_AMOUNT = 3;

    /// <summary>From a mark to the edge of the screen, and the least between two marks: one is enough to lead there.</summary>
    const float MarkerMargin = 0.5f, MarkerGap = 2.4f;

    public Template storyHint = HintTemplates.Story, tutorialStoryHint = HintTemplates.TutorialStory;
    public Template itemHint = HintTemplates.Item;
    public Template itemHintMarker = HintTemplates.Marker, hintMarker = HintTemplates.Marker;

    /// <summary>Glitters over what the player can pay for.</summary>
    public Template buyableParticlesPrefab = Effects.Buyable;

    public Transform? markerParent;

    /// <summary>The mark of each hint has the hint's place in the other list.</summary>
    readonly List<PressableHint> activeHints = [];
    readonly List<SceneObject> activeMarkers = [];
    bool canShowHints, isSetUp;

    public delegate void ManagerLoadedEvent();

    /// <summary>The house has its hints, on every visit.</summary>
    public static event ManagerLoadedEvent? OnHintManagerLoad;

    public static HintManager? Instance { get => field == null ? null : field; private set; }

    public bool CanShowHints() => canShowHints;

    public void ShowAllHints()
    {
        canShowHints = true;
        foreach (PressableHint hint in activeHints.ToArray()) hint.Show();
    }

    public void HideAllHints()
    {
        canShowHints = false;
        foreach (PressableHint hint in activeHints.ToArray()) hint.Hide();
        foreach (SceneObject marker in activeMarkers) marker.SetActive(false);
    }

    /// <param name="marker">Takes the camera to the hint while that is out of view.</param>
    public void AddHintToList(SceneObject marker, PressableHint hint)
    {
        activeHints.Add(hint);
        activeMarkers.Add(marker);
        marker.Transform.SetParent(markerParent ?? Transform);
        marker.SetActive(false);
        if (!canShowHints) hint.Hide();
    }

    public void RemoveHint(PressableHint hint)
    {
        int index = activeHints.IndexOf(hint);
        if (index < 0) return;
        activeMarkers[index].Destroy();
        activeHints.RemoveAt(index);
        activeMarkers.RemoveAt(index);
        hint.Owner.Destroy();
        TryAddingCurrentlyAvailabeStoryTime();
    }

    public StorytimeHint? GetStoryHint(string stKey) =>
        activeHints.Find(hint => hint is StorytimeHint story && story.StKey == stKey) as StorytimeHint;

    public ItemHint ShowItemHint(Vector3 position, HatchableBox box, Action<Action<bool>> onHintPress)
    {
        ItemHint hint = itemHint.Copy(position).Get<ItemHint>()!;
        SceneObject marker = itemHintMarker.Copy();
        marker.GetInChildren<ClickableUIHint>(includeInactive: true)!.Init(position);
        AddHintToList(marker, hint);
        hint.Init(onHintPress, box);
        return hint;
    }

    public override void Call(string method)
    {
        if (method == nameof(Setup)) Setup();
        else base.Call(method);
    }

    protected override void Wake()
    {
        if (Instance is not null)
        {
            Owner.Destroy();
            return;
        }

        Instance = this;
        if (StoryTimeManager.Instance is not null) WaitForHouse();
        else StoryTimeManager.OnStoryTimeManagerLoad += WaitForHouse;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= WaitForHouse;
        HouseController.OnHouseControllerLoad -= WaitForPlayer;
        HouseController.OnIntroCurrencyPickedUp -= SetUpSoon;
        StoryTimeManager.OnStoryTimeUnlocked -= OnStoryTimeUnlocked;
        StoryTimeManager.OnStoryTimeLocked -= OnStoryTimeLocked;
        CameraController.OnCameraUpdate -= PlaceMarkers;
    }

    static int Allowance() => Math.Clamp(RoomUnlockManager.Instance?.RoomCount ?? 0, NEW_HINT_MIN_AMOUNT, NEW_HINT_MAX_AMOUNT);

    void WaitForHouse()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= WaitForHouse;
        HouseController.OnHouseControllerLoad += WaitForPlayer;
    }

    /// <summary>On the first day nothing else is offered before the first stars have been picked up.</summary>
    void WaitForPlayer()
    {
        HouseController.OnHouseControllerLoad -= WaitForPlayer;
        if (HouseController.IsFirstTimePlaying()) HouseController.OnIntroCurrencyPickedUp += SetUpSoon;
        else Setup();
    }

    void SetUpSoon()
    {
        HouseController.OnIntroCurrencyPickedUp -= SetUpSoon;
        CallLater(nameof(Setup), 1);
    }

    void Setup()
    {
        if (isSetUp) return;
        isSetUp = true;
        ShowAllHints();
        StoryTimeManager.Instance!.GetShownAndNotShownStoryTimes(out List<string> shown, out List<string> notShown);
        CreateStoryTimeHints(notShown, most: Allowance() - CreateStoryTimeHints(shown));
        StoryTimeManager.OnStoryTimeUnlocked += OnStoryTimeUnlocked;
        StoryTimeManager.OnStoryTimeLocked += OnStoryTimeLocked;
        CameraController.OnCameraUpdate += PlaceMarkers;
        OnHintManagerLoad?.Invoke();
    }

    /// <returns>How many are new.</returns>
    int CreateStoryTimeHints(List<string> keys, int most = int.MaxValue)
    {
        int made = 0;
        foreach (string key in keys)
        {
            if (made < most && CreateStoryTimeHint(key)) made++;
        }

        return made;
    }

    bool CreateStoryTimeHint(string stKey)
    {
        StoryTimeManager stories = StoryTimeManager.Instance!;
        if (GetStoryHint(stKey) is not null || stories.Manager.GetStoryTime(stKey) is not { } story) return false;
        stories.StoryTimeGotShown(stKey);
        bool isFirst = TutorialManager.Instance?.TutorialStoryTime(stKey) == true;
        SceneObject sign = (isFirst ? tutorialStoryHint : storyHint).Copy(Owner);
        sign.Name = stKey + " hint";
        sign.Transform.Position = story.hintPos;
        SceneObject marker = hintMarker.Copy();
        marker.Name = stKey + " hint marker";
        marker.GetInChildren<ClickableUIHint>(includeInactive: true)!.Init(story.hintPos);
        StorytimeHint hint = sign.Get<StorytimeHint>()!;
        AddHintToList(marker, hint);
        hint.Init(answer => AskForToken(stKey, story, answer), stKey);
        return true;
    }

    /// <summary>Offers ways to a token to whoever has none.</summary>
    static void AskForToken(string stKey, StoryTimeScriptableObject story, Action<bool> answer)
    {
        if (ItemPurchasePopUp.Instance is { } popUp) popUp.Open(story.hintPos.XY(), null, null, stKey, answer);
        else answer(false);
    }

    void OnStoryTimeUnlocked(string stKey)
    {
        if (activeHints.Count(static hint => hint is StorytimeHint) < Allowance()) TryAddingCurrentlyAvailabeStoryTime();
    }

    void OnStoryTimeLocked(string stKey)
    {
        if (GetStoryHint(stKey) is not { } hint) return;
        Log.Info("Deactivating StoryTime " + stKey);
        RemoveHint(hint);
    }

    void TryAddingCurrentlyAvailabeStoryTime()
    {
        if (!isSetUp || StoryTimeManager.Instance is not { } stories) return;
        stories.GetShownAndNotShownStoryTimes(out List<string> shown, out List<string> notShown);
        if (CreateStoryTimeHints(shown) == 0) CreateStoryTimeHints(notShown, most: 1);
    }

    void PlaceMarkers()
    {
        if (!canShowHints || activeHints.Count == 0) return;
        if (Camera.Main is not { } camera || CanvasSafeArea.Instance is not { } safeArea) return;
        Vector3 eye = camera.Transform.Position;
        float half = safeArea.GetCameraExtentsWithSafeArea(camera).X;

        // The newest one has the right of way: that is the hand.
        for (int i = activeHints.Count - 1; i >= 0; i--)
        {
            PressableHint hint = activeHints[i];
            Vector3 place = hint.GetPosition();
            float distance = place.X - eye.X, size = hint.GetHintSize(), nearEdge = distance - (distance > 0 ? size : -size);
            bool isAway = hint.IsShown && MathF.Abs(nearEdge) > half;
            if (isAway)
            {
                bool isRight = nearEdge > 0;
                Vector2 free = HouseUI.Instance?.GetPadding(isRight) ?? new Vector2(eye.Y - camera.Size, eye.Y + camera.Size);
                activeMarkers[i].Transform.Position = new Vector3(
                    eye.X + (isRight ? half - MarkerMargin : MarkerMargin - half),
                    Math.Clamp(place.Y, free.X + MarkerMargin, MathF.Max(free.X, free.Y - (2 * MarkerMargin)) + MarkerMargin),
                    eye.Z + camera.Near + 0.5f);
                activeMarkers[i].Transform.LocalScale = new Vector3(isRight ? -1 : 1, 1, 1);
                isAway = !HasMarkerNear(i);
            }

            activeMarkers[i].SetActive(isAway);
        }
    }

    bool HasMarkerNear(int index)
    {
        Vector3 place = activeMarkers[index].Transform.Position;
        for (int i = index + 1; i < activeMarkers.Count; i++)
        {
            SceneObject other = activeMarkers[i];
            if (other.IsActive && Vector3.Distance(other.Transform.Position, place) < MarkerGap) return true;
        }

        return false;
    }
}
