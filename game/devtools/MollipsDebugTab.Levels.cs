using System.Globalization;
using Mollips.JumperV3;
using Mollips.PetsRacing;
using Quillotar.Utils.Debug.Console;
using static Mollips.DebugTab;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <content>Levels and boosters of the climb and of the race.</content>
public sealed partial class MollipsDebugTab
{
    const int LastLevel = 9999, MoreBoosters = 10;

    readonly List<Action> boosterCounts = [];
    TextField jumperInputField = null!, petsRacingInputField = null!;

    public void StartJumperLevel()
    {
        if (currentScene == SceneTransitionManager.JUMPER_SCENE_NAME && ReadLevel(jumperInputField) is { } level)
        {
            JumperV3.GameManager.Instance?.DebugLevelPlay(level);
        }
    }

    public void StartPetsRacingLevel()
    {
        if (currentScene == SceneTransitionManager.PETS_RACING_SCENE_NAME && ReadLevel(petsRacingInputField) is { } level)
        {
            PetsRacing.GameManager.Instance?.DebugLevelPlay(level);
        }
    }

    public static void GiveJumperPowerUp(Booster booster) => JumperV3.GameManager.Instance?.ChangeBoosterAmount(booster, MoreBoosters);

    public static void GiveRacingPowerUp(Boosters booster) => PetsRacing.GameManager.Instance?.ChangeBoosterAmount(booster, MoreBoosters);

    /// <returns>None for what is no number.</returns>
    static int? ReadLevel(TextField field) =>
        int.TryParse(field.Value, CultureInfo.InvariantCulture, out int level) ? Math.Clamp(level, 1, LastLevel) : null;

    static TextField AddLevelLine(SceneObject page, Action start)
    {
        SceneObject line = Line(page, isRow: true);
        Label(line, "Level");
        TextField field = Field(line, "1 to 9999", maxLength: 10);
        field.Entered = Button(line, "Start", start).Press;
        return field;
    }

    /// <summary>A button that tells how many there are, and gives more.</summary>
    void AddBooster(SceneObject grid, string name, Func<int?> count, Action give)
    {
        PushButton button = Button(grid, "");
        boosterCounts.Add(Show);
        button.Clicked = () =>
        {
            give();
            Show();
        };

        void Show() => button.Value = string.Create(CultureInfo.InvariantCulture, $"{name}: {count()} + {MoreBoosters}");
    }

    void AddJumperPage()
    {
        SceneObject page = InMinigame(ButtonType.Jumper, Minigame.Jumper, "Levels and boosters need an open climb.");
        jumperInputField = AddLevelLine(page, StartJumperLevel);
        SceneObject boosters = Grid(page, 215);
        Add(Booster.Magnet, "Magnets");
        Add(Booster.JetPack, "Jet packs");
        Add(Booster.CoinsGenerator, "Star makers");

        void Add(Booster booster, string name) => AddBooster(
            boosters, name, () => JumperV3.GameManager.Instance?.GetBoosterAmount(booster), () => GiveJumperPowerUp(booster));
    }

    void AddRacingPage()
    {
        SceneObject page = InMinigame(ButtonType.PetsRacing, Minigame.PetsRacing, "Levels and boosters need an open race.");
        petsRacingInputField = AddLevelLine(page, StartPetsRacingLevel);
        SceneObject boosters = Grid(page, 215);
        Add(Boosters.Paddle, "Paddles");
        Add(Boosters.Spring, "Springs");
        Add(Boosters.CoinGenerator, "Star makers");

        void Add(Boosters booster, string name) => AddBooster(
            boosters, name, () => PetsRacing.GameManager.Instance?.boosterController.GetBoosterAmount(booster), () => GiveRacingPowerUp(booster));
    }
}
