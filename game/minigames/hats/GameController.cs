using Quillotar;

namespace Mollips.HatDecoration;

/// <summary>Runs the hat maker's room: the child chooses a hat, puts stickers on it, and a creature wears it home.</summary>
public sealed class GameController : Component
{
    const int MAX_STAMPS = 50;
    const int decorationSortingOrder = 3;

    /// <summary>New stickers appear in front of everything.</summary>
    const float FrontDepth = -6;

    public required Camera gameCam;
    public required HatRoom room;
    public required IReadOnlyList<HatInfo> hatSO;
    public required IReadOnlyList<StickerInfo> stickerSO;
    public required SceneObject stickersUIHolder, stickersHolder;

    /// <summary>A <see cref="StickerUI"/>, a <see cref="Sticker"/>, and a button whose first child shows the hat.</summary>
    public required Template stickerUITemplate, stickerTemplate, UIHatButtonTemplate;

    /// <summary>Its object carries the stand and the table.</summary>
    public required SpriteRenderer displayHat;

    public required Button doneButton;
    public required Save save;
    public required HatUI hatUI;
    public required CurrencyItem rewardCurrency;
    public int rewardAmmount = 5;
    public SoundItem? backgroundMusic, ButtonClick;

    readonly PixelReader pixels = new();
    PolygonCollider2D? hatShape;
    float gameTimer;
    int usedItems;

    /// <summary>Place of the chosen hat in the list.</summary>
    int activeHat;

    bool isGamePlay, doneButtonBlinking;

    public static GameController? Instance { get => field.Living(); private set; }

    public List<StickerUI> stickers { get; } = [];

    /// <summary>On and around the hat, from back to front.</summary>
    public List<Sticker> activeStickers { get; } = [];

    /// <param name="screenPoint">Where the sticker shall appear.</param>
    public void OnClickSticker(int index, Vector2 screenPoint)
    {
        if (!stickers[index].isLocked) CreateStamp(index, screenPoint);
    }

    /// <summary>In the middle of the screen, or as near to it as no sticker lies on the hat.</summary>
    public Vector2 FindPlaceOnHat()
    {
        const float Turn = 2.4f, Step = 0.05f, Apart = 0.85f;
        Vector2 middle = new(Screen.Width / 2, Screen.Height / 2);
        for (int i = 0; i < MAX_STAMPS; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * Turn);
            Vector2 point = middle + (new Vector2(cos, sin) * Step * Screen.Height * MathF.Sqrt(i));
            Vector2 place = gameCam.FromScreen(point.At(0)).XY();
            bool isFree = activeStickers.TrueForAll(sticker => Vector2.Distance(sticker.Transform.Position.XY(), place) > Apart);
            if (isFree && Query2D.Point(place, 1 << GameLayers.Hat) is not null) return point;
        }

