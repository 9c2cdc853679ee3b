using Mollips.PetsRacing;
using Quillotar;

namespace Tests;

/// <summary>Base of tests that play the race on the river, with a finger on the screen.</summary>
public abstract class RaceVisit : HouseVisit
{
    /// <summary>Where the buttons are on the screen.</summary>
    protected static readonly Vector2 Up = new(1512, 174), Down = new(1382, 90), Retry = new(800, 189),
        Next = new(1071, 182), Shore = new(60, 40);

    protected RaceVisit()
    {
        SwitchAdsOff();
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
    }

    protected static GameManager Race => GameManager.Instance!;

    protected static LevelGenerator River => LevelGenerator.Instance!;

    protected static PlayerMollip Runner => Race.GetPlayerMollip();

    /// <summary>Opens the race and waits until the player stands on a platform.</summary>
    protected static void EnterRace()
    {
        Scenes.Load("PetsRacing");
        Wait(0.1f);
        WaitFor(static () => Race.gameStarted);
        Wait(0.5f);
    }

    /// <summary>Puts the player's runner on a platform of its own, so far from the start.</summary>
    protected static Platform PutAt(float x, float speed = 3)
    {
        for (int lane = 0; lane < River.numberOfLanes; lane++) River.RemovePlatformsInLane(lane);
        Platform platform = River.SpawnPlatform(0, 1, speed, x, spawnCoin: false)!;
        Runner.AttachToPlatform(platform, new Vector2(0, platform.offset), instant: true, JumpDirection.DOWN);
        return platform;
    }
}
