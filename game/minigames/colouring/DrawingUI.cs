using Quillotar;
using static Mollips.Drawing.ColoringController;

namespace Mollips.Drawing;

/// <summary>The screen of the colouring book: first the pictures to choose from, then the tools and the paint box.</summary>
public sealed class DrawingUI : UserInterfaceBase
{
    const float paletteMarkSizeMulti = 1.1f;

    public required SceneObject SelectionUI, GameUI;

    /// <summary>Beside the picture, or in high windows below it: the tools on the left, the paints on the right.</summary>
    public required Transform rack, paintBox;

    /// <summary>A tinted image on a button.</summary>
    public required Template colorButtonTemplate;

    /// <summary>Covers what an advert opens.</summary>
    public required Template adCoverTemplate;

    /// <summary>A <see cref="SheetOnLine"/>.</summary>
    public required Template templateButtonTemplate;

    /// <summary>Where the buttons of each tab stand, in the order of <see cref="PaletteType"/>, as the next two lists.</summary>
    public required SceneObject[] ButtonsHolder;
    public required Image[] PaletteButtons;
    public required SceneObject[] brushButtonGO;
    public required Sprite? OnButton, OffButton;

    /// <summary>Stands on the paint in use.</summary>
    public required Transform paletteMark;
    public required Transform brushMark;
    public required SceneObject gridLayoutGroup;

    /// <summary>The part of the screen for the picture.</summary>
    public required RectTransform PicturePlace;
    public SoundItem? ButtonClick;

    /// <summary>How strong a pattern looks best in the paint box.</summary>
    static readonly Colour patternGround = Colour.Parse("#A98BEA");

    readonly List<AdCoverInfo> adCoverInfos = [];

    /// <summary>Painted for this visit: the graphics card gets rid of them only when it is told.</summary>
    readonly List<Texture> dabs = [];

    /// <summary>The buttons of colours, patterns and frames, group after group.</summary>
    readonly List<Transform>[] buttons = [[], [], []];

    static ColoringController Controller => ColoringController.Instance!;

    /// <summary>Shows the pictures that can be chosen.</summary>
    public void SetUpPictureButtons(IReadOnlyList<int> templates)
    {
        for (int i = 0; i < templates.Count; i++)
        {
            int template = templates[i];
            DrawingTemplate picture = Controller.templatesSO[template];
            SheetOnLine sheet = templateButtonTemplate.Copy(gridLayoutGroup).Get<SheetOnLine>()!;
            sheet.picture.Sprite = picture.pictureFrame;
            sheet.advert.SetActive(picture.adLocked && AdServices.RewardedAdsEnabled());
            sheet.Get<Button>()!.Clicked = () => ClickPicture(template);
        }
    }

    /// <summary>Opens a tab of the paint box.</summary>
    public void OnClickTopButton(PaletteType type)
    {
        SoundManager.Play(ButtonClick);
        ActivateButton(type);
    }

    public void OnClickBrush(int index)
    {
        SoundManager.Play(ButtonClick);
        MarkBrush(index);
    }

    public void MarkBrush(int index) => PutOn(brushMark, brushButtonGO[index].Transform, 1);

    /// <summary>Puts the tools out for this picture.</summary>
    public void OpenPicture(int template)
    {
        PaletteButtons[(int)PaletteType.Frame].Owner.SetActive(Controller.templatesSO[template].needsFrame);
        SelectionUI.SetActive(false);
        GameUI.SetActive(true);
        GameUI.Transform.LocalScale = new Vector3(0.85f);
        Tween.Scale(GameUI.Transform, 1, 0.4f).Ease(Ease.BackOut);
        SelectPaletteItem(PaletteType.Color, 0, 0);
    }

