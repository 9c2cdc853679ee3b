using Quillotar;

namespace Mollips;

/// <summary>
/// The dark screen with a spotlight in which eggs and boxes are tapped open. What comes out stands in the light for a moment, then in
/// the house.
/// </summary>
public sealed partial class HatchingUI : UserInterfaceBase
{
    const int BOX_SORTING_ORDER = 32, ITEM_SORTING_ORDER = 31;

    /// <summary>A tap so long before the screen is ready again is carried out then.</summary>
    const float CLICK_IN_ADVANCE_MAX_TIME = 0.5f;

    /// <summary>How much larger all of it is where a planned light would be lost.</summary>
    const float InHighWindow = 1.6f;

    const float WAIT_FOR_ENDING_ANIM_TIME = 1.1f, WAIT_AFTER_EGG_HATCH = 3, FADE_OUT_TIME = 0.9f, ClosingTime = 2;

    public required Image backgroundImage, spotLightImage, shadowImage;

    /// <summary>Where things stand in the light.</summary>
    public required RectTransform spotlightRect;

    /// <summary>Grows over everything before a thing leaves for the house.</summary>
    public required SpriteRenderer endingLight;

    /// <summary>Plays in the light as long as it waits for taps.</summary>
    public required Effect idleParticles;

    public SoundItem? lightTransitionSound, boxSlidesToCenterSound, itemAppearSound, eggHatchFinalSound;

    readonly Template clickParticleTemplate = Effects.Tap, finishExplosionParticleTemplate = Effects.Hatched;
    readonly Template itemPlacedOnGroundParticleTemplate = Effects.Placed;

    /// <summary>How what stands in the light is drawn in the house.</summary>
    readonly List<(Renderer Renderer, int Layer, int Order)> lifted = [];

    /// <summary>In the light now, and kept there however the window changes.</summary>
    Transform? inLight;

    Vector3 inLightFeet;

    /// <summary>How much larger than planned all of it is in this window.</summary>
    float inLightSize = 1;

    Egg? egg;
    ActionHint? invitation;
    string animalKey = "", eventKey = "";
    int unboxLevel;
    bool canClick;
    float clickInAdvanceTime;
    Vector3 itemPosition;

    /// <summary>Where smoke shows that something new has come into the house.</summary>
    Vector3? posForPlaceParticle;

    public delegate void OnHatchingCompleteEvent(string eventKey);

    /// <summary>The screen closes. Told the tag of the item or the key of the creature that came out of a box.</summary>
    public static event OnHatchingCompleteEvent? OnHatchingComplete;

    public static HatchingUI? Instance { get => field.Living(); private set; }

    /// <summary>Something is in the light, or on its way there or back.</summary>
    public bool IsLit => isOpen || isMoving;

    Vector3 Middle => spotlightRect.Position;

    /// <summary>Gives all that is drawn below an object one layer and order.</summary>
    /// <param name="objectLayer">Of the object itself; -1 leaves it.</param>
    public static void SetLayerAllChildren(Transform root, string layerName, int layerOrder, int objectLayer)
    {
        foreach (Renderer renderer in root.Owner.GetAllInChildren<Renderer>(includeInactive: true))
        {
            renderer.SortingLayer = SortingLayers.Number(layerName);
            renderer.SortingOrder = layerOrder;
        }

        if (objectLayer != -1) root.Owner.Layer = objectLayer;
    }

    /// <summary>Not while a story plays or is about to.</summary>
    /// <param name="instant">Without any flight: the first egg of the game.</param>
    public void Open(Egg egg, bool instant)
    {
        if (StoryTimeManager.Instance is not { isStoryTimePlaying: false, isStoryTimeStarting: false } || !Begin()) return;
        TutorialManager.Instance?.HideFirstEggHatchHint();
        TouchControls.Instance?.EnableTouches(false);
        this.egg = egg;
        animalKey = egg.GetAnimalKey();
        egg.PlayIdleAnim();
        Run(OpenEgg(egg, instant));
    }

