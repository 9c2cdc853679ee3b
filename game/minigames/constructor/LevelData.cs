namespace Mollips.ConstructorMinigame;

/// <summary>A formation to build, and what it brings.</summary>
public sealed class LevelData : DataAsset
{
    public int id;
    public string name = "";

    /// <summary>The player places these; at least one.</summary>
    public List<TargetBlockData> activeBlocks = [];

    /// <summary>Only the editor shows them.</summary>
    public List<TargetBlockData> disabledBlocks = [];

    /// <summary>They stand from the beginning.</summary>
    public List<TargetBlockData> staticBlocks = [];

    /// <summary>The path of <see cref="finalTargetGraphic"/>; empty for none.</summary>
    public string finalTargetGraphicPath = "";

    public Vector3 finalTargetGraphicPos, finalTargetGraphicScale = Vector3.One;
    public CurrencyItem rewardCurrency = new(Currencies.Star);
    public int rewardAmount;
    public LevelState levelState;

    /// <summary>Hides the finished formation.</summary>
    public Sprite? finalTargetGraphic => finalTargetGraphicPath == "" ? null : Resources.Sprite(finalTargetGraphicPath);
}
