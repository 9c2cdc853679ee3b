using Mollips;
using Mollips.JumperV3;
using Quillotar;
using Game = Mollips.JumperV3.GameManager;

namespace Tests;

/// <summary>What happens on the leaves of the giant stalk, and what lies there.</summary>
public sealed class JumperTests : JumperVisit
{
    static int Stars => CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star);

    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 20)]
    [InlineData(7, 60)]
    [InlineData(12, 75)]
    [InlineData(50, 125)]
    [InlineData(9998, 195)]
    public void Every_level_is_higher_than_the_last_and_none_has_200_rows(int won, int rows) => Assert.Equal(rows, Game.HeightOf(won));

    [Fact]
    public void A_damaged_note_of_the_levels_begins_with_the_first_one()
    {
        EnterClimb(-20);
        Assert.Equal(10, Climb.currentLevelHeight);
    }

    [Fact]
    public void Both_arrows_call_until_the_first_jump()
    {
        EnterClimb();
        Wait(1);
        Assert.Equal((true, true), Calls());
        Tap(new Vector2(1200, 500));
        Assert.Equal(PlayerState.Jumping, Pet.playerState);
        Wait(1);
        Assert.Equal(new Vector3(2.5f, 0.2f, 0), Pet.currentTile!.StandingPos);
        Assert.Equal((false, false), Calls());

        static (bool, bool) Calls() => (Glows("button-left"), Glows("button-right"));
        static bool Glows(string arrow) => SceneObject.Find(arrow)!.Child("body")!.Child("glow")!.IsActive;
    }

    [Theory]
    [InlineData(0.4f, 0)]
    [InlineData(0.15f, 1)]
    public void A_late_tap_counts_for_the_next_jump_and_an_early_one_takes_it_back(float after, int row)
    {
        EnterClimb();
        GridPos first = new(5, 0);
        Climb.levelGenerator.GetPlatformAbove(first.Above(Side.Left), levelsUp: 0);
        Pet.PLayerInput(Side.Right);
        Wait(after);
        Pet.PLayerInput(Side.Left);
        Wait(1.5f);
        Assert.Equal(1 - row, Pet.currentTile!.GridPos.Row);
    }

    [Fact]
    public void Two_fingertips_beside_the_arrows_are_one_jump_however_late_the_second_one_lifts()
    {
        Vector2 place = new(1200, 500), beside = new(1240, 560);
        EnterClimb();
        Input.Began(1, place);
        Input.Began(2, beside);
        Wait(0.1f);
        Input.Ended(1, place);
        Wait(0.4f);
        Input.Ended(2, beside);
        Wait(2);
        Assert.Equal(0, Pet.currentTile!.GridPos.Row);
    }

    [Fact]
    public void Whoever_jumps_where_nothing_has_grown_falls_to_the_ground_and_begins_again_from_there()
    {
        EnterClimb();
        Pet.PLayerInput(Side.Right);
        Wait(1);
        Pet.JumpToTile(new GridPos(100, 3));
        Assert.Equal(PlayerState.Falling, Pet.playerState);
        Pet.PLayerInput(Side.Left);
        Assert.Equal(PlayerState.Falling, Pet.playerState);
        Climber.WaitUntilItStands();
        Assert.Equal((PlayerState.StandingStart, -3f), (Pet.playerState, Pet.Transform.Position.Y));
        Pet.PLayerInput(Side.Left);
        Wait(1);
        Assert.Equal(0, Pet.currentTile!.GridPos.Row);
    }

    [Fact]
    public void A_dry_leaf_breaks_under_whoever_stays_and_never_carries_again()
    {
        GridTile leaf = StandOn(PlatformType.Collapsing);
        Wait(0.4f);
        Climb.PauseGame(true);
        Wait(2);
        Climb.PauseGame(false);
        Assert.Equal((leaf, true), (Pet.currentTile, leaf.CanCarry));
        Wait(0.7f);
        Assert.Equal((PlayerState.Falling, false), (Pet.playerState, leaf.CanCarry));
        Climber.WaitUntilItStands();
        Assert.Equal(leaf.GridPos.Row - 2, Pet.currentTile!.GridPos.Row);
        Pet.JumpToTile(leaf.GridPos);
        Climber.WaitUntilItStands();
        Assert.Equal((leaf.GridPos.Row - 2, false), (Pet.currentTile.GridPos.Row, leaf.CanCarry));
    }

    [Fact]
    public void A_shy_leaf_folds_after_its_guest_has_gone_and_comes_up_again()
    {
        GridTile leaf = StandOn(PlatformType.CollapsingFast);
        Pet.PLayerInput(Side.Left);
        Wait(1.2f);
        Assert.Equal(1, Pet.currentTile!.GridPos.Row - leaf.GridPos.Row);
        Assert.Equal(3, leaf.platformInfo.platformBreakState);
        Wait(3);
        Assert.Equal(0, leaf.platformInfo.platformBreakState);
    }

    [Fact]
    public void A_rolling_leaf_drops_its_guest()
    {
        GridTile leaf = StandOn(PlatformType.OnOff);
        WaitFor(static () => Pet.playerState == PlayerState.Falling, atMost: 2.5f);
        Assert.True(leaf.CanCarry);
    }

    [Fact]
    public void A_leaf_out_of_view_keeps_what_it_was_and_what_lay_on_it()
    {
        EnterClimb(12);
        Dictionary<GridPos, (PlatformType, int)> seen = [];
        for (int x = -10; x <= 10; x += 5)
        {
            for (int row = 2; row <= 3; row++)
            {
                GridPos place = new(x, row * 3);
                if (Climb.levelGenerator.GetTile(place) is { Platform: not null } leaf) seen[place] = Look(leaf);
            }
        }

        GoUp(20);
        Assert.DoesNotContain(seen, static one => Climb.levelGenerator.GetTile(one.Key)!.Platform is not null);
        GoUp(-20);
        Assert.NotEmpty(seen);
        Assert.All(seen, static one => Assert.Equal(one.Value, Look(Climb.levelGenerator.GetTile(one.Key)!)));

        static (PlatformType, int) Look(GridTile leaf) => (leaf.platformInfo.type, leaf.platformInfo.savedPlatformItem);
    }

    [Fact]
    public void The_jetpack_ends_on_a_leaf_even_where_there_was_a_gap()
    {
        SavedData.SetString(Game.BoostersDataString, "1|0|0");
        EnterClimb(20);
        GridPos goal = new(0, 72);
        Climb.levelGenerator.SpawnPlatform(goal, PlatformType.Normal, empty: true);
        Tap(new Vector2(1512, 900 - 232));
        Assert.Equal((PlayerState.FlyingUp, 0), (Pet.playerState, Climb.GetBoosterAmount(Booster.JetPack)));
        Climber.WaitUntilItStands();
        Wait(0.5f);
        Assert.Equal((goal, true), (Pet.currentTile!.GridPos, Pet.currentTile.CanCarry));
    }

    [Fact]
    public void The_magnet_works_for_24_jumps_and_leaves_the_prize_at_the_top()
    {
        SavedData.SetString(Game.BoostersDataString, "0|1|1");
        EnterClimb();
        Assert.True(Climb.levelGenerator.SpawnPlatform(new GridPos(0, 30), PlatformType.Finish, empty: false).platformItem!.immuneToMagnet);
        Climb.display.OnPressBooster((int)Booster.Magnet);
        Climb.display.OnPressBooster((int)Booster.CoinsGenerator);
        Wait(1);
        Assert.True(Stars > 5);
        Climb.display.magnet.AddJumps(23);
        Assert.True(Climb.isMagnetActive);
        Climb.display.magnet.AddJumps(1);
        Assert.False(Climb.isMagnetActive);
        Climb.display.coinGenerator.AddJumps(8);
        Assert.True(Climb.isCoinGeneratorActive);
        Climb.display.coinGenerator.AddJumps(1);
        Assert.False(Climb.isCoinGeneratorActive);
    }

    [Fact]
    public void Many_stars_that_the_magnet_brings_at_once_sound_like_few()
    {
        SavedData.SetString(Game.BoostersDataString, "0|1|1");
        EnterClimb();
        int rings = 0;
        Mixer.Played += Hear;
        Climb.display.OnPressBooster((int)Booster.Magnet);
        Climb.display.OnPressBooster((int)Booster.CoinsGenerator);
        Wait(1);
        Mixer.Played -= Hear;
        Assert.True(Stars > 5);
        Assert.True(rings <= 3, $"{rings} ring.");

        void Hear(Clip clip) => rings += clip.Name.StartsWith("coin_pick", StringComparison.Ordinal) ? 1 : 0;
    }

    [Fact]
    public void A_star_that_the_magnet_pulls_is_free_again_when_its_leaf_goes()
    {
        SavedData.SetString(Game.BoostersDataString, "0|1|1");
        EnterClimb();
        Climb.display.OnPressBooster((int)Booster.CoinsGenerator);
        Climb.display.OnPressBooster((int)Booster.Magnet);
        Wait(0.2f);
        PlatformItem star = Climb.levelGenerator.Items.First(static item => item.isBeingCollected);
        star.Release();
        Wait(1);
        Assert.False(star.isBeingCollected || star.isBeingDestroyed);
    }

    [Fact]
    public void Four_tokens_turn_the_wheel_over_the_paused_game_and_pay_a_booster()
    {
        SavedData.SetInt(Game.BoosterTokensDataString, 75);
        EnterClimb(1);
        Climb.display.AddBoosterProgress(0.25f);
        Assert.Equal((true, 1f), (Climb.isPaused, Climb.GetBoosterTokenAmount()));
        Climber.TapArrow(Side.Left);
        Assert.Equal(PlayerState.StandingStart, Pet.playerState);
        WaitFor(static () => Boosters() == 1, atMost: 6);
        Assert.Equal(0, Climb.GetBoosterTokenAmount());
        WaitFor(static () => !Climb.isPaused);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_gets_what_flies_and_what_the_wheel_would_have_given(bool closesTheGame)
    {
        SavedData.SetInt(Game.BoosterTokensDataString, 75);
        SavedData.SetString(Game.BoostersDataString, "0|1|1");
        EnterClimb(1);
        Climb.display.OnPressBooster((int)Booster.CoinsGenerator);
        Climb.display.OnPressBooster((int)Booster.Magnet);
        Climb.display.VisualItemMove(
            null, Vector3.Zero, Climb.display.GetBoosterProgressBar(), static () => Climb.ChangeBoosterAmount(Booster.Magnet, 1));
        Climb.display.AddBoosterProgress(0.25f);
        PlatformItem jetpack = ItemTemplates.Booster.Copy().Get<PlatformItem>()!;
        jetpack.Init(Climb.levelGenerator.GetTile(new GridPos(0, 0))!);
        jetpack.OnCollectDelay();
        Wait(0.4f);
        int pulled = Climb.levelGenerator.Items.Count(static item => item is { isBeingCollected: true, Type: PlatformItemType.Currency });
        Assert.True(pulled > 0);
        if (closesTheGame) World.Quit();
        else Scenes.Load("House");
        Wait(0.1f);
        Assert.Equal((3, pulled), (Boosters(), SavedData.GetInt("Currency_star")));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(28)]
    public void Hands_that_hold_the_screen_while_another_finger_plays_press_nothing_when_they_lift(float roll)
    {
        Vector2 leaves = new(300, 300);
        EnterClimb();
        Input.Began(8, Home);
        Input.Began(9, leaves);
        Wait(0.5f);
        Input.Moved(8, Home + new Vector2(roll, 0));
        Input.Moved(9, leaves + new Vector2(roll, 0));
        Wait(0.5f);
        Climber.TapArrow(Side.Right);
        Wait(2);
        float place = Pet.Transform.Position.X;
        Input.Ended(8, Home + new Vector2(roll, 0));
        Input.Ended(9, leaves + new Vector2(roll, 0));
        Wait(1);
        Assert.False(Climb.IsLeaving);
        Assert.Equal(place, Pet.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void Everything_pressed_at_once_still_leads_home_once()
    {
        SavedData.SetString(Game.BoostersDataString, "1|1|1");
        SavedData.SetInt(Game.BoosterTokensDataString, 75);
        EnterClimb(1);
        Climber.TapArrow(Side.Left);
        Screen.Resize(900, 1200);
        Climb.display.AddBoosterProgress(0.25f);
        for (int booster = 0; booster < 3; booster++) Climb.display.OnPressBooster(booster);
        Climb.display.OnClickHome();
        Climb.display.OnClickNext();
        Screen.Resize(2000, 700);
        for (int i = 0; i < 10; i++) Tap(new Vector2(200 * i, 100));
        WaitFor(static () => HouseController.Instance is not null && SceneTransitionManager.Instance is { IsTransitionActive: false });
        Assert.Equal("House", Scenes.ActiveName);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_tap_on_home_while_the_iris_opens_does_not_cost_the_next_one()
    {
        EnterClimb();
        Climb.NextLevel();
        WaitFor(static () => SceneTransitionManager.Instance is { State: TransitionState.AnimateInStart });
        Climb.ExitMiniGame();
        WaitFor(static () => SceneTransitionManager.Instance is { IsTransitionActive: false });
        Assert.Equal("JumperV3", Scenes.ActiveName);
        Climb.ExitMiniGame();
        Wait(5);
        Assert.Equal("House", Scenes.ActiveName);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    [InlineData(null, 0)]
    public void Only_an_ad_that_was_watched_pays_its_boosters(bool? success, int boosters)
    {
        EnterClimb();
        SmallNetwork network = SmallNetwork.Start();
        network.IsEmpty = success is null;
        Climb.display.watchAdItemUI.Open();
        Wait(1);
        Climb.display.watchAdItemUI.OnCliCkWatchAd();
        if (success is { } watched) network.End(watched);
        else Climb.display.watchAdItemUI.Close();
        Wait(3);
        Assert.Equal((boosters, false), (Boosters(), Climb.isPaused));
    }

    [Fact]
    public void A_wheel_that_turns_during_a_flight_leaves_the_pet_in_view()
    {
        SavedData.SetString(Game.BoostersDataString, "1|0|0");
        EnterClimb(20);
        Climb.display.OnPressBooster((int)Booster.JetPack);
        Wait(2);
        Climb.display.AddBoosterProgress(1);
        Wait(3);
        Assert.Equal((PlayerState.FlyingUp, true), (Pet.playerState, Climb.isPaused));
        Assert.Equal(2.7f, Pet.Transform.Position.Y - Camera.Main!.View.Min.Y, 0.2f);
    }

    [Fact]
    public void An_offer_on_which_the_pet_lands_while_the_wheel_opens_waits_for_another_landing()
    {
        LandDuringWheel(ItemTemplates.Advert);
        Assert.Equal((true, false), (Climb.display.IsBoosterUIOpen(), Climb.display.IsWatchAdUIOpen()));
        WaitFor(static () => !Climb.isPaused, atMost: 6);
        Assert.Equal(1, Boosters());
    }

    [Fact]
    public void A_token_on_which_the_pet_lands_while_the_wheel_opens_counts_for_the_next_one()
    {
        LandDuringWheel(ItemTemplates.Token);
        WaitFor(static () => !Climb.isPaused, atMost: 6);
        Wait(1);
        Assert.Equal(0.25f, Climb.GetBoosterTokenAmount());
    }

    static int Boosters() => SavedData.GetString(Game.BoostersDataString, "0").Split('|').Sum(int.Parse);

    /// <summary>Makes a leaf where none has grown yet, whole and empty.</summary>
    static GridTile Grow(GridPos place, PlatformType type)
    {
        GridTile tile = Climb.levelGenerator.SpawnPlatform(place, type, empty: false);
        Assert.Equal(type, tile.platformInfo.type);
        return tile;
    }

    /// <summary>On a leaf of this kind, with a green one up to the left and another below.</summary>
    static GridTile StandOn(PlatformType type)
    {
        EnterClimb(12);
        GridTile leaf = Grow(new GridPos(0, 24), type);
        Grow(leaf.GridPos.Above(Side.Left), PlatformType.Normal);
        Grow(leaf.GridPos.Up(-2), PlatformType.Normal);
        Pet.JumpToTile(leaf.GridPos);
        WaitFor(static () => Pet.currentTile is not null);
        Assert.Equal(leaf, Pet.currentTile);
        return leaf;
    }

    /// <summary>The wheel opens while the pet is on its way to a leaf where this lies.</summary>
    static void LandDuringWheel(Template item)
    {
        GridPos place = StandOn(PlatformType.Normal).GridPos.Above(Side.Left);
        GridTile next = Climb.levelGenerator.GetTile(place)!;
        next.platformItem?.Release();
        item.Copy().Get<PlatformItem>()!.Init(next);
        Pet.PLayerInput(Side.Left);
        Climb.display.AddBoosterProgress(1);
        Wait(2);
        Assert.Equal(next, Pet.currentTile);
    }

    /// <summary>Only the view goes.</summary>
    static void GoUp(int rows)
    {
        Pet.Transform.Position += new Vector3(0, rows * 3, 0);
        Wait(3);
    }
}
