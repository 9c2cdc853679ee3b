using Mollips.StickerBook;
using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>
/// The buttons along the edges of the house, the star bar, and the tokens that fly from there into locks. A button that has nothing to
/// open yet stays hidden in its place.
/// </summary>
public sealed class HouseUI : Component
{
    /// <summary>How much larger buttons and bubbles are where there is room above the house.</summary>
    public const float InHighWindow = 1.3f;

    /// <summary>Between the sticker book's button and the star bar, in the canvas's own units: the camera may be close to a story.</summary>
    const float GapBesideStickers = 27;

    const int IconOrder = 30;

    public required SceneObject eggsButton, minigamesButton, settingsButton, backToStartButton;
    public required SceneObject shopButton, decorateButton, stickerBookButton;
    public required CurrencySlider currencySlider;

    /// <summary>All of these hang in the corners of the screen, which make them as small as a finger allows.</summary>
    public required RectTransform[] corners;

    public SoundItem? uiClickSound, iconFliesSound;

    /// <summary>Played where an icon lands.</summary>
    readonly Template currencySlotFilledParticle = Effects.Tap;

    Vector2? originalCurrencySliderAnchoredPosition;

    public static HouseUI? Instance { get => field.Living(); private set; }

    /// <summary>Shows or hides everything; either way an open window closes.</summary>
    public void EnableUI(bool enable)
    {
        TutorialStageProgress stage = TutorialManager.Instance?.tutorialStage ?? TutorialStageProgress.None;
        Show(eggsButton, enable);
        Show(settingsButton, enable);
        Show(shopButton, enable);
        Show(minigamesButton, enable && stage > TutorialStageProgress.FeedFirstBaby);
        Show(decorateButton, enable && stage > TutorialStageProgress.FirstStoryCompleted);
        currencySlider.Owner.SetActive(enable);
        StickerBookPopUp.Instance?.TrySetActiveStickerBookButton(enable);
        UIManager.Instance?.GetActiveWindow()?.Close();
    }

