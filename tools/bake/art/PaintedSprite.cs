using Engine;

namespace Bake;

/// <summary>How a sprite ends; the attribute data-edge of its group.</summary>
public enum Edge
{
    /// <summary>Clear pixels lie round it, so that it stays smooth when it turns.</summary>
    Clear,

    /// <summary>It ends sharply and may be stretched.</summary>
    Hard,

    /// <summary>It goes on without a seam, in a texture of its own.</summary>
    Repeats,
}

/// <summary>One group of a drawing in pixels, and then its place in a texture.</summary>
public sealed record PaintedSprite(string Name, bool IsHidden, Edge Edge, Picture Picture)
{
    public ArtIndex.SpriteEntry Entry { get; private set; }

    public void SetPlace(int texture, Rect area)
    {
        float unit = Picture.Density * 100;
        Rect place = new(Picture.Left / unit, Picture.Bottom / unit, Picture.Width / unit, Picture.Height / unit);
        Entry = new ArtIndex.SpriteEntry(Name, IsHidden, texture, place, area);
    }
}

/// <summary>One SVG file, painted.</summary>
public sealed record PaintedDrawing(string Path, List<PaintedSprite> Sprites, List<ArtIndex.MarkEntry> Marks)
{
    public ArtIndex.DrawingEntry Entry => new(Path, [.. Sprites.Select(sprite => sprite.Entry)], [.. Marks]);
}
