using Mollips;
using Quillotar;

namespace Tests;

public sealed class HatchingTests : HouseVisit
{
    const string Machine = "nursery_milk_machine";

    static HatchingUI Light => HatchingUI.Instance!;

    static ItemBox Box => ItemManager.Instance!.GetItemBox(Machine)!;

    [Fact]
    public void A_token_and_five_taps_open_a_box_and_its_item_stands_in_the_house_as_planned()
    {
        List<string> heard = [];
        HatchingUI.OnHatchingCompleteEvent listen = heard.Add;
        HatchingUI.OnHatchingComplete += listen;
        EnterWithToken();
        ItemBase item = Box.item;
        Vector3 place = item.Transform.Position, size = item.Transform.LocalScale;
        (int, int)[] drawn = [.. Parts(item)];
        float view = CameraController.Instance!.currentActiveCam.Far;

        TapBox();
        Wait(1);
        Assert.Equal(1, Tokens());
        Wait(6);
        Assert.Equal(0, Tokens());
        Assert.Equal("reward;", SavedData.GetString("Lost_Currency"));
        Assert.Equal(CameraController.UI_FAR_CLIP_PLANE, CameraController.Instance.currentActiveCam.Far);
        for (int i = 0; i < 5; i++)
        {
            TapMiddle();
            Wait(1.2f);
        }

        // In the light it is as large as in the house.
        Assert.Equal(size, item.Transform.LocalScale);
        Wait(8);
        HatchingUI.OnHatchingComplete -= listen;
        Assert.Equal([Machine], heard);
        Assert.False(Light.isOpen || Light.isMoving || ItemManager.Instance!.isOpeningItem);
        Assert.Equal("", SavedData.GetString("Lost_Currency"));
        Assert.Equal(view, CameraController.Instance.currentActiveCam.Far);
        Assert.True(item.Owner.IsActiveInHierarchy && !item.IsLocked());
        Assert.Equal((place, size), (item.Transform.Position, item.Transform.LocalScale));
        Assert.Equal(drawn, Parts(item));
    }

    [Fact]
    public void Four_taps_let_an_egg_out_of_its_basket_and_it_lies_in_the_nursery()
    {
        List<string> heard = [];
        HatchingUI.OnHatchingCompleteEvent listen = heard.Add;
        HatchingUI.OnHatchingComplete += listen;
        Own(tutorialStage: 6);
        Enter();
        EggBox basket = ItemManager.Instance!.activeEggBoxList[0];
        string creature = basket.GetAnimalKey();
        Light.Open(basket);
        Wait(2);
        for (int i = 0; i < 4; i++)
        {
            TapMiddle();
            Wait(1.2f);
        }

        Wait(5);
        HatchingUI.OnHatchingComplete -= listen;
        Assert.Equal([creature], heard);
        Assert.NotNull(House.GetAnimalObject(creature)!.Get<Egg>());
        Assert.True(basket == null && !Light.Owner.IsActive);
    }