    /// <summary>No other window ends what happens in the light: the screen closes by itself.</summary>
    public override void Close() { }

    public override void TweenClose()
    {
        TweenCloseInMotion();
        UIManager.Instance?.RemoveActiveWindow();
    }

    public override void TweenCloseInMotion()
    {
        ActionHintManager.Instance?.HideHint(invitation);
        CameraController.Instance?.ShowHouse();
        canClick = false;
        isMoving = true;
        CurrencyManager.Instance?.SetLostCurrencyString("");
        idleParticles.Stop();
        shadowImage.Owner.SetActive(false);
        Tween.Alpha(endingLight, 0, FADE_OUT_TIME);

        // Dusk goes first, behind the light: the house appears out of brightness.
        FadeVeil(0, FADE_OUT_TIME, Ease.ExponentialOut).Then(() =>
        {
            if (posForPlaceParticle is { } place) SpawnEndSmoke(place);
        });
        OnHatchingComplete?.Invoke(eventKey);
        Run(EndClosing());
    }

    /// <summary>The button over the whole screen.</summary>
    public void OnClick()
    {
        if (isMoving) return;
        InviteToTap();
        if (egg != null) egg.AdvanceCrack();
        else if (box != null && !TapBox()) clickInAdvanceTime = 0;
    }

    /// <summary>The egg has broken open: its baby takes its place, here and in the house.</summary>
    public void OnEggHatch()
    {
        if (TutorialManager.Instance is { } tutorial)
        {
            if (tutorial.tutorialStage == TutorialManager.TutorialStageProgress.None)
            {
                HouseController.Instance?.RecalculateActiveArea();
                tutorial.SetCompletedTutorialStage(TutorialManager.TutorialStageProgress.HatchFirstEgg);
            }

            tutorial.HideFirstEggHatchHint();
        }

        AnimalManager.Instance!.GrowAnimal(animalKey);
        EndEgg();
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        TopScreen = this;
        onFinishOpening += static () => CameraController.Instance?.HideHouse();
    }

    /// <summary>The first egg of the game may be in the light already.</summary>
    protected override void Start()
    {
        if (!isOpen && !isMoving) Owner.SetActive(false);
    }

    protected override void Update()
    {
        clickInAdvanceTime += Time.Delta;

        // A developer may have hatched or opened what stands here.
        if (!isOpen || isMoving) return;
        if (egg is not null && egg.IsMarked()) EndEgg();
        else if (box is not null && box.IsMarked()) EndBox();
    }

    protected override void LateUpdate()
    {
        FitWindow();
        if (inLight != null) inLight.Position = Middle - inLightFeet;
    }

    /// <summary>High windows show the light, and what stands in it, larger.</summary>
    void FitWindow()
    {
        float size = ViewShape.IsHigh(new Vector2(Screen.Width, Screen.Height)) ? InHighWindow : 1, growth = size / inLightSize;
        if (growth == 1) return;
        inLightSize = size;
        Transform.LocalScale = new Vector3(size, size, 1);
        if (inLight == null) return;
        inLight.LocalScale *= new Vector3(growth, growth, 1);
        inLightFeet *= growth;
    }

    /// <summary>Takes taps again, and carries out one that came a little too early.</summary>
    void SetCanClick()
    {
        canClick = true;
        bool wasTapped = clickInAdvanceTime < CLICK_IN_ADVANCE_MAX_TIME;
        clickInAdvanceTime = CLICK_IN_ADVANCE_MAX_TIME;
        if (wasTapped) OnClick();
    }

    void SpawnEndSmoke(Vector3 position)
    {
        SoundManager.Play(itemAppearSound);
        itemPlacedOnGroundParticleTemplate.Copy(position).Destroy(2);
    }

