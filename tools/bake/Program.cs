using Bake;
using Bake.Sound;

// Bakes what has changed below assets/ into artifacts/baked/. The build calls it; so can you, from anywhere in the repository.
string root = args.Length > 0 ? Path.GetFullPath(args[0]) : Baker.FindRoot();
return Baker.Run(root, [new ArtStep(), new TextStep(), new SkeletonStep(), new SoundStep(), new StoryStep()]) ? 0 : 1;
