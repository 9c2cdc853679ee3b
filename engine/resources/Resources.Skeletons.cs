namespace Engine;

public static partial class Resources
{
    static readonly Dictionary<string, SkeletonData?> skeletons = [];

    /// <summary>Bones, skins and animations of assets/skeletons/NAME.json.</summary>
    public static SkeletonData? Skeleton(string name)
    {
        if (skeletons.TryGetValue(name, out SkeletonData? skeleton)) return skeleton;
        string file = Path.Combine(Folder, "skeletons", name);
        return skeletons[name] = File.Exists(file)
            ? SkeletonFile.Read(File.ReadAllBytes(file))
            : ReportMissing<SkeletonData>("skeleton", name);
    }
}
