using Mollips.PetsRacing;

namespace Tests;

public sealed class RobotTests(ITestOutputHelper output) : RaceVisit
{
    [Fact]
    public void A_child_finishes_twenty_levels()
    {
        for (int race = 0; race < 20; race++)
        {
            Scenes.Load("PetsRacing");
            Wait(0.1f);
            (float time, int falls) = Play();
            output.WriteLine($"race {race} level {River.LevelNumber}: {time:0} s, {falls} falls, place {Runner.finishedPlace + 1}, enemies {string.Join(' ', River.enemies.Select(e => $"{e.animalKey} {e.progression:0} {(times.TryGetValue(e, out float t) ? $"at {t:0}" : "")}"))} {Errors.Count}");
            Wait(8);
        }
    }

    readonly Dictionary<EnemyMollip, float> times = [];

    (float, int) Play()
    {
        float time = 0; int falls = 0; times.Clear();
        JumpDirection next = JumpDirection.NONE;
        while (!Runner.didFinish && time < 300)
        {
            if (Race.LosePanel.isOpen) { falls++; Race.PartialRestart(); Wait(1); time += 1; }
            foreach (EnemyMollip e in River.enemies) if (e.didFinish && !times.ContainsKey(e)) times[e] = time;
            JumpDirection now = next;
            next = Decide();
            if (now != JumpDirection.NONE) Press(now == JumpDirection.UP ? "UpArrow" : "DownArrow");
            else Wait(0.2f);
            Wait(0.4f);
            time += 0.6f;
        }
        return (time, falls);
    }

    static JumpDirection Decide()
    {
        if (!Race.gameStarted || Runner.currentPlatform is not { } own || Runner.gameEnded) return JumpDirection.NONE;
        bool err = Chance.Range(0, 100) < int.Parse(Environment.GetEnvironmentVariable("ERR") ?? "10");
        if (err && Environment.GetEnvironmentVariable("STRICT") != null) return (JumpDirection)Chance.Range(0, 2);
        float x = Runner.Transform.Position.X - 0.7f, best = own.moveSpeed + 0.3f;
        JumpDirection choice = JumpDirection.NONE;
        foreach (Platform p in River.GetAllSpawnedPlatforms())
        {
            int way = p.lane - own.lane;
            if (Math.Abs(way) != 1 || p.moveSpeed <= best) continue;
            if (Math.Abs(p.Transform.Position.X - x) > p.GetWalkableExtents().X - 0.5f) continue;
            best = p.moveSpeed;
            choice = way > 0 ? JumpDirection.UP : JumpDirection.DOWN;
        }
        if (err && choice != JumpDirection.NONE) return 1 - choice;
        return choice;
    }
}
