using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Bake;

/// <summary>One drawing. Every named group at its top level is a sprite, or a mark when the name begins with "at.".</summary>
public sealed partial class SvgFile
{
    /// <summary>Drawings lie within this distance of their point 0,0, in pixels.</summary>
    public const int Reach = 4096;

    /// <summary>The sprite that shows all of a drawing.</summary>
    public const string Portrait = "portrait";

    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    static readonly HashSet<string> drawable =
    [
        "svg", "defs", "g", "use", "image", "path", "ellipse", "circle", "rect",
        "linearGradient", "radialGradient", "stop", "pattern", "clipPath",
    ];

    static readonly string[] unsupported = ["style", "class", "filter", "mask"];

    readonly string path;
    readonly XElement root;
    readonly HashSet<string> names = [];

    public SvgFile(string path)
    {
        this.path = path;
        try
        {
            root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException fault)
        {
            throw new BakeError(path, fault.LineNumber, fault.Message);
        }

        foreach (XElement element in root.Descendants())
        {
            string? name = element.Attribute("id")?.Value;
            if (name != null && !names.Add(name)) throw Fault(element, $"the name '{name}' is there twice");
        }

        foreach (XElement element in root.DescendantsAndSelf()) Check(element);
        int count = 0;
        foreach (XElement image in root.Descendants(svg + "image").ToArray()) image.ReplaceWith(Insert(image, $"image-{++count}-"));
        Groups = [.. root.Elements(svg + "g").Where(group => group.Attribute("id") != null)];
        if (root.Attribute("data-portrait") != null) Groups = [.. Groups, Join(Portrait)];
    }

    /// <summary>The named groups, marks included, from back to front.</summary>
    public IReadOnlyList<XElement> Groups { get; }

    /// <summary>All that a drawing is made of: its own file and those of the drawings in it.</summary>
    public static byte[] ReadAll(string path)
    {
        string text = File.ReadAllText(path);
        return [.. Encoding.UTF8.GetBytes(text), .. Images().Matches(text).Select(image => Beside(path, image.Groups[1].Value))
            .Where(File.Exists).SelectMany(ReadAll)];
    }

    public static string NameOf(XElement group) => group.Attribute("id")!.Value;

    public static bool IsMark(XElement group) => NameOf(group).StartsWith("at.", StringComparison.Ordinal);

    public static bool IsHidden(XElement group) => group.Attribute("display")?.Value == "none";

    /// <summary>The place of a mark, in pixels, y down.</summary>
    public Vector2 PlaceOf(XElement mark)
    {
        Match match = Translation().Match(mark.Attribute("transform")?.Value ?? "");
        if (!match.Success) throw Fault(mark, "a mark needs transform=\"translate(x y)\"");
        return new Vector2(Number(match.Groups[1].Value), Number(match.Groups[2].Value));
    }

    public Edge EdgeOf(XElement sprite)
    {
        string? edge = sprite.Attribute("data-edge")?.Value;
        if (edge is null) return Edge.Clear;
        return Enum.TryParse(edge, true, out Edge known) ? known : throw Fault(sprite, "data-edge is hard or repeats");
    }

    public float DensityOf(XElement sprite)
    {
        string? density = sprite.Attribute("data-density")?.Value;
        if (density is null) return Picture.FullDensity;
        return float.TryParse(density, CultureInfo.InvariantCulture, out float number) && number is > 0 and <= 4
            ? number
            : throw Fault(sprite, "data-density is a number up to 4");
    }

    /// <summary>One group alone, its point 0,0 at <see cref="Reach"/>. Its own transform only lays out a sheet: it is left out.</summary>
    public SKPicture Draw(XElement group)
    {
        XElement alone = new(group);
        alone.SetAttributeValue("transform", null);
        alone.SetAttributeValue("display", null);
        XElement page = new(
            svg + "svg",
            new XAttribute("viewBox", $"{-Reach} {-Reach} {2 * Reach} {2 * Reach}"),
            new XAttribute("width", 2 * Reach),
            new XAttribute("height", 2 * Reach),
            root.Elements(svg + "defs"),
            new XElement(svg + "defs", SharedBy(alone)),
            alone);

        // In a layer of its own the edge of what is cut is smoothed once; else each shape below the last shines through there.
        foreach (XElement cut in page.Descendants().Where(static each => each.Attribute("clip-path") != null))
        {
            if (cut.Attribute("opacity") == null) cut.SetAttributeValue("opacity", "0.999");
        }

        try
        {
            return new SKSvg().FromSvg(page.ToString(SaveOptions.DisableFormatting)) ?? throw Fault(group, "it cannot be drawn");
        }
        catch (Exception fault) when (fault is not BakeError)
        {
            throw Fault(group, $"it cannot be drawn: {fault.Message}");
        }
    }

