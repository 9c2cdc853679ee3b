namespace Mollips;

/// <summary>Where the player chooses a minigame.</summary>
public sealed class MinigamePopUpUI : UserInterfaceBase
{
}
