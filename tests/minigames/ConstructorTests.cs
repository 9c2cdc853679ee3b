using Mollips.ConstructorMinigame;
using Quillotar;
using Site = Mollips.ConstructorMinigame.GameManager;

namespace Tests;

public sealed class ConstructorTests : HouseVisit
{
    const int LevelCount = 24;

    static Site Game => Site.Instance!;

    public static TheoryData<int> Levels => [.. Enumerable.Range(1, LevelCount)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_childs_hand_builds_every_formation(int level)
    {
        Begin(level);
        int blocks = Game.currentLevelData!.activeBlocks.Count;
        BuilderRobot robot = new(Game, Wait);
        robot.Build(atMost: 10 + (blocks * 4));
        WaitFor(() => Game.winUI.isOpen);
        Assert.Equal(level <= 12 ? 3 : 4, SavedData.GetInt("Currency_star"));
        Assert.DoesNotContain(Resources.Missing, name => name.Contains("constructor"));
        Assert.Empty(Errors);
    }

    /// <summary>Opens the map with one level open and taps it.</summary>
    static void Begin(int level)
    {
        World.Reset();
        Chance.Seed(level);
        SavedData.SetString(LevelMapManager.LevelSavedataKey, $"{level};1");
        Scenes.Load("Constructor");
        Wait(0.5f);
        Choose(level);
    }

    static void Choose(int level)
    {
        Tap(OnScreen(LevelMapManager.Instance!.levels.Find(button => button.LevelIndex == level)!.Transform.Position));
        WaitFor(() => Game.IsBuilding);
    }
}
