using Mollips.PetsRacing;

namespace Robot;

/// <summary>Races as a child does: it looks, thinks for a while, and now and then a leap goes the wrong way.</summary>
public static class Racer
{
    /// <summary>Units a second that something on a platform makes up for.</summary>
    const float Treat = 5;

    const float LongestRace = 300;

    static GameManager River => GameManager.Instance!;

    static PlayerMollip Runner => River.GetPlayerMollip();

    /// <summary>Ends with the window that follows the race, whatever the place, or on the way home for whoever leaves a show.</summary>
    public static void Race(Skill skill)
    {
        const float Leap = 0.5f;
        Platform? last = null;
        float start = Time.Now, landedAt = start;
        while (!Runner.didFinish)
        {
            if (Time.Now - start > LongestRace) throw new TimeoutException("The race never ends.");
            if (Runner.currentPlatform != last) landedAt = Time.Now;
            last = Runner.currentPlatform;
            JumpDirection choice = Decide(skill, landedAt);
            Wait(skill.ReactionTime);
            if (River.LosePanel.isOpen)
            {
                Games.Press("button-retry");
                if (!Games.WatchShow()) return;
                continue;
            }

            if (choice == JumpDirection.NONE || Runner.gameEnded) continue;
            Touch(choice == JumpDirection.UP ? "UpArrow" : "DownArrow");
            Wait(Leap);
        }

        WaitFor(static () => River.winUI.isOpen);
    }

    static JumpDirection Decide(Skill skill, float landedAt)
    {
        if (!River.gameStarted || Runner.currentPlatform is not { } own || Runner.gameEnded) return JumpDirection.NONE;

        // The longer it stands, the less it asks for.
        float best = own.moveSpeed + 0.3f - ((Time.Now - landedAt) * 0.05f);
        (float ahead, float rim) = skill.Foresight > 1 ? (skill.ReactionTime, 1.1f) : (0, 0.6f);
        JumpDirection choice = JumpDirection.NONE;
        foreach (Platform platform in River.levelGenerator.GetAllSpawnedPlatforms())
        {
            int way = platform.lane - own.lane;
            float worth = platform.moveSpeed + (platform.itemOnPlatform != null ? Treat : 0);
            if (Math.Abs(way) != 1 || worth <= best) continue;
            float x = platform.Transform.Position.X + ((platform.moveSpeed - own.moveSpeed) * ahead);
            if (Math.Abs(x - Runner.Transform.Position.X + 0.7f) > platform.GetWalkableExtents().X - rim) continue;
            best = worth;
            choice = way > 0 ? JumpDirection.UP : JumpDirection.DOWN;
        }

        return choice != JumpDirection.NONE && skill.IsSlipping() ? 1 - choice : choice;
    }

    /// <summary>Shorter than a tap: there is no time to lose.</summary>
    static void Touch(string button)
    {
        Vector2 point = OnScreen(Games.Find(button).Transform.Position);
        Input.Began(1, point);
        Step();
        Input.Ended(1, point);
    }
}
