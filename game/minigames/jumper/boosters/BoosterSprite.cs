namespace Mollips.JumperV3;

/// <summary>What a booster looks like.</summary>
/// <param name="border">Lies round it on a leaf.</param>
public sealed record BoosterSprite(Booster booster, Sprite? sprite, Sprite? border);
