using Mollips.PetsRacing;

namespace Tests;

/// <summary>Watches race after race of a child.</summary>
public sealed class RaceRobotTests : RaceVisit
{
    readonly Dictionary<EnemyMollip, Vector3> seen = [];

    public override void Dispose()
    {
        EachFrame = null;
        base.Dispose();
    }

    [Fact]
    public void A_child_finishes_twenty_levels_in_good_time_and_wins_some_but_not_all()
    {
        // Most take half of that; a clumsy child that falls nine times needs a little over two minutes.
        const float Longest = 150;
        int won = 0;
        for (int race = 0; race < 20; race++)
        {
            Scenes.Load("PetsRacing");
            Wait(0.1f);
            seen.Clear();
            float start = Time.Now;
            EachFrame = Watch;
            Racer.Race(Skill.Clumsy);
            EachFrame = null;
            Assert.InRange(Time.Now - start, 30, Longest);
            if (Runner.finishedPlace == 0) won++;
        }

        Assert.InRange(won, 5, 19);
        Assert.Empty(Errors);
    }

    void Watch()
    {
        if (Race.gameStarted) WatchRivals();
        if (!Race.gamePaused) WatchPlatforms();
    }

    /// <summary>Nobody sees one vanish, appear or be thrown back, and its boat stays on the way to the finish.</summary>
    void WatchRivals()
    {
        const float Longest = 1.2f;
        foreach (EnemyMollip rival in River.enemies)
        {
            Assert.InRange(rival.rectTransform.AnchorMin.X, 0, 1);
            Vector3 place = rival.Transform.Position;
            bool isVisible = rival.Get<SkeletonRenderer>()!.IsVisible;
            if (isVisible && seen.TryGetValue(rival, out Vector3 last)) Assert.InRange(Vector3.Distance(place, last), 0, Longest);
            if (isVisible) seen[rival] = place;
            else seen.Remove(rival);
        }
    }

    /// <summary>
    /// None drives backwards, none goes on that has been stopped, and none over another: a bump is felt after two frames at the latest.
    /// </summary>
    static void WatchPlatforms()
    {
        const float Touching = 0.6f;
        IReadOnlyList<Platform> all = River.GetAllSpawnedPlatforms();
        for (int i = 0; i < all.Count; i++)
        {
            Assert.True(all[i].isStatic ? all[i].moveSpeed == 0 : all[i].moveSpeed >= 0);
            for (int k = 0; k < i; k++)
            {
                if (all[i].lane != all[k].lane) continue;
                float distance = Math.Abs(all[i].Transform.Position.X - all[k].Transform.Position.X);
                float overlap = MathF.Max(Touching, 2 * Frame * Math.Abs(all[i].moveSpeed - all[k].moveSpeed));
                Assert.True(distance > all[i].GetExtents().X + all[k].GetExtents().X - overlap, $"{all[i]} lies on {all[k]}");
            }
        }
    }
}
