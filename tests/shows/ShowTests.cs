using Mollips;
using Mollips.Shows;
using Quillotar;
using Quillotar.Utils.Debug.Console;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>The little theatre, from the button that offers a show to what it brings.</summary>
public sealed class ShowTests : HouseVisit
{
    static readonly Vector2 leave = new(1520, 822), present = new(800, 400);

    static Show? Theatre => TestAdsController.instance?.Owner.GetInChildren<Show>();

    public static TheoryData<string> Acts => [.. Programme.Acts.Select(static act => act.Name)];

    /// <summary>Two fingers on the present, a tap on the game behind the curtain, and a minimised window change nothing.</summary>
    [Theory]
    [InlineData(0.4f, 0)]
    [InlineData(1, 0)]
    [InlineData(11, 0)]
    [InlineData(14, HouseWatchAdUI.StarsForAd)]
    public void Only_who_sees_a_show_to_its_end_gets_the_stars_and_the_game_goes_on(float seconds, int stars)
    {
        OfferStars();
        Tap(OnScreen(HouseWatchAdUI.Instance!.watchAdButton.Transform.Position));
        Wait(seconds);
        World.Pause(true);
        Time.Pass(3600);
        World.Pause(false);
        Assert.Equal((0, 0), (CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star), Mixer.MasterVolume));
        TapBoth(stars > 0 ? present : leave, present);
        WaitFor(static () => Theatre is null, atMost: 3);
        Wait(1);
        Assert.Equal(stars, CurrencyManager.Instance.GetCurrencyAmount(Currencies.Star));
        Assert.Equal((AdServices.STATE_ENABLED, true, 1), (AdServices.state, TouchControls.Instance!.touchesEnabled, Mixer.MasterVolume));
        Tap(OnScreen(HouseUI.Instance!.minigamesButton.Transform.Position));
        Wait(1);
        Assert.True(Scenes.Find<MinigamePopUpUI>()!.isOpen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Fingers_that_lift_during_a_show_are_forgotten()
    {
        OfferStars();
        Input.Began(2, new Vector2(700, 60));
        Tap(OnScreen(HouseWatchAdUI.Instance!.watchAdButton.Transform.Position));
        Wait(2);
        Input.Ended(2, new Vector2(700, 60));
        Wait(1);
        TestAdsController.instance!.CloseAd(false);
        Wait(1);
        Assert.Empty(TouchControls.Instance!.activeTouches);
    }

    [Fact]
    public void What_a_child_unwraps_is_on_the_disk_before_the_curtain_has_gone()
    {
        OfferStars();
        Tap(OnScreen(HouseWatchAdUI.Instance!.watchAdButton.Transform.Position));
        Wait(14);
        Tap(present);
        Assert.NotNull(Theatre);

        // The game is killed.
        World.Reset();
        StartStore();
        Enter();
        Assert.Equal(HouseWatchAdUI.StarsForAd, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
    }

    [Fact]
    public void After_stars_from_the_theatre_the_next_show_for_stars_takes_its_time_and_the_bar_says_so()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        foreach (bool isSeen in (bool[])[false, true])
        {
            Wait(1);
            Assert.True(Adverts.Watch(AdLocation.KEYWORD_REWARD_COINS, name: null, static () => { }));
            Wait(0.5f);
            TestAdsController.instance!.CloseAd(isSeen);
        }

        Restart();
        Wait(1);
        CurrencySlider bar = CurrencySlider.Instance!;
        Tap(OnScreen(bar.Transform.Position));
        Assert.NotEqual(0, bar.Transform.LocalAngle);
        Assert.False(bar.GetCoinsButton!.IsActive || HouseWatchAdUI.Instance!.isMoving);
        Assert.True(AdServices.CanShowAd(AdLocation.KEYWORD_DRAG_ITEM, skipNoFill: true));
        PrepareShowForStars();
        Restart();
        Wait(1);
        Assert.True(CurrencySlider.Instance!.GetCoinsButton!.IsActive);
    }

    [Fact]
    public void A_tap_on_the_bag_of_stars_opens_the_theatre_where_a_touch_is_answered_too()
    {
        OfferStars();
        Tap(OnScreen(HouseWatchAdUI.Instance!.bagTransform.Position));
        WaitFor(static () => Theatre is not null, atMost: 1);
        Wait(1);
        int before = Theatre!.Transform.ChildCount;
        Tap(new Vector2(400, 450));
        Assert.Equal(before + 1, Theatre.Transform.ChildCount);
    }

    [Fact]
    public void Only_makers_read_for_which_place_a_show_has_come()
    {
        OfferStars();
        Tap(OnScreen(HouseWatchAdUI.Instance!.watchAdButton.Transform.Position));
        Wait(1);
        Text place = Theatre!.Get<TestAdsReferences>()!.textAdLocationName;
        Assert.Equal(("reward_coins", false), (place.Value, place.Enabled));
        DebugConsole.instance!.Open();
        Wait(0.1f);
        Assert.True(place.Enabled);
    }

    [Fact]
    public void The_house_behind_a_show_rests_even_when_the_window_changes_and_the_game_is_closed()
    {
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Adult), ("fox", AnimalStage.Adult));
        Enter();
        Wait(3);
        Assert.True(Watch());
        Assert.False(Watch());
        Wait(1);
        Vector3[] places = Places();
        Screen.Resize(900, 900);
        Wait(10);
        Assert.Equal(places, Places());
        Screen.Resize(1600, 900);
        TestAdsController.instance!.CloseAd(false);
        Wait(10);
        Assert.NotEqual(places, Places());

