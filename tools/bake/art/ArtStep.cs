using System.Collections.Concurrent;
using System.Text.Json;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Bake;

/// <summary>SVG drawings and letters become sprites on atlas pages; walls and floors become textures that repeat.</summary>
public sealed class ArtStep : Step
{
    const string PagesFile = "pages.txt", LettersFile = "letters.json";

    public override string Name => "art";

    public override string[] Inputs => ["art"];

    public override string? Format => "engine/resources/ArtIndex.cs";

    public override void Run(string assets, string output)
    {
        string art = Path.Combine(assets, "art");
        MadeBefore<PaintedDrawing> known = new(Path.Combine(assets, "..", "artifacts", "painted"), PaintedFile.Read, PaintedFile.Write);
        ConcurrentDictionary<string, PaintedDrawing> drawings = [];
        ConcurrentBag<Exception> faults = [];
        Parallel.ForEach(Files.In(art, isDeep: true), file =>
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/');
            try
            {
                if (Path.GetFileName(file) == LettersFile) drawings[path] = PaintLetters(path, file);
                if (!file.EndsWith(".svg", StringComparison.Ordinal)) return;
                drawings[path] = known.Find(SvgFile.ReadAll(file), () => Paint(path, new SvgFile(file))) with { Path = path };
            }
            catch (BakeError fault)
            {
                faults.Add(fault);
            }
        });
        if (!faults.IsEmpty) throw new AggregateException(faults);
        known.ForgetOthers();

        Atlas atlas = new();
        foreach (List<PaintedDrawing> seenTogether in PageOrder.Read(Path.Combine(art, PagesFile), drawings))
        {
            atlas.Add(seenTogether.SelectMany(drawing => drawing.Sprites).Where(sprite => sprite.Name != SvgFile.Portrait));
        }

        // Whoever shows one portrait shows them all.
        atlas.Add(drawings.OrderBy(drawing => drawing.Key, StringComparer.Ordinal)
            .SelectMany(drawing => drawing.Value.Sprites).Where(sprite => sprite.Name == SvgFile.Portrait));

        List<ArtIndex.TextureEntry> textures = atlas.Write(output);
        IEnumerable<PaintedDrawing> sorted = drawings.Values.OrderBy(drawing => drawing.Path, StringComparer.Ordinal);
        ArtIndex index = new(textures, [.. sorted.Select(drawing => drawing.Entry)]);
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

            Edge edge = file.EdgeOf(group);
            using SKPicture lines = file.Draw(group);
            Picture picture = Picture.Paint(lines, file.DensityOf(group), edge) ?? throw file.Fault(group, "it shows nothing");
            drawing.Sprites.Add(new PaintedSprite(name, SvgFile.IsHidden(group), edge, picture));
        }

        return drawing;
    }

    /// <summary>Letters are white sprites on their base line; the mark of a letter is where the next one begins.</summary>
    static PaintedDrawing PaintLetters(string path, string file)
    {
        PaintedDrawing drawing = new(path, [], []);
        using JsonFile letters = new(file);
        using SKPaint pen = new()
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = letters.Root.GetProperty("stroke").GetSingle(),
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = SKColors.White,
        };
        foreach (JsonProperty letter in letters.Root.GetProperty("glyphs").EnumerateObject())
        {
            float width = letter.Value.GetProperty("w").GetSingle() / 100;
            drawing.Marks.Add(new ArtIndex.MarkEntry(letter.Name, new Vector2(width, 0)));
            using SKPath? line = SKPath.ParseSvgPathData(letter.Value.GetProperty("d").GetString());
            if (line == null) throw letters.Fault(letter.Name, "its line cannot be read");
            if (line.IsEmpty) continue;
            using SKPictureRecorder recorder = new();
            SKCanvas canvas = recorder.BeginRecording(new SKRect(0, 0, 2 * SvgFile.Reach, 2 * SvgFile.Reach));
            canvas.Translate(SvgFile.Reach, SvgFile.Reach);
            canvas.DrawPath(line, pen);
            using SKPicture lines = recorder.EndRecording();
            Picture picture = Picture.Paint(lines, Picture.FullDensity, Edge.Clear)!;
            drawing.Sprites.Add(new PaintedSprite(letter.Name, IsHidden: false, Edge.Clear, picture));
        }

        return drawing;
    }
}
