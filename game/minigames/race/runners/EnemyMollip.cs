namespace Mollips.PetsRacing;

/// <summary>A rival. It looks round at fixed times and leaps onto what is faster or longer.</summary>
public sealed class EnemyMollip : Mollip
{
    /// <summary>How far ahead or behind it may be, in shares of the river, and up to where the player minds.</summary>
    const float FarAway = 0.4f, LastCatchUp = 0.6f;

    /// <summary>From here on it reaches the finish by itself soon enough.</summary>
    const float NearFinish = 0.93f;

    /// <summary>From here on it no longer comes and goes, nor rides along with a player who has been clearly quicker.</summary>
    const float LastPart = 0.7f;

    const float WaitBeforeLeap = 1;

    /// <summary>Its boat on the way to the finish.</summary>
    public required Template handleTemplate;

    /// <summary>Units that it lets the player get ahead or behind. Each rival has its own, else they would go hand in hand.</summary>
    public float farthest;

    /// <summary>Seconds between two looks at the neighbours, and at how far it is from the player.</summary>
    public float decidionTime = 1, catchupCheckTime = 5;

    static readonly Hit[] hits = new Hit[16];

    PlayerMollip playerMollip = null!;
    Routine? decisionRoutine, catchUpRoutine, leapRoutine;

    /// <summary>Of its platform when it came.</summary>
    float originalSpeed;

    /// <summary>Nobody is equally quick in every race.</summary>
    readonly float form = Chance.Range(0.96f, 1.04f);

    /// <summary>Where it would be by now if it minded nobody.</summary>
    float alone;
    bool waitsToLeap;

    public RectTransform rectTransform { get; private set; } = null!;

    /// <summary>Units a second, falls included. The quicker it decides, the quicker it is.</summary>
    float Pace => (0.87f - (0.03f * decidionTime)) * levelGenerator.GetCurrentLevelData().platformSpeed.X;

    public void CreateHandle(SceneObject parent)
    {
        SceneObject handle = handleTemplate.Copy(parent);

        // The player's boat stays in front.
        handle.Transform.SiblingIndex = parent.Transform.ChildCount - 2;
        rectTransform = handle.RectTransform;
        rectTransform.Anchor = Vector2.Zero;
        HandleImageGO = handle.Child("picture");
        SetHandleSprite();
    }

    /// <summary>The player has won: it hurries to the podium.</summary>
    public void SpeedUp()
    {
        if (didFinish || !IsAboard || GetProgressionNormalized() >= NearFinish) return;
        currentPlatform!.SetSpeed(Platform.catchUpSpeed, catchUp: true);
    }

    /// <summary>A leap that it was about to make comes after the pause, and so does its way out of the water.</summary>
    public void Pause(bool pause)
    {
        if (!pause && LifeVestGO.IsActive) Restart();
        decisionRoutine?.Stop();
        catchUpRoutine?.Stop();
        leapRoutine?.Stop();
        if (pause) return;
        StartLoops();
        if (waitsToLeap) leapRoutine = Run(JumpWait());
    }

    /// <summary>The player is back in the race, and so is whoever had fallen.</summary>
    public void Restart()
    {
        if (!gameEnded || didFinish) return;
        ComeBack(Emotion.Neutral);
        if (IsInView) gameManager.OnMollipReachBridgeEnd(this, isPlayer: false, startLine: false);
        else if (!TeleportToPlayer()) AttachToPlatform(levelGenerator.FindPlaceFor(this), Vector2.Zero, instant: true, JumpDirection.DOWN);
    }

    protected override void Start()
    {
        playerMollip = gameManager.GetPlayerMollip();
        StartLoops();
    }

    protected override void Update()
    {
        base.Update();
        if (gameManager.gameStarted && !gameManager.gamePaused) alone += Pace * form * Time.Delta;
        animationsController.LookAt(playerMollip.Transform.Position with { Z = -1 });
        if (IsAboard && !didFinish && !gameManager.gamePaused && currentPlatform != playerMollip.currentPlatform
            && currentPlatform is { catchingUp: false, isStatic: false, IsTouching: false } platform) KeepNear(platform);
    }

    protected override void OnJumpOnPlatform(Platform? oldPlatform, Platform newPlatform)
    {
        if (oldPlatform is { catchingUp: true }) oldPlatform.SetSpeed(originalSpeed, catchUp: false);
        originalSpeed = newPlatform.moveSpeed;
    }

    /// <summary>It climbs out again, if it has not yet. While the player is in the water too, they come back together.</summary>
    protected override void OnMollipLose()
    {
        Log.Info("ENEMY Mollip Lost");
        if (gameManager.gamePaused || !gameEnded) return;
        Restart();
        StartLoops();
    }

