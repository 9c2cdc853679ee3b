namespace Mollips.JumperV3;

/// <summary>The kinds of scenery. Each has a grid of its own.</summary>
public enum BackgroundObjectType
{
    Stalk,
    Trunk,
    BackgroundStalk1,
    BackgroundStalk2,
    BackgroundHill,
    ForeGrondHill1,
    ForeGrondHill2,
    Ending,
    EndingLine,
}
