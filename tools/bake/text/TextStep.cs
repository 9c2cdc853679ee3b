namespace Bake;

/// <summary>Plain files that the game reads as they are, under their names without ending; levels and stories are folders among them.</summary>
public sealed class TextStep : Step
{
    const string Root = "text";

    public override string Name => "text";

    public override string[] Inputs => [Root, "levels", "stories"];

    public override void Run(string assets, string output)
    {
        foreach (string input in Inputs) Copy(Path.Combine(assets, input), input == Root ? output : Path.Combine(output, input));
    }

    static void Copy(string from, string to)
    {
        if (!Directory.Exists(from)) return;
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            // A page for people lies beside what it explains.
            if (Path.GetExtension(file) == ".md") continue;
            string copy = Path.Combine(to, Path.ChangeExtension(Path.GetRelativePath(from, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
