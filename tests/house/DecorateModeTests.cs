using Mollips;
using Mollips.DecorateMode;
using Quillotar;

namespace Tests;

/// <summary>The player decorates with real taps: the paint roller, a button in a room, a look in the list.</summary>
public sealed class DecorateModeTests : HouseVisit
{
    const string Saved = DecorationController.SAVEDATA_KEY;

    public DecorateModeTests() => SwitchAdsOff();

    static DecorationController Controller => DecorationController.Instance!;

    static DecorateModePopUp Window => Controller.popUpWindow!;

    static WallDecoratable Wall => Surface<WallDecoratable>("nursery/wall");

    static FloorDecoratable Floor => Surface<FloorDecoratable>("nursery/floor");

    [Fact]
    public void A_wall_takes_the_chosen_paper_with_its_strips_and_has_it_tomorrow()
    {
        Visit();
        Begin();
        Pick(Wall);
        Window.ClickArrowPrev();
        Wait(0.1f);
        Choose("wall-dusk");
        Wait(0.2f);

        // Wall and strips change in one wave.
        float[] ways = [Reach(Wall), Reach(Wall.wallEdgeDecoratables[0]), Reach(Wall.baseboardDecoratables[0])];
        Assert.InRange(ways[0], 1, 20);
        Assert.All(ways, way => Assert.Equal(ways[0], way, 0.01f));
        Wait(2);
        AssertLook();
        Restart();
        AssertLook();
        Assert.Equal("nursery-wall|wall-dusk", SavedData.GetString(Saved));
        Assert.Empty(Errors);

        static void AssertLook()
        {
            Assert.Same(DecorationOptions.Find("wall-dusk").Texture, Wall.mainRenderer.Material.GetTexture("_MainTex"));
            Assert.Equal(0, Wall.mainRenderer.Material.GetFloat("_TransitionAmount"));
            Assert.Same(
                Resources.Sprite("house/rooms/options/edges/stars")!.Texture,
                Wall.wallEdgeDecoratables[0].mainRenderer.Material.GetTexture("_MainTex"));
            Assert.Equal(0.39f, Wall.baseboardDecoratables[0].mainRenderer.Material.GetFloat("_Height"));
        }
    }

    [Fact]
    public void Surfaces_keep_their_place_in_the_save_and_refuse_looks_of_another_kind()
    {
        SavedData.SetString(Saved, "gone-wall|wall-hearts;;nursery-wall|wall-polka;nursery-floor|wall-polka");
        Visit();
        Assert.Equal(["DecorationController - Error parsing saved data, unexpected data pair length."], Errors);
        Assert.Same(DecorationOptions.Find("wall-polka").Texture, Wall.mainRenderer.Material.GetTexture("_MainTex"));
        Assert.Same(DecorationOptions.Find("floor-lozenges").Texture, Floor.mainRenderer.Material.GetTexture("_MainTex"));
        Begin();
        Pick(Floor);
        Assert.False(Controller.TryChangeSelectedDecoratable(DecorationOptions.Find("wall-stars")));
        Assert.True(Controller.TryChangeSelectedDecoratable(DecorationOptions.Find("floor-grass")));
        Pick(Wall);
        Assert.True(Controller.TryChangeSelectedDecoratable(DecorationOptions.Find("wall-stars")));
        Assert.Equal("gone-wall|wall-hearts;nursery-wall|wall-stars;nursery-floor|floor-grass", SavedData.GetString(Saved));
    }

    [Fact]
    public void A_press_that_becomes_a_push_moves_the_house_and_the_wall_stays_picked()
    {
        Visit();
        Begin();
        Pick(Wall);
        float view = Camera.Main!.Transform.Position.X;
        Vector2 floor = OnScreen(ButtonOf(Floor).Transform.Position);
        Drag(floor, floor - new Vector2(300, 0));
        Wait(0.5f);
        Assert.True(Camera.Main.Transform.Position.X > view + 1);
        Assert.Same(Wall, Controller.selectedButton!.decoratable);
        Choose("wall-rainbows");
        Assert.Equal("nursery-wall|wall-rainbows", SavedData.GetString(Saved));
    }

