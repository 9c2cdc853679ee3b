namespace Engine;

/// <summary>A sprite that fills its rectangle.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            PreferredSizeChanged();
        }
    }

    /// <summary>How much of it shows, from the left or as <see cref="FillsRound"/> says: 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Redraw();
        }
    } = 1;

    /// <summary>Fills clockwise from the top, like a clock.</summary>
    public bool FillsRound
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Fits into the rectangle instead of stretching to it.</summary>
    public bool KeepsAspect
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>So much on all sides keeps its form, and only what is between stretches: for panels and bars of any size.</summary>
    public float Edge
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    public override Vector2 PreferredSize => Sprite is null ? Vector2.Zero : Sprite.Size * 100;

    /// <summary>Adds an element that shows a sprite where it lies in its drawing, whose point 0,0 is the parent's pivot.</summary>
    public static Image Draw(SceneObject parent, Sprite? sprite)
    {
        SceneObject element = new(sprite?.Name ?? "missing", parent, rect: true);
        Image image = element.Add(new Image { Sprite = sprite });
        image.SetNativeSize();
        element.Transform.LocalPosition = new Vector3((sprite?.Rect.Centre ?? default) * 100, 0);
        return image;
    }

    /// <summary>Takes the size at which the sprite was drawn.</summary>
    public void SetNativeSize() => RectTransform.Size = PreferredSize;

    private protected override void Fill(Shape shape, Rect rect, Colour tint)
    {
        if (Sprite is null || rect.Width <= 0 || rect.Height <= 0 || FillAmount <= 0) return;
        Vector2 drawn = PreferredSize;
        if (Edge > 0)
        {
            shape.AddSliced(Sprite, rect, drawn, Edge, tint.Packed());
            return;
        }

        if (KeepsAspect && drawn.X > 0 && drawn.Y > 0)
        {
            Vector2 fitted = drawn * MathF.Min(rect.Width / drawn.X, rect.Height / drawn.Y);
            rect = Rect.Between(rect.Centre - (fitted / 2), rect.Centre + (fitted / 2));
        }

        if (FillsRound)
        {
            FillRound(shape, Sprite, rect, tint.Packed());
            return;
        }

        shape.Add(Sprite, rect with { Width = rect.Width * FillAmount }, new Rect(0, 0, FillAmount, 1), tint.Packed());
    }

    /// <summary>The picture in wedges between its middle and its rim, two of which never share a corner.</summary>
    void FillRound(Shape shape, Sprite sprite, Rect rect, uint tint)
    {
        const int Corners = 4;
        Vector2 middle = new(0.5f), from = Rim(0);
        for (int corner = 0; corner <= Corners; corner++)
        {
            // The corners of the picture lie at an eighth, three eighths and so on of the way round.
            float end = MathF.Min(FillAmount, corner < Corners ? (corner + 0.5f) / Corners : 1);
            Vector2 to = Rim(end);
            shape.Add(sprite, rect, middle, from, to, tint);
            if (end >= FillAmount) return;
            from = to;
        }

        static Vector2 Rim(float way)
        {
            (float x, float y) = MathF.SinCos(way * MathF.Tau);
            return new Vector2(0.5f) + (new Vector2(x, y) * (0.5f / MathF.Max(MathF.Abs(x), MathF.Abs(y))));
        }
    }
}
