using Mollips.Golf;

namespace Robot;

/// <summary>Sends the ball through the garden as a child does: it lets it come to rest, thinks, and presses a button.</summary>
public static class Golfer
{
    /// <summary>By the name of the level: the fewest buttons that win.</summary>
    static readonly Dictionary<string, string> ways = new()
    {
        ["hop"] = "red red",
        ["cushion"] = "blue",
        ["trapdoor"] = "yellow yellow",
        ["two-hops"] = "red",
        ["gate"] = "green red red",
        ["stairs"] = "red yellow red",
        ["fountain"] = "green green green green green",
        ["bridge"] = "green blue blue",
        ["jam"] = "red",
        ["lid"] = "green yellow",
        ["clouds"] = "red yellow red",
        ["journey"] = "green yellow red blue",
    };

    static GameManager Garden => GameManager.Instance!;

    static bool IsWon => Garden.winUI.isOpen || Garden.winUI.isMoving;

    /// <summary>Ends with the window of the won level, or with a child that has lost its patience.</summary>
    public static void PlayLevel()
    {
        const float Patience = 120;
        WaitFor(static () => Garden.gameRunning || Garden.loseUI.isOpen || IsWon);
        string[] way = ways.GetValueOrDefault(Garden.currentLevelTemplate!.Name, "").Split(' ');
        float start = Time.Now;
        for (int step = 0; !IsWon && Time.Now - start < Patience;)
        {
            LetItRest();
            if (Garden.loseUI.isOpen)
            {
                Games.Press("button-play");
                step = 0;
            }
            else if (Garden.gameRunning)
            {
                Press(step < way.Length && Chance.Range(0, 12) > 0 ? way[step] : Chance.Pick(Garden.levelManager!.interactables).interactableColor.ToString().ToLowerInvariant());
                step++;
            }
        }

        if (IsWon) WaitFor(static () => Garden.winUI.isOpen);
    }

    public static void LetItRest()
    {
        const float Slow = 0.05f, Rest = 0.5f, Longest = 6;
        for (float time = 0, rest = 0; time < Longest && rest < Rest && !IsWon && !Garden.loseUI.isOpen; time += Frame)
        {
            Step();
            rest = Garden.playerBall!.Get<Body2D>()!.Velocity.Length() < Slow ? rest + Frame : 0;
        }
    }

    public static void Press(string colour, float seconds = 0.6f)
    {
        SceneObject button = colour switch
        {
            "red" => Garden.redButton,
            "green" => Garden.greenButton,
            "blue" => Garden.blueButton,
            _ => Garden.yellowButton,
        };
        Vector2 place = OnScreen(button.Transform.Position);
        Input.Began(1, place);
        Wait(seconds);
        Input.Ended(1, place);
    }
}
