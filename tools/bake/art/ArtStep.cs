using System.Collections.Concurrent;
using System.Text.Json;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Bake;

/// <summary>SVG drawings and letters become sprites on atlas pages; walls and floors become textures that repeat.</summary>
public sealed class ArtStep : Step
{
    /// <summary>A window of 2560 x 1440 shows 1.6 pixels for one of the drawing's.</summary>
    const float Density = 2;

    /// <summary>Clear pixels that belong to a sprite, so that its edges stay smooth when it turns.</summary>
    const int Border = 2;

    /// <summary>Sprites stand apart so far, on corners of such a grid, that their smaller copies do not touch down to 1/8.</summary>
    const int Grid = 8;

    const int PageSize = Texture.PageSize;

    public override string Name => "art";

    public override string[] Inputs => ["art"];

    /// <param name="Tile">Repeats, and becomes a texture of its own.</param>
    sealed record Baked(string Name, bool IsHidden, bool Tile, Picture Picture)
    {
        public ArtIndex.SpriteEntry Entry { get; set; }
    }

    sealed record Drawing(string Path, List<Baked> Sprites, List<ArtIndex.MarkEntry> Marks);

    public override void Run(string assets, string output)
    {
        string art = Path.Combine(assets, "art");
        ConcurrentBag<Drawing> drawings = [];
        ConcurrentBag<Exception> faults = [];
        Parallel.ForEach(Directory.GetFiles(art, "*.*", SearchOption.AllDirectories), file =>
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/');
            try
            {
                if (file.EndsWith(".svg", StringComparison.Ordinal)) drawings.Add(Paint(path, new SvgFile(file)));
                else if (path == "letters") drawings.Add(PaintLetters(path, file));
            }
            catch (BakeError fault)
            {
                faults.Add(fault);
            }
        });
        if (!faults.IsEmpty) throw new AggregateException(faults);

        List<ArtIndex.TextureEntry> textures = [];
        List<Action> writing = [];
        Drawing[] sorted = [.. drawings.OrderBy(drawing => drawing.Path, StringComparer.Ordinal)];
        foreach (IGrouping<string, Drawing> group in sorted.GroupBy(drawing => Path.GetDirectoryName(drawing.Path) ?? "")) Pack(group, textures, writing, output);
        foreach (Drawing drawing in sorted)
        {
            foreach (Baked tile in drawing.Sprites.Where(sprite => sprite.Tile)) AddTile(drawing, tile, textures, writing, output);
        }

