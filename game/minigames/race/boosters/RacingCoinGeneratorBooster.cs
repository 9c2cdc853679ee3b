namespace Mollips.PetsRacing;

/// <summary>For a while a coin lies on every platform.</summary>
public sealed class RacingCoinGeneratorBooster : Component, IRacingBooster
{
    const float BOOSTER_TIME_LIMIT = 10;
    const int BOOSTER_JUMP_LIMIT = 10;

    public required SoundItem activationSFX;

    bool isActive;
    float activeTimer;
    int jumpsRemaining;

    public bool IsBoosterActive() => isActive;

    public bool Use()
    {
        isActive = true;
        activeTimer = BOOSTER_TIME_LIMIT;
        jumpsRemaining = BOOSTER_JUMP_LIMIT;
        SoundManager.Play(activationSFX);
        LevelGenerator level = LevelGenerator.Instance!;
        foreach (Platform platform in level.GetAllSpawnedPlatforms())
        {
            if (platform.itemOnPlatform == null) level.SpawnCoinOnPlatform(platform);
        }

        return true;
    }

    public void Disable() => isActive = false;

    /// <summary>Somebody has leapt.</summary>
    public void Expire()
    {
        if (--jumpsRemaining == 0) Disable();
    }

    protected override void Start() => GameManager.Instance!.boosterController.RegisterBooster(Boosters.CoinGenerator, this);

    protected override void Update()
    {
        if (!isActive || GameManager.Instance!.gamePaused) return;
        activeTimer -= Time.Delta;
        if (activeTimer < 0) Disable();
    }
}
