using Engine;

namespace Bake;

/// <summary>Plain files that the game reads as they are, under their names without ending; stories and levels are folders among them.</summary>
public sealed class TextStep : Step
{
    const string Texts = "text";

    static readonly string[] folders = ["stories", "levels"];

    public override string Name => "text";

    public override string[] Inputs => [Texts, .. folders];

    public override void Run(string assets, string output)
    {
        Copy(Path.Combine(assets, Texts), output);
        foreach (string folder in folders) Copy(Path.Combine(assets, folder), Path.Combine(output, folder));
    }

    static void Copy(string from, string to)
    {
        foreach (string file in Files.In(from, isDeep: true).Where(static file => !file.EndsWith(".md")))
        {
            string copy = Path.Combine(to, Path.ChangeExtension(Path.GetRelativePath(from, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
