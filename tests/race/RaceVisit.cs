using Mollips.PetsRacing;
using Quillotar;

namespace Tests;

/// <summary>Base of tests that play the race, with a finger on the screen.</summary>
public abstract class RaceVisit : FreshKit
{
    protected const string SavedLevel = "Pets_Racing_Completed_Levels";

    /// <summary>Where the buttons are on the screen.</summary>
    protected static readonly Vector2 Up = new(1512, 174), Down = new(1382, 90), Home = new(80, 822), Retry = new(800, 189), Next = new(1071, 182);

    protected RaceVisit()
    {
        StartStore();
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
        Log.Written += Note;
    }

    /// <summary>Everything that the log has called an error.</summary>
    protected List<string> Errors { get; } = [];

    protected static Mollips.PetsRacing.GameManager Race => Mollips.PetsRacing.GameManager.Instance!;

    protected static LevelGenerator River => LevelGenerator.Instance!;

    protected static PlayerMollip Runner => Race.GetPlayerMollip();

    public override void Dispose()
    {
        Log.Written -= Note;
        base.Dispose();
    }

    /// <summary>Opens the race and waits until the player stands on a platform.</summary>
    protected static void Enter()
    {
        Scenes.Load("PetsRacing");
        Wait(0.1f);
        WaitFor(() => Race.gameStarted);
        Wait(0.5f);
    }

    void Note(string text, string trace, LogKind kind)
    {
        if (kind is not (LogKind.Log or LogKind.Warning)) Errors.Add(text);
    }
}
