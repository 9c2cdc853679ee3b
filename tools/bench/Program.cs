using Bench;
using Mollips;

// Other processes of this program, one game each.
SceneList.Register();
if (args is [SavesBench.Writer, string folder]) return SavesBench.Write(folder);
if (args is [WindowBench.Window, string what]) return WindowBench.Run(what);
if (args is [HouseLifeBench.Day, string seed, string hours]) return HouseLifeBench.Live(int.Parse(seed), int.Parse(hours));
if (args is [JourneyBench.OneChild, string child, string kills]) return JourneyBench.Play(int.Parse(child), int.Parse(kills));
if (args is [GamesBench.OneLevel, string game, string level]) return GamesBench.PlayLevel(game, int.Parse(level));

// Each with what a player would notice if it were worse.
(string Name, string Noticed, Func<Measurement> Take)[] benches =
[
    ("start", "waits after the double click", WindowBench.FirstPicture),
    ("house-start", "looks at the closed iris after Play", WindowBench.HouseOpens),
    ("process", "other programs get slow", WindowBench.Memory),
    ("pictures", "small graphics cards stutter", PicturesBench.Size),
    ("frame", "each thousand things drawn take this long", FrameBench.Time),
    ("house", "the full house stutters", HouseBench.Frame),
    ("house-calls", "old graphics cards stutter", HouseBench.DrawCalls),
    ("kitchen-calls", "the same in one room", KitchenBench.DrawCalls),
    ("creatures", "what twelve of them add to a frame", CreaturesBench.Frame),
    ("story", "stories stutter", StoryBench.Frame),
    ("race", "the race stutters", RaceBench.Frame),
    ("golf", "golf stutters", GolfBench.Frame),
    ("constructor", "the building site stutters", ConstructorBench.Frame),
    ("climb", "the climb stutters", ClimbBench.Frame),
    ("climb-start", "waits between two climbs", ClimbBench.Start),
    ("stroke", "the brush lags behind the finger", ColouringBench.Stroke),
    ("drawings-start", "the house opens more slowly with fifty drawings", ColouringBench.Start),
    ("walk", "only developers: tests take longer", WalkBench.Run),
    ("bake", "only developers: the first build takes longer", BakeBench.Full),
    ("bake-idle", "only developers: every build takes longer", BakeBench.Idle),
    ("saves", "something that was made is gone", SavesBench.Run),
    ("creatures-life", "somebody stands still for ever", CreaturesBench.Life),
    ("house-life", "some furniture is never used", HouseLifeBench.Life),
    ("games", "a game is unfair or dull", GamesBench.Play),
    ("journey", "nothing new comes for too long", JourneyBench.Pace),
    ("journey-killed", "a game that was ended badly goes on badly", JourneyBench.Kill),
];

string[] known = [.. benches.Select(static bench => bench.Name)];
if (args.Length > 1 || (args.Length == 1 && !known.Contains(args[0])))
{
    Console.Error.WriteLine($"usage: ./bench [{string.Join(" | ", known)}]");
    return 2;
}

bool isFine = true;
Console.WriteLine($"     {"",-15}{"a player notices when it is worse",-50}{"limit",-40}now");
foreach ((string name, string noticed, Func<Measurement> take) in benches)
{
    if (args.Length == 1 && args[0] != name) continue;
    Measurement result = take();
    Console.WriteLine($"{(result.IsFine ? "" : "OVER"),-5}{name,-15}{noticed,-50}{result.Limit,-40}{result.Figure}");
    isFine &= result.IsFine;
}

return isFine ? 0 : 1;
