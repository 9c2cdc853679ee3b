using Mollips.ConstructorMinigame;
using Quillotar;
using Robot;

namespace Bench;

sealed class SiteTrial : GameTrial
{
    public override string Name => "site";

    public override int Levels => 24;

    /// <summary>Only one hand can hold a block.</summary>
    public override IEnumerable<Player> Players => base.Players.Except([Player.TwoHands]);

    public override int Visits => 2;

    protected override string Scene => "Constructor";

    protected override bool IsOver => Site.minigameState == MinigameState.Completed;

    static GameManager Site => GameManager.Instance!;

    protected override void Choose(int level) =>
        SavedData.SetString(LevelMapManager.LevelSavedataKey, $"{level};{(int)LevelState.Available}");

    protected override void Enter(int level)
    {
        Finger.Wait(1);
        Finger.Tap(Finger.OnScreen(LevelMapManager.Instance!.levels.Find(button => button.levelIndex == level)!.Transform.Position));
        Finger.WaitFor(static () => Site.IsBuilding);
    }

    protected override void Play(Skill skill) => Builder.PlayLevel(skill);
}