        return middle;
    }

    /// <summary>Brings a sticker to the front.</summary>
    public void SortStamps(Sticker sticker)
    {
        const float Step = 0.01f;
        activeStickers.Remove(sticker);
        activeStickers.Add(sticker);
        sticker.Transform.SetAsLast();
        for (int i = 0; i < activeStickers.Count; i++) activeStickers[i].MoveTo(-Step * (i + 1));
    }

    /// <summary>Not while a finger holds a sticker.</summary>
    public bool CanSend()
    {
        if (activeStickers.Find(static sticker => sticker.isDragging) is not { } held) return true;
        Log.Info($"_stamp {held.Name} has touch _canSend = false");
        return false;
    }

    public void Done()
    {
        SoundManager.Play(ButtonClick);
        isGamePlay = false;
        Store(OnDoneCallBack);
    }

    /// <summary>Shows the finished hat on a head.</summary>
    public IEnumerator<Wait> TryOn() => Fitting.PutOn(room, displayHat, stickersHolder, save.Height, hatSO[activeHat].offset);

    /// <summary>Back to the other hats.</summary>
    public void BackButtonClick()
    {
        SoundManager.Play(ButtonClick);
        hatUI.HatSelectionStart();
    }

    /// <summary>Goes home without a hat.</summary>
    public void Back()
    {
        SoundManager.Play(ButtonClick);
        hatUI.ExitMinigame();
    }

    /// <summary>Takes all stickers away.</summary>
    public void Clear()
    {
        foreach (Sticker sticker in activeStickers) sticker.Owner.Destroy();
        activeStickers.Clear();
    }

    public void DisplayHetSetActive(bool active) => displayHat.Owner.SetActive(active);

    protected override void Wake()
    {
        Instance = this;
        for (int i = 0; i < hatSO.Count; i++)
        {
            int index = i;
            SceneObject button = UIHatButtonTemplate.Copy(hatUI.hatSelectionContent);
            button.Transform[0].Get<Image>()!.Sprite = hatSO[i].sprite;
            button.Get<Button>()!.Clicked = () => OnClickHat(index);
        }
    }

    protected override void Start()
    {
        TouchControls.Instance?.SetInterface(new StampControls(gameCam));
        Input.IsMultiTouch = false;
        SoundManager.Play(backgroundMusic, loop: true);
        for (int i = 0; i < stickerSO.Count; i++)
        {
            StickerUI button = stickerUITemplate.Copy(stickersUIHolder).Get<StickerUI>()!;
            button.Show(i, stickerSO[i].sprite);
            button.Lock(stickerSO[i].adLocked);
            stickers.Add(button);
        }

        hatUI.HatSelectionStart();
        GoogleAnalytics.TrackPageview("Hats Decoration");
        if (MinigameManager.Instance is not { } hub || hub.IsMinigameBeenPlayed(Minigame.HatDecoration)) return;
        hub.SetMinigameIsPlayed(Minigame.HatDecoration, true);
    }

    protected override void Update()
    {
        if (!isGamePlay) return;
        gameTimer += Time.Delta;
        BlinkDoneButton();
    }

    /// <summary>The window is closed in the middle of a hat: it is worn as it is.</summary>
    protected override void OnQuit()
    {
        if (!isGamePlay || activeStickers.Count == 0 || SceneTransitionManager.Instance is { IsTransitionActive: true }) return;
        Store(static () => { });
        save.Keep();
    }

    protected override void OnDestroyed()
    {
        Input.IsMultiTouch = true;
        pixels.Forget();
    }

    void OnClickHat(int index)
    {
        SoundManager.Play(ButtonClick);
        activeHat = index;
        displayHat.Sprite = hatSO[index].sprite;
        if (hatShape is not null) hatShape.DestroyNow();
        hatUI.GameplayStart();
        if (displayHat.Sprite is { } sprite)
        {
            hatShape = displayHat.Owner.Add(new PolygonCollider2D { Points = PictureOutline.Trace(sprite, pixels) });

            // Room for stickers that stand out.
            const float Margin = 0.2f;
            Vector2 size = sprite.Size * 100 * (displayHat.Transform.LocalScale.XY() + new Vector2(Margin));
            save.CameraSetup((int)MathF.Round(size.X), (int)MathF.Round(size.Y), displayHat.Transform.Position.XY());
        }

        isGamePlay = true;
        usedItems = 0;
        gameTimer = 0;
    }

    /// <summary>The finger that is down, if any, drags it from there.</summary>
    void CreateStamp(int index, Vector2 screenPoint)
    {
        if (activeStickers.Count >= MAX_STAMPS || stickerSO[index].sprite is not { } sprite) return;
        Sticker sticker = stickerTemplate.Copy(stickersHolder).Get<Sticker>()!;
        sticker.Transform.Position = gameCam.FromScreen(screenPoint.At(0)).XY().At(FrontDepth);
        sticker.Show(sprite, decorationSortingOrder, PictureOutline.Trace(sprite, pixels));
        activeStickers.Add(sticker);
        SortStamps(sticker);
        hatUI.DisableScroll();
        hatUI.EnableScroll();
        SoundManager.Play(ButtonClick);
        if (TouchControls.Instance is { } touches && touches.GetClosestTouch(screenPoint) is { } finger)
        {
            touches.AssignDragObjectToTouch(finger, sticker.Transform);
        }

        usedItems++;
    }

    void Store(Action stored)
    {
        IEnumerable<Renderer> parts = [displayHat, .. activeStickers.Select(static sticker => sticker.picture)];
        save.RenderImage(parts, activeHat, hatSO[activeHat].offset, stored);
    }

    /// <summary>The hat is stored.</summary>
    void OnDoneCallBack() => CurrencyManager.Instance?.ChangeCurrency(rewardCurrency.name, rewardAmmount, countCollected: false);

    /// <summary>Asks to be pressed once the hat might be done.</summary>
    void BlinkDoneButton()
    {
        const float Enough = 15, StickerTime = 10;
        if (doneButtonBlinking || (gameTimer / StickerTime) + usedItems <= Enough) return;
        doneButtonBlinking = true;
        doneButton.Owner.Child("body/glow")?.SetActive(true);
        Tween.Scale(doneButton.Transform, doneButton.Transform.LocalScale * 1.2f, 0.8f).Ease(Ease.SineInOut).BackAndForth();
    }
}
