using Mollips.JumperV3;

namespace Robot;

/// <summary>Climbs the giant stalk with fingers on the arrows, as somebody who sees three rows ahead.</summary>
public static class Climber
{
    static GameManager Climb => GameManager.Instance!;

    static PlayerController Pet => Climb.player;

    /// <summary>
    /// Ends with the window of the won level, or on the way when the patience is lost. Boosters are used as soon as they are there.
    /// </summary>
    /// <param name="stepsToAnError">
    /// Every so many jumps go to the wrong side, and now and then both arrows are pressed at once. 0 for quick fingers without any.
    /// </param>
    /// <returns>The seconds it took.</returns>
    public static float ClimbToTheTop(int stepsToAnError = 0)
    {
        const float Patience = 300;
        float start = Time.Now;
        HashSet<GridPos> deadEnds = [];
        for (int jump = 1; Climb.levelGenerator.isGenerating; jump++)
        {
            WaitUntilItStands();
            if (stepsToAnError > 0) UseBooster();
            Side side = Choose(deadEnds);
            if (stepsToAnError > 0 && jump % stepsToAnError == 0) side = side == Side.Left ? Side.Right : Side.Left;
            if (stepsToAnError > 0 && jump % (stepsToAnError + 2) == 0) TapBoth(Arrow(Side.Left), Arrow(Side.Right));
            else TapArrow(side);
            Wait(stepsToAnError > 0 ? Chance.Range(0, 1.6f) : 0.1f);
            if (Time.Now - start > Patience) return Patience;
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

    /// <summary>The side on which more leaves follow each other. Where there is no way on, one need not come again.</summary>
    static Side Choose(HashSet<GridPos> deadEnds)
    {
        if (Pet.currentTile?.GridPos is not { } here) return Chance.Range(0, 2) == 0 ? Side.Left : Side.Right;
        int left = See(here, Side.Left), right = See(here, Side.Right);
        if (left == 0 && right == 0) deadEnds.Add(here);
        return left >= right ? Side.Left : Side.Right;

        int See(GridPos from, Side side, int rows = 3)
        {
            GridPos next = from.Above(side);
            bool carries = Climb.levelGenerator.GetTile(next) is { CanCarry: true, Platform: { } leaf }
                && leaf is not (OnOffPlatform or BreakingPlatform { IsBroken: true });
            if (!carries || deadEnds.Contains(next)) return 0;
            return rows == 1 ? 1 : 1 + Math.Max(See(next, Side.Left, rows - 1), See(next, Side.Right, rows - 1));
        }
    }
}
