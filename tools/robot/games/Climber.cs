using Mollips.JumperV3;

namespace Robot;

/// <summary>Climbs the giant stalk with fingers on the arrows, as a child that looks for the next leaves.</summary>
public static class Climber
{
    static GameManager Climb => GameManager.Instance!;

    static PlayerController Pet => Climb.player;

    /// <summary>
    /// Ends with the window of the won level, or on the way when the patience is lost. Boosters are used as soon as they are there.
    /// </summary>
    /// <returns>The seconds it took.</returns>
    public static float ClimbToTheTop(Skill skill)
    {
        const float Patience = 300;
        float start = Time.Now;
        while (Climb.levelGenerator.isGenerating)
        {
            WaitUntilItStands();
            if (Climb.display.watchAdItemUI.isOpen)
            {
                Games.Press("button-advert/button-advert");
                Games.WatchShow();
            }

            Wait(Chance.Range(0, 2 * skill.ReactionTime));
            if (Time.Now - start > Patience) return Patience;
            if (!Climb.levelGenerator.isGenerating) break;
            UseBooster();
            Side side = Choose(skill.Foresight);
            if (!skill.IsSlipping()) TapArrow(side);
            else if (Chance.Range(0, 2) == 0) TapArrow(side == Side.Left ? Side.Right : Side.Left);
            else TapBoth(Arrow(Side.Left), Arrow(Side.Right));
        }

        float time = Time.Now - start;
        WaitFor(static () => Climb.display.winGameUI.isOpen);
        return time;
    }

    public static void WaitUntilItStands() =>
        WaitFor(static () => Pet.playerState is PlayerState.Standing or PlayerState.StandingStart || Climb.isPaused);

    public static void TapArrow(Side side) => Tap(Arrow(side));

    static Vector2 Arrow(Side side) => OnScreen(Games.Find(side == Side.Left ? "button-left" : "button-right").Transform.Position);

    static void UseBooster()
    {
        BoosterButton? booster = Array.Find(Climb.display.boosterButtons, static booster => booster.Button.Owner.IsActiveInHierarchy);
        if (booster is not null && Climb.isGameRunning) Tap(OnScreen(booster.Place.Position));
    }

    /// <summary>The side on which more leaves follow each other; one with something on it counts twice.</summary>
    static Side Choose(int rowsAhead)
    {
        int left = 0, right = 0;
        if (Pet.currentTile?.GridPos is { } here) (left, right) = (See(here, Side.Left, rowsAhead), See(here, Side.Right, rowsAhead));
        return left == right ? (Side)Chance.Range(0, 2) : left > right ? Side.Left : Side.Right;

        static int See(GridPos from, Side side, int rows)
        {
            GridPos next = from.Above(side);
            if (Climb.levelGenerator.GetTile(next) is not { CanCarry: true, Platform: { } leaf } tile) return 0;
            if (leaf is OnOffPlatform or BreakingPlatform { IsBroken: true }) return 0;
            int worth = tile.platformItem is null ? 1 : 2;
            return rows == 1 ? worth : worth + Math.Max(See(next, Side.Left, rows - 1), See(next, Side.Right, rows - 1));
        }
    }
}
