using Mollips;
using Mollips.Golf;
using Quillotar;
using Golf = Mollips.Golf.GameManager;

namespace Tests;

public sealed class GolfTests : HouseVisit
{
    static readonly int LevelCount = Resources.TextsIn("levels/golf").Length;

    static readonly Vector2 skip = new(800, 450), homeButton = new(80, 822);
    static readonly Vector2 nextButton = new(1010, 215), againButton = new(800, 215), putBackButton = new(940, 250);

    public GolfTests() => SwitchAdsOff();

    static Golf Game => Golf.Instance!;

    static Body2D Ball => Game.playerBall!.Get<Body2D>()!;

    public static TheoryData<int> Levels => [.. Enumerable.Range(0, LevelCount)];

    /// <summary>Some only tap a button, others don't let go of it.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Who_takes_their_time_wins_every_level_however_long_they_press(int level)
    {
        foreach (float seconds in (float[])[0.1f, 0.7f, 2])
        {
            Begin(level);
            foreach (string button in Golfer.Ways[level])
            {
                Wait(8);
                Golfer.Press(button, seconds);
            }

            WaitFor(() => Game.winUI.isOpen, atMost: 10);
            Assert.Equal(level, SavedData.GetInt(Golf.completedLevelSaveData));
            Assert.Equal(Game.levelManager!.rewards.Count, SavedData.GetInt("Currency_star"));
        }

        Assert.DoesNotContain(Resources.Missing, name => name.Contains("golf"));
        Assert.Empty(Errors);
    }

    /// <summary>Any button, for any while, again and again: wherever the ball comes to lie, it gets away from there.</summary>
    [Fact]
    public void Who_just_presses_buttons_wins_every_level_some_day()
    {
        const float Patience = 1200;
        for (int level = 0; level < LevelCount; level++)
        {
            for (int seed = 1; seed <= 4; seed++)
            {
                Begin(level, seed);
                List<Interactable> gadgets = Game.levelManager!.interactables;
                string[] buttons = [.. gadgets.Select(gadget => gadget.interactableColor.ToString())];
                for (int i = 0; !Game.winUI.isMoving && !Game.winUI.isOpen; i++)
                {
                    Golfer.Press(buttons[Chance.Range(0, buttons.Length)], Chance.Range(0.1f, 0.6f));
                    Wait(Chance.Range(0.3f, 2));
                    Game.PartialRestart();
                    Assert.True(Game.levelDuration < Patience, $"level {level}: the ball lies at {Ball.Position} for good");
                }
            }
        }
    }

    [Fact]
    public void A_tap_on_the_ball_presses_the_button_of_what_it_lies_at()
    {
        Begin(level: 2);
        Wait(8);
        Tap(OnScreen(Ball.Position.At(0)));
        WaitFor(() => Game.winUI.isOpen, atMost: 10);
    }

    [Theory]
    [InlineData(620, 1100)]
    [InlineData(790, 1000)]
    public void A_course_fills_a_window_that_is_turned_high_and_lies_above_its_buttons(int width, int height)
    {
        List<Graphic> above = [];
        for (int level = 0; level < LevelCount; level++)
        {
            Screen.Resize(1600, 900);
            Begin(level);
            Screen.Resize(width, height);
            Wait(0.1f);
            Bounds view = Camera.Main!.View, snail = Scenes.Find<Snail>()!.figure.WorldBounds;
            Bounds course = SceneObject.Find("track")!.GetAll<Collider2D>()
                .Aggregate(snail, static (all, wall) => all.With(wall.WorldBounds));
            float shown = MathF.Min(course.Max.X, view.Max.X) - MathF.Max(course.Min.X, view.Min.X);
            Assert.True(shown > 0.88f * view.Size.X, $"level {level} fills only {shown / view.Size.X:P0}");

            LevelManager parts = Game.levelManager!;
            IEnumerable<Component> inPlay = [Ball, .. parts.interactables, .. parts.rewards.Select(static item => item.reward)];
            foreach (Vector3 place in inPlay.Select(static part => part.Transform.Position).Append(snail.Centre))
            {
                RayCaster.FindHits(OnScreen(place), above);
                Assert.True(above.Count == 0, $"level {level}: a button hides {place}");
            }
        }
    }

