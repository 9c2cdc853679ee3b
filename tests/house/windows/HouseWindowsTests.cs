using Mollips;
using Mollips.DecorateMode;
using Mollips.StickerBook;
using Quillotar;
using Quillotar.Utils.Debug.Console;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>All windows of the house among each other: never two at once, and never a house that stays cut off, frozen or deaf.</summary>
public sealed class HouseWindowsTests : HouseVisit
{
    static readonly StoryTimeScriptableObject priced = new()
    {
        price = [new(StoryTimePriceRequirementType.Currency, Currencies.Token + "/1")],
    };

    static readonly (string Name, Action Open)[] ways =
    [
        ("settings", static () => Scenes.Find<SettingsPopUpUI>()!.Open()),
        ("creatures", static () => PetsCollectionUI.Instance!.Open()),
        ("games", static () => Scenes.Find<MinigamePopUpUI>()!.Open()),
        ("shop", static () => ShopUI.Instance!.Open()),
        ("stickers", static () => StickerBookPopUp.Instance!.Open()),
        ("stars for an ad", static () => HouseWatchAdUI.Instance!.Open()),
        ("egg that waits", static () => Scenes.Find<EggSkipUI>()!.Open()),
        ("way to a token", static () => ItemPurchasePopUp.Instance!.Open(View.currentActiveCam.Transform.Position.XY(), null, null, "story", null)),
        ("price of a story", static () => StoryTimeBuyUI.Instance!.Open(priced, "story", static _ => { })),
        ("decorate mode", static () => DecorationController.Instance!.popUpWindow!.Open()),
    ];

    static List<UserInterfaceBase> Showing =>
        [.. HouseUI.Instance!.Transform.Root.Owner.GetAllInChildren<UserInterfaceBase>().Where(static window => window.Transform.LocalScale.X > 0.01f)];