    /// <param name="size">Of the picture, in units.</param>
    /// <returns>Half the height of the view in which it fits its place, and where its middle is then.</returns>
    public (float ViewSize, Vector2 Middle) CalculatePicturePos(Vector2 size)
    {
        LayOut();
        float screen = rectTransform.Size.X, share = PicturePlace.Size.X / screen;
        float viewSize = MathF.Max(size.X / Screen.Aspect / share / 2, size.Y / 2);
        return (viewSize, PicturePlace.AnchoredPosition / screen * 2 * viewSize * Screen.Aspect);
    }

    protected override void Start()
    {
        SetUpPalette();
        MarkBrush((int)BrushType.Large);
        SelectPaletteItem(PaletteType.Color, 0, 0);
        GameUI.SetActive(false);
        SelectionUI.SetActive(true);
    }

    protected override void OnDestroyed()
    {
        foreach (Texture dab in dabs) dab.Destroy();
    }

    static void PutOn(Transform mark, Transform button, float scale)
    {
        mark.SetParent(button, keepWorld: false);
        mark.SetAsLast();
        mark.LocalPosition = Vector3.Zero;
        mark.LocalScale = new Vector3(scale * 0.7f);
        Tween.Cancel(mark.Owner);
        Tween.Scale(mark, scale, 0.25f).Ease(Ease.BackOut);
    }

    /// <summary>What a pattern looks like as a dab of paint, as large as on the sheet.</summary>
    Sprite Dab(in Paint paint)
    {
        // The middle of a tile lies in the middle.
        const int Size = 189, Aside = 50;
        Bitmap dab = new(Size, Size);
        for (int i = 0; i < dab.Pixels.Length; i++)
        {
            (int y, int x) = Math.DivRem(i, Size);
            float inside = (Size / 2) - Vector2.Distance(new Vector2(x + 0.5f, y + 0.5f), new Vector2(Size / 2));
            dab.Pixels[i] = (paint.At(x + Aside, y) & 0xFFFFFF) | ((uint)(Math.Clamp(inside, 0, 1) * 255) << 24);
        }

        Sprite sprite = new("dab", dab.Show());
        dabs.Add(sprite.Texture);
        return sprite;
    }

    void LayOut()
    {
        Vector2 window = rectTransform.Size;
        bool isHigh = ViewShape.IsHigh(window);
        PicturePlace.Size = new Vector2(isHigh ? 0.425f * window.Y : 800);
        PicturePlace.AnchoredPosition = isHigh ? new Vector2(0, 0.21f * window.Y) : new Vector2(-168, 0);
        float size = isHigh ? window.Y / 2000 : 1;
        rack.LocalScale = paintBox.LocalScale = new Vector3(size);
        rack.LocalPosition = isHigh ? new Vector3(size * 420, -0.265f * window.Y, 0) : Vector3.Zero;
        paintBox.LocalPosition = isHigh ? new Vector3(size * -390, -0.265f * window.Y, 0) : Vector3.Zero;
    }

    void OnClickPaletteItem(PaletteType type, int group, int item)
    {
        if (IsAdLocked(type, group)) return;
        SoundManager.Play(ButtonClick);
        SelectPaletteItem(type, group, item);
    }

    bool IsAdLocked(PaletteType type, int group) =>
        adCoverInfos.Find(info => info.type == type && info.itemGroupIndex == group) is { adActive: true };

    void OnClickAdCover(AdCoverInfo info)
    {
        SoundManager.Play(ButtonClick);
        Adverts.Watch(AdLocation.KEYWORD_DRAWING_COLOR, info.type == PaletteType.Frame ? "get_drawing_frame" : "get_drawing_textures", () =>
        {
            info.adActive = false;
            info.adCover.SetActive(false);
            OnClickPaletteItem(info.type, info.itemGroupIndex, info.itemIndex);
        });
    }

    void ClickPicture(int template)
    {
        if (Controller.isGamePlay) return;
        if (Controller.templatesSO[template].adLocked && AdServices.RewardedAdsEnabled())
        {
            Adverts.Watch(AdLocation.KEYWORD_DRAWING_ITEM, "get_drawing_template", Open);
        }
        else
        {
            Open();
        }

        void Open()
        {
            SoundManager.Play(ButtonClick);
            OpenPicture(template);
            Controller.OpenPicture(template, trackEvent: true);
        }
    }

