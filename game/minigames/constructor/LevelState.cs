namespace Mollips.ConstructorMinigame;

/// <summary>How far the player has come with a level. The numbers are saved.</summary>
public enum LevelState
{
    Locked = 0,
    Available = 1,
    Completed = 3,
}
