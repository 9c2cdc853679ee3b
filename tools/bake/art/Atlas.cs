using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;

namespace Bake;

/// <summary>Lays sprites on atlas pages and writes these. What repeats or is too large for a page gets a texture of its own.</summary>
public sealed class Atlas
{
    /// <summary>Sprites stand on a grid so far apart that their smaller copies do not touch, down to an eighth.</summary>
    const int Grid = 8;

    const int Margin = Grid / 2;

    const int PageCells = Texture.PageSize / Grid, LargestOnPage = Texture.PageSize - Grid;

    readonly Packer packer = new(PageCells);
    readonly List<List<(PaintedSprite Sprite, int X, int Y)>> pages = [];
    readonly List<PaintedSprite> loners = [];
    readonly Dictionary<string, ArtIndex.SpriteEntry> known = [];

    /// <summary>
    /// Places sprites that are seen together on as few pages as may be: on the last one where all of them find room, else on new ones.
    /// </summary>
    public void Add(IEnumerable<PaintedSprite> sprites)
    {
        ILookup<bool, PaintedSprite> byRoom = sprites
            .OrderByDescending(sprite => Math.Max(sprite.Picture.Width, sprite.Picture.Height))
            .ThenByDescending(sprite => Math.Min(sprite.Picture.Width, sprite.Picture.Height))
            .ToLookup(sprite => sprite.Edge != Edge.Repeats && Math.Max(sprite.Picture.Width, sprite.Picture.Height) <= LargestOnPage);
        loners.AddRange(byRoom[false]);

        // A little room is always lost between sprites.
        const float Usable = 0.9f * PageCells * PageCells;
        bool fits = pages.Count > 0 && byRoom[true].Concat(pages[^1].Select(placed => placed.Sprite)).Sum(AreaOf) < Usable;
        int firstPage = fits ? pages.Count - 1 : pages.Count;
        foreach (PaintedSprite sprite in byRoom[true]) Place(sprite, firstPage);
    }

    /// <summary>Writes all textures, and tells what the game has to know of them.</summary>
    public List<ArtIndex.TextureEntry> Write(string folder)
    {
        List<ArtIndex.TextureEntry> textures = [];
        List<Action> work = [];
        foreach (List<(PaintedSprite Sprite, int X, int Y)> page in pages)
        {
            string file = $"page-{textures.Count}";
            textures.Add(new ArtIndex.TextureEntry(file, Texture.PageSize, Texture.PageSize, IsPage: true, Repeats: false));
            work.Add(() => Pixels.Write(Path.Combine(folder, file), Compose(page), Texture.PageSize, Texture.PageSize));
        }

        foreach (PaintedSprite sprite in loners)
        {
            Picture picture = sprite.Picture;
            string file = $"sprite-{textures.Count}";
            sprite.SetPlace(textures.Count, new Rect(0, 0, 1, 1));
            textures.Add(new ArtIndex.TextureEntry(file, picture.Width, picture.Height, IsPage: false, sprite.Edge == Edge.Repeats));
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

    static int AreaOf(PaintedSprite sprite) => Cells(sprite.Picture.Width) * Cells(sprite.Picture.Height);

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