    /// <summary>How much a jump to a platform is worth: it may be faster, or nearly as fast and longer.</summary>
    static bool IsBetter(Platform platform, Platform than, float patience) =>
        platform.moveSpeed > than.moveSpeed
            || (platform.moveSpeed > than.moveSpeed - patience && platform.GetSize().X > than.GetSize().X);

    /// <summary>
    /// It stays near the player, but on the side on which its own pace puts it: so they meet again and again, and whoever is quicker wins.
    /// It comes and goes: what always kept the same distance would hold up all that drifts behind it.
    /// </summary>
    void KeepNear(Platform platform)
    {
        const float Slowest = 0.15f, Fastest = 1.5f, Change = 6, SwayTime = 8;
        float usual = levelGenerator.GetCurrentLevelData().platformSpeed.X, player = playerMollip.progression;
        float distance = farthest;
        if (playerMollip.GetProgressionNormalized() < LastPart) distance *= (1 + MathF.Cos((Time.Now * MathF.Tau / SwayTime) + farthest)) / 2;
        float place = player + Math.Clamp(alone - player, -distance, distance), speed = place - progression;
        if (!playerMollip.gameEnded && playerMollip.currentPlatform is { } other) speed += other.moveSpeed;
        float change = Change * Time.Delta, wish = Math.Clamp(speed, Slowest * usual, Fastest * usual);
        platform.moveSpeed += Math.Clamp(wish - platform.moveSpeed, -change, change);
    }

    void StartLoops()
    {
        if (didFinish) return;
        decisionRoutine = Run(MakeDecision(decidionTime));
        catchUpRoutine = Run(CatchUp(catchupCheckTime));
    }

    IEnumerator<Wait> MakeDecision(float interval)
    {
        while (!didFinish)
        {
            yield return Wait.Seconds(interval);
            if (gameEnded) yield break;
            if (canJump && !isJumping && IsAboard) Decide();
        }
    }

    /// <summary>Between two faster platforms it takes the slower one. To make way for the player it takes any.</summary>
    void Decide()
    {
        const float Patience = 0.5f, PatienceWithOne = 1.5f, ClearLead = 30;
        Platform own = currentPlatform!;
        Platform? up = Look(JumpDirection.UP), down = Look(JumpDirection.DOWN);
        if (up is null && down is null) return;

        // Else the first in the queue would win, however slow it has been.
        bool makesWay = own == playerMollip.currentPlatform && playerMollip.GetProgressionNormalized() >= LastPart
            && alone < playerMollip.progression - ClearLead;
        if (makesWay || up is null || down is null)
        {
            if (makesWay || IsBetter((up ?? down)!, own, PatienceWithOne)) TryJump(up is null ? JumpDirection.DOWN : JumpDirection.UP);
            return;
        }

        float speed = own.moveSpeed, width = own.GetSize().X, slowerUp = speed - up.moveSpeed, slowerDown = speed - down.moveSpeed;
        if ((slowerUp < 0 && slowerUp > slowerDown) || (slowerUp < Patience && width < up.GetSize().X)) TryJump(JumpDirection.UP);
        else if ((slowerDown > slowerUp && slowerDown < 0) || (slowerDown < Patience && width < down.GetSize().X))
        {
            TryJump(JumpDirection.DOWN);
        }
    }

    /// <summary>The platform that comes along in a neighbouring lane.</summary>
    Platform? Look(JumpDirection direction)
    {
        Vector3 way = new(-1, direction == JumpDirection.UP ? 1 : -1, 0);
        int count = Query.Ray(
            Transform.Position, way, levelGenerator.distanceBetweenLanes + 0.2f, 1 << GameLayers.MovingPlatform, triggers: true, hits);
        while (--count >= 0)
        {
            if (Platform.Of(hits[count].Collider) is { } platform && platform != currentPlatform) return platform;
        }

        return null;
    }

    IEnumerator<Wait> CatchUp(float interval)
    {
        while (!didFinish)
        {
            yield return Wait.Seconds(interval);
            if (gameEnded) yield break;
            float player = playerMollip.GetProgressionNormalized();
            if (MathF.Abs(GetProgressionNormalized() - player) > FarAway && player <= LastCatchUp && canJump) TeleportToPlayer();
        }
    }

    /// <summary>Beside the river, where the player is about to come by. From there it leaps back in.</summary>
    /// <returns>False when there is no place for it.</returns>
    bool TeleportToPlayer()
    {
        if (levelGenerator.CreateSidePlatform() is not { } stage) return false;
        canJump = false;
        if (IsAboard) RemoveFromPlatform();
        Transform.Position = stage.Transform[0].Position;
        waitsToLeap = true;
        leapRoutine = Run(JumpWait());
        return true;
    }

    IEnumerator<Wait> JumpWait()
    {
        yield return Wait.Seconds(WaitBeforeLeap);
        waitsToLeap = false;
        gameManager.OnMollipReachBridgeEnd(this, isPlayer: false, startLine: false);
    }
}
