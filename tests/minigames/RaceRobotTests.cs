using Mollips.PetsRacing;

namespace Tests;

/// <summary>Plays race after race as a child does: it looks, thinks for a while, and every tenth leap goes the wrong way.</summary>
public sealed class RaceRobotTests : RaceVisit
{
    const float ReactionTime = 0.6f;

    readonly Dictionary<EnemyMollip, Vector3> seen = [];

    [Fact]
    public void A_child_finishes_twenty_levels_within_two_minutes_each_and_takes_every_place()
    {
        HashSet<int> places = [];
        for (int race = 0; race < 20; race++)
        {
            Scenes.Load("PetsRacing");
            Wait(0.1f);
            seen.Clear();
            float start = Time.Now;
            Play();
            Assert.InRange(Time.Now - start, 30, 120);
            places.Add(Runner.finishedPlace);
            WaitFor(static () => Race.winUI.isOpen);
        }

        Assert.Equal([0, 1, 2], places.Order());
        Assert.Empty(Errors);
    }

    static JumpDirection Decide()
    {
        if (!Race.gameStarted || Runner.currentPlatform is not { } own || Runner.gameEnded) return JumpDirection.NONE;
        float best = own.moveSpeed + 0.3f;
        JumpDirection choice = JumpDirection.NONE;
        foreach (Platform platform in River.GetAllSpawnedPlatforms())
        {
            int way = platform.lane - own.lane;
            if (Math.Abs(way) != 1 || platform.moveSpeed <= best) continue;
            float x = platform.Transform.Position.X + ((platform.moveSpeed - own.moveSpeed) * ReactionTime);
            if (Math.Abs(x - Runner.Transform.Position.X + 0.7f) > platform.GetWalkableExtents().X - 0.5f) continue;
            best = platform.moveSpeed;
            choice = way > 0 ? JumpDirection.UP : JumpDirection.DOWN;
        }

        return choice != JumpDirection.NONE && Chance.Range(0, 10) == 0 ? 1 - choice : choice;
    }

    void Play()
    {
        JumpDirection next = JumpDirection.NONE;
        float start = Time.Now;
        while (!Runner.didFinish)
        {
            Assert.True(Time.Now - start < 200, "The race never ends.");
            JumpDirection now = next;
            next = Decide();
            if (Race.LosePanel.isOpen) Touch(Retry);
            else if (now != JumpDirection.NONE) Touch(now == JumpDirection.UP ? Up : Down);
            Pass(ReactionTime);
        }
    }

    void Touch(Vector2 point)
    {
        Input.Began(1, point);
        World.Step(Frame);
        Input.Ended(1, point);
    }

    void Pass(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame)
        {
            World.Step(Frame);
            if (Race.gameStarted) WatchRivals();
            if (!Race.gamePaused) WatchPlatforms();
        }
    }

    /// <summary>Nobody sees one vanish, appear or be thrown back.</summary>
    void WatchRivals()
    {
        const float Longest = 1.2f;
        foreach (EnemyMollip rival in River.enemies)
        {
            Vector3 place = rival.Transform.Position;
            bool isVisible = rival.Get<SkeletonRenderer>()!.IsVisible;
            if (isVisible && seen.TryGetValue(rival, out Vector3 last)) Assert.InRange(Vector3.Distance(place, last), 0, Longest);
            if (isVisible) seen[rival] = place;
            else seen.Remove(rival);
        }
    }

    /// <summary>None drives backwards, and none over another.</summary>
    static void WatchPlatforms()
    {
        const float Touching = 0.6f;
        IReadOnlyList<Platform> all = River.GetAllSpawnedPlatforms();
        for (int i = 0; i < all.Count; i++)
        {
            Assert.True(all[i].moveSpeed >= 0);
            for (int k = 0; k < i; k++)
            {
                if (all[i].lane != all[k].lane) continue;
                float distance = Math.Abs(all[i].Transform.Position.X - all[k].Transform.Position.X);
                Assert.True(distance > all[i].GetExtents().X + all[k].GetExtents().X - Touching, $"{all[i]} lies on {all[k]}");
            }
        }
    }
}
