using Mollips;
using Mollips.HatDecoration;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HatTests : HouseVisit
{
    /// <summary>On the screen: the first hat, the middle of the chosen hat, a place beside it, the first sticker, and send.</summary>
    static readonly Vector2 topHat = new(343, 766), hat = new(800, 600), wall = new(300, 400), chick = new(80, 100), send = new(1420, 340);

    public HatTests()
    {
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Adult));
        SavedData.SetString("Unlocked_Minigames", "||1;0");
    }

    static Mollips.HatDecoration.GameController Game => Mollips.HatDecoration.GameController.Instance!;

    static CraftedItemsManager Items => CraftedItemsManager.Instance!;

    [Fact]
    public void A_child_decorates_a_hat_and_its_creature_wears_it_the_next_day_too()
    {
        Enter();
        MinigameManager.Instance!.AddTravellingMollips(["bunny", "cat"], clear: true);
        Open();
        Tap(topHat);
        Drag(chick, hat);
        Tap(send);
        HatUI.Instance!.Send();
        HatUI.Instance.ExitMinigame();
        WaitFor(static () => Scenes.ActiveName == "House");
        Wait(2);

        CraftedHat made = Assert.IsType<CraftedHat>(Assert.Single(Items.craftedItems));
        Assert.Equal((0, 2), (made.baseItemID, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star)));
        Assert.Equal((made, null), (Head("bunny").hatItem, Head("cat").hatItem));
        Assert.True(MinigameManager.Instance.IsMinigameBeenPlayed(Minigame.HatDecoration));
        Bitmap picture = Bitmap.Of(made.GetItemSprite()!)!;
        Assert.Equal((256, 0), (picture.Height, picture[0, 0].A));
        Assert.Equal(1, picture[picture.Width / 2, 128].A);
        Restart();
        Assert.Equal(made.itemID, Head("bunny").hatItem!.itemID);
        Assert.True(Head("bunny").meshRend.Owner.IsActiveInHierarchy);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hat_with_a_sticker_is_not_lost_when_the_window_is_closed_in_the_middle(bool hasSticker)
    {
        Enter();
        MinigameManager.Instance!.AddTravellingMollip("bunny", clear: true);
        Open();
        Wait(2);
        Tap(topHat);
        if (hasSticker) Drag(chick, hat);
        Restart();
        Assert.Equal(hasSticker ? 1 : 0, Items.craftedItems.Count);
        Assert.Equal(hasSticker, Head("bunny").hatItem is not null);
    }

    [Fact]
    public void Who_sends_a_hat_before_the_scene_is_fully_open_comes_home_too()
    {
        Enter();
        Wait(2);
        MinigameManager.Instance!.LoadMinigame(Minigame.HatDecoration, "", didMinigameRestart: false);
        WaitFor(static () => Scenes.ActiveName == "HatDecoration");
        Tap(topHat);
        Tap(send);
        Assert.False(HatUI.Instance!.gameUI.IsActive);
        Assert.True(SceneTransitionManager.Instance!.IsTransitionActive);
        WaitFor(static () => Scenes.ActiveName == "House");
        CraftedHat made = Assert.IsType<CraftedHat>(Assert.Single(Items.craftedItems));

        // There the child sees it on somebody's head.
        Wait(1);
        Assert.InRange(OnScreen(Creature(made.animalKey).Transform.Position).X, 0, Screen.Width);
    }

    [Fact]
    public void Stickers_stay_on_the_hat_however_the_finger_leaves()
    {
        Open();
        Tap(topHat);
        Drag(chick, wall);
        Assert.Empty(Game.activeStickers);

        // A tap puts it into the middle of the screen.
        Tap(chick);
        Sticker tapped = Assert.Single(Game.activeStickers);
        Assert.Equal(Vector2.Zero, tapped.Transform.Position.XY());
        Assert.False(tapped.isDragging);

        // Nothing is sent while a finger holds a sticker, and a second finger does nothing.
        Carry(new Vector2(800, 450), hat);
        Tap(chick, finger: 2);
        HatUI.Instance!.Send();
        Assert.True(tapped.isDragging);
        Assert.True(HatUI.Instance.gameUI.IsActive);
        TouchControls.Instance!.CancelAllTouches();
        Assert.True(Game.CanSend());
        Assert.Equal([tapped], Game.activeStickers);
        Input.Ended(1, hat);
        Wait(0.5f);
        Assert.Equal(1.5f, tapped.Transform.Position.Y, 0.1f);

        // The later one lies in front until the other is touched.
        Drag(chick, hat + new Vector2(150, 0));
        Assert.Same(tapped, Game.activeStickers[0]);
        Drag(hat, hat - new Vector2(100, 0));
        Assert.Same(tapped, Game.activeStickers[1]);
        Assert.True(tapped.Transform.Position.Z < Game.activeStickers[0].Transform.Position.Z);

        Game.BackButtonClick();
        Wait(0.1f);
        Assert.Empty(Game.activeStickers);
        Assert.Empty(Game.stickersHolder.GetAllInChildren<Sticker>());
    }

    [Fact]
    public void A_hat_can_be_sent_after_finger_and_mouse_have_pulled_out_stickers_at_once()
    {
        Open();
        Tap(topHat);
        Carry(chick, hat);
        Input.MousePressed(MouseButton.Left, chick);
        Wait(0.1f);
        Input.MouseMoved(chick + new Vector2(0, 100));
        Wait(0.1f);
        Input.Ended(1, hat);
        Input.MouseReleased(MouseButton.Left, hat);
        Wait(0.5f);
        Assert.True(Game.CanSend());
    }

    [Fact]
    public void Stickers_that_are_only_tapped_lie_side_by_side_on_the_hat()
    {
        const int Taps = 6;
        Open();
        Tap(topHat);
        for (int i = 0; i < Taps; i++) Tap(chick);
        Vector2[] places = [.. Game.activeStickers.Select(static sticker => sticker.Transform.Position.XY())];
        Assert.Equal(Taps, places.Length);
        Assert.All(places, place => Assert.Equal(1, places.Count(other => Vector2.Distance(place, other) < 0.8f)));
        Assert.All(places, static place => Assert.NotNull(Query2D.Point(place, 1 << GameLayers.Hat)));
    }

    [Theory]
    [InlineData(60, 20, true)]
    [InlineData(61, 20, false)]
    [InlineData(71, 40, false)]
    public void A_finger_pulls_a_sticker_out_or_scrolls_the_list(float aside, float up, bool takes)
    {
        Open();
        Tap(topHat);
        Vector2 begin = chick + new Vector2(480, 0);
        float list = Game.stickersUIHolder.Transform.Position.X;
        Input.Began(1, begin);
        Wait(0.1f);
        Input.Moved(1, begin + new Vector2(-aside, up));
        Wait(0.1f);
        Input.Moved(1, begin + new Vector2(-aside - 60, up));
        Wait(0.1f);
        Assert.Equal(takes ? 1 : 0, Game.activeStickers.Count);
        Assert.Equal(!takes, Game.stickersUIHolder.Transform.Position.X < list - 0.1f);
    }

    [Fact]
    public void Quick_and_clumsy_fingers_put_stickers_on_the_hat_too()
    {
        Open();
        Tap(topHat);

        // All of the way in a single frame, and the last part of it in the one in which the finger lifts.
        Input.Began(1, chick);
        Wait(0.1f);
        Input.Moved(1, Vector2.Lerp(chick, hat, 0.8f));
        Step();
        Input.Moved(1, hat);
        Input.Ended(1, hat);
        Wait(0.5f);
        Sticker pulled = Assert.Single(Game.activeStickers);
        Assert.InRange(Vector2.Distance(OnScreen(pulled.Transform.Position), hat), 0, 1);

        // From beside it.
        Drag(hat + new Vector2(75, 0), hat + new Vector2(75, -100));
        Assert.InRange(Vector2.Distance(OnScreen(pulled.Transform.Position), hat - new Vector2(0, 100)), 0, 1);

        // A tap that slips.
        Drag(chick, chick + new Vector2(0, 30));
        Wait(0.5f);
        Assert.Equal(2, Game.activeStickers.Count);
    }

    [Fact]
    public void A_hat_is_on_one_head_only()
    {
        Enter();
        CraftedHat first = Make(), second = Make();
        HouseHatsController heads = HouseHatsController.Instance!;
        InventoryItemData dragged = new("0", ItemType.Hat);
        heads.OnItemDragStart(dragged);
        Assert.Equal(2, Marks("cat") + Marks("bunny"));
        heads.OnItemDragEnd(dragged);
        Assert.Equal(0, Marks("cat") + Marks("bunny"));
        Assert.Same(Head("cat"), heads.CheckIfOverAnimal(Head("cat").GetPosition() + new Vector3(0.1f, 0, 9), 0.2f));

        Head("cat").SetHat(first);
        Head("cat").SetHat(second);
        Assert.Equal(("", "cat"), (first.animalKey, second.animalKey));
        Head("bunny").SetHat(second);
        Assert.Equal((-1, second.itemID), (Worn("cat"), Worn("bunny")));
        Assert.Null(Head("cat").hatItem);
        HatController.TakeOff(second);
        Assert.Equal((-1, ""), (Worn("bunny"), second.animalKey));
        Assert.False(Head("bunny").meshRend.Owner.IsActive);

        static int Marks(string key) => Creature(key).Owner.GetAllInChildren<SlotHint>().Count(static hint => hint.IsHintActive());
    }

    [Fact]
    public void A_hat_stays_in_its_place_whatever_its_wearer_does()
    {
        // Nobody else is there to take its place.
        SavedData.DeleteKey("Unlocked_Animal_bunny");
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        foreach (string tag in (string[])["living_room_piano", "hall_bench"])
        {
            SavedData.SetInt(tag + "_unlocked", 1);
        }

        Enter();
        Head("cat").SetHat(Make());
        Wait(1);
        (float height, float size) = Measure();
        Finger.EachFrame = CheckHat;
        UseAll(Scenes.Find<Bed>()!, Scenes.Find<Fridge>()!, Scenes.Find<Piano>()!, Scenes.Find<Bath>()!);
        Finger.EachFrame = null;
        Restart();
        Finger.EachFrame = CheckHat;
        UseAll(Scenes.Find<BenchHall>()!);
        Assert.Empty(Errors);

        void CheckHat()
        {
            (float nowHeight, float nowSize) = Measure();
            Assert.Equal(height, nowHeight, height * 0.3f);
            Assert.Equal(size, nowSize, size * 0.3f);
        }

        static void UseAll(params ItemBase[] items)
        {
            foreach (ItemBase item in items)
            {
                Vector3 place = item.Transform.Position + (item is Fridge ? new Vector3(-2.5f, 1.5f, 0) : Vector3.UnitY);
                Creature("cat").SetNeedValue(ANIMAL_NEEDS.ENERGY, 50);
                Assert.True(Hands.Carry(Creature("cat"), () => place));
                WaitFor(() => Creature("cat").interactingItem == item, atMost: 3, item.Name);
                Wait(6);
            }
        }

        // How far the hat is from the head's middle, and how wide, in the units of a wearer that may duck or grow.
        static (float Height, float Size) Measure()
        {
            SkeletonRenderer wearer = Creature("cat").skeletonAnimation;
            Transform hat = Head("cat").meshRend.Transform;
            Assert.Equal(wearer.Enabled, hat.Owner.IsActiveInHierarchy);
            Vector3 place = InWearer(hat.Position);
            return (
                Vector2.Distance(place.XY(), InWearer(wearer.BonePosition("head")).XY()),
                Vector2.Distance(place.XY(), InWearer(hat.ToWorld(Vector3.UnitX)).XY()));

            Vector3 InWearer(Vector3 point) => wearer.Transform.ToLocal(point);
        }
    }

    [Theory]
    [InlineData(900)]
    [InlineData(1200)]
    [InlineData(2150)]
    [InlineData(3200)]
    public void The_room_fills_every_window_between_its_curtains(int width)
    {
        Open();
        Screen.Resize(width, 900);
        Tap(OnScreen(Game.hatUI.hatSelectionContent.Transform[0].Position));
        HatRoom room = Scenes.Find<HatRoom>()!;
        Bounds view = Game.gameCam.View, left = Place(room.leftCurtain), right = Place(room.rightCurtain);
        foreach (Bounds part in (Bounds[])[Place(room.wall), Place(room.table)])
        {
            Assert.True(part.Min.X <= view.Min.X && part.Max.X >= view.Max.X);
        }

        Assert.True(left.Min.X <= view.Min.X && right.Max.X >= view.Max.X);
        Assert.InRange(left.Max.X - view.Min.X, 1, 6);
        Assert.InRange(view.Max.X - right.Min.X, 1, 6);

        static Bounds Place(Transform part) => part.Get<SpriteRenderer>()!.WorldBounds;
    }

    static void Open()
    {
        Scenes.Load("HatDecoration");
        Wait(0.2f);
    }

    static HatController Head(string key) => Creature(key).Get<HatController>()!;

    static int Worn(string key) => SavedData.GetInt("Hat_" + key, -1);

    static CraftedHat Make()
    {
        CraftedHat hat = new() { itemTexture = new Bitmap(256, 256).Show() };
        Items.AddCraftedItem(hat, save: true);
        return hat;
    }
}
