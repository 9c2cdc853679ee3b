namespace Mollips.JumperV3;

/// <summary>Carries the pet straight up, through all that lies on the way.</summary>
public sealed class Jetpack : Component, IBooster
{
    const int rowsToFly = 25;
    const float WobbleAngle = 15, WobbleTime = 1;

    /// <summary>One row below the first leaves.</summary>
    static readonly GridPos ground = new(0, -GridPos.Height);

    public required GameManager gameManager;
    public required SceneObject rocketOnPlayer;
    public required Effect[] jetpackParticleOnPlayer;
    public SoundItem? rocketStartSound, rocketInUseSound, rocketEndSound;

    SoundObject? inUseSound;
    TweenHandle wobble;

    public void Collect() => gameManager.ChangeBoosterAmount(Booster.JetPack, 1);

    public void Use()
    {
        if (!gameManager.isGameRunning || gameManager.GetBoosterAmount(Booster.JetPack) <= 0) return;
        if (!gameManager.player.FlyUp(gameManager.player.currentTile?.GridPos ?? ground, rowsToFly, Expire)) return;
        rocketOnPlayer.SetActive(true);
        wobble = Tween.Value(
            rocketOnPlayer, -WobbleAngle / 2, WobbleAngle / 2, WobbleTime, angle => rocketOnPlayer.Transform.LocalAngle = angle)
            .Ease(Ease.SineInOut).BackAndForth();
        foreach (Effect smoke in jetpackParticleOnPlayer) smoke.Play();
        SoundManager.Play(rocketStartSound);
        inUseSound = SoundManager.Play(rocketInUseSound, loop: true);
        gameManager.OnUseJetPack();
        gameManager.ChangeBoosterAmount(Booster.JetPack, -1);
    }

    public void Expire()
    {
        if (inUseSound != null) inUseSound.Stop();
        SoundManager.Play(rocketEndSound);
        wobble.Cancel();
        foreach (Effect smoke in jetpackParticleOnPlayer) smoke.Stop();
        rocketOnPlayer.SetActive(false);
    }

    protected override void Wake() => rocketOnPlayer.SetActive(false);
}
