namespace Mollips.PetsRacing;

/// <summary>The reward wheel over the river.</summary>
public sealed class BoosterRewardUI : BoosterRewardUI<Boosters>
{
    protected override void PauseGame(bool pause) => GameManager.Instance!.PauseGame(pause);

    protected override void FlyToButton(WheelPartData won, Vector3 from, Action arrived)
    {
        PetsRacingUI screen = GameManager.Instance!.racingUI;
        screen.VisualItemMove(won.sprite, from, screen.GetBoosterUIElementPos((Boosters)won.booster), arrived);
    }

    protected override void AddCharge(Boosters booster)
    {
        GameManager.Instance?.ChangeBoosterAmount(booster, 1);
        GameManager.Instance?.boosterController.PayWheel();
    }
}
