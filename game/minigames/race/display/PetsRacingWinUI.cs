namespace Mollips.PetsRacing;

/// <summary>Opens after the race: what it has brought, the way home, and the next level.</summary>
public sealed class PetsRacingWinUI : RaceWindow
{
    public required Text amountText;

    /// <summary>Each comes with a burst on both sides of the window.</summary>
    public required SoundItem[] startParticleSounds;

    public required Effect[] particles;

    Routine? particleSoundRoutine;

    public override void Open()
    {
        amountText.Value = "x" + GameManager.Instance!.GetTotalEarnedCurrencyAmount();
        base.Open();
        particleSoundRoutine ??= Run(Cheers.Go(startParticleSounds, particles));
    }

    public override void Close()
    {
        base.Close();
        particleSoundRoutine?.Stop();
        GameManager.Instance!.ExitMiniGame();
    }

    public void OnPressReturnToHome() => GameManager.Instance!.ExitMiniGame();

    public void OnPressNextLevel() => GameManager.Instance!.NextLevel();
}