    [Fact]
    public void The_garden_door_leads_there_and_home_again()
    {
        Own(6, ("cat", AnimalManager.AnimalStage.Adult));
        SavedData.SetString("Unlocked_Minigames", "|0;0|0;0|1;0");
        Enter();
        DoorLoadMinigame door = House.minigameDoors.Find(static door => door.minigame == Minigame.Golf)!;
        LookAt(door.Transform.Position.X);

        // A small hand meets only the frame.
        Tap(OnScreen(door.Transform.Position + new Vector3(1.6f, 1.5f, 0)));
        WaitFor(() => Golf.Instance is { playerBall: not null });
        WaitFor(() => !SceneTransitionManager.Instance!.IsTransitionActive);
        Tap(homeButton);
        WaitFor(() => Golf.Instance is null && HouseController.Instance is not null);
        Assert.True(MinigameManager.Instance!.IsMinigameBeenPlayed(Minigame.Golf));
    }

    [Fact]
    public void The_same_presses_from_the_same_start_give_the_same_run()
    {
        Assert.Equal(Run(), Run());

        static (Vector2, float) Run()
        {
            Begin(level: 11);
            foreach (string button in (string[])["green", "yellow", "red", "blue", "blue", "red"])
            {
                Golfer.Press(button);
                Wait(1.5f);
            }

            return (Ball.Position, Ball.Angle);
        }
    }

    [Fact]
    public void In_every_level_a_snail_looks_on_that_is_glad_of_stars_and_hides_when_the_ball_is_lost()
    {
        for (int level = 0; level < LevelCount; level++)
        {
            Begin(level);
            Assert.Equal("look", Does());
        }

        Begin(level: 9);
        Golfer.Press("yellow", 0.6f);
        WaitFor(static () => Does() == "happy");
        WaitFor(static () => Does() == "hide");
        WaitFor(() => Game.loseUI.isOpen);
        Tap(putBackButton);
        WaitFor(static () => Does() == "look");

        static string? Does() => Scenes.Find<Snail>()!.figure.Skeleton.State.Current(0)?.Animation?.Name;
    }

    [Fact]
    public void No_door_closes_through_the_ball_of_a_won_level()
    {
        Begin(level: 1);
        foreach (string button in Golfer.Ways[1])
        {
            Wait(8);
            Golfer.Press(button);
        }

        WaitFor(static () => !Game.gameRunning);
        Transform wing = Game.levelManager!.interactables.OfType<DoubleDoor>().First().rotatingRigidBodyLeft.Transform;
        float angle = wing.LocalAngle;
        Wait(1);
        Assert.Equal(angle, wing.LocalAngle);
    }

    [Fact]
    public void The_first_loss_freezes_the_ball_and_it_can_be_put_back_with_all_it_has()
    {
        Begin(level: 9);
        Golfer.Press("yellow", 0.6f); // nothing covers the jam
        WaitFor(() => Game.loseUI.isOpen);
        int stars = SavedData.GetInt("Currency_star");
        Assert.Equal(1, stars);
        Game.OnFallOutOfBounds();
        Wait(2);
        Assert.True(Game.loseUI.isOpen);
        Assert.False(Ball.IsActiveAndEnabled);

        Tap(putBackButton);
        Wait(1);
        Assert.False(Game.loseUI.isOpen);
        Assert.True(Game.gameRunning && Ball.Position.Y > 6);
        Golfer.Press("green");
        for (int i = 0; i < 5; i++)
        {
            Wait(4);
            Golfer.Press("yellow");
        }

        WaitFor(() => Game.winUI.isOpen);
        Assert.Equal("x2", Game.winUI.collectedBoltsText.Value);
        Assert.Equal(2, SavedData.GetInt("Currency_star"));
    }

    [Fact]
    public void A_child_that_loses_the_ball_tries_again_until_it_wins()
    {
        Begin(level: 9);
        Golfer.Press("yellow", 0.6f);
        WaitFor(() => Game.loseUI.isOpen);
        Golfer.PlayLevel(Skill.Middle);
        Assert.True(Game.winUI.isOpen);
    }

