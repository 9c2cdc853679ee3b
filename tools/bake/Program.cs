using Bake;
using Bake.Sound;

// For the program that is given away: bake notices FILE PACKAGES...
if (args is ["notices", string file, .. string[] packages])
{
    try
    {
        File.WriteAllText(file, Notices.Collect(packages, Path.Combine(Baker.FindRoot(), "tools", "bake", "notices")));
        return 0;
    }
    catch (BakeError fault)
    {
        Console.WriteLine(fault);
        return 1;
    }
}

// Bakes what has changed below assets/ into artifacts/baked/. The build calls it; so can you, from anywhere in the repository.
string root = args.Length > 0 ? Path.GetFullPath(args[0]) : Baker.FindRoot();
return Baker.Run(root, [new ArtStep(), new TextStep(), new SkeletonStep(), new SoundStep(), new StoryStep()]) ? 0 : 1;
