namespace Mollips.DecorateMode;

/// <summary>What runs along the foot of a wall.</summary>
public sealed class DecorationBaseboardSO(string tag, string picture) : DecorationParameterSO(tag, picture)
{
    /// <summary>Tiles in a width of 20 units, however wide the room.</summary>
    public float RepeatX => 20 / (Sprite?.Size.X ?? 1);

    /// <summary>The share of the strip that it covers, from its foot.</summary>
    public float Height { get; init; } = 1;
}
