using Mollips.PetsRacing;
using Quillotar;
using Robot;

namespace Bench;

sealed class RaceTrial : GameTrial
{
    public override string Name => "race";

    public override int Levels => 10;

    /// <summary>So many that luck hardly moves the figures.</summary>
    public override int Visits => 80;

    protected override string Scene => "PetsRacing";

    protected override string[] Buttons => ["UpArrow", "DownArrow"];

    protected override bool IsOver => Race.GetPlayerMollip().didFinish;

    protected override int Place => IsOver ? Race.GetPlayerMollip().finishedPlace + 1 : 0;

    protected override bool IsDown => Race.LosePanel.isOpen;

    /// <summary>Stars, and tokens, of which the wheel takes four for each booster.</summary>
    protected override int Taken => Race.GetTotalEarnedCurrencyAmount() - Prize
        + SavedData.GetInt(BoosterController.BOOSTER_TOKEN_SAVEDATA_KEY) + (4 * Boosters.Sum(Race.boosterController.GetBoosterAmount));

    static GameManager Race => GameManager.Instance!;

    static Boosters[] Boosters => Enum.GetValues<Boosters>();

    int Prize => Place == 0 ? 0 : Race.GetPodium()!.winCurrencies[Place - 1].Sum(static prize => prize.amount);

    protected override void Choose(int level)
    {
        if (level > 1) SavedData.SetInt(GameManager.completedLevelSaveData, level - 2);
    }

    protected override void Play(Skill skill) => Racer.Race(skill);
}
