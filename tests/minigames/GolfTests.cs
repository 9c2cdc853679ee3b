using Quillotar;
using Golf = Mollips.Golf.GameManager;

namespace Tests;

public sealed class GolfTests : FreshKit
{
    public GolfTests() => StartStore();

    /// <summary>What somebody presses who waits each time until the ball lies still.</summary>
    [Theory]
    [InlineData(0, "red red")]
    [InlineData(1, "blue")]
    [InlineData(2, "yellow yellow")]
    [InlineData(3, "red")]
    [InlineData(4, "green red red")]
    [InlineData(5, "red yellow red")]
    [InlineData(6, "green green green green green")]
    [InlineData(7, "green blue blue")]
    [InlineData(8, "red")]
    [InlineData(9, "green yellow")]
    [InlineData(10, "red yellow red")]
    [InlineData(11, "green yellow red blue")]
    public void Every_level_can_be_won(int level, string way)
    {
        string all = "";
        for (int seed = 0; seed < 10; seed++)
        {
            World.Reset();
            Chance.Seed(seed);
            Begin(level);
            foreach (string button in way.Split(' '))
            {
                Wait(4);
                Press(button, 0.6f);
                Wait(4);
            }
            Wait(6);
            all += Golf.Instance!.winUI.isOpen || Golf.Instance.winUI.isMoving ? "W" : Golf.Instance.loseUI.isOpen ? "L" : ".";
        }
        Assert.Equal("WWWWWWWWWW", all);
    }

    static void Begin(int level)
    {
        SavedData.SetInt(Golf.completedLevelSaveData, level - 1);
        Scenes.Load("Golf");
        Wait(0.5f);
        Tap(new Vector2(800, 450));
        Wait(0.6f);
    }

    static void Press(string button, float seconds)
    {
        Vector2 place = button switch
        {
            "yellow" => new(96, 290),
            "red" => new(96, 110),
            "green" => new(1504, 290),
            _ => new(1504, 110),
        };
        Input.Began(1, place);
        Wait(seconds);
        Input.Ended(1, place);
    }
}
