namespace Engine;

/// <summary>Shows a sprite in the world at any size round its middle; its edges keep their form, as those of picture frames do.</summary>
public sealed class SlicedRenderer : Renderer
{
    readonly Shape shape = new();

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            Fill();
        }
    }

    /// <summary>In units.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Fill();
        }
    }

    /// <summary>So much on all sides keeps its form, in units of the drawing.</summary>
    public float Edge
    {
        get;
        set
        {
            field = value;
            Fill();
        }
    }

    public override Bounds WorldBounds
    {
        get
        {
            Vector3 half = new Vector3(Size / 2, 0) * Transform.WorldScale;
            return new Bounds(Transform.Position - half, Transform.Position + half);
        }
    }

    protected internal override void Draw(DrawList list) => shape.Draw(list, Transform, SharedMaterial);

    void Fill()
    {
        shape.Clear();
        if (Sprite is not null) shape.AddSliced(Sprite, Rect.Between(Size / -2, Size / 2), Sprite.Size, Edge, Colour.White.Packed());
    }
}
