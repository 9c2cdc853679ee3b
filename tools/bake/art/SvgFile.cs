using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Bake;

/// <summary>One drawing: every group at its top level that has a name is a sprite, or a mark when the name begins with "at.".</summary>
public sealed partial class SvgFile
{
    /// <summary>Drawings lie within this distance of their point 0,0, in pixels.</summary>
    public const int Reach = 4096;

    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    static readonly HashSet<string> drawable =
    [
        "svg", "defs", "g", "path", "ellipse", "circle", "rect", "linearGradient", "radialGradient", "stop", "pattern", "clipPath",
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
            if (element.Attribute("id") is { } id && !names.Add(id.Value)) throw Fault(element, $"the name '{id.Value}' is there twice");
        }

        foreach (XElement element in root.DescendantsAndSelf()) Check(element);
        Groups = [.. root.Elements(svg + "g").Where(group => group.Attribute("id") != null)];
    }

    /// <summary>The named groups, marks included, from back to front.</summary>
    public IReadOnlyList<XElement> Groups { get; }

    public static string NameOf(XElement group) => group.Attribute("id")!.Value;

    public static bool IsMark(XElement group) => NameOf(group).StartsWith("at.", StringComparison.Ordinal);

    public static bool IsHidden(XElement group) => group.Attribute("display")?.Value == "none";

    /// <summary>The place of a mark, in pixels, y down.</summary>
    public Vector2 PlaceOf(XElement mark)
    {
        Match match = Translation().Match(mark.Attribute("transform")?.Value ?? "");
        if (!match.Success) throw Fault(mark, "a mark needs transform=\"translate(x y)\"");
        return new Vector2(float.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture), float.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture));
    }

    /// <summary>One group alone, its point 0,0 at <see cref="Reach"/>. Its own transform only lays out the sheet and does not count.</summary>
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
            alone);
        return new SKSvg().FromSvg(page.ToString(SaveOptions.DisableFormatting)) ?? throw Fault(group, "it cannot be drawn");
    }

    public BakeError Fault(XElement element, string text)
    {
        string? group = element.AncestorsAndSelf().LastOrDefault(each => each.Parent == root)?.Attribute("id")?.Value;
        return new BakeError(path, ((IXmlLineInfo)element).LineNumber, group == null ? text : $"group '{group}': {text}");
    }

    void Check(XElement element)
    {
        if (!drawable.Contains(element.Name.LocalName)) throw Fault(element, $"<{element.Name.LocalName}> cannot be drawn");
        foreach (XAttribute attribute in element.Attributes())
        {
            if (unsupported.Contains(attribute.Name.LocalName)) throw Fault(element, $"the attribute {attribute.Name.LocalName} cannot be drawn");
            foreach (Match reference in Reference().Matches(attribute.Value))
            {
                if (!names.Contains(reference.Groups[1].Value)) throw Fault(element, $"there is no '{reference.Groups[1].Value}' in this file");
            }
        }
    }

    [GeneratedRegex(@"^translate\(\s*(-?[\d.]+)[\s,]+(-?[\d.]+)\s*\)$")]
    private static partial Regex Translation();

    [GeneratedRegex(@"url\(\s*#([^)]*?)\s*\)")]
    private static partial Regex Reference();
}
