using Quillotar;

namespace Mollips;

/// <summary>
/// Keeps all that can be pressed in the house: the signs of stories, the hints over boxes, the pointing hand. What is out of view
/// gets a mark at that edge of the screen.
/// </summary>
public sealed class HintManager : Component
{
    /// <summary>New stories are offered one for each open room, within these bounds.</summary>
    const int NEW_HINT_MIN_AMOUNT = 1, NEW_HINT_MAX_AMOUNT = 3;

    /// <summary>Signs stand at the front of the floor: whatever lies behind them can still be seen.</summary>
    const float SignLine = -2.28f;

    /// <summary>From a mark to the edge of the screen, and from a second mark to the first.</summary>
    const float MarkerMargin = 0.43f, MarkerStep = 0.85f;

    public SoundItem? starGoesIntoLockSound, storyBoxOpenSound;

    /// <summary>Glitters over what the player can pay for.</summary>
    public Template buyableParticlesPrefab = Effects.Buyable;

    public Transform? markerParent;

    readonly Template storyHint = HintTemplates.Story, tutorialStoryHint = HintTemplates.TutorialStory;
    readonly Template itemHint = HintTemplates.Item;
    readonly Template itemHintMarker = HintTemplates.Marker, hintMarker = HintTemplates.StoryMarker;

    /// <summary>Opens in the place of a sign: a skeleton that plays "idle01" and "click".</summary>
    readonly Template storyBox = HintTemplates.StoryBox;

    readonly Template storyBoxParticles = Effects.Success;

    /// <summary>The mark of each hint has the hint's place in the other list.</summary>
    readonly List<PressableHint> activeHints = [];
    readonly List<SceneObject> activeMarkers = [];

    /// <summary>The places of the hints whose marks show: at each edge one for a story and one for all else.</summary>
    readonly int[] leading = new int[4];

    bool canShowHints, isSetUp;

    public delegate void ManagerLoadedEvent();

    /// <summary>The house has its hints, on every visit.</summary>
    public static event ManagerLoadedEvent? OnHintManagerLoad;

    public static HintManager? Instance { get => field.Living(); private set; }

