using Mollips;
using Mollips.PetsRacing;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>The race from the garden gate to the podium and back.</summary>
public sealed class RaceTests : RaceVisit
{
    const string SavedLevel = "Pets_Racing_Completed_Levels", Tokens = "Racing Booster Tokens";

    [Fact]
    public void The_gate_leads_to_the_river_the_podium_to_the_next_race_and_a_tap_beside_the_window_home()
    {
        SavedData.SetString("Unlocked_Minigames", "1;0");
        Own(tutorialStage: 20, ("cat", AnimalStage.Adult));
        Enter();
        DoorLoadMinigame gate = House.GetAllInScene<DoorLoadMinigame>().Single(static door => door.minigame == Minigame.PetsRacing);
        gate.OnClickStart(Vector3.Zero);
        gate.OnClickEnd(Vector3.Zero);
        WaitFor(static () => GameManager.Instance is { gameStarted: true });
        Win();
        Assert.Equal("star,3", MinigameManager.Instance!.GetReceivedAward());
        Assert.Equal(3, CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Star));
        Tap(Next);
        Wait(2);
        Assert.Equal(("PetsRacing", 1), (Scenes.ActiveName, River.currentLevel));
        WaitFor(static () => Race.gameStarted);
        Win();
        Tap(Shore);
        Wait(3);
        Assert.Equal("House", Scenes.ActiveName);
        Assert.Empty(Errors);
    }

    static void Win()
    {
        MinigameManager.Instance!.CompleteCurrentMinigame();
        WaitFor(static () => Race.winUI.isOpen);
        Wait(1);
    }
}