    [Fact]
    public void Whoever_is_chosen_among_the_creatures_comes_into_view_whatever_fingers_do_meanwhile()
    {
        Visit(("owl", AnimalStage.Kid));
        SceneObject owl = House.GetAnimalObject("owl")!;
        LookAt(owl.Transform.Position.X + 20);
        PetsCollectionUI.Instance!.Open();
        Wait(1.5f);
        PetsCollectionUI.Instance!.InternalOnClickEgg("owl");
        Wait(0.4f);
        Drag(new Vector2(800, 700), new Vector2(500, 700));
        Wait(1.5f);
        Assert.InRange(OnScreen(owl.Transform.Position).X, 0, Screen.Width);
        AssertHouseIsAwake("the chosen creature");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    public void A_window_makes_way_for_the_next_one(float later)
    {
        Visit(("owl", AnimalStage.Kid));
        foreach ((string first, Action openFirst) in ways)
        {
            foreach ((string second, Action openSecond) in ways)
            {
                if (first == second) continue;
                string what = $"{second} after {first}, {later} s later";
                openFirst();
                Wait(later);
                openSecond();
                Wait(1.2f);
                Assert.True(Showing.Count == 1, $"{what}: {string.Join(", ", Showing)}");
                Showing[0].Close();
                Wait(0.6f);
                AssertHouseIsAwake(what);
            }
        }

        Assert.Empty(Errors);
    }

    /// <summary>The first is a little wider than those that show all that is planned for 1600 points.</summary>
    [Theory]
    [InlineData(1360, 900)]
    [InlineData(900, 1500)]
    public void All_buttons_of_a_window_lie_on_the_screen(int width, int height)
    {
        Screen.Resize(width, height);
        Visit(("owl", AnimalStage.Kid));
        Rect screen = HouseUI.Instance!.Owner.GetInParents<Canvas>()!.RectTransform.WorldRect;
        foreach ((string name, Action open) in ways)
        {
            open();
            Wait(1.2f);
            foreach (Button button in Showing.Single().Owner.GetAllInChildren<Button>().Where(static button => button.Face is not null))
            {
                Rect place = button.Owner.RectTransform.WorldRect;
                Assert.True(screen.Contains(place.Min) && screen.Contains(place.Max), $"{name}: {button}");
            }
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.7f)]
    [InlineData(2.5f)]
    public void Nothing_opens_over_somebody_who_hatches(float later)
    {
        Visit(("bunny", AnimalStage.Egg));
        HatchingUI light = HatchingUI.Instance!;
        Egg egg = House.GetAnimalObject("bunny")!.Get<Egg>()!;
        egg.SkipTimer(TimeSpan.FromHours(-1));
        ShopUI.Instance!.Open();
        Wait(0.2f);
        egg.OpenHatchingScreen(instant: false);
        Wait(later);
        foreach ((_, Action open) in ways) open();
        WaitFor(() => light.isOpen && !light.isMoving);
        Assert.Equal([light], Showing);
        while (light.Owner.IsActive)
        {
            Tap(new Vector2(800, 500));
            foreach ((_, Action open) in ways) open();
            Wait(0.3f);
            Assert.True(!light.Owner.IsActive || Showing is [HatchingUI]);
        }

        foreach (UserInterfaceBase window in Showing) window.Close();
        Wait(1);
        AssertHouseIsAwake("after hatching");
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    [InlineData(0.5f)]
    public void The_end_of_a_story_finds_the_house_awake_whatever_just_opened(float before)
    {
        Visit();
        StoryTimeUI story = Scenes.Find<StoryTimeUI>()!;
        foreach ((string name, Action open) in ways.Append(("pause", story.OnPauseButtonClick)))
        {
            BeginStory("1 Star");
            open();
            Wait(before);
            StoryTimeManager.Instance!.EndStoryTime([]);
            WaitFor(static () => !StoryTimeManager.Instance!.isStoryTimePlaying);
            Wait(2);
            foreach (UserInterfaceBase window in Showing) window.Close();
            Wait(1);
            AssertHouseIsAwake($"{name}, {before} s before the end");
        }
    }

    [Fact]
    public void Wherever_a_finger_meets_a_window_something_answers_at_once()
    {
        const int Step = 130;
        Visit();
        List<Graphic> hits = [];
        int answers = 0;
        Mixer.Played += Hear;
        foreach ((string name, Action open) in ways.Take(6))
        {
            for (int x = Step / 2; x < Screen.Width; x += Step)
            {
                for (int y = Step / 2; y < Screen.Height; y += Step) Touch(name, open, new Vector2(x, y));
            }

            foreach (UserInterfaceBase window in Showing) window.Close();
            Wait(0.6f);
        }

        Mixer.Played -= Hear;
        Assert.Empty(Errors);

        void Touch(string name, Action open, Vector2 finger)
        {
            if (Showing.Count == 0)
            {
                open();
                Wait(1.2f);
            }

            RayCaster.FindHits(finger, hits);
            SceneObject? thing = hits.FirstOrDefault()?.Owner;
            bool isClosed = thing?.GetInParents<Rattle>()?.IsClosed() == true;

            // What can be pressed goes down under the finger, and is heard when it is let go.
            bool isButton = thing?.GetInParents<Button>() is { IsInteractable: true } || thing?.GetInParents<Slider>() is not null;
            answers = 0;
            Input.Began(1, finger);
            Wait(0.1f);
            Assert.True(answers > 0 || (isButton && !isClosed), $"{name} at {finger}: {thing}");
            Input.Canceled(1, finger);

            // It may lead into the house.
            Wait(isClosed ? 2.5f : 0.04f);
        }

        // The house goes on below the window, with steps and voices.
        void Hear(Clip clip) => answers += clip.Name.Split('_') is ["knock" or "ui" or "egg", ..] or ["pet", "happy", ..] ? 1 : 0;
    }

    [Fact]
    public void Two_fingers_on_two_buttons_open_one_window()
    {
        Visit();
        Vector2[] buttons = ButtonPlaces();
        foreach (Vector2 one in buttons)
        {
            foreach (Vector2 other in buttons)
            {
                if (one == other) continue;
                TapBoth(one, other);
                Wait(1);
                Assert.True(Showing.Count == 1, $"{one} and {other}: {string.Join(", ", Showing)}");
                Showing[0].Close();
                Wait(0.6f);
                AssertHouseIsAwake($"{one} and {other}");
            }
        }

        Assert.Empty(Errors);
    }

    /// <summary>The ways out of the shop and a show hang before the button of the settings, and that out of a game before the creatures'.</summary>
    [Fact]
    public void Whoever_drums_on_a_button_has_pressed_it_once()
    {
        Visit();
        foreach (Vector2 button in ButtonPlaces())
        {
            Drum(button);
            Assert.True(Showing is [{ isOpen: true }], $"{button}: {string.Join(", ", Showing)}");
            Wait(1);
            Drum(Showing[0] is ShopUI or DecorateModePopUp ? new Vector2(1526, 826) : button);
            AssertHouseIsAwake(button.ToString());
        }

        HouseWatchAdUI.Instance!.Open();
        Wait(1.2f);
        Tap(OnScreen(HouseWatchAdUI.Instance.watchAdButton.Transform.Position));
        Wait(3);
        Drum(new Vector2(1520, 822));
        AssertHouseIsAwake("after a show");
        GameManager.Instance!.ChangeScene("Golf");
        Wait(5);
        Drum(new Vector2(80, 822));
        Wait(2);
        AssertHouseIsAwake("after a game");

        // With the seventh press in the corner the makers' console would open.
        static void Drum(Vector2 place)
        {
            ActionButton.Reset();
            for (int tap = 0; tap < 6; tap++)
            {
                Tap(place);
                Wait(0.1f);
            }
        }
    }

    /// <summary>Two fingers drum on where the buttons are, which come back just then.</summary>
    [Theory]
    [InlineData("story")]
    [InlineData("hatching")]
    public void Drumming_fingers_leave_the_house_awake(string during)
    {
        Visit(("bunny", AnimalStage.Egg));
        Vector2[] buttons = ButtonPlaces();
        if (during == "story")
        {
            BeginStory("1 Star");
            Wait(1);
            StoryTimeManager.Instance!.EndStoryTime([]);
        }
        else
        {
            Egg egg = House.GetAnimalObject("bunny")!.Get<Egg>()!;
            egg.SkipTimer(TimeSpan.FromHours(-1));
            egg.OpenHatchingScreen(instant: false);
        }

        for (int i = 0; i < 80; i++)
        {
            TapBoth(buttons[i % buttons.Length], during == "hatching" ? new Vector2(800, 500) : buttons[i * 2 % buttons.Length]);
            Assert.True(Showing.Count(static window => !window.isMoving) < 2, string.Join(", ", Showing));
        }

        WaitFor(static () => !StoryTimeManager.Instance!.isStoryTimePlaying && !HatchingUI.Instance!.Owner.IsActive);
        Wait(1);
        foreach (UserInterfaceBase window in Showing) window.Close();
        Wait(1);
        AssertHouseIsAwake(during);
        Assert.Empty(Errors);
    }

    static void Visit(params (string Animal, AnimalStage Stage)[] creatures)
    {
        Own(tutorialStage: 6, [("cat", AnimalStage.Adult), .. creatures]);
        SavedData.SetInt("StickerBookButtonFlag", 1);
        Enter();
        AdServices.state = AdServices.STATE_ENABLED;
        Wait(0.2f);
    }

    static Vector2[] ButtonPlaces()
    {
        HouseUI house = HouseUI.Instance!;
        SceneObject[] buttons =
            [house.eggsButton, house.minigamesButton, house.settingsButton, house.shopButton, house.decorateButton, house.stickerBookButton];
        return [.. buttons.Select(static button => OnScreen(button.Transform.Position))];
    }

    static void AssertHouseIsAwake(string what)
    {
        Assert.True(Showing.Count == 0, $"{what}: {string.Join(", ", Showing)} stays open");
        Assert.True(UIManager.Instance!.GetActiveWindow() is null, $"{what}: a closed window counts as open");
        Assert.True(TouchControls.Instance!.touchesEnabled, $"{what}: the house is deaf");
        Assert.True(Scenes.Find<EventSystem>() is { Enabled: true } && CanvasReferences.Instance!.graphicRaycaster!.Enabled, $"{what}: the buttons are deaf");
        Assert.True(View.currentActiveCam.Far > CameraController.UI_FAR_CLIP_PLANE, $"{what}: the house is cut off");
        Assert.True(Time.Scale == 1, $"{what}: the house is frozen");
    }
}
