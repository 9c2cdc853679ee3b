namespace Mollips.ConstructorMinigame;

/// <summary>Drives across the site and pushes everything away. Behind the closed screen the level begins anew.</summary>
public sealed class Bulldozer : Component
{
    /// <summary>The share of the way after which the screen closes.</summary>
    const float ClosingAt = 0.4f;

    public required Vector3 startPos, endPos;

    /// <summary>The share of the way that it goes in a second.</summary>
    public required float speed;

    public required float wheelSpeed;
    public required List<Transform> wheels;

    /// <summary>Open while it drives.</summary>
    public required Collider2D rightWallCollider;

    /// <summary>Flies up behind it.</summary>
    public required Effect dust;

    public SoundItem? driveBySFX;
    public SoundItem[] animalShoutSFX = [];
    public bool driving;

    /// <summary>This drive has closed the screen.</summary>
    public bool triggeredSceneTransition;

    Body2D body = null!;

    public void DriveBy()
    {
        if (driving || GameManager.Instance is not { IsBuilding: true }) return;
        Transform.Position = startPos;
        rightWallCollider.Enabled = false;
        SoundManager.Play(driveBySFX);
        dust.Play();
        driving = true;
    }

    public void Stop()
    {
        driving = triggeredSceneTransition = false;
        Transform.Position = startPos;
        rightWallCollider.Enabled = true;
        dust.Stop();
    }

    protected override void Wake()
    {
        body = Get<Body2D>()!;
        driving = false;
    }

    protected override void PhysicsStep()
    {
        if (!driving) return;
        body.MoveTo(body.Position + ((endPos - startPos).XY() * (speed * Time.Step)));
        foreach (Transform wheel in wheels) wheel.LocalAngle -= speed * wheelSpeed * Time.Step;
        float way = (body.Position.X - startPos.X) / (endPos.X - startPos.X);
        if (way > ClosingAt && !triggeredSceneTransition)
        {
            triggeredSceneTransition = true;
            SoundManager.PlayRandom(animalShoutSFX);
            SceneTransitionManager.Instance?.AnimateTransition(true, BeginAnew);
        }

        if (way > 1) driving = false;
    }

    void BeginAnew() => GameManager.Instance!.TryShowAd(() =>
    {
        GameManager.Instance!.ResetLevel();
        Stop();
        SceneTransitionManager.Instance?.AnimateTransition(false);
    });
}
