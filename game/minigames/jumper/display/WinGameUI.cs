namespace Mollips.JumperV3;

/// <summary>The end of a climb: the pet cheers, and what it has brought is counted.</summary>
public sealed class WinGameUI : UserInterfaceBase
{
    public required GameManager gameManager;
    public required SkeletonGraphic petSkeletonView;
    public required Text amountText;

    /// <summary>Flies about the pet whenever one of the sounds is heard.</summary>
    public required Effect startParticles;
    public SoundItem[] startParticleSounds = [];

    Routine? particleSoundRoutine;

    public override void Open()
    {
        amountText.Value = $"x{gameManager.GetCollectedCurrency(Currencies.Star)}";
        base.Open();
        gameManager.player.PlayWinReactionSound();
        particleSoundRoutine = Run(Cheers.Go(startParticleSounds, startParticles));
    }

    /// <summary>There is nothing to stay for.</summary>
    public override void Close()
    {
        base.Close();
        particleSoundRoutine?.Stop();
        OnPressReturnToHome();
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    void OnPressReturnToHome() => gameManager.ExitMiniGame();
}
