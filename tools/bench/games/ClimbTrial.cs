using Mollips;
using Mollips.JumperV3;
using Quillotar;
using Robot;
using CurrencyItem = Mollips.JumperV3.CurrencyItem;
using GameManager = Mollips.JumperV3.GameManager;

namespace Bench;

sealed class ClimbTrial : GameTrial
{
    public override string Name => "climb";

    public override int Levels => 16;

    protected override string Scene => "JumperV3";

    protected override string[] Buttons => ["button-left", "button-right"];

    protected override bool IsOver => !Climb.levelGenerator.isGenerating;

    protected override bool IsDown => Climb.player.playerState == PlayerState.Falling;

    protected override int Taken => Climb.GetCollectedCurrency(Currencies.Star) - (IsOver ? CurrencyItem.finishAmount : 0)
        + (int)(4 * Climb.GetBoosterTokenAmount()) + (4 * Enum.GetValues<Booster>().Sum(Climb.GetBoosterAmount));

    static GameManager Climb => GameManager.Instance!;

    protected override void Choose(int level) => SavedData.SetInt(GameManager.CompletedLevelsDataString, level - 1);

    protected override void Play(Skill skill) => Climber.ClimbToTheTop(skill);
}
