namespace Mollips.ConstructorMinigame;

public enum MinigameState
{
    /// <summary>Nothing has been played yet.</summary>
    LevelSelect,
    InProgress,

    /// <summary>A level has been won, until the next one begins.</summary>
    Completed,
}