    /// <summary>A story plays, or the player decorates or hands out hats: nothing else calls.</summary>
    public bool AreHidden => isSetUp && !canShowHints;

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
        if (hint is StorytimeHint) TryAddingCurrentlyAvailabeStoryTime();
    }

    public StorytimeHint? GetStoryHint(string stKey) =>
        activeHints.Find(hint => hint is StorytimeHint story && story.StKey == stKey) as StorytimeHint;

    public IEnumerable<Vector3> StorySigns => activeHints.OfType<StorytimeHint>().Select(static sign => sign.GetPosition());

    /// <summary>The player looks at a story that can be paid for.</summary>
    public bool HasStoryInView => activeHints.Exists(IsOfferedInView);

    /// <summary>Whether the player looks at a place of the house.</summary>
    public static bool IsInView(Vector3 place) =>
        Camera.Main is { } camera && MathF.Abs(place.X - camera.Transform.Position.X) < camera.Extents().X;

    /// <summary>Points at a story that the player can pay for, best at one in view.</summary>
    public void TryShowStoryClickHint()
    {
        PressableHint? sign = activeHints.Find(IsOfferedInView) ?? activeHints.Find(IsOffered);
        if (sign is not null) TutorialManager.Instance?.ShowClickStoryHint(sign.Transform);
    }

    /// <summary>Its story could not begin: it stands there as before, if the story can still be played.</summary>
    public void RenewStoryHint(string stKey)
    {
        if (GetStoryHint(stKey) is { } hint) RemoveHint(hint);
    }

    /// <summary>Spends a token on a story: it flies into the lock of the sign, a box opens there, and the story begins.</summary>
    public void OpenStoryInstantly(string stKey, StoryTimeScriptableObject? story)
    {
        const float LockFall = 0.5f;
        StoryTimeManager stories = StoryTimeManager.Instance!;
        story ??= stories.Manager.GetStoryTime(stKey);
        if (story is null || stories is { isStoryTimePlaying: true } or { isStoryTimeStarting: true }) return;
        if (ItemManager.Instance is { isOpeningItem: true }) return;
        stories.isStoryTimeStarting = true;
        ActionHintManager.Instance?.HideHints();
        TouchControls.Instance?.EnableTouches(false);
        EnableButtons(false);
        if (GetStoryHint(stKey) is not { } hint || HouseUI.Instance is not { } hud)
        {
            OpenBox();
            return;
        }

        hint.DisableCollider();
        CurrencyItem token = HouseController.Instance!.rewardCurrency;
        hud.VisualItemMove(token.Sprite, hud.GetCurrencyPos(), hint.GetStarPosition(), Vector3.One,
            () => hint.RemoveLock(LockFall, OpenBox), () => SoundManager.Play(starGoesIntoLockSound), spin: true);

        void OpenBox() => OpenStoryBox(stKey, story);
    }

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
        if (this.GivesWayTo(Instance)) return;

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
        sign.Transform.Position = story.hintPos with { Y = MathF.Min(story.hintPos.Y, SignLine) };
        sign.Transform.Position = sign.Get<Landing>()!.FindPlace();
        SceneObject marker = hintMarker.Copy();
        marker.Name = stKey + " hint marker";
        marker.GetInChildren<ClickableUIHint>(includeInactive: true)!.Init(story.hintPos);
        StorytimeHint hint = sign.Get<StorytimeHint>()!;
        AddHintToList(marker, hint);
        hint.Init(answer => Press(stKey, story, answer), stKey);
        return true;
    }

    static void EnableButtons(bool enable)
    {
        if (CanvasReferences.Instance?.graphicRaycaster is { } buttons) buttons.Enabled = enable;
    }

    /// <summary>Opens the story, or offers ways to a token to whoever has none.</summary>
    void Press(string stKey, StoryTimeScriptableObject story, Action<bool> answer)
    {
        if (CurrencyManager.Instance?.GetCurrencyAmount(HouseController.Instance!.rewardCurrency.name) > 0)
        {
            OpenStoryInstantly(stKey, story);
            answer(true);
        }
        else if (ItemPurchasePopUp.Instance is { } popUp)
        {
            popUp.Open(story.hintPos.XY(), null, null, stKey, hasToken =>
            {
                if (hasToken) StoryTimeManager.Instance?.StartStoryTimeAnimated(stKey);
                answer(hasToken);
            });
        }
        else
        {
            answer(false);
        }
    }

    void OpenStoryBox(string stKey, StoryTimeScriptableObject story)
    {
        StorytimeHint? sign = GetStoryHint(stKey);
        Vector3 place = story.hintPos with { X = sign?.GetPosition().X ?? story.hintPos.X };
        SceneObject box = storyBox.Copy(place);
        sign?.Hide();
        storyBoxParticles.Copy(place + new Vector3(0, 0.6f, 0)).Destroy(after: 3);
        SoundManager.Play(storyBoxOpenSound);
        Run(Open());

        IEnumerator<Wait> Open()
        {
            TrackEntry opening = box.Get<SkeletonRenderer>()!.Skeleton.State.Set(0, "click", loop: false);
            while (!opening.IsComplete) yield return Wait.NextFrame;

            // Whoever plays leaves what it does at once: nobody is to see that.
            bool isCovered = SceneTransitionManager.Instance is null;
            SceneTransitionManager.Instance?.AnimateTransition(true, () => isCovered = true);
            while (!isCovered) yield return Wait.NextFrame;

            // From here on the token is spent; a story that does not come to its end gives it back.
            StoryTimeManager.Instance!.Gifts.Choose(story);
            CurrencyManager currencies = CurrencyManager.Instance!;
            string token = HouseController.Instance!.rewardCurrency.name;
            currencies.ChangeCurrency(token, -1, countCollected: false);
            currencies.SetLostCurrencyString(token + ";");
            EnableButtons(true);
            StoryTimeManager.Instance.InitStoryTime(stKey, story, isTest: false);
            box.Destroy();
        }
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
        float eye = camera.Transform.Position.X, half = safeArea.GetCameraExtentsWithSafeArea(camera).X;
        ChooseMarkers(eye, half);
        for (int i = 0; i < activeMarkers.Count; i++) activeMarkers[i].SetActive(leading.Contains(i));
        for (int place = 0; place < leading.Length; place++)
        {
            if (leading[place] < 0) continue;
            bool isRight = place >= 2, isSecond = place % 2 == 1 && leading[place - 1] >= 0;
            Vector2 free = HouseUI.Instance?.GetPadding(isRight) ?? new Vector2(camera.View.Min.Y, camera.View.Max.Y);
            float aside = half - MarkerMargin - (isSecond ? MarkerStep : 0), lowest = free.X + MarkerMargin;
            float height = Math.Clamp(activeHints[leading[place]].GetPosition().Y, lowest, MathF.Max(lowest, free.Y - MarkerMargin));
            Transform marker = activeMarkers[leading[place]].Transform;
            marker.Position = new Vector3(eye + (isRight ? aside : -aside), height, camera.Transform.Position.Z + camera.Near + 0.5f);
            marker.LocalScale = new Vector3(isRight ? -1 : 1, 1, 1);
        }
    }

    /// <summary>Of all hints out of view, one story and one other thing lead the player to each side.</summary>
    void ChooseMarkers(float eye, float half)
    {
        Array.Fill(leading, -1);
        if (UIManager.Instance?.GetActiveWindow() is not null || CameraController.Instance is { IsClose: true }) return;
        for (int i = 0; i < activeHints.Count; i++)
        {
            PressableHint hint = activeHints[i];
            float way = hint.GetPosition().X - eye;
            if (!(hint.IsShown || hint is ActionHint { IsResting: true }) || MathF.Abs(way) - hint.GetHintSize() <= half || !LeadsOn(hint)) continue;
            ref int first = ref leading[(way > 0 ? 2 : 0) + (hint is StorytimeHint ? 1 : 0)];
            if (first < 0 || Urgency(hint, eye) < Urgency(activeHints[first], eye)) first = i;
        }
    }

    static bool IsOffered(PressableHint hint) => hint is StorytimeHint { IsBuyable: true };

    static bool IsOfferedInView(PressableHint hint) => IsOffered(hint) && IsInView(hint.GetPosition());

    /// <summary>Of the boxes only the next one, and nothing that has a mark already.</summary>
    static bool LeadsOn(PressableHint hint) => hint switch
    {
        ItemHint box => box.IsNext,
        ActionHint hand => hand.StartTransform?.Get<StorytimeHint>() is null,
        _ => true,
    };

    /// <summary>The lower, the sooner its mark is seen: the hand has the right of way, then what is nearest.</summary>
    static float Urgency(PressableHint hint, float eye) => hint is ActionHint ? -1 : MathF.Abs(hint.GetPosition().X - eye);
}
