using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Bake;

/// <summary>SVG drawings and letters become sprites on atlas pages; walls and floors become textures that repeat.</summary>
public sealed class ArtStep : Step
{
    /// <summary>Pixels for one of the drawing's. A window of 2560 x 1440 shows 1.6.</summary>
    const float FullDensity = 2;

    /// <summary>Clear pixels that belong to a sprite, so that its edges stay smooth when it turns.</summary>
    const int Border = 2;

    const string PagesFile = "pages.txt", LettersFile = "letters.json";

    public override string Name => "art";

    public override string[] Inputs => ["art"];

    public override string? Format => "engine/resources/ArtIndex.cs";

    public override void Run(string assets, string output)
    {
        string art = Path.Combine(assets, "art");
        ConcurrentDictionary<string, PaintedDrawing> drawings = [];
        ConcurrentBag<Exception> faults = [];
        Parallel.ForEach(Directory.GetFiles(art, "*", SearchOption.AllDirectories), file =>
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/');
            try
            {
                if (file.EndsWith(".svg", StringComparison.Ordinal)) drawings[path] = Paint(path, new SvgFile(file));
                else if (Path.GetFileName(file) == LettersFile) drawings[path] = PaintLetters(path, file);
            }
            catch (BakeError fault)
            {
                faults.Add(fault);
            }
        });
        if (!faults.IsEmpty) throw new AggregateException(faults);

        Atlas atlas = new();
        foreach (List<PaintedDrawing> seenTogether in Arrange(drawings, Path.Combine(art, PagesFile)))
        {
            atlas.Add(seenTogether.SelectMany(drawing => drawing.Sprites));
        }

        List<ArtIndex.TextureEntry> textures = atlas.Write(output);
        ArtIndex index = new(textures, [.. drawings.Values.OrderBy(drawing => drawing.Path, StringComparer.Ordinal).Select(drawing =>
            new ArtIndex.DrawingEntry(drawing.Path, [.. drawing.Sprites.Select(sprite => sprite.Entry)], [.. drawing.Marks]))]);
        index.Write(File.Create(Path.Combine(output, ArtIndex.FileName)));
    }

    static PaintedDrawing Paint(string path, SvgFile file)
    {
        PaintedDrawing drawing = new(path, [], []);
        foreach (XElement group in file.Groups)
        {
            string name = SvgFile.NameOf(group);
            if (SvgFile.IsMark(group))
            {
                Vector2 place = file.PlaceOf(group);
                drawing.Marks.Add(new ArtIndex.MarkEntry(name["at.".Length..], new Vector2(place.X, -place.Y) / 100));
                continue;
            }

            if (!Enum.TryParse(group.Attribute("data-edge")?.Value ?? "clear", ignoreCase: true, out Edge edge)) throw file.Fault(group, "data-edge is hard or repeats");
            float density = float.Parse(group.Attribute("data-density")?.Value ?? "2", CultureInfo.InvariantCulture);
            using SKPicture picture = file.Draw(group);
            Picture painted = Paint(picture, density, edge) ?? throw file.Fault(group, "it shows nothing");
            drawing.Sprites.Add(new PaintedSprite(name, SvgFile.IsHidden(group), edge, painted));
        }

        return drawing;
    }

    static Picture? Paint(SKPicture drawing, float density, Edge edge)
    {
        SKRectI extent = Picture.Find(drawing);
        if (extent.IsEmpty) return null;
        int border = edge == Edge.Clear ? Border : 0;
        Picture picture = Picture.Paint(drawing, extent, density, border);
        float excess = Math.Max(picture.Width, picture.Height) / (float)Atlas.LargestSide;
        if (excess > 1) picture = Picture.Paint(drawing, extent, density / excess * 0.99f, border);

        // Soft light and shadows look the same with far fewer pixels.
        while (picture.Density > 0.1f && Picture.Paint(drawing, extent, picture.Density / 2, border) is var coarser && coarser.LooksLike(picture))
        {
            picture = coarser;
        }

        return picture;
    }

    /// <summary>Letters are white sprites on their base line; the mark of a letter is where the next one begins.</summary>
    static PaintedDrawing PaintLetters(string path, string file)
    {
        PaintedDrawing drawing = new(path, [], []);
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
            drawing.Sprites.Add(new PaintedSprite(letter.Name, false, Edge.Clear, Paint(picture, FullDensity, Edge.Clear)!));
        }

        return drawing;
    }

    /// <summary>Reads which drawings are seen together. Those that the file does not name come last, each by itself.</summary>
    static List<List<PaintedDrawing>> Arrange(IDictionary<string, PaintedDrawing> drawings, string file)
    {
        List<List<PaintedDrawing>> groups = [[]];
        string[] lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        HashSet<string> named = [.. lines.SelectMany(Names)];
        SortedSet<string> left = new(drawings.Keys, StringComparer.Ordinal);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "") groups.Add([]);
            foreach (string name in Names(lines[i]))
            {
                string[] found = [.. left.Where(path => path == name || (path.StartsWith(name + "/", StringComparison.Ordinal) && !named.Contains(path)))];
                if (found.Length == 0) throw new BakeError(file, i + 1, $"there is no drawing '{name}', or an earlier line names it");
                groups[^1].AddRange(found.Select(path => drawings[path]));
                left.ExceptWith(found);
            }
        }

        groups.AddRange(left.Select(path => new List<PaintedDrawing> { drawings[path] }));
        return groups;

        static string[] Names(string line) => line.StartsWith('#') ? [] : line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }
}
