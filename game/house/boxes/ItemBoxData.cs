namespace Mollips;

/// <summary>What the box of an item looks like.</summary>
/// <param name="Paper">The colour of its wrapping; none for the usual one.</param>
public record struct ItemBoxData(BoxType boxType, Vector3 scaleOverride, Vector3 positionModifier, string? Paper = null);
