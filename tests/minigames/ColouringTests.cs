using Mollips;
using Mollips.Drawing;
using Quillotar;

namespace Tests;

public sealed class ColouringTests : HouseVisit
{
    static readonly Vector2 home = new(80, 822), done = new(1315, 64), cup = new(600, 250), sky = new(350, 480);

    static readonly Colour coral = Colour.Parse("#FB8684"), honey = Colour.Parse("#FFB163");

    public ColouringTests()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Unlocked_Minigames", "|1;1");
    }

    static MinigameManager Hub => MinigameManager.Instance!;

    static CraftedItemsManager Items => CraftedItemsManager.Instance!;

    static ColoringController Book => ColoringController.Instance!;

    static Picture Picture => Scenes.Find<Picture>()!;

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1000, 1000)]
    [InlineData(800, 1200)]
    public void Every_picture_to_choose_is_in_view_and_opens_where_it_hangs(int width, int height)
    {
        Screen.Resize(width, height);
        Scenes.Load("Drawing");
        Wait(0.5f);
        Transform sheets = Book.drawingUI.gridLayoutGroup.Transform;
        Vector2[] places = [.. Enumerable.Range(0, sheets.ChildCount).Select(i => OnScreen(sheets[i].Position))];
        Assert.Equal(10, places.Distinct().Count());
        Assert.All(places, static place => Assert.True(place.X > 40 && place.X < Screen.Width - 40 && place.Y > 40 && place.Y < 860, $"{place}"));
        Tap(places[8]);
        WaitFor(static () => Book.isGamePlay);
    }

    [Fact]
    public void A_child_paints_a_picture_for_the_wall_and_finds_it_there_the_next_day()
    {
        Enter();
        DrawingSlot frame = HouseDrawingsController.Instance!.GetSlotByIndex(0)!;
        LookAt(frame.Transform.Position.X + 3);
        Tap(OnScreen(frame.Transform.Position));
        WaitForScene("Drawing");
        ChooseCat();
        Drag(cup - new Vector2(100, 0), cup);
        Assert.Equal(coral, ColourAt(cup));
        Tap(new Vector2(1455, 808));
        Tap(new Vector2(1415, 381));
        Tap(done);
        WaitForScene("House");
        Wait(1);

        CraftedDrawing drawing = Assert.IsType<CraftedDrawing>(Assert.Single(Items.craftedItems));
        Assert.Equal((0, 0, TemplateType.Picture), (drawing.houseSpot, drawing.baseItemID, drawing.drawingTemplate));
        Assert.Equal(("", 0), (Hub.minigameInstructions, Hub.minigameCreations.Count));
        Bitmap painted = Bitmap.Of(drawing.GetItemSprite()!)!;
        Assert.Equal((256, 256), (painted.Width, painted.Height));
        Assert.Contains(painted.Pixels.ToArray(), static pixel => pixel == 0xFF8486FB);
        Restart();
        Wait(0.5f);
        drawing = (CraftedDrawing)Items.craftedItems[0];
        Assert.Equal(painted.Pixels.ToArray(), Bitmap.Of(drawing.GetItemSprite()!)!.Pixels.ToArray());
        Assert.Same(drawing.GetItemSprite(), HouseDrawingsController.Instance!.GetSlotByIndex(0)!.spriteRend.Sprite);
    }

    [Fact]
    public void Who_taps_twice_to_choose_a_picture_finds_it_white()
    {
        Open();
        Vector2 sheet = new(566, 600);
        Tap(sheet);
        Tap(sheet);
        Assert.True(Book.isGamePlay);
        Assert.Equal(Colour.White, ColourAt(sheet));
    }

    [Fact]
    public void A_child_paints_while_its_other_hand_holds_the_screen()
    {
        Input.Began(2, new Vector2(500, 4));
        Open();
        ChooseCat();
        Drag(cup - new Vector2(100, 0), cup);
        Assert.Equal(coral, ColourAt(cup));
    }

    [Fact]
    public void A_stroke_stays_in_its_part_whatever_happens_meanwhile()
    {
        Open();
        ChooseCat();

        // A second finger paints nothing and presses nothing, and one that began on a button paints nothing.
        Carry(cup - new Vector2(100, 0), cup);
        Tap(home, finger: 2);
        Input.Began(2, sky);
        Wait(0.1f);
        Input.Moved(2, sky + new Vector2(0, 40));
        Input.Ended(2, sky);
        Carry(cup, cup + new Vector2(60, 250), isDown: true);
        Assert.Equal(Colour.White, ColourAt(sky));
        Assert.Equal(Colour.White, ColourAt(cup + new Vector2(60, 250)));

        // In another window the finger is over another place: no line leads there.
        Screen.Resize(1200, 900);
        Wait(0.1f);
        Assert.Equal(632 * 0.75f, OnScreen(Picture.Transform.Position).X, 1f);
        Input.Ended(1, cup);
        Screen.Resize(1600, 900);
        Wait(0.2f);
        Assert.Equal(coral, ColourAt(cup));
        Assert.Equal(Colour.White, ColourAt(sky));
        Drag(new Vector2(98, 500), sky);
        Assert.Equal(Colour.White, ColourAt(sky));

        // The eraser goes when a colour is taken, and the brush before it comes back.
        Tap(new Vector2(98, 638));
        Tap(new Vector2(98, 170));
        Tap(cup);
        Assert.Equal(Colour.White, ColourAt(cup));
        Tap(new Vector2(1264, 714));
        Tap(cup);
        Assert.Equal(honey, ColourAt(cup));
        Assert.Equal(Colour.White, ColourAt(cup + new Vector2(20, 0)));
    }

    [Theory]
    [InlineData("", true, 1, "House")]
    [InlineData("2;2", true, 1, "2")]
    [InlineData("07 nap;1", true, 1, "07 nap")]
    [InlineData("2;2", false, 0, "")]
    [InlineData("07 nap;1", false, 0, "")]
    public void Who_leaves_with_several_fingers_saves_and_is_paid_once(string instructions, bool isDone, int drawings, string destination)
    {
        Enter();
        Hub.SetMinigameInstructions(instructions);
        Open();
        if (instructions == "") ChooseCat();
        Assert.True(Book.isGamePlay);
        Wait(12.1f);
        Book.Back();
        if (isDone)
        {
            Book.Done();
            Book.Done();
        }

        WaitFor(static () => Scenes.ActiveName == "House");
        Assert.Equal(drawings, Items.craftedItems.Count);
        Assert.Equal(isDone ? 1 : 0, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
        Assert.Equal(isDone ? instructions : "", Hub.minigameInstructions);
        Assert.Equal(destination, string.Concat(Hub.minigameCreations.Keys));
        WaitForScene("House");
    }

    [Fact]
    public void What_was_painted_on_the_way_to_a_token_hangs_in_the_house_too()
    {
        SavedData.SetString("Story_Played", "1");
        Enter();
        Wait(1);
        Transform sign = HintManager.Instance!.GetStoryHint("2 Hiccup")!.Transform;
        LookAt(sign.Position.X);
        Tap(OnScreen(sign.Position));
        WaitFor(static () => ItemPurchasePopUp.Instance is { isOpen: true, isMoving: false });
        Tap(OnScreen(ItemPurchasePopUp.Instance!.minigamePanels.First(static panel => panel.minigame == Minigame.Drawing).Transform.Position));
        WaitForScene("Drawing");
        Artist.Paint();
        WaitForScene("House");
        Wait(1);
        Assert.Equal(0, Assert.IsType<CraftedDrawing>(Assert.Single(Items.craftedItems)).houseSpot);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_picture_is_not_lost_when_the_window_is_closed_in_the_middle(bool isBegun)
    {
        Open();
        ChooseCat();
        if (isBegun) Drag(cup - new Vector2(100, 0), cup);
        Restart();
        Assert.Equal(isBegun ? 1 : 0, Items.craftedItems.Count);
    }

    [Fact]
    public void A_quick_finger_draws_round_bends_and_sharp_corners()
    {
        const float Radius = 250, Brush = 12;
        Sheet sheet = new(768, 768, []);
        Vector2 middle = new(384);
        sheet.BeginStroke();
        Stroke round = new(sheet, Brush, new Paint(coral));

        // Eleven places on a circle: straight lines between them would cut off ten pixels.
        for (int i = 0; i <= 13; i++) round.Go(middle + (Towards(i * MathF.Tau / 11) * Radius));
        for (float angle = MathF.Tau * 3 / 11; angle < MathF.Tau; angle += 0.01f)
        {
            Assert.Equal(coral, Pixel(middle + (Towards(angle) * (Radius - Brush + 3))));
            Assert.Equal(coral, Pixel(middle + (Towards(angle) * (Radius + Brush - 3))));
            Assert.Equal(Colour.White, Pixel(middle + (Towards(angle) * (Radius + Brush + 3))));
        }

        sheet.BeginStroke();
        Stroke corner = new(sheet, Brush, new Paint(honey));
        foreach (Vector2 place in (Vector2[])[new(300, 300), new(400, 300), new(400, 400), new(300, 400)]) corner.Go(place);
        Assert.Equal(honey, Pixel(new Vector2(400, 300)));
        Assert.Equal(Colour.White, Pixel(new Vector2(350, 350)));
        Assert.Equal(Colour.White, Pixel(new Vector2(415, 350)));

        Colour Pixel(Vector2 place) => sheet.Texture.Bitmap![(int)place.X, (int)place.Y];

        static Vector2 Towards(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
    }

    [Fact]
    public void The_sign_on_a_sheet_does_what_the_sheet_does()
    {
        Open();
        Wait(1);
        SheetOnLine sheet = Book.drawingUI.gridLayoutGroup.GetAllInChildren<SheetOnLine>().Find(static sheet => sheet.advert.IsActive)!;
        Tap(OnScreen(sheet.advert.Transform.Position));
        Assert.Equal(AdServices.STATE_SHOWING_AD, AdServices.state);
    }

    [Fact]
    public void An_advert_opens_a_frame_or_a_group_of_patterns_for_the_visit()
    {
        Vector2 patterns = new(1315, 808), frames = new(1455, 808), locked = new(1219, 381), glitter = new(1411, 227);
        Open();
        Wait(1);
        SmallNetwork network = SmallNetwork.Start();
        Open();
        ChooseCat();
        Tap(patterns);
        Tap(glitter);
        network.End(false);
        Assert.Equal((1, PaletteType.Color), (network.Shown, Book.selectedPaletteType));
        Tap(frames);
        Sprite? first = Book.frameGO.Sprite;
        Tap(locked);
        network.End(false);
        Assert.Equal((2, first), (network.Shown, Book.frameGO.Sprite));
        Tap(locked);
        network.End(true);
        Assert.Equal((3, Resources.Sprite("colouring/frames/cat/frame")), (network.Shown, Book.frameGO.Sprite));
        Tap(patterns);
        Tap(glitter);
        network.End(true);
        Assert.Equal((4, PaletteType.Effect, 1), (network.Shown, Book.selectedPaletteType, Book.selectedDrawingItemGroupIndex));
    }

    [Fact]
    public async Task Wherever_two_colours_can_meet_lies_a_line()
    {
        foreach (DrawingTemplate template in ColouringBook.templates)
        {
            (int width, int height) = ((int)template.CanvasSize.X, (int)template.CanvasSize.Y);
            Sheet sheet = new(width, height, template.Areas);
            SpriteRenderer contours = new SceneObject("lines").Add(new SpriteRenderer { Sprite = template.pictureFrame });
            Vector2 size = template.CanvasSize / 100;
            Bitmap lines = await Photo.Take(Rect.Between(size / -2, size / 2), width, height, [contours]);
            for (int y = 1; y < height; y++)
            {
                for (int x = 1; x < width; x++)
                {
                    int part = sheet.PartAt(new Vector2(x, y));
                    bool isBorder = part != sheet.PartAt(new Vector2(x - 1, y)) || part != sheet.PartAt(new Vector2(x, y - 1));
                    Assert.True(!isBorder || lines[x, y].A > 0.9f, $"{template.drawing} at {x - (width / 2)}, {(height / 2) - y}");
                }
            }
        }
    }

    [Theory]
    [InlineData(12)]
    [InlineData(60)]
    public void A_brush_is_as_high_on_a_slow_machine(int framesPerSecond)
    {
        const float Speed = 1000;
        Open();
        ChooseCat();
        Vector2 place = cup - new Vector2(Speed / 4, 0);
        Input.Began(1, place);
        for (int frames = framesPerSecond / 4; frames > 0; frames--)
        {
            World.Step(1f / framesPerSecond);
            Input.Moved(1, place += new Vector2(Speed / framesPerSecond, 0));
        }

        World.Step(1f / framesPerSecond);
        SoundObject brush = Scenes.Find<Camera>()!.Owner.GetAllInChildren<SoundObject>().Find(static sound => sound.source.Clip == Book.PaintingLoop!.Clip)!;
        Assert.Equal(1.2f, brush.pitch, 0.1f);
    }

    static void Open()
    {
        Scenes.Load("Drawing");
        Wait(0.2f);
    }

    static void ChooseCat()
    {
        Tap(new Vector2(216, 600));
        Assert.True(Book.isGamePlay);
        Wait(0.5f);
    }

    static void WaitForScene(string name)
    {
        WaitFor(() => Scenes.ActiveName == name && !SceneTransitionManager.Instance!.IsTransitionActive, 10, name);
        Wait(0.2f);
    }

    static Colour ColourAt(Vector2 screenPoint)
    {
        Vector2 place = Picture.OnSheet(Camera.Main!.FromScreen(screenPoint.At(0)));
        return Picture.sheet.Texture.Bitmap![(int)place.X, (int)place.Y];
    }
}
