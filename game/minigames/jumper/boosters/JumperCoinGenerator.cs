namespace Mollips.JumperV3;

/// <summary>Puts a star on every leaf, for so many jumps.</summary>
public sealed class JumperCoinGenerator : Component, IBooster
{
    public const int ROWS_ACTIVE = 10;

    public required GameManager gameManager;
    public SoundItem? StartSound, EndSound;

    int rowsRemaining;

    public void Collect() => gameManager.ChangeBoosterAmount(Booster.CoinsGenerator, 1);

    public void Use()
    {
        if (!gameManager.isGameRunning || gameManager.isCoinGeneratorActive) return;
        if (gameManager.GetBoosterAmount(Booster.CoinsGenerator) <= 0) return;
        SoundManager.Play(StartSound);
        gameManager.UseCoinGenerator(true);
        gameManager.ChangeBoosterAmount(Booster.CoinsGenerator, -1);
        rowsRemaining = ROWS_ACTIVE;
    }

    public void Expire()
    {
        rowsRemaining = 0;
        gameManager.UseCoinGenerator(false);
        SoundManager.Play(EndSound);
    }

    /// <inheritdoc cref="RewardsMagnet.AddJumps"/>
    public void AddJumps(int jumpAmount)
    {
        if (!gameManager.isCoinGeneratorActive || !gameManager.isGameRunning) return;
        rowsRemaining -= jumpAmount;
        if (rowsRemaining <= 1) Expire();
    }

    protected override void Wake() => gameManager.player.OnJump += CountJump;

    protected override void OnDestroyed() => gameManager.player.OnJump -= CountJump;

    void CountJump(int row) => AddJumps(1);
}
