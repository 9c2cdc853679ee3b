namespace Engine;

/// <summary>Puts rectangles of any size side by side, or one below the other.</summary>
public sealed class StackLayout : Layout
{
    public bool IsVertical { get; init; }

    /// <summary>
    /// Uses all the width there is: one below the other, each is as wide as that; side by side, the first takes what the others leave.
    /// </summary>
    public bool FillsWidth { get; init; }

    /// <summary>One below the other, the last takes the height that the others leave, unless it has just the height that it needs.</summary>
    public bool FillsHeight { get; init; }

    internal override Vector2 PreferredSize(RectTransform rect, float width) => Content(rect, width - (2 * Padding.X)) + (2 * Padding);

    internal override void Arrange(RectTransform rect)
    {
        float width = rect.Size.X - (2 * Padding.X);
        Vector2 content = Content(rect, width);
        Vector2 at = Begin(rect, content);
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            RectTransform child = (RectTransform)rect[i];
            Vector2 size = SizeOf(rect, child, width);
            Vector2 free = content - size;
            if (IsVertical)
            {
                if (FillsHeight && child.Fitter is not { Height: true } && IsLast(rect, i)) size.Y = MathF.Max(0, rect.Size.Y - Padding.Y - at.Y);
                child.Put(new Vector2(at.X + (free.X * Alignment.X), at.Y), size);
                at.Y += size.Y + Spacing;
            }
            else
            {
                child.Put(new Vector2(at.X, at.Y + (free.Y * (1 - Alignment.Y))), size);
                at.X += size.X + Spacing;
            }
        }
    }

    static bool IsLast(RectTransform rect, int index)
    {
        while (++index < rect.ChildCount)
        {
            if (IsArranged(rect[index])) return false;
        }

        return true;
    }

    Vector2 Content(RectTransform rect, float width)
    {
        Vector2 sum = Vector2.Zero, largest = Vector2.Zero;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            Vector2 size = SizeOf(rect, (RectTransform)rect[i], width);
            if (largest != Vector2.Zero) sum += new Vector2(Spacing);
            sum += size;
            largest = Vector2.Max(largest, size);
        }

        return IsVertical ? new Vector2(largest.X, sum.Y) : new Vector2(sum.X, largest.Y);
    }

    Vector2 SizeOf(RectTransform rect, RectTransform child, float width)
    {
        if (!FillsWidth) return child.SizeInLayout();
        if (IsVertical) return child.SizeInLayout(width);
        bool isFirst = true;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            if (isFirst && rect[i] != child) return child.SizeInLayout();
            if (!isFirst) width -= ((RectTransform)rect[i]).SizeInLayout().X + Spacing;
            isFirst = false;
        }

        return child.SizeInLayout(MathF.Max(0, width));
    }
}
