using Engine;
using Look;
using Mollips.Showroom;

namespace Bench;

/// <summary>Twelve creatures in the playground: what they take of a frame, and whether all of them live on for hours.</summary>
static class CreaturesBench
{
    const int Creatures = 12, Seeds = 20;

    /// <summary>A cat for a day and twelve creatures for an hour, with every seed.</summary>
    public static Measurement Life()
    {
        const float Day = 24 * 3600, Hour = 3600, Step = 0.1f;
        for (int seed = 1; seed <= Seeds; seed++)
        {
            if ((Live(seed, 1, Day, Step) ?? Live(seed, Creatures, Hour, 1f / 30)) is { } complaint)
            {
                Console.WriteLine(complaint);
                return new Measurement($"seed {seed} fails", "all live on", false);
            }
        }

        return new Measurement($"{Seeds} seeds", "all live on", true);
    }

    /// <summary>What the creatures add to a frame, drawing included.</summary>
    public static Measurement Frame()
    {
        Frames with = Measure(Creatures), without = Measure(0);
        double added = with.Milliseconds - without.Milliseconds;
        return new Measurement($"{added:0.00} ms, {with.Bytes} bytes", "2 ms, 0 bytes", added <= 2 && with.Bytes == 0);
    }

    static string? Live(int seed, int count, float seconds, float step)
    {
        LifeWatch watch = Begin(seed, count);
        for (float time = 0; time < seconds && watch.Complaint is null; time += step) World.Step(step);
        return watch.Complaint;
    }

    static Frames Measure(int count)
    {
        const int Warmup = 600, FrameCount = 1800;
        Begin(seed: 1, count);
        HouseBench.KeepAllInView();
        for (int i = 0; i < Warmup; i++) World.Step(1f / 60, draw: true);
        return Frames.Measure(FrameCount);
    }

    static LifeWatch Begin(int seed, int count)
    {
        FreshGame.Begin(seed);
        World.Build(static () =>
        {
            Playground.BuildHouse();
            Playground.AddPantry();
        });
        LifeWatch watch = new SceneObject("watch").Add(new LifeWatch { MindsErrors = true });
        World.Step(1f / 60);
        for (int i = 0; i < count; i++) watch.Add(Playground.AddToCrowd(i));
        return watch;
    }
}
