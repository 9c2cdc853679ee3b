namespace Engine;

/// <summary>One SVG file: its sprites and its marked places, all measured from the same point 0,0.</summary>
public sealed class Artwork
{
    readonly ArtIndex.DrawingEntry entry;
    readonly Func<int, Texture> textureOf;
    readonly Sprite?[] sprites;

    internal Artwork(ArtIndex.DrawingEntry entry, Func<int, Texture> textureOf)
    {
        this.entry = entry;
        this.textureOf = textureOf;
        sprites = new Sprite?[entry.Sprites.Length];
    }

    /// <summary>All sprites from back to front, variants such as "door.open" included.</summary>
    public IEnumerable<Sprite> Sprites => Enumerable.Range(0, sprites.Length).Select(At);

    /// <summary>Only what the drawing shows by itself.</summary>
    public IEnumerable<Sprite> Shown => Enumerable.Range(0, sprites.Length).Where(i => !entry.Sprites[i].IsHidden).Select(At);

    public Sprite? Sprite(string name)
    {
        int index = Array.FindIndex(entry.Sprites, sprite => sprite.Name == name);
        return index < 0 ? null : At(index);
    }

    /// <summary>The place of the group "at.NAME", in units, y up. When there is no such mark, it is none and the log says so.</summary>
    public Vector2? Mark(string name)
    {
        if (FindMark(name) is { } place) return place;
        Resources.ReportMissing<Artwork>("mark", $"{entry.Path}/at.{name}");
        return null;
    }

    /// <summary>The same of a mark that may be missing.</summary>
    public Vector2? FindMark(string name)
    {
        int index = Array.FindIndex(entry.Marks, mark => mark.Name == name);
        return index < 0 ? null : entry.Marks[index].Place;
    }

    Sprite At(int index)
    {
        ArtIndex.SpriteEntry sprite = entry.Sprites[index];
        return sprites[index] ??= new Sprite(sprite.Name, textureOf(sprite.Texture), sprite.Place, sprite.Area);
    }
}
