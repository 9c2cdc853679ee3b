namespace Mollips.JumperV3;

/// <summary>Draws everything in view to the pet, for so many jumps.</summary>
public sealed class RewardsMagnet : Component, IBooster
{
    const int activeTime = 25;
    const float magnetEffectiveDistance = 50;

    public required GameManager gameManager;
    public required SceneObject magnetParticleOnPlayer;
    public SoundItem? magnetStartSound, magnetInUseSound, magnetEndSound;

    SoundObject? inUseSound;
    int usedJumps;

    public void Collect() => gameManager.ChangeBoosterAmount(Booster.Magnet, 1);

    public void Use()
    {
        if (!gameManager.isGameRunning || gameManager.isMagnetActive || gameManager.GetBoosterAmount(Booster.Magnet) <= 0) return;
        SoundManager.Play(magnetStartSound);
        inUseSound = SoundManager.Play(magnetInUseSound, loop: true);
        usedJumps = 0;
        magnetParticleOnPlayer.SetActive(true);
        gameManager.UseMagnet(true);
        gameManager.ChangeBoosterAmount(Booster.Magnet, -1);
    }

    public void Expire()
    {
        if (inUseSound != null) inUseSound.Stop();
        SoundManager.Play(magnetEndSound);
        magnetParticleOnPlayer.SetActive(false);
        gameManager.UseMagnet(false);
    }

    /// <summary>Rows that were flown count as jumps.</summary>
    public void AddJumps(int jumpAmount)
    {
        if (!gameManager.isMagnetActive || !gameManager.isGameRunning) return;
        usedJumps += jumpAmount;
        if (usedJumps >= activeTime - 1) Expire();
    }

    protected override void Wake()
    {
        magnetParticleOnPlayer.SetActive(false);
        gameManager.player.GetMagnetCollider().Radius = magnetEffectiveDistance;
        gameManager.player.OnJump += CountJump;
    }

    protected override void OnDestroyed() => gameManager.player.OnJump -= CountJump;

    void CountJump(int row) => AddJumps(1);
}