    /// <summary>Forgets what was shown last. One thing at a time: while the screen is busy it refuses.</summary>
    bool Begin()
    {
        if (isMoving || isOpen) return false;
        egg = null;
        box = null;
        animalKey = eventKey = "";
        posForPlaceParticle = null;
        canClick = false;
        isMoving = true;
        Owner.SetActive(true);
        FitWindow();
        shadowImage.Owner.SetActive(false);
        backgroundImage.Colour = spotLightImage.Colour = Colour.White with { A = 0 };
        endingLight.Colour = Colour.White with { A = 0 };
        return true;
    }

    IEnumerator<Wait> OpenEgg(Egg egg, bool instant)
    {
        itemPosition = egg.Transform.Position;
        Vector3 size = egg.Transform.LocalScale;
        Lift(egg.Owner, BOX_SORTING_ORDER);
        if (instant)
        {
            backgroundImage.Colour = spotLightImage.Colour = Colour.White;
            Place();
        }
        else
        {
            SoundManager.Play(boxSlidesToCenterSound);
            UIManager.Instance?.SetActiveWindow(this, true);
            bool isAway = false, isThere = false;
            egg.PlayHatchingStartFadeOutAnim(() => isAway = true);
            yield return Wait.Until(() => isAway);
            FadeVeil(1, 0.5f);
            yield return Wait.Seconds(0.5f);
            Place();
            egg.PlayHatchingStartFadeInAnim(() => isThere = true);
            yield return Wait.Until(() => isThere);
        }

        egg.PlayIdleAnim();
        EndOpening();
        onFinishOpening?.Invoke();

        void Place()
        {
            egg.SetScale(new Vector3((size.X + 0.15f) * inLightSize, (size.Y + 0.15f) * inLightSize, 1));
            PutIntoLight(egg.Transform);
            shadowImage.Owner.SetActive(true);
        }
    }

    void EndOpening()
    {
        isOpen = true;
        isMoving = false;
        idleParticles.Play();
        canClick = true;
        clickInAdvanceTime = CLICK_IN_ADVANCE_MAX_TIME;
        unboxLevel = 1;
        InviteToTap();
        TouchControls.Instance?.EnableTouches(true);
        if (CanvasReferences.Instance?.graphicRaycaster is { } buttons) buttons.Enabled = true;
    }

    /// <summary>The hand shows what to do when no tap comes for a while.</summary>
    void InviteToTap()
    {
        ActionHintManager.Instance?.HideHint(invitation);
        invitation = ActionHintManager.Instance?.ShowHint(
            spotlightRect, new Vector3(0.3f, 1, 0), null, Vector3.Zero, ActionHint.MoveType.Stacionary, initialWaitTime: 5, priority: 1);
        if (invitation is not null) SetLayerAllChildren(invitation.Transform, "ForeGround", BOX_SORTING_ORDER + 1, -1);
    }

    void EndEgg()
    {
        canClick = false;
        egg = null;
        ActionHintManager.Instance?.HideHint(invitation);
        Run(ShowBaby());
    }

    IEnumerator<Wait> ShowBaby()
    {
        inLight = null;
        lifted.Clear();
        SceneObject? baby = HouseController.Instance?.GetAnimalObject(animalKey)?.Get<Baby>()?.Owner;
        DepthScaler? depth = baby?.Get<DepthScaler>();
        depth?.Scale();
        Vector3 size = baby?.Transform.LocalScale ?? default;
        if (baby is not null)
        {
            depth?.Enabled = false;
            Lift(baby, BOX_SORTING_ORDER);
            baby.Transform.LocalScale = new Vector3((size.X + 0.1f) * inLightSize, (size.Y + 0.1f) * inLightSize, 1);
            PutIntoLight(baby.Transform);
            shadowImage.Owner.SetActive(true);
        }

        if (HouseController.IsFirstTimePlaying()) SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SoundManager.Play(eggHatchFinalSound);
        BurstOpen(Middle + new Vector3(0, 1, 0));
        yield return Wait.Seconds(WAIT_AFTER_EGG_HATCH);
        ShowEndingLight();
        yield return Wait.Seconds(WAIT_FOR_ENDING_ANIM_TIME);
        if (baby != null)
        {
            TakeOutOfLight(itemPosition);
            baby.Transform.LocalScale = size;
            depth?.Enabled = true;
            CameraController.Instance?.PullBackFrom(itemPosition + new Vector3(0, 0.6f, 0));
        }

        posForPlaceParticle = itemPosition;

        TweenClose();
        HouseUI.Instance?.EnableUI(true);
    }