    [Fact]
    public void Only_a_show_that_was_seen_puts_the_ball_back_and_who_leaves_it_early_goes_home()
    {
        foreach (bool isSeen in (bool[])[true, false])
        {
            Begin(level: 0);
            SmallNetwork network = SmallNetwork.Start();
            Game.OnFallOutOfBounds();
            WaitFor(() => Game.loseUI.isOpen);
            network.IsEmpty = true;
            Tap(putBackButton);
            network.IsEmpty = false;
            Assert.True(Game.loseUI.isOpen);
            Tap(putBackButton);
            Wait(0.5f);
            Assert.False(Game.gameRunning || TouchControls.Instance!.touchesEnabled);
            network.End(isSeen);
            Wait(1);
            Assert.Equal((isSeen, !isSeen), (Game.gameRunning, Game.IsLeaving));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Of_two_fingers_on_both_ways_out_of_a_loss_one_wins(bool isHomeFirst)
    {
        Vector2 home = new(660, 250);
        Begin(level: 0);
        SmallNetwork network = SmallNetwork.Start();
        Game.OnFallOutOfBounds();
        WaitFor(() => Game.loseUI.isOpen);
        TapBoth(isHomeFirst ? home : putBackButton, isHomeFirst ? putBackButton : home);
        Assert.Equal((isHomeFirst, !isHomeFirst), (Game.IsLeaving, network.IsShowing));
    }

    [Fact]
    public void Levels_follow_each_other_and_after_the_last_any_of_the_harder_ones_comes_without_a_way_back()
    {
        Begin(LevelCount - 2);
        Game.EndGame(win: true);
        TapWhenOpen(againButton);
        Assert.Equal(Game.gameLevels[^2], Game.currentLevelTemplate);
        Game.EndGame(win: true);
        TapWhenOpen(nextButton);
        Assert.Equal(Game.gameLevels[^1], Game.currentLevelTemplate);

        for (int i = 0; i < 3; i++)
        {
            Game.EndGame(win: true);
            TapWhenOpen(nextButton);
            string name = Game.currentLevelTemplate!.Name;
            Assert.True(Game.isRepeating);
            Assert.InRange(Game.gameLevels.IndexOf(Game.currentLevelTemplate), Golf.INDEX_TO_REPEAT_LEVELS_FROM, LevelCount - 1);
            Game.EndGame(win: true);
            Assert.Equal(LevelCount - 1, SavedData.GetInt(Golf.completedLevelSaveData));
            TapWhenOpen(againButton);
            Assert.Equal(name, Game.currentLevelTemplate!.Name);
        }
    }

    [Fact]
    public void Only_buttons_that_do_something_show_and_a_door_that_still_moves_turns_back()
    {
        Begin(level: 4);
        Assert.True(Game.greenButton.IsActive && Game.redButton.IsActive);
        Assert.False(Game.blueButton.IsActive || Game.yellowButton.IsActive);
        SlidingDoor door = Scenes.Find<SlidingDoor>()!;
        Vector2 start = door.slidingObject.Position;
        Golfer.Press("green", 0.1f);
        Wait(0.3f);
        Assert.Equal(SlidingDoor.DoorState.CLOSING, door.doorState);
        Assert.True(Vector2.Distance(start, door.slidingObject.Position) > 0.3f);
        Golfer.Press("green", 0.1f);
        Wait(1);
        Assert.Equal(SlidingDoor.DoorState.OPEN, door.doorState);
        Assert.Equal(start, door.slidingObject.Position);
    }

    [Fact]
    public void Two_fingertips_on_a_button_or_on_its_door_move_the_door_once()
    {
        Begin(level: 4);
        SlidingDoor door = Scenes.Find<SlidingDoor>()!;
        foreach (Transform pressed in (Transform[])[Game.greenButton.Transform, door.slidingObject.Transform])
        {
            SlidingDoor.DoorState before = door.doorState;
            Vector2 place = OnScreen(pressed.Position);
            TapBoth(place, place + new Vector2(30, 20));
            Wait(1.5f);
            Assert.NotEqual(before, door.doorState);
        }
    }

    [Fact]
    public void A_world_upside_down_hangs_right_again_for_a_ball_that_was_put_back_and_in_the_next_level()
    {
        Begin(level: 0);
        Game.ChangeBallGravity();
        Assert.True(Bodies2D.Gravity.Y > 0);
        Game.OnFallOutOfBounds();
        Game.PartialRestart();
        Assert.True(Bodies2D.Gravity.Y < 0);
        Game.ChangeBallGravity();
        Begin(level: 0);
        Assert.True(Bodies2D.Gravity.Y < 0);
    }

    /// <summary>Opens a level and skips the camera's tour; the ball has just been let go from the middle of where it may begin.</summary>
    static void Begin(int level, int seed = 1)
    {
        World.Reset();
        Chance.Seed(seed);
        SavedData.SetInt(Golf.completedLevelSaveData, level - 1);
        SavedData.SetInt("Currency_star", 0);
        Scenes.Load("Golf");
        Wait(0.5f);
        PutInTheMiddle();
        Tap(skip);
        WaitFor(() => Game.gameRunning);
    }

    static void PutInTheMiddle() => Game.playerBall!.Transform.Position = Game.levelManager!.GetPlayerSpawnBounds().Centre;

    /// <summary>Takes a way out of the window of a won level, into the next one.</summary>
    static void TapWhenOpen(Vector2 button)
    {
        WaitFor(() => Game.winUI.isOpen);
        Golf before = Game;
        Tap(button);
        WaitFor(() => Golf.Instance is { } game && game != before && game.currentLevelTemplate is not null);
        WaitFor(() => !SceneTransitionManager.Instance!.IsTransitionActive);
    }
}
