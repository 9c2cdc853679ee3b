namespace Mollips;

/// <summary>How the surfaces of the house are drawn.</summary>
public static class HouseShaders
{
    /// <summary>A highlight band at "_ShinePos" crosses the picture; -0.4 and 0.4 lie outside.</summary>
    public static readonly Shader BoxShine = new("box-shine");

    /// <summary>A small piece of a pale pattern, in deeper tones.</summary>
    public static readonly Shader Swatch = new("swatch");

    public static readonly Shader Wall = new("wall"), Floor = new("floor"), WallEdge = new("wall-edge"), Baseboard = new("baseboard");
}
