using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;

namespace Bake;

/// <summary>Lays sprites on atlas pages and writes these, and gives textures of their own to those that repeat.</summary>
public sealed class Atlas
{
    /// <summary>Sprites stand on a grid so far apart that their smaller copies do not touch, down to a sixteenth.</summary>
    const int Grid = 16;

    const int Margin = Grid / 2;

    readonly Packer packer = new(Texture.PageSize / Grid);
    readonly List<List<(PaintedSprite Sprite, int X, int Y)>> pages = [];
    readonly List<PaintedSprite> tiles = [];
    readonly Dictionary<string, ArtIndex.SpriteEntry> known = [];

    /// <summary>The longest side that fits on a page.</summary>
    public const int LargestSide = Texture.PageSize - Grid;

    /// <summary>Places sprites that are seen together, on the last page and new ones.</summary>
    public void Add(IEnumerable<PaintedSprite> sprites)
    {
        int firstPage = Math.Max(pages.Count - 1, 0);
        foreach (PaintedSprite sprite in sprites
            .OrderByDescending(sprite => Math.Max(sprite.Picture.Width, sprite.Picture.Height))
            .ThenByDescending(sprite => Math.Min(sprite.Picture.Width, sprite.Picture.Height)))
        {
            if (sprite.Edge == Edge.Repeats) tiles.Add(sprite);
            else Place(sprite, firstPage);
        }
    }

    /// <summary>Writes all textures, and tells what the game has to know of them.</summary>
    public List<ArtIndex.TextureEntry> Write(string folder)
    {
        List<ArtIndex.TextureEntry> textures = [];
        List<Action> work = [];
        foreach (List<(PaintedSprite Sprite, int X, int Y)> page in pages)
        {
            string file = $"page-{textures.Count}";
            textures.Add(new ArtIndex.TextureEntry(file, Texture.PageSize, Texture.PageSize, false));
            work.Add(() => Pixels.Write(Path.Combine(folder, file), Compose(page), Texture.PageSize, Texture.PageSize));
        }

        foreach (PaintedSprite tile in tiles)
        {
            Picture picture = tile.Picture;
            string file = $"tile-{textures.Count}";
            tile.SetPlace(textures.Count, new Rect(0, 0, 1, 1));
            textures.Add(new ArtIndex.TextureEntry(file, picture.Width, picture.Height, true));
            work.Add(() => Pixels.Write(Path.Combine(folder, file), picture.Pixels, picture.Width, picture.Height));
        }

        Parallel.Invoke([.. work]);
        return textures;
    }

    void Place(PaintedSprite sprite, int firstPage)
    {
        Picture picture = sprite.Picture;
        byte[] hash = SHA256.HashData(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        string look = $"{picture.Width} {sprite.Edge} {Convert.ToHexString(hash)}";
        if (known.TryGetValue(look, out ArtIndex.SpriteEntry same))
        {
            sprite.SetPlace(same.Texture, same.Area);
            return;
        }

        (int page, int column, int row) = packer.Place(Cells(picture.Width), Cells(picture.Height), firstPage);
        int x = (column * Grid) + Margin, y = (row * Grid) + Margin;
        while (page >= pages.Count) pages.Add([]);
        pages[page].Add((sprite, x, y));
        const float Size = Texture.PageSize;
        sprite.SetPlace(page, new Rect(x / Size, y / Size, picture.Width / Size, picture.Height / Size));
        known.Add(look, sprite.Entry);
    }

    static int Cells(int pixels) => (pixels + Grid + Grid - 1) / Grid;

    static uint[] Compose(List<(PaintedSprite Sprite, int X, int Y)> page)
    {
        uint[] pixels = new uint[Texture.PageSize * Texture.PageSize];
        foreach ((PaintedSprite sprite, int x, int y) in page)
        {
            Picture picture = sprite.Picture;
            int beyond = sprite.Edge == Edge.Hard ? Margin : 0;
            for (int row = -beyond; row < picture.Height + beyond; row++)
            {
                int from = Math.Clamp(row, 0, picture.Height - 1) * picture.Width;
                ReadOnlySpan<uint> source = picture.Pixels.AsSpan(from, picture.Width);
                Span<uint> target = pixels.AsSpan(((y + row) * Texture.PageSize) + x - beyond, picture.Width + (2 * beyond));
                source.CopyTo(target[beyond..]);
                target[..beyond].Fill(source[0]);
                target[^beyond..].Fill(source[^1]);
            }
        }

        return pixels;
    }
}
