using Mollips;
using Quillotar;

namespace Tests;

/// <summary>Base of tests that play in the real house.</summary>
public abstract class HouseVisit : FreshKit
{
    protected static HouseController House => HouseController.Instance!;

    /// <summary>A game in which nothing has been saved yet.</summary>
    protected HouseVisit()
    {
        StartStore();
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
        Chance.Seed(1);
    }

    /// <summary>As if the player had come this far on an earlier day.</summary>
    protected static void Own(int tutorialStage, params (string Animal, AnimalManager.AnimalStage Stage)[] creatures)
    {
        SavedData.SetInt("FirstTimePlaying", 0);
        SavedData.SetInt("Completed_Tutorial", tutorialStage);
        foreach ((string animal, AnimalManager.AnimalStage stage) in creatures) SavedData.SetInt("Unlocked_Animal_" + animal, (int)stage);
    }

    protected static void Enter()
    {
        Scenes.Load("House");
        Wait(0.2f);
    }

    /// <summary>The game ends and starts again.</summary>
    protected static void Restart()
    {
        World.Quit();
        World.Reset();
        StartStore();
        Enter();
    }
}
