using Mollips;
using Quillotar;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>The climb as a child plays it, from the door in the house to the stars in the bar.</summary>
public sealed class JumperRobotTests(ITestOutputHelper output) : JumperVisit
{
    static ActionHint? Hand => ActionHintManager.Instance!.GetActiveHint();

    static int Stars => CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star);

    [Fact]
    public void After_the_first_story_the_hand_leads_to_a_climb_that_ends_the_first_days_and_fills_the_star_bar()
    {
        Own(5, ("cat", AnimalStage.Adult));
        SavedData.SetString("Story_Played", "1");
        Enter();
        int before = Stars;
        WaitFor(static () => Hand is { IsShown: true } hand && hand.Transform.LocalScale.X > 0.7f);
        LookAt(Hand!.Transform.Position.X);
        Tap(OnScreen(Hand.Transform.Position));
        WaitFor(static () => Climb is { isGameRunning: true });
        Wait(1);
        Assert.Equal(6, SavedData.GetInt("Completed_Tutorial"));
        Climber.ClimbToTheTop(Skill.Good);
        int earned = Stars - before;
        Assert.InRange(earned, 3, 10);
        Tap(Home);
        WaitFor(static () => HouseController.Instance is not null && SceneTransitionManager.Instance is { IsTransitionActive: false });
        Wait(3);

        // The first tokens cost three stars each, so the bar has made one of them.
        Assert.Equal(earned, Stars - before + (3 * CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Token)));
        Assert.Equal(Stars, HouseUI.Instance!.currencySlider.currencySlider.Value);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_looks_ahead_wins_the_first_thirty_levels()
    {
        for (int level = 0; level < 30; level++)
        {
            EnterClimb(level);
            int before = Stars;
            float time = Climber.ClimbToTheTop(Skill.Good);
            output.WriteLine($"Level {level + 1}: {time:0} seconds, {Stars - before} stars");
            Assert.Equal(level + 1, SavedData.GetInt("Jumper_Completed_Levels"));
        }

        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Clumsy_fingers_win_the_first_levels_too(int level)
    {
        for (int seed = 1; seed <= 5; seed++)
        {
            Chance.Seed(seed);
            EnterClimb(level);
            float time = Climber.ClimbToTheTop(Skill.Clumsy);
            output.WriteLine($"{time:0} seconds");
            Assert.InRange(time, 0, 120);
        }
    }
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void Two_hands_that_take_turns_reach_the_top(int level)
    {
        const float Patience = 120;
        for (int seed = 1; seed <= 5; seed++)
        {
            Chance.Seed(seed);
            EnterClimb(level);
            Masher.Press(["button-left", "button-right"], inTurn: true, static () => !Climb.levelGenerator.isGenerating, Patience);
            Assert.False(Climb.levelGenerator.isGenerating);
        }
    }
}
