namespace Mollips.Golf;

/// <summary>The level is won: how much it has brought, and where to go now.</summary>
public sealed class GolfWinUI : UserInterfaceBase
{
    public required Text collectedBoltsText;

    /// <summary>Flies about the ball.</summary>
    public required Effect celebration;

    public required SoundItem[] cheers;

    public override void Open()
    {
        if (isMoving) return;
        UpdateRewardText();
        if (isOpen) return;
        TweenOpen();
        Run(Cheers.Go(cheers, celebration));
    }

    public void OnClickExitButton() => GameManager.Instance?.ExitMiniGame();

    public void OnClickTryAgain() => GameManager.Instance?.Restart();

    public void OnClickNext() => GameManager.Instance?.NextLevel();

    protected override void Start()
    {
        Transform.LocalScale = Vector3.Zero;
        Owner.SetActive(false);
    }

    void UpdateRewardText()
    {
        int collected = GameManager.Instance?.GetLevelManager()?.GetRewards().Count(item => item.reward.IsCollected()) ?? 0;
        collectedBoltsText.Value = $"x{collected}";
    }
}