    [Fact]
    public void A_tap_beside_the_buttons_is_answered_and_a_push_moves_the_house_instead()
    {
        Visit();
        Begin();
        Vector2 free = OnScreen(ButtonOf(Floor).Transform.Position) + new Vector2(250, 0);
        Drag(free, free - new Vector2(300, 0));
        Assert.Null(SceneObject.Find("echo"));
        Tap(free);
        Assert.NotNull(SceneObject.Find("echo"));
        Wait(2);

        // Also when the finger has trembled for long.
        PressTrembling(free);
        Assert.NotNull(SceneObject.Find("echo"));
    }

    [Fact]
    public void Who_turns_to_another_window_with_the_mouse_button_down_has_picked_nothing()
    {
        Visit();
        Begin();
        Input.MousePressed(MouseButton.Left, OnScreen(ButtonOf(Floor).Transform.Position));
        Wait(0.1f);
        Input.LetGo();
        Wait(0.1f);
        Assert.Null(Controller.selectedButton);
    }

    [Fact]
    public void No_button_comes_near_the_cross()
    {
        Visit();
        Begin();
        for (int i = 0; i < 12; i++)
        {
            View.currentActiveCam.Transform.Position += new Vector3(0.8f, 0, 0);
            Wait(0.1f);
            Vector2 cross = Window.closeButtonRectTransform.Position.XY();
            Assert.All(
                Wall.Owner.GetAllInChildren<DecoratableButton>(),
                button => Assert.True(Vector2.Distance(button.Transform.Position.XY(), cross) > 1.39f));
        }
    }

    [Fact]
    public void A_finger_pushes_the_house_also_while_another_one_rests_on_it()
    {
        Visit();
        Begin();
        float view = Camera.Main!.Transform.Position.X;
        Input.Began(2, new Vector2(1400, 200));
        Wait(0.2f);
        Drag(new Vector2(800, 300), new Vector2(500, 300));
        Assert.True(Camera.Main.Transform.Position.X > view + 1);
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("other window")]
    [InlineData("story")]
    public void However_it_ends_the_house_is_as_before(string way)
    {
        Visit();
        Begin();
        Pick(Wall);
        Assert.False(HouseUI.Instance!.settingsButton.IsActive);
        if (way == "cross") Tap(Middle(Window.closeButtonRectTransform));
        else if (way == "story") BeginStory("1 Star");
        else Scenes.Find<SettingsPopUpUI>()!.Open();
        Wait(1);
        Assert.False(Window.Owner.IsActive || Window.isOpen);
        Assert.Empty(Wall.Owner.GetAllInChildren<DecoratableButton>());
        Assert.IsType<HouseTouchController>(TouchControls.Instance!.activeTouchController);
        Assert.Equal(way != "story", HouseUI.Instance.settingsButton.IsActive);
        Assert.Equal(way != "other window", TouchControls.Instance.touchesEnabled);
    }

    [Fact]
    public void Swipes_over_the_list_leaf_through_its_pages()
    {
        Visit();
        Begin();
        Pick(Wall);
        Assert.Equal(0, Page());
        Drag(new Vector2(120, 130), new Vector2(120, 300));
        Assert.Equal(0, Page());
        Drag(new Vector2(120, 150), new Vector2(120, 400));
        Assert.Equal(1, Page());
        Drag(new Vector2(120, 700), new Vector2(120, 400));
        Drag(new Vector2(120, 700), new Vector2(120, 400));
        Assert.Equal(2, Page());
        Assert.Equal("", SavedData.GetString(Saved, ""));

        static int Page() => Window.wallTabs.FindIndex(static tab => tab.Page.IsActive);
    }

    [Fact]
    public void In_a_high_window_a_swipe_over_half_the_list_leafs_on()
    {
        Screen.Resize(600, 900);
        Visit();
        Begin();
        Pick(Wall);
        Vector2 list = Middle(Window.mainWindow);
        Drag(list, list + new Vector2(0, 120));
        Assert.True(Window.wallTabs[1].Page.IsActive);
        Drag(list, list - new Vector2(0, 120));
        Assert.True(Window.wallTabs[0].Page.IsActive);
        Assert.Equal("", SavedData.GetString(Saved, ""));
    }

