namespace Mollips.JumperV3;

/// <summary>The reward wheel over the climb.</summary>
public sealed class BoosterRewardUI : BoosterRewardUI<Booster>
{
    public required GameManager gameManager;

    protected override void PauseGame(bool pause) => gameManager.PauseGame(pause);

    protected override void FlyToButton(WheelPartData won, Vector3 from, Action arrived)
    {
        Booster booster = (Booster)won.booster;
        gameManager.display.VisualItemMove(
            gameManager.GetBoosterSprite(booster), from, gameManager.display.GetBoosterUIElementPos(booster), arrived);
    }

    protected override void AddCharge(Booster booster)
    {
        gameManager.ChangeBoosterAmount(booster, 1);
        gameManager.display.SetBoosterProgress(0);
    }
}
