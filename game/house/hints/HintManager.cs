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

    /// <summary>A mark at the edge of the screen breathes; it is as large as a button, and its middle so far from the edge.</summary>
    const float MarkerSize = 1.35f, MarkerMargin = 0.6f;

    /// <summary>How much larger it is in high windows, which show more of the house.</summary>
    const float MarkerGrowth = 1.6f;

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
        HouseController.Instance?.petsCollectionHint?.Show();
    }

    public void HideAllHints()
    {
        canShowHints = false;
        foreach (PressableHint hint in activeHints.ToArray()) hint.Hide();
        HouseController.Instance?.petsCollectionHint?.Hide();
        activeMarkers.ForEach(Hide);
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
        Hide(activeMarkers[index]);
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

    /// <summary>Points at a story that the player can pay for, best at one in view.</summary>
    /// <returns>False when there is none.</returns>
    public bool TryShowStoryClickHint()
    {
        if ((activeHints.Find(IsOfferedInView) ?? activeHints.Find(IsOffered)) is not { } sign) return false;
        TutorialManager.Instance?.ShowClickStoryHint(sign.Transform);
        return true;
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
        if (ItemManager.Instance is { isOpeningItem: true } || HatchingUI.Instance is { IsLit: true }) return;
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

    /// <summary>Shows that the player can pay for something.</summary>
    public Effect MakeGlitter(SceneObject over, Vector3 place, float? radius = null)
    {
        Effect glitter = buyableParticlesPrefab.Copy(over).Get<Effect>()!;
        glitter.Transform.LocalPosition = place;
        glitter.Radius = radius ?? glitter.Radius;
        return glitter;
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

    /// <summary>From now on nobody can press it, but its picture still shrinks away at the edge.</summary>
    static void Hide(SceneObject marker)
    {
        const float ShrinkTime = 0.12f;
        if (!marker.IsActive) return;
        if (marker.GetInChildren<SpriteRenderer>() is { } picture && Camera.Main is { } camera)
        {
            SceneObject rest = new("rest of a mark", camera.Owner);
            rest.Transform.Position = picture.Transform.Position;
            rest.Transform.LocalScale = picture.Transform.WorldScale;
            rest.Add(new SpriteRenderer
            {
                Sprite = picture.Sprite,
                SortingLayer = picture.SortingLayer,
                SortingOrder = picture.SortingOrder,
            });
            Tween.Scale(rest.Transform, 0, ShrinkTime).Ease(Ease.SineIn).Then(() => rest.Destroy());
        }

        marker.SetActive(false);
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
        const float SpringTime = 0.25f;
        StorytimeHint? sign = GetStoryHint(stKey);
        Vector3 place = story.hintPos with { X = sign?.GetPosition().X ?? story.hintPos.X };
        SceneObject box = storyBox.Copy(place);
        box.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(box.Transform, 1, SpringTime).Ease(Ease.BackOut);
        sign?.GiveWay();
        SceneObject stars = storyBoxParticles.Copy(place + new Vector3(0, 0.6f, 0));
        SkeletonRenderer book = box.Get<SkeletonRenderer>()!;
        Effect burst = stars.Get<Effect>()!;
        (burst.SortingLayer, burst.SortingOrder) = (book.SortingLayer, book.SortingOrder + 1);
        stars.Destroy(after: 3);
        SoundManager.Play(storyBoxOpenSound);
        Run(Open());

        IEnumerator<Wait> Open()
        {
            TrackEntry opening = book.Skeleton.State.Set(0, "click", loop: false);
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

    /// <summary>At most one shows, and only while nothing in view calls.</summary>
    void PlaceMarkers()
    {
        if (!canShowHints || activeHints.Count == 0) return;
        if (Camera.Main is not { } camera || CanvasSafeArea.Instance is not { } safeArea) return;
        float eye = camera.Transform.Position.X, half = safeArea.GetCameraExtentsWithSafeArea(camera).X;
        PressableHint? leading = CallOrder.Instance is { MayLeadOn: true } ? FindNext(eye, half) : null;
        int place = leading is null ? -1 : activeHints.IndexOf(leading);
        for (int i = 0; i < activeMarkers.Count; i++)
        {
            if (i == place) activeMarkers[i].SetActive(true);
            else Hide(activeMarkers[i]);
        }

        if (leading is null) return;
        bool isRight = leading.GetPosition().X > eye;
        Vector2 free = HouseUI.Instance?.GetPadding(isRight) ?? new Vector2(camera.View.Min.Y, camera.View.Max.Y);
        float growth = ViewShape.IsHigh(new Vector2(camera.Aspect, 1)) ? MarkerGrowth : 1, margin = growth * MarkerMargin;
        float aside = half - margin, lowest = free.X + margin;
        float height = Math.Clamp(leading.GetPosition().Y, lowest, MathF.Max(lowest, free.Y - margin));
        Transform marker = activeMarkers[place].Transform;
        marker.Position = new Vector3(eye + (isRight ? aside : -aside), height, camera.Transform.Position.Z + camera.Near + 0.5f);
        float size = growth * MarkerSize * (0.9f + (0.1f * MathF.Cos(Time.Now * MathF.PI)));
        marker.LocalScale = new Vector3(isRight ? -size : size, size, 1);
    }

    /// <summary>Whatever the hand points at, or else the nearest story.</summary>
    PressableHint? FindNext(float eye, float half)
    {
        if (CameraController.Instance is { IsClose: true }) return null;
        PressableHint? next = null;
        if (ActionHintManager.Instance?.GetActiveHint() is { } hand)
        {
            next = hand.Caller switch { StorytimeHint sign => sign, HatchableBox box => box.itemHint, _ => hand };

            // It has led out of view from something that the player sees, and will soon come back there.
            if (next == hand && hand.StartTransform is { } start && MathF.Abs(start.Position.X - eye) <= half) return null;

            // Of a thing that is nearly gone the hand cannot be seen any more.
            return next is not null && WayTo(next) > half && (next.IsShown || hand.IsResting) ? next : null;
        }

        foreach (PressableHint hint in activeHints)
        {
            if (hint is not StorytimeHint { IsShown: true } || WayTo(hint) - hint.GetHintSize() <= half) continue;
            if (next is null || WayTo(hint) < WayTo(next)) next = hint;
        }

        return next;

        float WayTo(PressableHint hint) => MathF.Abs(hint.GetPosition().X - eye);
    }

    static bool IsOffered(PressableHint hint) => hint is StorytimeHint { IsBuyable: true };

    static bool IsOfferedInView(PressableHint hint) => IsOffered(hint) && HouseController.IsInSight(hint.GetPosition().X);
}
