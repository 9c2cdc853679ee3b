using System.Globalization;

namespace Mollips.Drawing;

/// <summary>Runs the colouring book: the child chooses a picture, paints it, and takes it home.</summary>
public sealed class ColoringController : BaseMinigameController
{
    /// <summary>In front of picture and lines.</summary>
    const float FrameDepth = -9, EffectDepth = -12;

    /// <summary>Seconds in which a new picture takes no paint: some tap twice to choose it.</summary>
    const float DryTime = 0.5f;

    /// <summary>A finger that rests so long is not heard any more.</summary>
    const float RestTime = 0.12f;

    public required Camera gameCamera;
    public required DrawingUI drawingUI;
    public required ColoringSave save;

    /// <summary>Around the picture.</summary>
    public required SlicedRenderer frameGO;

    /// <summary>Stands behind and before the picture, which has its own middle.</summary>
    public required Easel easel;

    /// <summary>Always fills the view.</summary>
    public required SpriteRenderer background;

    /// <summary>On the wall. It shows as a whole or not at all.</summary>
    public required SceneObject garland;

    public required IReadOnlyList<DrawingTemplate> templatesSO;
    public required PaletteAsset colorPalette, effectsPalette, framesPalette;

    /// <summary>Pulses when the picture might be done.</summary>
    public required SceneObject doneButton;

    public required CurrencyItem rewardCurrency;
    public SoundItem? PaintingLoop, backgroundMusic, ButtonClick, ButtonDoneClick;

    public PaletteType selectedPaletteType;
    public int selectedDrawingItemGroupIndex, selectedDrawingItemIndex;

    /// <summary>Numbers of the pictures that are offered.</summary>
    readonly List<int> spawnedTemplatesIndex = [];

    readonly List<Vector2> way = [];
    readonly List<Graphic> hits = [];
    Picture? picture;
    Stroke? stroke;
    Sprite? pattern;
    Paint? paint;
    Colour drawColor = Colour.White;
    BrushType currentBrush = BrushType.Large, lastBrushType = BrushType.Large;
    SoundObject? coloringSounds;
    string instructions = "";
    Vector2 lastPlace, window;
    float drawSize = 128, gameTimer, rest;
    int pictureIndex, drawStrokes;
    bool doneButtonBlinking, isDone;

    public enum BrushType
    {
        Small,
        Medium,
        Large,
        Eraser,
    }

    public static ColoringController? Instance { get => field.Living(); private set; }

    /// <summary>A picture is open.</summary>
    public bool isGamePlay => picture is not null;

    /// <summary>Width of the window, and of the interface in it, which follows a little later.</summary>
    Vector2 Window => new(Screen.Width, drawingUI.rectTransform.Size.X);

    public void SetBrush(BrushType brush)
    {
        if (brush == BrushType.Eraser && currentBrush != BrushType.Eraser) lastBrushType = currentBrush;
        currentBrush = brush;
        paint = null;
        drawSize = brush switch
        {
            BrushType.Small => 24,
            BrushType.Medium => 48,
            _ => 128,
        };
    }

    public void SetDrawColor(Colour colour)
    {
        drawColor = colour;
        pattern = null;
        paint = null;
        LeaveEraser();
    }

    /// <summary>The pattern that has been selected lies over the present colour.</summary>
    public void OnSetEffect()
    {
        pattern = effectsPalette.effects[selectedDrawingItemGroupIndex].effects[selectedDrawingItemIndex];
        paint = null;
        LeaveEraser();
    }

    /// <summary>There a finger paints.</summary>
    public bool IsOnSheet(Vector3 place) => picture is { } open && open.sheet.PartAt(open.OnSheet(place)) >= 0;

    public void SetFrame(int index) => frameGO.Sprite = framesPalette.frames[index].slicedSprite;

    /// <param name="trackEvent">The child has chosen it.</param>
    public void OpenPicture(int templateIndex, bool trackEvent)
    {
        if (trackEvent)
        {
            AnalyticsWrapper.VexaPulse_TrackEvent("Drawing", "Template Clicked", templateIndex.ToString(CultureInfo.InvariantCulture));
        }

        DrawingTemplate template = templatesSO[templateIndex];
        pictureIndex = templateIndex;
        picture = Picture.Build(template);
        if (template.needsFrame)
        {
            frameGO.Owner.SetActive(true);
            frameGO.Size = (template.CanvasSize / 100) + Vector2.One;
            SetFrame(Chance.Range(0, 2));
            picture.layers.Add(frameGO);
        }

        easel.Hold(template.type);
        Fit();
    }