    /// <summary>Lets an icon fly through the house, turning once, and grow where it lands.</summary>
    /// <param name="OnCompleteBeforeSpin">It has arrived.</param>
    /// <param name="OnComplete">It has grown, and is about to vanish.</param>
    public void VisualItemMove(
        Sprite? sprite, Vector2 fromPos, Vector3 toPos, Vector3 starScale, Action? OnComplete, Action? OnCompleteBeforeSpin, bool spin)
    {
        bool isHatching = HatchingUI.Instance is { isOpen: true };
        SceneObject icon = new("flying icon");
        Transform at = icon.Transform;
        at.Position = fromPos.At(toPos.Z - 0.1f);
        at.LocalScale = Vector3.Zero;
        icon.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayers.ForeGround, SortingOrder = IconOrder });
        SoundManager.Play(iconFliesSound);
        Run(Fly());

        IEnumerator<Wait> Fly()
        {
            Tween.Scale(at, starScale, 0.1f).Ease(Ease.ExponentialIn);
            yield return Wait.Seconds(0.1f);
            Tween.TurnBy(at, -360, 1);
            Tween.Move(at, toPos with { Z = toPos.Z - 0.1f }, 0.7f).Ease(Ease.SineInOut);
            yield return Wait.Seconds(0.7f);
            if (!isHatching)
            {
                SceneObject burst = currencySlotFilledParticle.Copy(toPos with { Z = toPos.Z + 0.01f });
                HatchingUI.SetLayerAllChildren(burst.Transform, "ForeGround", IconOrder - 1, -1);
                burst.Destroy(1);
            }

            OnCompleteBeforeSpin?.Invoke();
            if (spin) Tween.Turn(at, 0, 0.5f);
            Tween.Scale(at, 3, 0.5f).Ease(Ease.BackIn);
            yield return Wait.Seconds(0.5f);
            OnComplete?.Invoke();
            Tween.Scale(at, 0, 0.5f).Ease(Ease.BackIn).Then(() => icon.Destroy());
        }
    }

    /// <summary>Where tokens fly from and to.</summary>
    public Vector2 GetCurrencyPos() => currencySlider.mainCurrencyRect.Position.XY();

    /// <summary>What of an edge of the screen is free, from below to above, in the world: before all that stands on the floor.</summary>
    public Vector2 GetPadding(bool isRight)
    {
        const float BeforeTheFloor = -2.4f, UnderTheHouse = -4;
        float lower = isRight || !backToStartButton.IsActive ? Camera.Main?.View.Min.Y ?? 0 : PlaceOf(backToStartButton).Max.Y;
        return new Vector2(MathF.Max(lower, UnderTheHouse), BeforeTheFloor);
    }

    /// <summary>The way back to the title screen shows only beside the open settings.</summary>
    public void OnOpenSettingsMenu(bool open)
    {
        Tween.Cancel(backToStartButton);
        if (open)
        {
            backToStartButton.Transform.LocalScale = new Vector3(0, 0, 1);
            backToStartButton.SetActive(true);
        }

        Tween.Scale(backToStartButton.Transform, open ? Vector3.One : new Vector3(0, 0, 1), 0.15f).Ease(Ease.CircularIn)
            .Then(() =>
            {
                // Hidden at its full size, by which the edges are measured.
                backToStartButton.SetActive(open);
                backToStartButton.Transform.LocalScale = Vector3.One;
            });
    }

    /// <summary>The star bar makes room for the sticker book's button while that shows.</summary>
    public void TryAdjustCurrencyBarOverlap()
    {
        RectTransform bar = currencySlider.Owner.RectTransform;
        originalCurrencySliderAnchoredPosition ??= bar.AnchoredPosition;
        bar.AnchoredPosition = originalCurrencySliderAnchoredPosition.Value;
        float overlap = stickerBookButton.IsActive ? PlaceOf(stickerBookButton).Max.X - bar.WorldRect.X : 0;
        if (overlap <= 0) return;
        bar.Position += new Vector3(overlap, 0, 0);
        bar.AnchoredPosition += new Vector2(GapBesideStickers, 0);
    }

    public void StartScene()
    {
        PlayUIClickSound();
        GameManager.Instance?.ChangeScene("_StartScene");
    }

    public void PlayUIClickSound() => SoundManager.Play(uiClickSound);

    protected override void Wake()
    {
        Instance?.Owner.Destroy();
        Instance = this;
    }

    protected override void Start()
    {
        EnableUI(true);
        backToStartButton.SetActive(false);
        FitCorners();
        ViewShape.Changed += TryAdjustCurrencyBarOverlap;
    }

    protected override void Update() => FitCorners();

    protected override void OnDestroyed() => ViewShape.Changed -= TryAdjustCurrencyBarOverlap;

    static void Show(SceneObject button, bool show) => button.SetActive(show && button.Get<Button>() is { Clicked: not null });

    /// <summary>
    /// Small beside the house, but never too small to be hit: in a small window they take more of it, and in a high one there is room above.
    /// </summary>
    void FitCorners()
    {
        const float Usual = 0.92f, LeastPixels = 28, ButtonSize = 96;
        float pixels = ButtonSize * Owner.GetInParents<Canvas>()!.ScaleFactor * Screen.PixelsPerPoint;
        float scale = ViewShape.IsHigh(new Vector2(Screen.Width, Screen.Height)) ? InHighWindow : Math.Clamp(LeastPixels / pixels, Usual, 1);
        Vector3 size = new(new Vector2(scale), 1);
        if (corners[0].LocalScale == size) return;
        foreach (RectTransform corner in corners) corner.LocalScale = size;
        TryAdjustCurrencyBarOverlap();
    }

    static Rect PlaceOf(SceneObject button) => button.RectTransform.WorldRect;
}
