using Mollips.Golf;

namespace Robot;

/// <summary>Sends the ball through the garden as a child does: it lets it come to rest, thinks, and presses a button.</summary>
public static class Golfer
{
    static GameManager Garden => GameManager.Instance!;

    static bool IsWon => Garden.CheckIfAllRequiredRewardsCollected();

    /// <summary>For each level the fewest buttons that win when the ball may lie still before each.</summary>
    public static IReadOnlyList<string[]> Ways { get; } =
    [
        ["blue"],
        ["yellow", "yellow"],
        ["red"],
        ["red", "red"],
        ["green", "red", "red"],
        ["red", "yellow", "red"],
        ["green", "green", "green", "green", "green"],
        ["green", "blue", "blue"],
        ["red"],
        ["green", "yellow"],
        ["red", "yellow", "red"],
        ["green", "yellow", "red", "blue"],
        ["red", "blue"],
    ];

    /// <summary>Ends with the window of the won level, when the child has lost its patience, or on the way home for whoever leaves a show.</summary>
    public static void PlayLevel(Skill skill)
    {
        const float Patience = 150;
        WaitFor(static () => Garden.gameRunning || Garden.loseUI.isOpen || IsWon);
        string[] way = Ways.ElementAtOrDefault(Garden.gameLevels.IndexOf(Garden.currentLevelTemplate)) ?? [];
        string[] buttons = [.. Garden.levelManager!.interactables.Select(static gadget => $"{gadget.interactableColor}")];
        float start = Time.Now;
        for (int step = 0; !IsWon && Time.Now - start < Patience;)
        {
            LetItRest();
            if (Garden.loseUI.isOpen)
            {
                Games.Think();
                Games.Press("button-retry");
                if (!Games.WatchShow()) return;
                WaitFor(static () => !Garden.loseUI.isOpen);
                step = 0;
            }
            else if (!IsWon)
            {
                Games.Think();
                bool errs = step == way.Length || Chance.Range(0, skill.Foresight + 1) == 0;
                Press(errs ? Chance.Pick(buttons) : way[step++]);
            }
        }

        if (IsWon) WaitFor(static () => Garden.winUI.isOpen);
    }

    public static void Press(string colour, float seconds = 0.1f)
    {
        Vector2 place = OnScreen(Games.Find(colour.ToUpperInvariant() + " button").Transform.Position);
        Input.Began(1, place);
        Wait(seconds);
        Input.Ended(1, place);
    }

    static void LetItRest()
    {
        const float Slow = 0.05f, Rest = 0.5f, Longest = 6;
        for (float time = 0, rest = 0; time < Longest && rest < Rest && !IsWon && !Garden.loseUI.isOpen; time += Frame)
        {
            Step();
            rest = Garden.playerBall!.Get<Body2D>()!.Velocity.Length() < Slow ? rest + Frame : 0;
        }
    }
}
