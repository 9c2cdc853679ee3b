namespace Engine;

/// <summary>A sprite that fills its rectangle.</summary>
public sealed class Image : Graphic
{
    Sprite? sprite;
    float fillAmount = 1;
    bool keepsAspect;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (ReferenceEquals(sprite, value)) return;
            sprite = value;
            PreferredSizeChanged();
        }
    }

    /// <summary>How much of it shows, from the left: 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (fillAmount == value) return;
            fillAmount = value;
            Redraw();
        }
    }

    /// <summary>Fits into the rectangle instead of stretching to it.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set
        {
            keepsAspect = value;
            Redraw();
        }
    }

    public override Vector2 PreferredSize => sprite is null ? Vector2.Zero : sprite.Size * 100;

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
        if (sprite is null || rect.Width <= 0 || rect.Height <= 0 || fillAmount <= 0) return;
        if (keepsAspect && sprite.Size.X > 0 && sprite.Size.Y > 0)
        {
            Vector2 fitted = sprite.Size * MathF.Min(rect.Width / sprite.Size.X, rect.Height / sprite.Size.Y);
            Vector2 corner = rect.Centre - (fitted / 2);
            rect = new Rect(corner.X, corner.Y, fitted.X, fitted.Y);
        }

        shape.Add(sprite, rect with { Width = rect.Width * fillAmount }, new Rect(0, 0, fillAmount, 1), tint.Packed());
    }
}