        Assert.True(Watch());
        Wait(1);
        Restart();
        Wait(2);
        Assert.Equal((AdServices.STATE_ENABLED, 1, false), (AdServices.state, Mixer.MasterVolume, World.IsResting));
        Assert.Equal(0, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
        Assert.Empty(Errors);

        static bool Watch() => Adverts.Watch(AdLocation.KEYWORD_REWARD_COINS, name: null, static () => CurrencyManager.Instance!.AddCoins(1, default));

        static Vector3[] Places() => [.. new[] { "cat", "owl", "fox" }.Select(static key => Creature(key).Transform.Position)];
    }

    [Fact]
    public void Nobody_is_on_twice_in_a_row_and_mostly_it_is_somebody_from_the_house()
    {
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Kid), ("fox", AnimalStage.Egg));
        Enter();

        // Who was still to come in another house comes first.
        for (int i = 0; i < 15; i++) Programme.NextStar();
        string[] stars = [.. Enumerable.Range(0, 30).Select(static _ => Programme.NextStar())];
        Assert.All(stars.Zip(stars[1..]), static pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.InRange(stars.Count(static star => star is "animals/cat" or "birds/owl"), 19, 21);
    }

    [Theory]
    [MemberData(nameof(Acts))]
    public void In_every_act_its_star_stands_in_the_light_when_it_bows(string name)
    {
        Scenes.Load("Showroom/Shows/" + name);
        WaitFor(static () => Theatre is { scene.IsActive: true });
        Wait(20 * Act.Beat);
        Transform star = Theatre!.act.Star.Transform;
        Assert.InRange(star.LocalPosition.X, -100, 100);
        Assert.InRange(Theatre.act.Star.Figure.LocalPosition.Y, -1, 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_has_walked_somewhere_does_there_what_it_came_for()
    {
        const int Ways = 20;
        const string Dance = "reactions/bodyFrontWin04";
        Scenes.Load("Showroom/Shows/dance");
        WaitFor(static () => Theatre is { scene.IsActive: true });
        Puppet cat = Puppet.Build(Theatre!.act.Owner, "animals/cat", 0, 1);
        List<string> seen = [];
        cat.Run(Go());
        Wait(8);
        Assert.Equal(Enumerable.Repeat(Dance, Ways), seen);

        IEnumerator<Wait> Go()
        {
            for (int way = 1; way <= Ways; way++)
            {
                yield return cat.Walk(way % 2 * way * 7);
                cat.Loop(Dance);
                yield return Engine.Wait.Seconds(0.1f);
                seen.Add(cat.figure.Skeleton.State.Current((int)AnimationTrack.TrackBody)!.AnimationName);
            }
        }
    }

    /// <summary>For a show, in the house.</summary>
    static void OfferStars()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        Wait(1);
        HouseWatchAdUI.Instance!.Open();
        Wait(1);
    }
}
