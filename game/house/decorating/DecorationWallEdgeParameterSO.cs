namespace Mollips.DecorateMode;

/// <summary>A strip that hangs from the ceiling.</summary>
public sealed class DecorationWallEdgeParameterSO(string tag, string picture) : DecorationParameterSO(tag, picture)
{
    /// <summary>Tiles in a width of 20 units, however wide the room.</summary>
    public float ScaleX => 20 / (Sprite?.Size.X ?? 1);
}
