namespace Bake;

/// <summary>Plain files that the game reads as they are, under their names without ending; stories are a folder among them.</summary>
public sealed class TextStep : Step
{
    const string Texts = "text", Stories = "stories";

    public override string Name => "text";

    public override string[] Inputs => [Texts, Stories];

    public override void Run(string assets, string output)
    {
        Copy(Path.Combine(assets, Texts), output);
        Copy(Path.Combine(assets, Stories), Path.Combine(output, Stories));
    }

    static void Copy(string texts, string output)
    {
        if (!Directory.Exists(texts)) return;
        foreach (string file in Directory.GetFiles(texts, "*", SearchOption.AllDirectories).Where(static file => !file.EndsWith(".md")))
        {
            string copy = Path.Combine(output, Path.ChangeExtension(Path.GetRelativePath(texts, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
