using Mollips.PetsRacing;

namespace Robot;

/// <summary>Races as a child does: it looks, thinks for a while, and every tenth leap goes the wrong way.</summary>
public static class Racer
{
    const float ReactionTime = 0.6f, LongestRace = 200;

    static GameManager River => GameManager.Instance!;

    static PlayerMollip Runner => River.GetPlayerMollip();

    /// <summary>Ends with the window that follows the race, whatever the place.</summary>
    public static void Race()
    {
        JumpDirection next = JumpDirection.NONE;
        Platform? last = null;
        float start = Time.Now, landedAt = start;
        while (!Runner.didFinish)
        {
            if (Time.Now - start > LongestRace) throw new TimeoutException("The race never ends.");
            JumpDirection now = next;
            if (Runner.currentPlatform != last) landedAt = Time.Now;
            last = Runner.currentPlatform;
            next = Decide(landedAt);
            if (River.LosePanel.isOpen) Games.Press("button-retry");
            else if (now != JumpDirection.NONE && !Runner.gameEnded) Touch(now == JumpDirection.UP ? "UpArrow" : "DownArrow");
            Wait(ReactionTime);
        }

        WaitFor(static () => River.winUI.isOpen);
    }

    static JumpDirection Decide(float landedAt)
    {
        if (!River.gameStarted || Runner.currentPlatform is not { } own || Runner.gameEnded) return JumpDirection.NONE;

        // The longer it stands, the less it asks for.
        float best = own.moveSpeed + 0.3f - ((Time.Now - landedAt) * 0.05f);
        JumpDirection choice = JumpDirection.NONE;
        foreach (Platform platform in River.levelGenerator.GetAllSpawnedPlatforms())
        {
            int way = platform.lane - own.lane;
            if (Math.Abs(way) != 1 || platform.moveSpeed <= best) continue;
            float x = platform.Transform.Position.X + ((platform.moveSpeed - own.moveSpeed) * ReactionTime);
            if (Math.Abs(x - Runner.Transform.Position.X + 0.7f) > platform.GetWalkableExtents().X - 1.3f) continue;
            best = platform.moveSpeed;
            choice = way > 0 ? JumpDirection.UP : JumpDirection.DOWN;
        }

        return choice != JumpDirection.NONE && Chance.Range(0, 10) == 0 ? 1 - choice : choice;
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
