using Mollips.JumperV3;
using Quillotar;
using Game = Mollips.JumperV3.GameManager;

namespace Tests;

/// <summary>Base of tests that climb the giant stalk, with fingers on the arrows.</summary>
public abstract class JumperVisit : HouseVisit
{
    protected static readonly Vector2 Home = new(80, 822), LeftArrow = new(148, 132), RightArrow = new(1452, 132);

    protected static Game Climb => Game.Instance!;

    protected static PlayerController Pet => Climb.player;

    /// <param name="won">Levels won before.</param>
    protected static void EnterClimb(int won = 0)
    {
        SavedData.SetInt(Game.CompletedLevelsDataString, won);
        Scenes.Load("JumperV3");
        Wait(0.2f);
    }

    protected static void TapArrow(Side side) => Tap(side == Side.Left ? LeftArrow : RightArrow);

    protected static void WaitUntilItStands() =>
        WaitFor(static () => Pet.playerState is PlayerState.Standing or PlayerState.StandingStart || Climb.isPaused);

    /// <summary>Climbs to the top as somebody who sees three rows ahead.</summary>
    /// <param name="isClumsy">Every fifth jump goes to the wrong side, and now and then both arrows are pressed at once.</param>
    /// <returns>The seconds it took.</returns>
    protected static float ClimbToTheTop(bool isClumsy = false)
    {
        float start = Time.Now;
        HashSet<GridPos> deadEnds = [];
        for (int jump = 1; Climb.levelGenerator.isGenerating; jump++)
        {
            WaitUntilItStands();
            Side side = Choose(deadEnds);
            if (isClumsy && jump % 5 == 0) side = side == Side.Left ? Side.Right : Side.Left;
            if (isClumsy && jump % 7 == 0) PressBoth();
            else TapArrow(side);
            Wait(isClumsy ? Chance.Range(0, 0.8f) : 0.1f);
            Assert.True(Time.Now - start < 600, "The climb never ends.");
        }

        return Time.Now - start;
    }

    static void PressBoth()
    {
        Input.Began(1, LeftArrow);
        Input.Began(2, RightArrow);
        Wait(0.1f);
        Input.Ended(1, LeftArrow);
        Input.Ended(2, RightArrow);
        Wait(0.1f);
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
            bool carries = Climb.levelGenerator.GetTile(next) is { CanCarry: true, Platform: { } leaf } && leaf is not OnOffPlatform;
            if (!carries || deadEnds.Contains(next)) return 0;
            return rows == 1 ? 1 : 1 + Math.Max(See(next, Side.Left, rows - 1), See(next, Side.Right, rows - 1));
        }
    }
}
