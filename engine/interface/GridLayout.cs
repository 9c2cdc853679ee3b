namespace Engine;

/// <summary>Puts rectangles into equal cells, row by row from the top.</summary>
public sealed class GridLayout : Layout
{
    Vector2 cellSize = new(100);
    int columns;

    public Vector2 CellSize
    {
        get => cellSize;
        set
        {
            cellSize = value;
            Changed();
        }
    }

    /// <summary>Cells in a row; 0: as many as there is room for.</summary>
    public int Columns
    {
        get => columns;
        set
        {
            columns = value;
            Changed();
        }
    }

    internal override Vector2 PreferredSize(RectTransform rect, float width)
    {
        int count = Count(rect), inRow = InRow(width, count);
        return Extent(inRow, (count + inRow - 1) / inRow) + (2 * Padding);
    }

    internal override void Arrange(RectTransform rect)
    {
        int count = Count(rect), inRow = InRow(rect.Size.X, count);
        Vector2 begin = Begin(rect, Extent(Math.Min(inRow, count), (count + inRow - 1) / inRow));
        int cell = 0;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            (int row, int column) = Math.DivRem(cell++, inRow);
            ((RectTransform)rect[i]).Put(begin + ((cellSize + new Vector2(Spacing)) * new Vector2(column, row)), cellSize);
        }
    }

    static int Count(RectTransform rect)
    {
        int count = 0;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (IsArranged(rect[i])) count++;
        }

        return count;
    }

    int InRow(float width, int count)
    {
        if (columns > 0) return columns;
        int room = (int)((width - (2 * Padding.X) + Spacing + 0.001f) / MathF.Max(1, cellSize.X + Spacing));
        return Math.Clamp(room, 1, Math.Max(1, count));
    }

    Vector2 Extent(int across, int down) =>
        new(Length(across, cellSize.X), Length(down, cellSize.Y));

    float Length(int cells, float size) => cells == 0 ? 0 : (cells * (size + Spacing)) - Spacing;
}
