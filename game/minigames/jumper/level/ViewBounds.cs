namespace Mollips.JumperV3;

/// <summary>What is filled with leaves and scenery: the view and a little more.</summary>
public readonly record struct ViewBounds(int XMin, int XMax, int YMin, int YMax)
{
    public bool Contains(GridPos point) => point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;
}