    [Fact]
    public void An_egg_that_is_due_while_another_one_hatches_calls_afterwards()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult), ("bunny", AnimalManager.AnimalStage.Egg), ("owl", AnimalManager.AnimalStage.Egg));
        Enter();
        Egg bunny = House.GetAnimalObject("bunny")!.Get<Egg>()!, owl = House.GetAnimalObject("owl")!.Get<Egg>()!;
        bunny.SkipTimer(TimeSpan.FromHours(-1));
        bunny.OpenHatchingScreen(instant: false);
        WaitFor(static () => Light.isOpen);
        owl.SkipTimer(TimeSpan.FromHours(-1));
        for (int i = 0; i < 5; i++)
        {
            TapMiddle();
            Wait(1);
        }

        WaitFor(static () => !Light.isOpen);
        Wait(0.1f);
        Assert.Equal("egg/ready01", owl.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
    }

    [Fact]
    public void A_game_that_ends_while_a_box_opens_gives_the_token_back()
    {
        EnterWithToken();
        TapBox();
        Wait(7);
        TapMiddle();
        Wait(1);
        Assert.Equal(0, Tokens());
        Restart();
        Assert.Equal(1, Tokens());
        Assert.NotNull(Box);
    }

    /// <summary>What the way out was for opens by itself, but not while an egg stands in the light.</summary>
    [Theory]
    [InlineData(Machine)]
    [InlineData("1 Star")]
    public void Whoever_taps_an_egg_right_after_coming_home_keeps_the_token(string errand)
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult), ("bunny", AnimalManager.AnimalStage.Egg));
        SavedData.SetInt("Currency_reward", 1);
        Enter();
        House.GetAnimalObject("bunny")!.Get<Egg>()!.SkipTimer(TimeSpan.FromHours(-1));
        MinigameManager.Instance!.SetMinigameInstructions(errand);
        GameManager.Instance!.ChangeScene("House");
        WaitFor(static () => SceneTransitionManager.Instance!.State == TransitionState.AnimateInStart);
        House.GetAnimalObject("bunny")!.Get<Egg>()!.OpenHatchingScreen(instant: false);
        Wait(8);
        Assert.Equal((1, false), (Tokens(), StoryTimeManager.IsPlaying));
    }

    /// <summary>The first egg lies in the light at once; a later one is tapped in its bed and flies there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Five_taps_hatch_an_egg_and_the_baby_goes_to_bed(bool isFirst)
    {
        if (!isFirst) Own(tutorialStage: 4, ("cat", AnimalManager.AnimalStage.Egg));
        int closed = 0;
        HatchingUI.OnHatchingCompleteEvent listen = _ => closed++;
        HatchingUI.OnHatchingComplete += listen;
        Enter();
        Vector3 bed = House.GetAnimalObject("cat")!.Transform.Position;
        if (!isFirst)
        {
            Tap(OnScreen(bed + new Vector3(0, 0.7f, 0)));
            Wait(4);
        }

        Assert.True(Light.isOpen);
        for (int i = 0; i < 5; i++)
        {
            TapMiddle();
            Wait(0.9f);
        }

        Assert.False(HouseController.IsFirstTimePlaying());
        SceneObject baby = House.GetAnimalObject("cat")!;
        Assert.NotNull(baby.Get<Baby>());
        Assert.Equal(SortingLayers.ForeGround, baby.Get<SkeletonRenderer>()!.SortingLayer);

        // The first look is from near.
        WaitFor(static () => Camera.Main!.Size < 3.01f);
        Wait(8);
        Assert.Equal(4.5f, Camera.Main!.Size);
        HatchingUI.OnHatchingComplete -= listen;
        Assert.Equal(1, closed);
        Assert.False(Light.isOpen || Light.isMoving);
        Assert.True(HouseUI.Instance!.settingsButton.IsActiveInHierarchy);
        Assert.Equal(SortingLayers.Default, baby.Get<SkeletonRenderer>()!.SortingLayer);
        Assert.Equal(bed.X, baby.Transform.Position.X, 0.01f);
        Assert.Equal(3, House.collectibleRewards.Count);
    }

    /// <summary>Each crack takes its time; the first one comes as soon as the egg is there.</summary>
    [Fact]
    public void Who_drums_on_the_title_s_button_hatches_the_first_egg_with_it()
    {
        Scenes.Load("_StartScene");
        Wait(1);
        Vector2 play = OnScreen(SceneObject.Find("canvas/screen/button-play")!.Transform.Position);
        for (int tap = 0; tap < 30; tap++) Tap(play);
        Assert.NotNull(House.GetAnimalObject("cat")!.Get<Baby>());
    }

    [Fact]
    public void What_stands_in_the_light_grows_and_shrinks_with_it_when_the_window_changes_its_shape()
    {
        Enter();
        Transform egg = House.GetAnimalObject("cat")!.Transform;
        float usual = egg.LocalScale.X;
        Screen.Resize(620, 1100);
        Wait(0.1f);
        Assert.True(Light.Transform.LocalScale.X > 1.5f);
        Assert.Equal(Light.Transform.LocalScale.X * usual, egg.LocalScale.X, 0.001f);
        Screen.Resize(1600, 900);
        Wait(0.1f);
        Assert.Equal((1, usual), (Light.Transform.LocalScale.X, MathF.Round(egg.LocalScale.X, 4)));
    }

    [Fact]
    public void Hasty_taps_make_one_crack()
    {
        Enter();
        for (int tap = 0; tap < 5; tap++) TapMiddle();
        Wait(2);
        Assert.Equal(AnimalManager.AnimalStage.Egg, AnimalManager.Instance!.GetAnimalStage("cat"));
    }

    [Fact]
    public void A_tap_a_little_too_early_counts_and_an_older_one_is_lost()
    {
        EnterWithToken();
        Light.Open(Box);
        Wait(2);
        TapMiddle();
        Wait(0.6f);
        TapMiddle();
        Wait(0.2f);
        Assert.Equal("wide/box wide click 02", Animation());
        TapMiddle();
        Wait(1.2f);
        Assert.Equal("wide/box wide idle 03", Animation());

        static string Animation() => Light.boxSkeleton.Skeleton.State.Current(0)!.AnimationName;
    }

    [Fact]
    public void One_thing_at_a_time_stands_in_the_light()
    {
        EnterWithToken();
        Light.Open(Box);
        Wait(3);
        Light.Open(ItemManager.Instance!.GetItemBox(GlobalConstants.NURSERY_LAMP_TAG)!);
        Wait(3);
        Assert.True(Light.isOpen);
        Assert.StartsWith("wide", Light.boxSkeleton.Skeleton.Skin!.Name);
    }

    /// <summary>A finger may have held the button of the window since before the screen came.</summary>
    [Fact]
    public void A_window_that_opens_at_the_wrong_moment_takes_nothing_away()
    {
        EnterWithToken();
        Light.Open(Box);
        Wait(3);
        SettingsPopUpUI settings = Scenes.Find<SettingsPopUpUI>()!;
        settings.Open();
        Wait(1);
        settings.Close();
        Wait(1);
        for (int i = 0; i < 5; i++)
        {
            TapMiddle();
            Wait(1.2f);
        }

        Wait(8);
        Assert.Null(ItemManager.Instance!.GetItemBox(Machine));
        Assert.False(Light.Owner.IsActive);
    }

    /// <summary>A show for less time may end when there is none left.</summary>
    [Fact]
    public void Less_time_for_an_egg_that_is_ready_changes_nothing()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult), ("dog", AnimalManager.AnimalStage.Egg));
        Enter();
        Egg egg = House.GetAnimalObject("dog")!.Get<Egg>()!;
        for (int i = 0; i < 2; i++)
        {
            egg.SkipTimer(TimeSpan.FromDays(-1));
            Wait(5);
        }

        Assert.Equal(Vector3.Zero, egg.timer.Transform.LocalScale);
        Assert.NotEqual(0, CountSounds(egg, seconds: 20));
    }

    static void EnterWithToken()
    {
        Own(tutorialStage: 2);
        SavedData.SetInt("Currency_reward", 1);
        Enter();
    }

    static void TapBox() => Tap(OnScreen(Box.GetStarPosition()!.Position));

    static void TapMiddle() => Tap(new Vector2(Screen.Width, Screen.Height) / 2);

    static int Tokens() => CurrencyManager.Instance!.GetCurrencyAmount("reward");

    static IEnumerable<(int, int)> Parts(ItemBase item) =>
        item.Owner.GetAllInChildren<Renderer>(includeInactive: true).Select(static part => (part.SortingLayer, part.SortingOrder));
}
