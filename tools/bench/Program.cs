using Bench;
using Mollips;

// Other processes of this program, one game each.
SceneList.Register();
if (args is [SavesBench.Writer, string folder]) return SavesBench.Write(folder);
if (args is [WindowBench.Play]) return WindowBench.Run();
if (args is [HouseLifeBench.Day, string seed, string hours]) return HouseLifeBench.Live(int.Parse(seed), int.Parse(hours));
if (args is [JourneyBench.OneChild, string child, string kills]) return JourneyBench.Play(int.Parse(child), int.Parse(kills));
if (args is [GamesBench.OneLevel, string game, string level]) return GamesBench.PlayLevel(game, int.Parse(level));

// Prints 'name: figure (limit)' for each measurement, or for the one that is named, and exits with 1 when one is over its limit.
(string Name, Func<Measurement> Take)[] benches =
[
    ("memory", FrameBench.Memory),
    ("frame", FrameBench.Time),
    ("kitchen", KitchenBench.DrawCalls),
    ("house-start", HouseBench.Start),
    ("house-memory", HouseBench.Memory),
    ("house-frame", HouseBench.Time),
    ("house-calls", HouseBench.DrawCalls),
    ("story-memory", StoryBench.Memory),
    ("story-frame", StoryBench.Time),
    ("race-memory", RaceBench.Memory),
    ("race-frame", RaceBench.Time),
    ("golf", GolfBench.Frame),
    ("constructor", ConstructorBench.Frame),
    ("house-life", HouseLifeBench.Life),
    ("games", GamesBench.Play),
    ("journey", JourneyBench.Pace),
    ("journey-killed", JourneyBench.Kill),
    ("climb-start", ClimbBench.Start),
    ("climb-memory", ClimbBench.Memory),
    ("climb-frame", ClimbBench.Time),
    ("process", WindowBench.Memory),
    ("pictures", PicturesBench.Size),
    ("stroke", ColouringBench.Stroke),
    ("drawings-start", ColouringBench.Start),
    ("walk", WalkBench.Run),
    ("start", KitchenBench.Start),
    ("creatures-time", CreaturesBench.Time),
    ("creatures-memory", CreaturesBench.Memory),
    ("creatures", CreaturesBench.Life),
    ("bake", BakeBench.Full),
    ("bake-idle", BakeBench.Idle),
    ("saves", SavesBench.Run),
];

string[] known = [.. benches.Select(bench => bench.Name)];
if (args.Length > 1 || (args.Length == 1 && !known.Contains(args[0])))
{
    Console.Error.WriteLine($"usage: ./bench [{string.Join(" | ", known)}]");
    return 2;
}

bool isFine = true;
foreach ((string name, Func<Measurement> take) in benches)
{
    if (args.Length == 1 && args[0] != name) continue;
    Measurement result = take();
    Console.WriteLine($"{name}: {result.Figure} ({result.Limit}){(result.IsFine ? "" : "  OVER")}");
    isFine &= result.IsFine;
}

return isFine ? 0 : 1;
