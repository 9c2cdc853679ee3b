namespace Mollips.JumperV3;

/// <summary>A cell of the climb: x in steps of 5, y in steps of 3. Every second row is shifted by half a cell.</summary>
public readonly record struct GridPos(int X, int Y)
{
    public const int Gap = 5, Height = 3;

    public int Row => Y / Height;

    public bool IsMirrored => Row % 2 != 0;

    /// <summary>Where the leaf of this cell grows.</summary>
    public Vector3 PlatformPos => new(IsMirrored ? X : X - (Gap / 2f), Y, 0);

    /// <summary>The cell under a point of the world; the rest of a division keeps its sign.</summary>
    public static GridPos Of(Vector3 point) => new((int)(point.X - (point.X % Gap)), (int)(point.Y - (point.Y % Height)));

    /// <summary>The next cell on the way up.</summary>
    public GridPos Above(Side side)
    {
        int left = IsMirrored ? X : X - Gap;
        return new GridPos(side == Side.Left ? left : left + Gap, Y + Height);
    }

    public GridPos Up(int rows) => this with { Y = Y + (rows * Height) };
}
