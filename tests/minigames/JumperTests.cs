using Mollips;
using Quillotar;

namespace Tests;

/// <summary>The climb from the garden to the stars.</summary>
public sealed class JumperTests(ITestOutputHelper output) : JumperVisit
{
    [Fact]
    public void Whoever_looks_ahead_wins_the_first_thirty_levels()
    {
        for (int level = 0; level < 30; level++)
        {
            EnterClimb(level);
            int before = CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star);
            float time = ClimbToTheTop();
            WaitFor(static () => Climb.display.winGameUI.isOpen);
            output.WriteLine($"{level + 1}: {time:0} s, {CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star) - before} stars");
            Assert.Equal(level + 1, SavedData.GetInt("Jumper_Completed_Levels"));
        }

        Assert.Empty(Errors);
    }
}