        Parallel.Invoke([.. writing]);
        ArtIndex index = new(textures, [.. sorted.Select(drawing =>
            new ArtIndex.DrawingEntry(drawing.Path, [.. drawing.Sprites.Select(sprite => sprite.Entry)], [.. drawing.Marks]))]);
        index.Write(File.Create(Path.Combine(output, ArtIndex.FileName)));
    }

    static Drawing Paint(string path, SvgFile file)
    {
        Drawing drawing = new(path, [], []);
        foreach (XElement group in file.Groups)
        {
            string name = SvgFile.NameOf(group);
            if (SvgFile.IsMark(group))
            {
                Vector2 place = file.PlaceOf(group);
                drawing.Marks.Add(new ArtIndex.MarkEntry(name["at.".Length..], new Vector2(place.X, -place.Y) / 100));
                continue;
            }

            bool tile = group.Attribute("data-tile") != null;
            using SKPicture picture = file.Draw(group);
            Picture painted = Paint(picture, tile ? 0 : Border) ?? throw file.Fault(group, "it shows nothing");
            drawing.Sprites.Add(new Baked(name, SvgFile.IsHidden(group), tile, painted));
        }

        return drawing;
    }

    static Picture? Paint(SKPicture drawing, int border)
    {
        Picture? picture = Picture.Paint(drawing, Density, border);
        if (picture == null) return null;
        float excess = Math.Max(picture.Width, picture.Height) / (float)(PageSize - Grid);
        return excess <= 1 ? picture : Picture.Paint(drawing, Density / excess * 0.99f, border);
    }

    /// <summary>Letters are white sprites on their base line; the mark of a letter is where the next one begins.</summary>
    static Drawing PaintLetters(string path, string file)
    {
        Drawing drawing = new(path, [], []);
        using JsonDocument letters = JsonDocument.Parse(File.ReadAllText(file));
        using SKPaint pen = new()
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = letters.RootElement.GetProperty("stroke").GetSingle(),
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = SKColors.White,
        };
        foreach (JsonProperty letter in letters.RootElement.GetProperty("glyphs").EnumerateObject())
        {
            drawing.Marks.Add(new ArtIndex.MarkEntry(letter.Name, new Vector2(letter.Value.GetProperty("w").GetSingle() / 100, 0)));
            using SKPath? line = SKPath.ParseSvgPathData(letter.Value.GetProperty("d").GetString());
            if (line == null) throw new BakeError(file, 0, $"letter '{letter.Name}': its line cannot be read");
            if (line.IsEmpty) continue;
            using SKPictureRecorder recorder = new();
            SKCanvas canvas = recorder.BeginRecording(new SKRect(0, 0, 2 * SvgFile.Reach, 2 * SvgFile.Reach));
            canvas.Translate(SvgFile.Reach, SvgFile.Reach);
            canvas.DrawPath(line, pen);
            using SKPicture picture = recorder.EndRecording();
            drawing.Sprites.Add(new Baked(letter.Name, false, false, Paint(picture, Border)!));
        }

        return drawing;
    }

    static void Pack(IEnumerable<Drawing> drawings, List<ArtIndex.TextureEntry> textures, List<Action> writing, string output)
    {
        Packer packer = new(PageSize / Grid);
        List<List<(Picture Picture, int X, int Y)>> pages = [];
        int firstPage = textures.Count;
        foreach (Baked sprite in drawings.SelectMany(drawing => drawing.Sprites).Where(sprite => !sprite.Tile)
            .OrderByDescending(sprite => Math.Max(sprite.Picture.Width, sprite.Picture.Height)).ThenByDescending(sprite => sprite.Picture.Width))
        {
            Picture picture = sprite.Picture;
            (int page, int x, int y) = packer.Place(Cells(picture.Width), Cells(picture.Height));
            x = (x * Grid) + (Grid / 2);
            y = (y * Grid) + (Grid / 2);
            if (page == pages.Count)
            {
                pages.Add([]);
                textures.Add(new ArtIndex.TextureEntry($"page-{textures.Count}", PageSize, PageSize, false));
            }

            pages[page].Add((picture, x, y));
            Rect area = new(x / (float)PageSize, y / (float)PageSize, picture.Width / (float)PageSize, picture.Height / (float)PageSize);
            sprite.Entry = new ArtIndex.SpriteEntry(sprite.Name, sprite.IsHidden, firstPage + page, PlaceOf(picture), area);
        }

        for (int i = 0; i < pages.Count; i++)
        {
            List<(Picture Picture, int X, int Y)> content = pages[i];
            string file = Path.Combine(output, textures[firstPage + i].File);
            writing.Add(() => WritePage(file, content));
        }
    }

    static int Cells(int pixels) => (pixels + Grid + Grid - 1) / Grid;

    static Rect PlaceOf(Picture picture)
    {
        float unit = picture.Density * 100;
        return new Rect(picture.Left / unit, picture.Bottom / unit, picture.Width / unit, picture.Height / unit);
    }

    static void WritePage(string file, List<(Picture Picture, int X, int Y)> content)
    {
        uint[] pixels = new uint[PageSize * PageSize];
        foreach ((Picture picture, int x, int y) in content)
        {
            for (int row = 0; row < picture.Height; row++)
            {
                picture.Pixels.AsSpan(row * picture.Width, picture.Width).CopyTo(pixels.AsSpan(((y + row) * PageSize) + x));
            }
        }

        Pixels.Write(file, pixels, PageSize, PageSize);
    }

    static void AddTile(Drawing drawing, Baked tile, List<ArtIndex.TextureEntry> textures, List<Action> writing, string output)
    {
        Picture picture = tile.Picture;
        string file = $"tile-{textures.Count}";
        tile.Entry = new ArtIndex.SpriteEntry(tile.Name, tile.IsHidden, textures.Count, PlaceOf(picture), new Rect(0, 0, 1, 1));
        textures.Add(new ArtIndex.TextureEntry(file, picture.Width, picture.Height, true));
        writing.Add(() => Pixels.Write(Path.Combine(output, file), picture.Pixels, picture.Width, picture.Height));
    }
}
