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
        System.Console.Error.WriteLine("SEED " + seed);
        Session.Begin();
        Open("Mollips");
        List<string> pressed = [];
        for (int i = 0; i < 60; i++)
        {
            pressed.Add(PressAny(random));
            Wait(random.NextSingle() * 3);
        }

        System.Console.Error.WriteLine("PRESSED " + string.Join(", ", pressed));
        try
        {
            Input.KeyPressed(Key.Escape);
            Wait(0.1f);
            Session.ComeBack(hours: 1);
            Child child = new(seed);
            long n = 0;
            Finger.EachFrame = () =>
            {
                if (++n != 12000) return;
                SceneObject? show = SceneObject.Find("show"), present = SceneObject.Find("present");
                static string Path(SceneObject? o) { string t = ""; for (; o is not null; o = o.Transform.Parent?.Owner) t = o.Name + "/" + t; return t; }
                throw new InvalidOperationException($"show {Path(show)} present {Path(present)} {present?.Transform.Position} {string.Join(' ', Mollips.UIManager.Instance!.GetActiveWindow()?.Name)} ad {Quillotar.AdServices.state}");
            };
            using System.Threading.Timer t = new(_ => System.Console.Error.WriteLine($"FRAME {n} {Time.Now} {Time.UtcNow} {Time.Scale} {Mollips.HouseController.Instance?.collectibleRewards.Count} {child.Doing} {Scenes.ActiveName}"), null, 1000, 5000);
            child.Play(minutes: 3);
        }
        catch (TimeoutException e)
        {
            Assert.Fail($"{e.Message}\nafter {string.Join(", ", pressed)}");
        }

        Assert.True(Errors.Count == 0, $"{string.Join('\n', Errors.Distinct())}\nafter {string.Join(", ", pressed)}");
    }
}
