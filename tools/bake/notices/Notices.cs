using System.Text;
using System.Xml.Linq;

namespace Bake;

/// <summary>
/// Says whose libraries a program is made with, as their packages tell it. The first lines name them and their licences, up to an empty
/// one: the game shows these. Below stands all that the licences want to be given along.
/// </summary>
public static class Notices
{
    static readonly string[] files = ["LICENSE*", "LICENCE*", "COPYING*", "NOTICE*", "THIRD-PARTY-NOTICES*"];

    static readonly EnumerationOptions anyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    /// <param name="packages">Their folders.</param>
    /// <param name="licences">The folder with the texts of licences that packages only name, such as MIT.txt.</param>
    public static string Collect(IEnumerable<string> packages, string licences)
    {
        StringBuilder names = new(), notices = new();
        SortedSet<string> named = new(StringComparer.Ordinal);
        foreach (string package in packages.Order(StringComparer.OrdinalIgnoreCase))
        {
            string spec = Directory.GetFiles(package, "*.nuspec").Single();
            Dictionary<string, string> about = XDocument.Load(spec).Root!.Elements().First().Elements()
                .ToDictionary(static entry => entry.Name.LocalName, static entry => entry.Value);
            string? licence = about.GetValueOrDefault("license");
            if (File.Exists(Path.Combine(package, licence ?? ""))) licence = null;
            if (licence is not null) named.UnionWith(Choose(licence, spec, licences));
            names.AppendLine($"{about["id"]}: {licence ?? about["authors"]}");
            Begin($"{about["id"]} {about["version"]}");
            notices.AppendLine(about.GetValueOrDefault("copyright") ?? about["authors"]);
            if (about.GetValueOrDefault("projectUrl") is { } page) notices.AppendLine(page);
            if (licence is not null) notices.AppendLine("Licence: " + licence);
            foreach (string file in files.SelectMany(file => Directory.GetFiles(package, file, anyCase))) Add(file);
        }

        foreach (string licence in named)
        {
            Begin(licence);
            Add(Path.Combine(licences, licence + ".txt"));
        }

        return $"{names}{notices}";

        void Begin(string title) => notices.AppendLine().AppendLine("==== " + title);

        void Add(string file) => notices.AppendLine().AppendLine(File.ReadAllText(file).ReplaceLineEndings().Trim());
    }

    /// <summary>The first of several licences whose texts are there: a package may leave the choice, "Unlicense OR MIT".</summary>
    static string[] Choose(string licence, string spec, string licences) =>
        licence.Split(" OR ").Select(static choice => choice.Split(" AND "))
            .FirstOrDefault(choice => Array.TrueForAll(choice, name => File.Exists(Path.Combine(licences, name + ".txt"))))
        ?? throw new BakeError(spec, 0, $"the text of the licence \"{licence}\" is missing in {licences}");
}
