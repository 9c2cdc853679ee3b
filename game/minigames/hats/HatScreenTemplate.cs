namespace Mollips.HatDecoration;

/// <summary>Builds the screen of the hat maker's room.</summary>
static class HatScreenTemplate
{
    /// <summary>Between the stands on a shelf and between the shelves, and the height of the hats over their shelf.</summary>
    const float StandStep = 318, ShelfStep = 266, HatHeight = 138;

    const float StickerStep = 160, ListHeight = 200;

    public static readonly Template HatButton = new("hat", static () =>
    {
        SceneObject button = new("hat", rect: true);
        SceneObject hat = Controls.Element("picture", button, new Vector2(StandStep, 182));
        hat.Add(new Image { KeepsAspect = true });
        button.Add(new UIButtonScaler { ScaleMin = 0.92f });
        button.Add(new Button());
        return button;
    });

    public static readonly Template StickerButton = new("sticker", static () =>
    {
        SceneObject button = new("sticker", rect: true);
        button.Add(new Image { Colour = Colour.Clear });
        Image picture = Controls.Element("picture", button, Vector2.Zero).Add(new Image { TakesPointer = false });
        Image cover = Image.Draw(button, Resources.Sprite("ui/story-sign/lock")?.Centred);
        cover.TakesPointer = false;
        button.Add(new StickerUI { picture = picture, lockGO = cover.Owner });
        return button;
    });

    public static readonly Template Sticker = new("sticker", static () =>
    {
        SceneObject sticker = new("sticker");
        sticker.Add(new Sticker
        {
            picture = sticker.Add<SpriteRenderer>(),
            DecorateRemoveItem = Sounds.Effect("ui_remove"),
            placeSound = Sounds.Effect("ui_place"),
        });
        return sticker;
    });

    public static HatUI Build(SceneObject screen)
    {
        SceneObject window = Controls.Element("hats", screen, Vector2.Zero);
        window.RectTransform.Stretch();
        window.Add<FullWidth>();
        SceneObject shop = Controls.Element("shop", window, new Vector2(1600, 900));
        SceneObject shelves = Controls.Element("shelves", shop, new Vector2(1600, 900));
        SceneObject rack = Controls.Element("rack", shelves, Vector2.Zero);
        SceneObject wide = BuildShelves(rack, columns: 4, rows: 3), high = BuildShelves(rack, columns: 3, rows: 4);
        SceneObject grid = Controls.Element("hats", rack, Vector2.Zero).At(0, HatHeight);
        GridLayout hats = grid.Add(new GridLayout { CellSize = new Vector2(StandStep, ShelfStep) });
        shop.Add(new HatRack { rack = rack.Transform, room = shelves.RectTransform, wide = wide, high = high, hats = hats });
        SceneObject game = CloseUp.OfEdges(window);
        ScrollView list = BuildList(game);
        Controls.RoundButton(game, "ui/button-back", static () => GameController.Instance!.BackButtonClick()).At(200, -78, corner: new Vector2(0, 1));
        Button home = Controls.RoundButton(CloseUp.OfEdges(window), "ui/button-home", static () => GameController.Instance!.Back());
        return window.Add(new HatUI
        {
            hatScrollView = shop.Add(new ScrollView { Content = shelves.RectTransform }),
            hatSelectionContent = grid,
            gameUI = game,
            homeButton = home.At(80, -78, corner: new Vector2(0, 1)).Owner,
            stickerScrollRect = list,
            ButtonClick = Controls.Click,
        });
    }

    /// <summary>Gives the hat to the creature.</summary>
    public static Button BuildSend(HatUI window) =>
        Controls.RoundButton(window.gameUI, "hats/button-send", static () => HatUI.Instance!.Send()).At(-180, 340, scale: 1.4f, corner: Vector2.UnitX);

    static SceneObject BuildShelves(SceneObject rack, int columns, int rows)
    {
        const float Beyond = 28, Foot = 12, Sink = 11;
        SceneObject shelves = Controls.Element("shelves", rack, Vector2.Zero);
        for (int row = 0; row < rows; row++)
        {
            float y = (((rows - 1) / 2f) - row) * ShelfStep;
            Image board = Controls.Element("shelf", shelves, Vector2.Zero).At(0, y - Sink).Add(new Image { Sprite = Resources.Sprite("hats/stand/shelf") });
            board.SetNativeSize();
            board.Edge = 20;
            board.RectTransform.Size = board.RectTransform.Size with { X = (columns * StandStep) + Beyond };
            for (int i = 0; i < columns; i++)
            {
                Image stand = Controls.Element("stand", shelves, Vector2.Zero).At((i - ((columns - 1) / 2f)) * StandStep, y + Foot)
                    .Add(new Image { Sprite = Resources.Sprite("hats/stand/shelf-stand") });
                stand.SetNativeSize();
                stand.RectTransform.AnchoredPosition += new Vector2(0, (stand.Sprite?.Rect.Centre.Y ?? 0) * 100);
            }
        }

        return shelves;
    }

    /// <summary>The tray along the lower edge, with the stickers in it.</summary>
    static ScrollView BuildList(SceneObject game)
    {
        const float TrayHeight = 210, Overhang = 60;
        Image tray = AtBottom("tray", Overhang, -Overhang, TrayHeight).Add(new Image { Sprite = Resources.Sprite("ui/tray/tray"), Edge = Overhang });
        SceneObject list = AtBottom("stickers", 0, 0, ListHeight);
        SceneObject row = Controls.Element("row", list, new Vector2(StickerStep * HatBox.Stickers.Count, ListHeight));
        row.RectTransform.Anchor = row.RectTransform.Pivot = new Vector2(0, 0.5f);
        row.RectTransform.AnchoredPosition = Vector2.Zero;
        row.Add(new GridLayout { Columns = HatBox.Stickers.Count, CellSize = new Vector2(StickerStep, ListHeight) });
        tray.TakesPointer = true;
        return list.Add(new ScrollView { Content = row.RectTransform, IsHorizontal = true, IsVertical = false });

        SceneObject AtBottom(string name, float overhang, float bottom, float top)
        {
            SceneObject element = Controls.Element(name, game, Vector2.Zero);
            RectTransform place = element.RectTransform;
            place.AnchorMin = Vector2.Zero;
            place.AnchorMax = Vector2.UnitX;
            place.OffsetMin = new Vector2(-overhang, bottom);
            place.OffsetMax = new Vector2(overhang, top);
            return element;
        }
    }
}
