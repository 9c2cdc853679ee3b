using Engine;

namespace Bake;

/// <summary>Checks the skeletons against their drawings and packs each one, with its animations, into a file that loads at once.</summary>
public sealed class SkeletonStep : Step
{
    public override string Name => "skeletons";

    public override string[] Inputs => ["skeletons", "art"];

    public override string? Format => "engine/skeletons/SkeletonFile.cs";

    public override void Run(string assets, string output)
    {
        foreach (string file in Files.In(Path.Combine(assets, "skeletons"), "*.json"))
        {
            SkeletonData skeleton = new SkeletonSource(file, Path.Combine(assets, "art")).Read();
            File.WriteAllBytes(Path.Combine(output, skeleton.Name), SkeletonFile.Write(skeleton));
        }
    }
}
