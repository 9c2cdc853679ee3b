namespace Mollips;

/// <summary>The story after which a minigame opens; <see cref="StoryTimeItem.Beginning"/> opens it from the beginning.</summary>
public sealed class MinigameUnlockAsset : DataAsset
{
    public Minigame minigame;
    public StoryTimeItem activeAfterStorytime = new();
}
