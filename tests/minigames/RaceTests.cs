using Mollips;
using Mollips.PetsRacing;
using Quillotar;
using static Mollips.AnimalManager;
using GameManager = Mollips.PetsRacing.GameManager;

namespace Tests;

/// <summary>The race from the garden gate to the podium and back.</summary>
public sealed class RaceTests : RaceVisit
{
    const string SavedLevel = "Pets_Racing_Completed_Levels", Tokens = "Racing Booster Tokens";

    [Fact]
    public void The_gate_leads_to_the_river_the_podium_to_the_next_race_and_a_tap_beside_the_window_home()
    {
        SavedData.SetString("Unlocked_Minigames", "1;0");
        Own(tutorialStage: 20, ("cat", AnimalStage.Adult));
        Enter();
        DoorLoadMinigame gate = SceneObject.Find("door-race")!.Get<DoorLoadMinigame>()!;
        gate.OnClickStart(Vector3.Zero);
        gate.OnClickEnd(Vector3.Zero);
        WaitFor(static () => GameManager.Instance is { gameStarted: true });
        Win();
        Assert.Equal("star,3", MinigameManager.Instance!.GetReceivedAward());
        Assert.Equal(3, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
        Tap(Next);
        Wait(2);
        Assert.Equal(("PetsRacing", 1), (Scenes.ActiveName, River.currentLevel));
        WaitFor(static () => Race.gameStarted);
        Win();
        Tap(Shore);
        Wait(3);
        Assert.Equal("House", Scenes.ActiveName);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_only_stands_there_sees_where_the_two_buttons_lead()
    {
        EnterRace();
        WaitFor(static () => Race.hintArrow!.IsActive, atMost: 12);
        Assert.InRange(Vector2.Distance(Place(Race.hintArrow!), Place(Runner.Owner)), 0, 20);
        WaitFor(static () => Vector2.Distance(Place(Race.hintHand!), Up) < 30, atMost: 2);
        WaitFor(static () => Vector2.Distance(Place(Race.hintHand!), Down) < 30, atMost: 3);
        Tap(Down);
        Assert.False(Race.hintHand!.IsActive || Race.hintArrow!.IsActive);

        static Vector2 Place(SceneObject thing) => OnScreen(thing.Transform.Position);
    }

    [Fact]
    public void The_arrow_that_leads_into_the_water_is_pale_and_still_leads_there()
    {
        EnterRace();
        Assert.Equal((false, false), (IsPale(Race.racingUI.buttonUp), IsPale(Race.racingUI.buttonDown)));
        Tap(Down);
        Wait(1.5f);
        Assert.Equal((false, true), (IsPale(Race.racingUI.buttonUp), IsPale(Race.racingUI.buttonDown)));
        Tap(Down);
        Assert.True(Runner.gameEnded);

        static bool IsPale(SceneObject arrow) => arrow.Get<Button>()!.Pale!.IsActive;
    }

    [Theory]
    [InlineData(0, 90)]
    [InlineData(60, 70)]
    [InlineData(-80, 80)]
    [InlineData(0, -90)]
    public void A_finger_a_little_beside_the_upper_arrow_means_up_alone_and_with_another_one_on_it(float aside, float above)
    {
        Vector2 beside = Up + new Vector2(aside, above);
        foreach (Action tap in (Action[])[() => Tap(beside), () => TapBoth(Up, beside), () => TapBoth(beside, Up)])
        {
            EnterRace();
            PutAt(60);
            float height = Runner.Transform.Position.Y;
            tap();
            Wait(0.5f);
            Assert.True(Runner.Transform.Position.Y > height + 1);
        }
    }

    [Fact]
    public void A_finger_that_has_held_the_screen_since_before_the_race_lifts_without_a_leap()
    {
        Vector2 place = new(300, 500);
        Input.Began(1, place);
        Step();
        EnterRace();
        Input.Ended(1, place);
        Wait(0.1f);
        Assert.False(Runner.isJumping);
    }

    /// <summary>The whole way lies above or below the runner, or on an arrow, where a tap would mean the opposite.</summary>
    [Theory]
    [InlineData(500, 60, 190)]
    [InlineData(500, 760, 630)]
    [InlineData(1360, 30, 150)]
    [InlineData(1500, 310, 200)]
    public void Two_fingertips_that_swipe_make_the_runner_leap_where_they_go_whichever_lifts_first(float x, float from, float to)
    {
        Vector2 place = new(x, from), apart = new(70, 20), way = new(0, (to - from) / 4);
        EnterRace();
        PutAt(60);
        float height = Runner.Transform.Position.Y;
        Input.Began(1, place);
        Step();
        Input.Began(2, place + apart);
        for (int i = 0; i < 4; i++)
        {
            Step();
            place += way;
            Input.Moved(1, place);
            Input.Moved(2, place + apart);
        }

        Input.Ended(1, place);
        Wait(0.1f);
        Input.Ended(2, place + apart);
        Wait(0.5f);
        Assert.Equal(MathF.Sign(to - from), MathF.Sign(Runner.Transform.Position.Y - height));
    }

    [Fact]
    public void A_window_that_is_turned_during_the_race_shows_all_three_lanes()
    {
        Screen.Resize(900, 1600);
        EnterRace();
        Screen.Resize(1600, 900);
        Tap(Down);
        Wait(3);
        Assert.InRange(Camera.Main!.Transform.Position.Y, -0.01f, 0.01f);
    }

    [Fact]
    public void On_the_first_river_hardly_any_leap_ends_in_the_water_though_nobody_looks()
    {
        int fallen = 0;
        for (int race = 0; race < 30; race++)
        {
            EnterRace();
            Wait(Chance.Range(0, 8f));
            for (int leap = 0; leap < 2 && !Runner.gameEnded; leap++)
            {
                Tap(Runner.currentPlatform!.lane switch { 0 => Up, 2 => Down, _ => leap == race % 2 ? Up : Down });
                Wait(Chance.Range(1, 4));
            }

            if (Runner.gameEnded) fallen++;
        }

        Assert.InRange(fallen, 0, 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void In_the_first_seconds_a_leap_to_either_side_lands(int won)
    {
        SavedData.SetInt(SavedLevel, won);
        foreach (Vector2 arrow in (Vector2[])[Up, Down])
        {
            for (float seconds = 0; seconds < 2.5f; seconds += 0.5f)
            {
                EnterRace();
                Wait(seconds);
                Tap(arrow);
                Wait(1);
                Assert.False(Runner.gameEnded, $"A leap after {seconds} seconds ends in the water.");
            }
        }
    }

    [Theory]
    [InlineData(900, false)]
    [InlineData(1600, true)]
    [InlineData(3400, false)]
    public void Nobody_misses_the_finish(int width, bool paddles)
    {
        SavedData.SetString("Racing Boosters Collected", "1");
        EnterRace();
        Screen.Resize(width, 900);
        PutAt(River.levelLength - 9);
        if (paddles) Race.boosterController.UsePaddleBooster();
        WaitFor(static () => Runner.didFinish, atMost: 6);
        Assert.False(Race.boosterController.IsBoosterActive(Boosters.Paddle));
        WaitFor(static () => Race.winUI.isOpen, atMost: 15);
    }

    [Fact]
    public void Whoever_falls_in_the_last_metre_is_helped_out_before_the_finish()
    {
        EnterRace();
        PutAt(River.levelLength - 6);
        WaitFor(static () => Runner.progression > River.levelLength - 1.2f);
        Tap(Up);
        WaitFor(static () => Race.LosePanel.isOpen);
        Assert.True(Runner.progression > River.levelLength && !Runner.didFinish);
        Tap(Retry);
        Assert.True(Runner.progression < River.levelLength && !Runner.gameEnded);
        WaitFor(static () => Runner.didFinish);
    }

    [Fact]
    public void Whoever_only_looks_on_comes_in_last()
    {
        EnterRace();
        WaitFor(static () => Runner.didFinish, atMost: 200);
        Assert.Equal(2, Runner.finishedPlace);
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(900, 1500)]
    public void Whoever_comes_third_sees_the_view_glide_to_the_podium_with_all_that_can_be_won(int width, int height)
    {
        Screen.Resize(width, height);
        EnterRace();
        foreach (EnemyMollip rival in River.enemies) rival.FinishLevel();
        PutAt(River.levelLength - 6);
        WaitFor(static () => Runner.didFinish);
        float farthest = 0;
        Wait(1);
        while (!Race.winUI.isOpen)
        {
            Vector3 before = Camera.Main!.Transform.Position;
            World.Step(1f / 60);
            farthest = MathF.Max(farthest, Vector3.Distance(before, Camera.Main!.Transform.Position));
        }

        Assert.InRange(farthest, 0.01f, 0.3f);
        foreach (Transform prize in Race.GetPodium()!.prizePlaces) Assert.InRange(OnScreen(prize.Position).X, 40, Screen.Width - 40);
    }

    [Fact]
    public void After_a_fall_a_leap_to_either_side_lands()
    {
        foreach (Vector2 arrow in (Vector2[])[Up, Down])
        {
            // The same river, whichever test came before.
            Chance.Seed(1);
            EnterRace();
            WaitFor(static () => River.enemies.TrueForAll(static rival => rival.canJump));
            PutAt(60);
            Tap(Up);
            WaitFor(static () => Race.LosePanel.isOpen);
            Tap(Retry);
            Wait(1);
            Tap(arrow);
            Wait(1.5f);
            Assert.False(Runner.gameEnded);
        }
    }

    [Theory]
    [InlineData(null, 0, 0)]
    [InlineData(2, 3, 3)]
    [InlineData(30, null, 31)]
    public void Only_the_first_place_moves_on_and_nobody_is_thrown_back(int? saved, int? played, int savedAfterwards)
    {
        if (saved is { } level) SavedData.SetInt(SavedLevel, level);
        EnterRace();
        if (played is { } number) Assert.Equal(River.startingLevelData[number], River.GetCurrentLevelData());
        else Assert.Contains(River.GetCurrentLevelData(), River.repeatingLevelData);
        River.enemies[0].FinishLevel();
        Win();
        Assert.Equal((1, saved ?? -1), (Runner.finishedPlace, SavedData.GetInt(SavedLevel, -1)));
        Tap(Next);
        Wait(2);
        WaitFor(static () => Race.gameStarted);
        Win();
        Assert.Equal(savedAfterwards, SavedData.GetInt(SavedLevel, -1));
    }

    /// <summary>Each time the wheel goes at another moment between two taps.</summary>
    [Fact]
    public void Who_drums_on_an_arrow_while_the_wheel_turns_goes_on_leaping_after_it()
    {
        for (int frames = 0; frames < 6; frames++)
        {
            int leaps = 0;
            EnterRace();
            Race.racingUI.OpenBoosterRewardUI();
            SceneObject.Find("UpArrow")!.Get<Button>()!.Clicked += () => leaps++;
            Wait(frames * Frame);
            while (Race.racingUI.boosterRewardUI.Owner.IsActive) Tap(Up);
            leaps = 0;
            for (int tap = 0; tap < 5; tap++) Tap(Up);
            Assert.InRange(leaps, 4, 5);
        }
    }

    [Fact]
    public void Who_drums_on_an_arrow_over_the_finish_gets_to_see_the_prize()
    {
        EnterRace();
        MinigameManager.Instance!.CompleteCurrentMinigame();
        while (!Race.winUI.isOpen) Tap(Up);
        for (int tap = 0; tap < 5; tap++) Tap(Up);
        Assert.False(SceneTransitionManager.Instance!.IsTransitionActive);
    }

    [Fact]
    public void A_token_that_arrives_after_a_fall_turns_the_wheel_when_the_runner_is_back()
    {
        SavedData.SetInt(Tokens, 3);
        EnterRace();
        PutAt(60);
        Tap(Up);
        WaitFor(static () => Runner.gameEnded);
        Race.boosterController.CollectBoosterToken();
        WaitFor(static () => Race.LosePanel.isOpen);
        Assert.Equal((false, 4), (Race.racingUI.boosterRewardUI.isOpen, SavedData.GetInt(Tokens)));
        Tap(Retry);
        WaitFor(static () => Race.racingUI.boosterRewardUI.isOpen);
        Assert.True(Race.gamePaused);
        WaitFor(static () => !Race.gamePaused);
        Assert.Equal(0, SavedData.GetInt(Tokens));
        Assert.Equal(1, Enum.GetValues<Boosters>().Sum(Race.boosterController.GetBoosterAmount));
    }

    [Fact]
    public void A_further_try_costs_a_show_once_in_a_race()
    {
        EnterRace();
        SmallNetwork network = SmallNetwork.Start();
        Assert.True(FallAndRetry());
        network.End(completed: true);
        Wait(0.5f);
        Assert.False(FallAndRetry());
        Wait(0.5f);
        Assert.Equal((1, false), (network.Shown, Race.gamePaused));
        EnterRace();
        Assert.True(FallAndRetry());

        static bool FallAndRetry()
        {
            for (; !Race.LosePanel.isOpen; Wait(1)) Tap(Up); // beyond the last lane is only water
            bool takesShow = Race.LosePanel.RetryWatchAdButton.IsActive;
            Tap(Retry);
            return takesShow;
        }
    }

    [Fact]
    public void A_booster_costs_something_only_where_it_works()
    {
        SavedData.SetString("Racing Boosters Collected", "2|2");
        EnterRace();
        Platform platform = PutAt(60);
        River.SpawnPlatform(0, 1, 3, 72, spawnCoin: false);
        Race.boosterController.UseCoinGeneratorBooster();
        Race.boosterController.UsePaddleBooster();
        Race.boosterController.UsePaddleBooster();
        Wait(1);
        Assert.True(platform.moveSpeed > 4.5f);
        Race.boosterController.UseSpringBooster();
        Race.boosterController.UseSpringBooster();
        WaitFor(static () => Runner.isJumping);
        Assert.False(Race.boosterController.IsBoosterActive(Boosters.Paddle));
        Race.boosterController.UsePaddleBooster();
        Assert.Equal("1|1|0", SavedData.GetString("Racing Boosters Collected"));
        WaitFor(static () => !Runner.isJumping);
        Assert.True(Runner.currentPlatform != platform && !Runner.gameEnded);
    }

    [Fact]
    public void Who_paddles_pushes_along_what_is_right_ahead_and_never_drives_over_it()
    {
        const float Touching = 0.6f;
        SavedData.SetInt(SavedLevel, 6);
        SavedData.SetString("Racing Boosters Collected", "1");
        EnterRace();
        Platform own = PutAt(60, speed: 0.5f), ahead = River.SpawnPlatform(0, 1, 0.4f, 60.05f + own.GetSize().X, spawnCoin: false)!;
        Race.boosterController.UsePaddleBooster();
        for (float time = 0; time < 4; time += Frame)
        {
            Step();
            float distance = ahead.Transform.Position.X - own.Transform.Position.X;
            Assert.True(distance > own.GetSize().X - Touching, $"After {time} seconds they are {distance} apart.");
        }
    }

    /// <param name="up">Speed of the platform in the upper lane; the rival's own one has 3.</param>
    /// <param name="isLonger">The neighbours are longer than its own one.</param>
    /// <param name="place">Near the finish it makes way for a player who has been quicker.</param>
    [Theory]
    [InlineData(4, 5, false, JumpDirection.UP)]
    [InlineData(5, 4, false, JumpDirection.DOWN)]
    [InlineData(2, null, true, JumpDirection.UP)]
    [InlineData(1, null, true, JumpDirection.NONE)]
    [InlineData(2, null, false, JumpDirection.NONE)]
    [InlineData(2, null, false, JumpDirection.UP, 200)]
    public void A_rival_leaps_onto_what_is_a_little_faster_or_longer_or_out_of_the_players_way(
        int up, int? down, bool isLonger, JumpDirection choice, int place = 60)
    {
        const int Logs = 0, Leaf = 2;
        EnterRace();
        EnemyMollip rival = River.enemies[0];
        WaitFor(() => rival.canJump);
        PutAt(place);
        Platform own = River.SpawnPlatform(isLonger ? Leaf : Logs, 1, 3, place + 6, spawnCoin: false)!;
        River.SpawnPlatform(Logs, 2, up, place + 5, spawnCoin: false);
        if (down is { } speed) River.SpawnPlatform(Logs, 0, speed, place + 5, spawnCoin: false);

        // On one platform with the player it need not keep near.
        Runner.AttachToPlatform(own, Vector2.Zero, instant: true, JumpDirection.DOWN);
        rival.AttachToPlatform(own, Vector2.Zero, instant: true, JumpDirection.DOWN);
        rival.decidionTime = 0.2f;
        rival.Pause(true);
        rival.Pause(false);
        Wait(0.3f);
        Assert.Equal(choice, rival.currentPlatform!.lane switch { 0 => JumpDirection.DOWN, 1 => JumpDirection.NONE, _ => JumpDirection.UP });
    }

    [Fact]
    public void Three_stand_whole_and_apart_on_a_leaf_and_nobody_is_pulled_back_when_one_leaves()
    {
        const int Leaf = 2;
        EnterRace();
        WaitFor(static () => River.enemies.All(static rival => rival is { canJump: true, isJumping: false }));
        River.PauseEnemies(true);
        PutAt(60);
        Platform leaf = River.SpawnPlatform(Leaf, 1, 3, 70, spawnCoin: false)!;
        foreach (Mollip runner in (Mollip[])[Runner, .. River.enemies])
        {
            runner.AttachToPlatform(leaf, Vector2.Zero, instant: true, JumpDirection.DOWN);
            Wait(1);
        }

        float[] places = [.. leaf.mollips.Select(static runner => runner.Transform.LocalPosition.X)];
        float end = leaf.GetWalkableExtents().X - (Mollip.Width / 2);
        Assert.All(places, place => Assert.InRange(place, -end - 0.01f, end));
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.First - pair.Second > Mollip.Width - 0.01f));
        leaf.mollips[2].RemoveFromPlatform();
        Wait(1);
        Assert.Equal(places[0], Runner.Transform.LocalPosition.X);
    }

    [Fact]
    public void A_rival_that_waits_beside_the_river_leaps_in_after_a_pause_too()
    {
        EnterRace();
        WaitFor(static () => River.enemies.All(static rival => rival.canJump));
        float place = 0.55f * River.levelLength;
        PutAt(place);
        WaitFor(static () => River.enemies.Any(static rival => !rival.canJump));
        Race.PauseGame(true);
        Wait(3);
        Race.PauseGame(false);
        WaitFor(() => River.enemies.Any(rival => rival.canJump && rival.progression > place - 30));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_spring_throws_nobody_back_who_is_far_ahead_of_the_player()
    {
        EnterRace();
        EnemyMollip rival = River.enemies[0];
        WaitFor(() => rival.canJump && !rival.isJumping);
        River.RemovePlatformsInLane(1);
        Platform platform = River.SpawnPlatform(0, 1, 3, Camera.Main!.View.Max.X + 20, spawnCoin: false)!;
        rival.AttachToPlatform(platform, new Vector2(0, platform.offset), instant: true, JumpDirection.DOWN);
        rival.TryJumpForward();
        Wait(2);
        Assert.False(rival.isJumping);
    }

    [Fact]
    public void A_rival_that_falls_in_right_before_the_wheel_turns_climbs_out_after_it()
    {
        SavedData.SetInt(SavedLevel, 0);
        EnterRace();
        EnemyMollip rival = River.enemies[0];
        WaitFor(() => rival.canJump);
        for (int lane = 0; lane < River.numberOfLanes; lane++) River.RemovePlatformsInLane(lane);
        for (; !rival.gameEnded; Wait(0.6f)) rival.TryJump(JumpDirection.UP); // beyond the last lane is only water
        WaitFor(() => rival.LifeVestGO.IsActive);
        Race.PauseGame(true);
        Wait(3);
        Assert.True(rival.gameEnded);
        Race.PauseGame(false);
        WaitFor(() => rival is { gameEnded: false, canJump: true }, atMost: 5);
    }

    [Fact]
    public void Everybody_runs_as_fast_as_is_their_nature()
    {
        EnterRace();
        Assert.Equal((3, 2, 1), (GameManager.GetRunSpeed("bunny"), Runner.runSpeed, GameManager.GetRunSpeed("bear")));
    }

    static void Win()
    {
        MinigameManager.Instance!.CompleteCurrentMinigame();
        WaitFor(static () => Race.winUI.isOpen);
        Wait(1);
    }
}