    public BakeError Fault(XElement element, string text)
    {
        string? group = element.AncestorsAndSelf().LastOrDefault(each => each.Parent == root)?.Attribute("id")?.Value;
        return new BakeError(path, ((IXmlLineInfo)element).LineNumber, group == null ? text : $"group '{group}': {text}");
    }

    /// <summary>The other groups that a group shows as parts of itself.</summary>
    IEnumerable<XElement> SharedBy(XElement alone)
    {
        foreach (string name in alone.Descendants(svg + "use").Select(TargetOf).Distinct())
        {
            if (Groups.FirstOrDefault(group => NameOf(group) == name) is not { } group || group == alone) continue;
            XElement shared = new(group);
            shared.SetAttributeValue("display", null);
            yield return shared;
            foreach (XElement deeper in SharedBy(group)) yield return deeper;
        }
    }

    /// <summary>Another drawing as a group of this one, within the rectangle that the image gives it.</summary>
    /// <param name="prefix">Keeps its names apart from those that are here already.</param>
    XElement Insert(XElement image, string prefix)
    {
        string file = Beside(path, image.Attribute("href")?.Value ?? "");
        if (!File.Exists(file)) throw Fault(image, $"there is no drawing '{image.Attribute("href")?.Value}'");
        SvgFile other = new(file);
        float[] page = [.. (other.root.Attribute("viewBox")?.Value ?? "").Split(' ').Select(Number)];
        float[] place = [.. ((string[])["x", "y", "width", "height"]).Select(side => Number(image.Attribute(side)?.Value ?? "0"))];
        float scale = MathF.Min(place[2] / page[2], place[3] / page[3]);
        Vector2 corner = new(place[0] - (page[0] * scale), place[1] - (page[1] * scale));
        XElement whole = other.Join(prefix);
        whole.SetAttributeValue("display", null);
        whole.SetAttributeValue("transform", string.Create(CultureInfo.InvariantCulture, $"translate({corner.X} {corner.Y}) scale({scale})"));
        whole.AddFirst(other.root.Elements(svg + "defs"), new XElement(svg + "defs", other.SharedBy(whole)));
        foreach (XAttribute attribute in whole.Descendants().Attributes())
        {
            if (attribute.Name == "id") attribute.Value = prefix + attribute.Value;
            else if (attribute.Name == "href") attribute.Value = attribute.Value.Replace("#", "#" + prefix, StringComparison.Ordinal);
            else attribute.Value = Reference().Replace(attribute.Value, $"url(#{prefix}$1)");
        }

        return whole;
    }

    void Check(XElement element)
    {
        if (!drawable.Contains(element.Name.LocalName)) throw Fault(element, $"<{element.Name.LocalName}> cannot be drawn");
        if (element.Name.LocalName != "image" && element.Attribute("href") != null && !names.Contains(TargetOf(element)))
        {
            throw Fault(element, $"there is no '{TargetOf(element)}' in this file");
        }

        foreach (XAttribute attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (unsupported.Contains(name)) throw Fault(element, $"the attribute {name} cannot be drawn");
            foreach (Match reference in Reference().Matches(attribute.Value))
            {
                string target = reference.Groups[1].Value;
                if (!names.Contains(target)) throw Fault(element, $"there is no '{target}' in this file");
            }
        }
    }

    /// <summary>All groups that show, as one.</summary>
    XElement Join(string name) => new(
        svg + "g",
        new XAttribute("id", name),
        new XAttribute("display", "none"),
        Groups.Where(group => !IsMark(group) && !IsHidden(group)));

    static string TargetOf(XElement element) => element.Attribute("href")?.Value.TrimStart('#') ?? "";

    static string Beside(string path, string other) => Path.Combine(Path.GetDirectoryName(path)!, other);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^translate\(\s*(-?[\d.]+)[\s,]+(-?[\d.]+)\s*\)$")]
    private static partial Regex Translation();

    [GeneratedRegex("<image[^>]* href=\"([^\"]*)\"")]
    private static partial Regex Images();

    [GeneratedRegex(@"url\(\s*#([^)]*?)\s*\)")]
    private static partial Regex Reference();
}
