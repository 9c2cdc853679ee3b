namespace Engine;

/// <summary>Puts rectangles of any size side by side, or one below the other.</summary>
public sealed class StackLayout : Layout
{
    public bool IsVertical { get; init; }

    internal override Vector2 PreferredSize(RectTransform rect, float width) => Content(rect) + (2 * Padding);

    internal override void Arrange(RectTransform rect)
    {
        Vector2 content = Content(rect);
        Vector2 at = Begin(rect, content);
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            RectTransform child = (RectTransform)rect[i];
            Vector2 size = child.SizeInLayout();
            Vector2 free = content - size;
            if (IsVertical)
            {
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

    Vector2 Content(RectTransform rect)
    {
        Vector2 sum = Vector2.Zero, largest = Vector2.Zero;
        for (int i = 0; i < rect.ChildCount; i++)
        {
            if (!IsArranged(rect[i])) continue;
            Vector2 size = ((RectTransform)rect[i]).SizeInLayout();
            if (largest != Vector2.Zero) sum += new Vector2(Spacing);
            sum += size;
            largest = Vector2.Max(largest, size);
        }

        return IsVertical ? new Vector2(largest.X, sum.Y) : new Vector2(sum.X, largest.Y);
    }
}
