namespace Mollips.ConstructorMinigame;

/// <summary>What all blocks of one kind share.</summary>
public sealed class ConstructorBlockAsset : DataAsset
{
    public required BlockType Type { get; init; }

    /// <summary>Degrees after which the shape looks the same.</summary>
    public required int ShapeRepetitionRotation { get; init; }

    public Sprite? blockSprite, outlineSprite;
}
