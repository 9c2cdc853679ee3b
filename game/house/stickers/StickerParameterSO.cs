namespace Mollips;

/// <summary>A sticker of the player's book, and what earns it.</summary>
public sealed class StickerParameterSO : DataAsset
{
    /// <summary>Saved with the boxes that lie in the house.</summary>
    public int id;

    /// <summary>Of the creature or the story that it belongs to.</summary>
    public string key = "";

    public StickerState state;
    public UnlockRequirement unlockRequirement;
    public Sprite? sprite;
    public string description = "";
}