    [Fact]
    public void A_locked_look_is_opened_by_an_advert_that_was_seen_to_its_end()
    {
        Visit();
        SmallNetwork network = SmallNetwork.Start();
        Begin();
        Pick(Wall);
        foreach (bool success in (bool[])[false, true])
        {
            Choose("wall-rainbows");
            Assert.Equal("", SavedData.GetString(Saved, ""));
            network.End(success);
        }

        Choose("wall-rainbows");
        Assert.Equal("nursery-wall|wall-rainbows", SavedData.GetString(Saved));
        Assert.Equal(1, SavedData.GetInt("DecorationAdLock_wall-rainbows"));
    }

    [Fact]
    public void Where_no_advert_could_open_it_a_look_is_free()
    {
        Visit();
        SmallNetwork.Start(AdLocation.KEYWORD_REWARD_COINS);
        Begin();
        Pick(Wall);
        Choose("wall-rainbows");
        Assert.Equal("nursery-wall|wall-rainbows", SavedData.GetString(Saved));
    }

    [Theory]
    [InlineData(1200, 900)]
    [InlineData(1600, 900)]
    [InlineData(2100, 900)]
    public void Walls_and_floors_fill_the_view_in_every_window(int width, int height)
    {
        Screen.Resize(width, height);
        Visit();
        Bounds view = Camera.Main!.View, wall = Wall.mainRenderer.WorldBounds;
        Assert.Equal(view.Max.Y + 0.25f, wall.Max.Y, 0.01f);
        Assert.Equal(wall.Max.Y, Wall.wallEdgeDecoratables[0].mainRenderer.WorldBounds.Max.Y, 0.01f);
        Assert.True(Floor.mainRenderer.WorldBounds.Min.Y < view.Min.Y);
        Assert.Equal(28, Floor.mainRenderer.WorldBounds.Size.X, 0.01f);

        // Also after the camera has been close to something high on the wall, and goes back.
        float foot = Floor.mainRenderer.WorldBounds.Min.Y;
        CameraController.Instance!.ZoomStorytime(0, 0, new Vector3(-50, 4, 0), null);
        Wait(1);
        CameraController.Instance.SwapToStandardCam(true);
        Wait(2);
        Assert.Equal(foot, Floor.mainRenderer.WorldBounds.Min.Y, 0.01f);
    }

    static void Visit()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        Enter();
        LookAt(-50);
    }

    static void Begin()
    {
        Tap(Middle(HouseUI.Instance!.decorateButton.RectTransform));
        Wait(0.5f);
    }

    static void Pick(Component surface)
    {
        Tap(OnScreen(ButtonOf(surface).Transform.Position));
        Wait(0.5f);
    }

    static void Choose(string look)
    {
        DecorationUIButton button = Window.Owner.GetAllInChildren<DecorationUIButton>().First(button => button.parameterSet.Tag == look);
        Tap(Middle(button.Owner.RectTransform));
    }

    /// <summary>The one that is nearest to the middle of the view.</summary>
    static DecoratableButton ButtonOf(Component surface) => surface.Owner.GetAllInChildren<DecoratableButton>()
        .MinBy(static button => MathF.Abs(button.Transform.Position.X - Camera.Main!.Transform.Position.X))!;

    static Vector2 Middle(RectTransform element) => OnScreen(element.WorldRect.Centre.At(0));

    /// <summary>How far its new look has grown, in the world.</summary>
    static float Reach<T>(Decoratable<T> surface) where T : DecorationParameterSO =>
        MathF.Sqrt(surface.mainRenderer.Material.GetFloat("_TransitionAmount")) * surface.mainRenderer.WorldBounds.Size.Y;

    static T Surface<T>(string path) where T : Component => SceneObject.Find(path)!.Get<T>()!;
}
