using Mollips.JumperV3;
using Quillotar;
using Game = Mollips.JumperV3.GameManager;

namespace Tests;

/// <summary>Base of tests that climb the giant stalk, with fingers on the arrows.</summary>
public abstract class JumperVisit : HouseVisit
{
    protected static readonly Vector2 Home = new(80, 822);

    protected static Game Climb => Game.Instance!;

    protected static PlayerController Pet => Climb.player;

    /// <param name="won">Levels won before.</param>
    protected static void EnterClimb(int won = 0)
    {
        SavedData.SetInt(Game.CompletedLevelsDataString, won);
        Scenes.Load("JumperV3");
        Wait(0.2f);
    }
}