    IEnumerator<Wait> EndClosing()
    {
        yield return Wait.Seconds(ClosingTime);
        isOpen = isMoving = false;
        if (ItemManager.Instance is { } items) items.isOpeningItem = false;
        onFinishClosing?.Invoke();
        Owner.SetActive(false);
    }

    TweenHandle FadeVeil(float alpha, float seconds, Ease ease = Ease.Linear)
    {
        Tween.Alpha(spotLightImage, alpha, seconds).Ease(ease);
        return Tween.Alpha(backgroundImage, alpha, seconds).Ease(ease);
    }

    /// <summary>Draws an object above the darkened screen; its parts stay in order among themselves.</summary>
    void Lift(SceneObject thing, int order)
    {
        lifted.Clear();
        foreach (Renderer renderer in thing.GetAllInChildren<Renderer>(includeInactive: true))
        {
            lifted.Add((renderer, renderer.SortingLayer, renderer.SortingOrder));
            renderer.SortingLayer = SortingLayers.ForeGround;

            // A mat lies below everything else in the house.
            renderer.SortingOrder = Math.Max(renderer.SortingOrder, -1) + order;
        }
    }

    /// <param name="feet">From the thing's own point to where it stands.</param>
    void PutIntoLight(Transform thing, Vector3 feet = default)
    {
        inLight = thing;
        inLightFeet = feet;
        thing.Position = Middle - feet;
    }

    void TakeOutOfLight(Vector3 placeInHouse)
    {
        inLight!.Position = placeInHouse;
        inLight = null;
        foreach ((Renderer renderer, int layer, int order) in lifted)
        {
            if (renderer == null) continue;
            renderer.SortingLayer = layer;
            renderer.SortingOrder = order;
        }

        lifted.Clear();
        shadowImage.Owner.SetActive(false);
    }

    void ShowEndingLight()
    {
        SoundManager.Play(lightTransitionSound);
        endingLight.Transform.LocalScale = new Vector3(20);
        Tween.Scale(endingLight.Transform, 400, WAIT_FOR_ENDING_ANIM_TIME).Ease(Ease.SineIn);
        Tween.Alpha(endingLight, 1, WAIT_FOR_ENDING_ANIM_TIME * 0.6f);
    }

    /// <summary>Particles over all that stands in the light.</summary>
    static SceneObject Burst(Template effect, Vector3 place, float seconds)
    {
        SceneObject burst = effect.Copy(place);
        SetLayerAllChildren(burst.Transform, "ForeGround", BOX_SORTING_ORDER + 10, -1);
        burst.Destroy(seconds);
        return burst;
    }

    /// <summary>The light shines behind what has come out, the stars fly before it.</summary>
    void BurstOpen(Vector3 place)
    {
        Effect? light = Burst(finishExplosionParticleTemplate, place, 2.5f).Get<Effect>();
        light?.SortingOrder = ITEM_SORTING_ORDER - 2;
        if (box is not EggBox) return;

        // An egg out of a box is part of the canvas: so is its light.
        const float Seconds = 1.1f;
        light?.Enabled = false;
        eggLight.Colour = Colour.White;
        eggLight.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(eggLight.Transform, 2.2f, Seconds).Ease(Ease.QuarticOut);
        Tween.Alpha(eggLight, 0, Seconds).Ease(Ease.CubicIn);
    }
}
