using Quillotar.Utils.Debug.Console;
using static Tests.ConsoleHand;

namespace Tests;

public sealed class CheatTests : HouseVisit
{
    public CheatTests() => DebugConsole.KEY = ConsoleTests.Digest;

    public static TheoryData<int> Seeds => [.. Enumerable.Range(int.Parse(Environment.GetEnvironmentVariable("S0") ?? "1"), 6)];

    public override void Dispose()
    {
        DebugConsole.KEY = "";
        base.Dispose();
    }

    /// <summary>Somebody presses whatever there is, in the house and in the minigames, and then gives the game back to a child.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void After_any_order_of_cheats_the_house_opens_and_a_child_plays_on(int seed)
    {
        Random random = new(seed);
        Session.Begin();
        Open("Mollips");
        List<string> pressed = [];
        for (int i = 0; i < 60; i++)
        {
            pressed.Add(PressAny(random));
            Wait(random.NextSingle() * 3);
        }

        try
        {
            Input.KeyPressed(Key.Escape);
            Wait(0.1f);
            Session.ComeBack(hours: 1);
            new Child(seed).Play(minutes: 3);
        }
        catch (TimeoutException e)
        {
            Assert.Fail($"{e.Message}\nafter {string.Join(", ", pressed)}");
        }

        Assert.True(Errors.Count == 0, $"{string.Join('\n', Errors.Distinct())}\nafter {string.Join(", ", pressed)}");
    }
}
