namespace Mollips.PetsRacing;

/// <summary>The player's runner takes a paddle and drives its platform, which pushes what is in its way.</summary>
public sealed class RacingPaddleBooster : Component, IRacingBooster
{
    const float INITIAL_SPEEDUP_TIME = 0.75f, BOOSTER_TIME_LIMIT = 5;

    /// <summary>Units a second that paddling is worth at least, however fast the platform was.</summary>
    const float LeastGain = 2;

    public required SoundItem activationSFX, endSFX;
    public required SoundItem[] paddlingSFX;

    /// <summary>White lines in the water behind the platform.</summary>
    static readonly Template trail = new("trail", static () =>
    {
        SceneObject lines = new("");
        lines.Add(new SpriteRenderer { Sprite = Resources.Sprite("race/splash/trail") });
        lines.Add(new Animator(new StateMachine().State("flows", new Motion(0.5f, loops: true)
            .Move("", (0, 0, 0), (0.25f, -0.15f, 0), (0.5f, 0, 0))
            .Fade("", (0, 1), (0.25f, 0.6f), (0.5f, 1)))));
        return lines;
    });

    SoundObject? paddlingSO;
    SceneObject? activeTrail;
    Platform? platform;
    bool isActive;
    float activeTimer, firstSpeed, lastSpeed;

    public bool IsBoosterActive() => isActive;

    public bool Use()
    {
        GameManager game = GameManager.Instance!;
        PlayerMollip player = game.GetPlayerMollip();
        if (player.isJumping || player.gameEnded || player.currentPlatform is not { } own) return false;
        isActive = true;
        activeTimer = BOOSTER_TIME_LIMIT;
        platform = own;
        firstSpeed = own.moveSpeed;
        lastSpeed = MathF.Max(game.levelGenerator.GetCurrentLevelData().platformSpeed.Y + 1, firstSpeed + LeastGain);
        SoundManager.Play(activationSFX);
        activeTrail = trail.Copy(own.Owner);
        activeTrail.Transform.LocalPosition = new Vector3(-own.GetExtents().X, -0.3f, 0);
        RaceDrawing.SetOrder(activeTrail, own.GetLayer());
        return true;
    }

    public void Disable()
    {
        isActive = false;
        activeTrail?.Destroy();
    }

    public void Expire()
    {
        Disable();
        SoundManager.Play(endSFX);
    }

    protected override void Start() => GameManager.Instance!.boosterController.RegisterBooster(Boosters.Paddle, this);

    protected override void Update()
    {
        if (!isActive || GameManager.Instance!.gamePaused) return;
        activeTimer -= Time.Delta;
        if (activeTimer < 0)
        {
            Expire();
            return;
        }

        if (paddlingSO == null) paddlingSO = SoundManager.PlayRandom(paddlingSFX);
        float time = BOOSTER_TIME_LIMIT - activeTimer;
        if (time >= INITIAL_SPEEDUP_TIME) return;

        // What comes up from behind may have made it faster still.
        float speed = float.Lerp(firstSpeed, lastSpeed, time / INITIAL_SPEEDUP_TIME);
        platform!.SetSpeed(MathF.Max(speed, platform.moveSpeed), catchUp: false);
    }
}