    void SetUpPalette()
    {
        for (int group = 0; group < Controller.colorPalette.colors.Count; group++)
        {
            (Colour[] colors, bool adLocked) = Controller.colorPalette.colors[group];
            for (int i = 0; i < colors.Length; i++)
            {
                AddButton(PaletteType.Color, group, i, adLocked && i == colors.Length - 1).Colour = colors[i];
            }
        }

        for (int group = 0; group < Controller.effectsPalette.effects.Count; group++)
        {
            (Sprite?[] effects, bool adLocked) = Controller.effectsPalette.effects[group];
            for (int i = 0; i < effects.Length; i++)
            {
                AddButton(PaletteType.Effect, group, i, adLocked && i == effects.Length - 1).Sprite = Dab(new Paint(patternGround, effects[i]));
            }
        }

        for (int i = 0; i < Controller.framesPalette.frames.Count; i++)
        {
            Frame frame = Controller.framesPalette.frames[i];
            Image paper = AddButton(PaletteType.Frame, i, i, frame.adLocked);
            paper.Sprite = Sprite.Plain;
            paper.RectTransform.Size = (frame.previewSprite?.Size ?? default) * (100 * 2 / 3f);
            Image border = paper.Owner.Transform.Parent![1].Get<Image>()!;
            border.Sprite = frame.previewSprite;
            border.SetNativeSize();
        }

        ActivateButton(PaletteType.Color);
    }

    /// <returns>The part of it that shows the paint.</returns>
    Image AddButton(PaletteType type, int group, int item, bool hasCover)
    {
        SceneObject button = colorButtonTemplate.Copy(ButtonsHolder[(int)type]);
        button.Get<Button>()!.Clicked = () => OnClickPaletteItem(type, group, item);
        buttons[(int)type].Add(button.Transform);
        if (hasCover && AdServices.RewardedAdsEnabled())
        {
            SceneObject cover = adCoverTemplate.Copy(button);
            if (type == PaletteType.Frame)
            {
                // The whole frame is covered.
                const float Size = 1.3f;
                cover.Transform.LocalScale = new Vector3(Size);
                cover.RectTransform.Size = new Vector2(250, 230) / Size;
                cover.Add(new Image { Colour = Colour.Clear });
            }

            AdCoverInfo info = new(type, group, item, cover);
            adCoverInfos.Add(info);
            DrawingScreenTemplate.MakePressable(cover, () => OnClickAdCover(info));
        }

        return button.Transform[0].Get<Image>()!;
    }

    void ActivateButton(PaletteType type)
    {
        for (int i = 0; i < ButtonsHolder.Length; i++)
        {
            bool isOpen = i == (int)type;
            PaletteButtons[i].Sprite = isOpen ? OnButton : OffButton;
            ButtonsHolder[i].SetActive(isOpen);
        }
    }

    void SelectPaletteItem(PaletteType type, int group, int item)
    {
        ColoringController controller = Controller;
        if (type == PaletteType.Frame)
        {
            // The brush keeps its paint.
            controller.SetFrame(item);
            return;
        }

        (controller.selectedDrawingItemGroupIndex, controller.selectedDrawingItemIndex) = (group, item);
        controller.selectedPaletteType = type;
        PutOn(paletteMark, buttons[(int)type][GetPaletteIndex(type, group, item)], paletteMarkSizeMulti);
        if (type == PaletteType.Color) controller.SetDrawColor(controller.colorPalette.colors[group].colors[item]);
        else controller.OnSetEffect();
    }

    /// <summary>Place of a button in its tab.</summary>
    static int GetPaletteIndex(PaletteType type, int group, int item) => item + (type == PaletteType.Color
        ? Controller.colorPalette.colors.Take(group).Sum(static colours => colours.colors.Length)
        : Controller.effectsPalette.effects.Take(group).Sum(static patterns => patterns.effects.Length));
}
