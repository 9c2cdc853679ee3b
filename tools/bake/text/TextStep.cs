namespace Bake;

/// <summary>Plain files that the game reads as they are, under their names without ending.</summary>
public sealed class TextStep : Step
{
    public override string Name => "text";

    public override string[] Inputs => ["text", "levels"];

    public override void Run(string assets, string output)
    {
        Copy(Path.Combine(assets, "text"), output);
        Copy(Path.Combine(assets, "levels"), Path.Combine(output, "levels"));
    }

    static void Copy(string from, string to)
    {
        if (!Directory.Exists(from)) return;
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.ChangeExtension(Path.GetRelativePath(from, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
