namespace Mollips.PetsRacing;

/// <summary>Puts a spring at the front end of the player's platform: one for each platform.</summary>
public sealed class RacingSpringBooster : Component, IRacingBooster
{
    const float FromFrontEnd = 1;

    public required Template template;
    public required SoundItem activationSFX;

    readonly List<Platform> platformsWithSprings = [];

    static Platform? PlayerPlatform => GameManager.Instance!.GetPlayerMollip().currentPlatform;

    public bool IsBoosterActive() => PlayerPlatform is { } platform && platformsWithSprings.Contains(platform);

    public bool Use()
    {
        if (GameManager.Instance!.GetPlayerMollip().gameEnded || PlayerPlatform is not { } platform || IsBoosterActive()) return false;
        RacingSpring spring = template.Copy(platform.Owner).Get<RacingSpring>()!;
        spring.Transform.LocalPosition = new Vector3(platform.GetWalkableExtents().X - FromFrontEnd, platform.offset, -0.1f);
        spring.SetPlatform(platform);
        platformsWithSprings.Add(platform);
        SoundManager.Play(activationSFX);
        return true;
    }

    public void Disable() { }

    public void Expire() { }

    protected override void Start() => GameManager.Instance!.boosterController.RegisterBooster(Boosters.Spring, this);
}