    /// <summary>Keeps the picture, pays for the time, and goes home.</summary>
    public void Done()
    {
        if (isDone || picture is not { } finished) return;

        // It counts even right after Back: what is painted is not lost.
        bool isFirst = BeginLeaving();
        if (!isFirst && !IsLeaving) return;
        isDone = true;
        SoundManager.Play(ButtonDoneClick);
        StopColoringSound();
        drawingUI.GameUI.SetActive(false);
        Cheer(finished);
        save.RenderImage(finished, pictureIndex, instructions);
        RewardsCalculation();
        if (isFirst) Run(Admire());
    }

    /// <summary>Goes home without a drawing.</summary>
    public void Back()
    {
        if (!BeginLeaving(ButtonClick)) return;

        // The frame or the story that was to get a drawing goes on waiting; the next one is for the house again.
        if (instructions.Contains(';')) MinigameManager.Instance?.SetMinigameInstructions("");
        GoHome(win: false);
    }

    protected override void Wake() => Instance = this;

    protected override void Start()
    {
        base.Start();
        TouchControls.Instance?.SetInterface(new SilentTouchController());

        // The other hand, which lies on the screen, presses nothing.
        Input.IsMultiTouch = false;
        SoundManager.Play(backgroundMusic, loop: true);
        instructions = MinigameManager.Instance?.minigameInstructions ?? "";
        frameGO.Owner.SetActive(false);
        FillView();
        TemplateType type = ColoringSave.Read(instructions).Type;
        SpawnPictures(type);
        if (type == TemplateType.Picture || spawnedTemplatesIndex.Count == 0) return;
        int any = Chance.Pick(spawnedTemplatesIndex);
        drawingUI.OpenPicture(any);
        OpenPicture(any, trackEvent: false);
    }

    protected override void Update()
    {
        base.Update();
        if (window != Window) Fit();
        if (picture is null || IsLeaving) return;
        gameTimer += Time.Delta;
        BlinkDoneButton();
        DrawUpdate();
    }

    /// <summary>The window is closed in the middle of a picture: it waits among the others at home.</summary>
    protected override void OnQuit()
    {
        if (isDone || IsLeaving || picture is not { } begun || (drawStrokes == 0 && stroke is null)) return;
        save.RenderImage(begun, pictureIndex, instructions);
        save.Keep();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Input.IsMultiTouch = true;
    }

    void SpawnPictures(TemplateType type)
    {
        for (int i = 0; i < templatesSO.Count; i++)
        {
            if (templatesSO[i].type == type) spawnedTemplatesIndex.Add(i);
        }

        drawingUI.SetUpPictureButtons(spawnedTemplatesIndex);
    }

    /// <summary>Shows the picture as large as there is room for it. A window of another size begins the stroke anew.</summary>
    void Fit()
    {
        window = Window;
        if (picture is null)
        {
            FillView();
            return;
        }

        Vector2 size = SizeOf(picture);
        save.CameraSetup(size);
        (float viewSize, Vector2 middle) = drawingUI.CalculatePicturePos(size);
        gameCamera.Size = viewSize;
        FillView();
        picture.Transform.Position = easel.Transform.Position = middle.At(0);
        frameGO.Transform.Position = middle.At(FrameDepth);
        if (stroke is not null) stroke = NewStroke();
    }

    /// <summary>In units, with its frame.</summary>
    Vector2 SizeOf(Picture shown) => frameGO.Owner.IsActive ? frameGO.Size : shown.CanvasSize / 100;

    void FillView()
    {
        if (background.Sprite is not { Size: var size }) return;
        Bounds view = gameCamera.View;
        background.Transform.LocalScale = new Vector3(MathF.Max(view.Size.X / size.X, view.Size.Y / size.Y));
        garland.SetActive(garland.Transform.Position.Y < view.Max.Y);
    }

    void DrawUpdate()
    {
        PrimaryPointer pointer = Input.Pointer;
        if (pointer.IsPressed) BeginStroke(pointer.Position);
        if (stroke is null) return;
        Input.FindWay(way);
        Vector2 begin = lastPlace;
        foreach (Vector2 point in way)
        {
            Vector2 place = OnSheet(point);
            if (!pointer.IsPressed && Vector2.Distance(place, lastPlace) <= 1) continue;
            stroke.Go(place);
            lastPlace = place;
        }

        Sound(Vector2.Distance(begin, lastPlace));
        if (pointer.IsHeld) return;
        stroke = null;
        drawStrokes++;
        StopColoringSound();
    }

