namespace Mollips;

/// <summary>What the box of an item looks like.</summary>
public record struct ItemBoxData(BoxType boxType, Vector3 scaleOverride, Vector3 positionModifier);
