namespace Mollips;

/// <summary>Whether the door of a minigame is open. The numbers are saved.</summary>
public enum MinigameState
{
    Locked,
    Unlocked,
}