    /// <summary>The finger may have taken over from another one, whose stroke ends.</summary>
    void BeginStroke(Vector2 finger)
    {
        StopColoringSound();
        stroke = null;
        if (IsOnInterface(finger) || gameTimer < DryTime) return;
        rest = 0;
        picture!.sheet.BeginStroke();
        stroke = NewStroke();
        lastPlace = OnSheet(finger);
    }

    Stroke NewStroke()
    {
        paint ??= currentBrush == BrushType.Eraser ? new Paint(Colour.White) : new Paint(drawColor, pattern);
        return new Stroke(picture!.sheet, drawSize / 2, paint.Value);
    }

    Vector2 OnSheet(Vector2 screenPoint) => picture!.OnSheet(gameCamera.FromScreen(screenPoint.At(0)));

    bool IsOnInterface(Vector2 screenPoint)
    {
        RayCaster.FindHits(screenPoint, hits);
        return hits.Count > 0;
    }

    /// <summary>The brush is heard while it moves on the sheet, the higher the quicker.</summary>
    void Sound(float distance)
    {
        rest = distance > 1 ? 0 : rest + Time.Delta;
        if (rest > RestTime || picture!.sheet.PartAt(lastPlace) < 0)
        {
            StopColoringSound();
            return;
        }

        if (coloringSounds == null) coloringSounds = SoundManager.Play(PaintingLoop, loop: true);

        // In the longer frames of a slow machine it goes farther, but no quicker.
        const float UsualFrame = 1f / 60;
        if (distance > 1 && Time.UnscaledDelta > 0) coloringSounds?.pitch = 1 + (distance * UsualFrame / Time.UnscaledDelta / 100);
    }

    void StopColoringSound()
    {
        if (coloringSounds != null) coloringSounds.Stop();
        coloringSounds = null;
    }

    void BlinkDoneButton()
    {
        const float Enough = 15, StrokeTime = 10;
        if (doneButtonBlinking || (gameTimer / StrokeTime) + drawStrokes <= Enough) return;
        doneButtonBlinking = true;
        Tween.Scale(doneButton.Transform, doneButton.Transform.LocalScale * 1.2f, 0.8f).Ease(Ease.SineInOut).BackAndForth();
    }

    void RewardsCalculation()
    {
        int reward = (int)MathF.Floor((MathF.Sqrt(gameTimer + 4) - 2) * 0.5f);
        CurrencyManager.Instance?.ChangeCurrency(rewardCurrency.name, reward, countCollected: false);
    }

    /// <summary>The eraser is put away as soon as a colour is taken.</summary>
    void LeaveEraser()
    {
        if (currentBrush != BrushType.Eraser) return;
        drawingUI.MarkBrush((int)lastBrushType);
        SetBrush(lastBrushType);
    }

    /// <summary>Stars fly up from the picture, and the friend jumps up where the paints were: beside it, in high windows below.</summary>
    void Cheer(Picture finished)
    {
        const float Size = 0.42f, Width = 16.5f, Legs = 3, Rim = 0.4f, HighRim = 1.2f;
        Vector3 middle = finished.Transform.Position, half = (SizeOf(finished) / 2).At(0);
        Cheers.Burst(middle with { Z = EffectDepth });
        Bounds view = gameCamera.View;
        bool isHigh = ViewShape.IsHigh(drawingUI.rectTransform.Size);
        float left = isHigh ? view.Min.X : middle.X + half.X, room = view.Max.X - left;
        float floor = isHigh ? view.Min.Y + HighRim : MathF.Max(middle.Y - half.Y - Legs, view.Min.Y + Rim);
        Friend.JumpUp(
            Friend.Build(MathF.Min(Size, room / Width), "reactions/bodyFrontWin01"),
            new Vector3(left + (room / 2), floor, EffectDepth));
    }

    /// <summary>The child sees what it has made before the iris closes.</summary>
    IEnumerator<Wait> Admire()
    {
        const float Seconds = 2;
        yield return Wait.Seconds(Seconds);
        GoHome(win: true);
    }

    void GoHome(bool win)
    {
        StopColoringSound();
        EndGame(win);
        ExitMiniGame();
    }
}
