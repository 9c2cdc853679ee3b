using Mollips.Golf;
using Quillotar;
using Robot;

namespace Bench;

sealed class GolfTrial : GameTrial
{
    public override string Name => "golf";

    public override int Levels => 13;

    protected override string Scene => "Golf";

    protected override string[] Buttons =>
        [.. Garden.levelManager!.interactables.Select(static gadget => $"{gadget.interactableColor} button").Distinct()];

    protected override bool IsOver => Garden.CheckIfAllRequiredRewardsCollected();

    protected override bool IsDown => Garden.isLost;

    protected override int Taken => Garden.levelManager!.rewards.Count(static item => item.reward.IsCollected());

    static GameManager Garden => GameManager.Instance!;

    protected override void Choose(int level)
    {
        if (level > 1) SavedData.SetInt(GameManager.completedLevelSaveData, level - 2);
    }

    protected override void Play(Skill skill) => Golfer.PlayLevel(skill);
}
