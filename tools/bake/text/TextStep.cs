namespace Bake;

/// <summary>Plain files that the game reads as they are, under their names without ending.</summary>
public sealed class TextStep : Step
{
    public override string Name => "text";

    public override string[] Inputs => ["text"];

    public override void Run(string assets, string output)
    {
        string texts = Path.Combine(assets, "text");
        if (!Directory.Exists(texts)) return;
        foreach (string file in Directory.GetFiles(texts, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(output, Path.ChangeExtension(Path.GetRelativePath(texts, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
