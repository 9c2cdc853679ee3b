namespace Engine;

/// <summary>Layers of drawing, back to front.</summary>
public static class SortingLayers
{
    public const int Default = 0, ForeGround = 1;

    public static int Number(string name) => name == "ForeGround" ? ForeGround : Default;
}
