using System.Globalization;
using Mollips.JumperV3;
using Mollips.PetsRacing;
using static Mollips.DebugTab;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <content>Levels and boosters of the climb and of the race.</content>
public sealed partial class MollipsDebugTab
{
    const int LastLevel = 9999, MoreBoosters = 10;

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
        Button(line, "Start", start);
        return field;
    }

    void AddJumperPage()
    {
        SceneObject page = InMinigame(ButtonType.Jumper, Minigame.Jumper, "Levels and boosters need an open climb.");
        jumperInputField = AddLevelLine(page, StartJumperLevel);
        SceneObject boosters = Grid(page, 260);
        Button(boosters, "10 magnets", static () => GiveJumperPowerUp(Booster.Magnet));
        Button(boosters, "10 jet packs", static () => GiveJumperPowerUp(Booster.JetPack));
        Button(boosters, "10 star makers", static () => GiveJumperPowerUp(Booster.CoinsGenerator));
    }

    void AddRacingPage()
    {
        SceneObject page = InMinigame(ButtonType.PetsRacing, Minigame.PetsRacing, "Levels and boosters need an open race.");
        petsRacingInputField = AddLevelLine(page, StartPetsRacingLevel);
        SceneObject boosters = Grid(page, 260);
        Button(boosters, "10 paddles", static () => GiveRacingPowerUp(Boosters.Paddle));
        Button(boosters, "10 springs", static () => GiveRacingPowerUp(Boosters.Spring));
        Button(boosters, "10 star makers", static () => GiveRacingPowerUp(Boosters.CoinGenerator));
    }
}
