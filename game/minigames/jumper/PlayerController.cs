using Quillotar;

namespace Mollips.JumperV3;

/// <summary>The pet: it jumps up to the left or to the right, falls through gaps, and flies with the jetpack.</summary>
public sealed class PlayerController : Component
{
    /// <summary>So many units a falling pet covers in the first second, and the longest fall onto a leaf.</summary>
    const float FALL_CONSTANT_FACTOR = 20, FALL_DAMPING_FACTOR = 2;
    const float JumpTime = 0.5f, MountHeight = 0.9f, MountTime = 0.2f, FlightTime = 4, GroundHeight = -3;

    static readonly Colour grassShade = Colour.Parse("#2F8677");

    public required GameManager gameManager;
    public required LevelGenerator levelGenerator;
    public required SkeletonRenderer figure;
    public required JumpingController jumpingController;
    public required CircleCollider2D magnetRangeCollider;

    /// <summary>Lies under its feet while it stands.</summary>
    public required SpriteRenderer shadow;
    public required SpineAni idleAnimation, fallAnimation, landAnimation, mountJetpackAnimation, flyUpAnimation, cheerAnimation;
    public required SpineAni jumpStartLeftAnimation, jumpStartRightAnimation, jumpLeftAnimation, jumpRightAnimation;
    public required Effect jumpOnParticle, leafBreakParticle, collectCurrencyParticle;
    public SoundItem? jumpSound, fallSound;
    public SoundItem[] reactionJumpSounds = [], reactionfallSounds = [], reactionUseBoostSounds = [], reactionWinSounds = [];

    SpineAnimationsController controller = null!;
    Side? queuedJump;
    TweenHandle flyingUpDescr, fallingDescr;
    int lastFlyingHeight;
    bool jetpackActive;

    public delegate void MoveAction();

    /// <summary>The player has told the pet where to go.</summary>
    public static event MoveAction? OnMoved;

    /// <summary>It has landed, on this row.</summary>
    public event Action<int>? OnJump;

    /// <summary>What it stands on; none on the ground and in the air.</summary>
    public GridTile? currentTile { get; private set; }

    public PlayerState playerState { get; private set; }

    /// <summary>The row it is at.</summary>
    public int playerHeight { get; private set; }

    /// <summary>Its last movement, for whoever looks ahead.</summary>
    public Way Way { get; private set; }

    /// <summary>A pause has stopped it in the air.</summary>
    public bool IsHeldUp => gameManager.isPaused && playerState is PlayerState.Falling or PlayerState.FlyingUp;

    /// <summary>How much of a jump or a fall is over.</summary>
    float Progress => playerState == PlayerState.Falling ? Way.Progress : jumpingController.GetProgress();

    public CircleCollider2D GetMagnetCollider() => magnetRangeCollider;

    /// <summary>Late in a jump it counts for the next one; too early it takes back what was said before.</summary>
    public void PLayerInput(Side side)
    {
        if (!gameManager.isGameRunning || !levelGenerator.isGenerating || AdServices.state == AdServices.STATE_SHOWING_AD) return;
        OnMoved?.Invoke();
        if (playerState == PlayerState.StandingStart)
        {
            GridPos left = GridPos.Of(Transform.Position) with { Y = 0 };
            JumpToTile(side == Side.Left ? left : left with { X = left.X + GridPos.Gap });
        }
        else if (playerState == PlayerState.Standing && currentTile is not null)
        {
            GridPos next = currentTile.GridPos.Above(side);
            if (next.Row >= gameManager.currentLevelHeight) JumpToFinish(next);
            else JumpToTile(next);
        }
        else if (!jetpackActive)
        {
            queuedJump = Progress > 0.5f ? side : null;
        }
    }

    /// <summary>Where nothing can carry it, it falls.</summary>
    public void JumpToTile(GridPos position)
    {
        GridTile tile = levelGenerator.SpawnPlatform(position, PlatformType.Normal, empty: position.Y > 0);
        LeavePlatform();
        if (tile.CanCarry)
        {
            JumpOn(tile, () => Land(tile));
            return;
        }

        playerState = PlayerState.Standing;
        FallDown(tile, justDown: false);
    }

    /// <param name="justDown">It stands there already, and the leaf has given way.</param>
    public void FallDown(GridTile fromTile, bool justDown)
    {
        if (playerState is PlayerState.Jumping or PlayerState.Falling or PlayerState.FlyingUp) return;
        GridTile? landing = levelGenerator.GetPlatformBelow(fromTile.GridPos);
        currentTile = null;
        queuedJump = null;
        playerState = PlayerState.Falling;
        levelGenerator.ChangeGenerateTime(LevelGenerator.HastyTime);
        jumpingController.End(instant: true, callback: null);
        float height = fromTile.GridPos.Y - (landing?.GridPos.Y ?? -fromTile.GridPos.Y);
        float seconds = MathF.Sqrt(height / FALL_CONSTANT_FACTOR);
        if (landing is not null) seconds = MathF.Min(seconds, FALL_DAMPING_FACTOR);
        if (justDown)
        {
            Fall();
            return;
        }

        Vector3 gap = fromTile.StandingPos;
        bool isLeft = Transform.Position.X > gap.X;
        controller.SetAnimation(isLeft ? jumpStartLeftAnimation : jumpStartRightAnimation, loop: false);
        controller.AddToPlaySequence(isLeft ? jumpLeftAnimation : jumpRightAnimation, loop: true, delay: 0);
        fallingDescr = Move(gap, JumpTime, Ease.SineOut).Then(Fall);

        void Fall()
        {
            SoundManager.Play(fallSound);
            SoundManager.PlayRandom(reactionfallSounds);
            controller.SetAnimation(fallAnimation, loop: false);
            Log.Info($"falling height: {height}{(landing is null ? " (falling down to y:0)" : "")}");
            Vector3 floor = landing?.StandingPos ?? Transform.Position with { Y = GroundHeight };
            fallingDescr = Move(floor, seconds, Ease.CubicIn).Then(() =>
            {
                if (fromTile.state == GridTile.State.Empty) levelGenerator.Sprout(fromTile);
                EndFall(landing);
            });
        }
    }

    /// <summary>Flies straight up, at most to the finish.</summary>
    /// <param name="onEnd">Called there.</param>
    /// <returns>False while it is in the air.</returns>
    public bool FlyUp(GridPos fromPos, int levelsUp, Action onEnd)
    {
        if (playerState is PlayerState.Jumping or PlayerState.Falling or PlayerState.FlyingUp) return false;
        GridTile target = levelGenerator.GetPlatformAbove(fromPos, levelsUp);
        jumpingController.End(instant: true, callback: null);
        LeavePlatform();
        playerState = PlayerState.FlyingUp;
        jetpackActive = true;
        lastFlyingHeight = playerHeight;
        levelGenerator.ChangeGenerateTime(LevelGenerator.HastyTime);
        controller.SetAnimation(mountJetpackAnimation, loop: false);
        controller.AddToPlaySequence(flyUpAnimation, loop: true, delay: 0);
        flyingUpDescr = Tween.MoveLocalY(Transform, Transform.Position.Y + MountHeight, MountTime).Ease(Ease.BackOut).Then(Rise);
        return true;

        void Rise()
        {
            Way = new Way(Transform.Position, target.StandingPos, Time.Now, FlightTime, Ease.SineInOut);
            flyingUpDescr = Tween.Value(this, 0, 1, FlightTime, Climb).Ease(Ease.SineInOut).Then(Arrive);

            void Climb(float share)
            {
                Transform.Position = Vector3.Lerp(Way.From, Way.To, share);
                if (Transform.Position.Y < gameManager.currentLevelHeight * GridPos.Height) return;
                flyingUpDescr.Cancel();
                EndFlight(onEnd);
                JumpToFinish(target.GridPos with { Y = gameManager.currentLevelHeight * GridPos.Height });
            }
        }

        void Arrive()
        {
            EndFlight(onEnd);
            Land(target);
        }
    }

    public void SetSkin(string skinName) => Dress(figure.Skeleton, skinName);

    public void PlayUseBoosterReactionSound() => SoundManager.PlayRandom(reactionUseBoostSounds);

    public void PlayWinReactionSound() => SoundManager.PlayRandom(reactionWinSounds);

    public void PlayCollectCurrencyParticle() => collectCurrencyParticle.Play();

    public void PlayLeafBreakParticle() => leafBreakParticle.Play();

    /// <summary>An unknown skin changes nothing.</summary>
    internal static void Dress(Skeleton skeleton, string skinName)
    {
        if (skeleton.Data.FindSkin(skinName) is not { } skin) return;
        skeleton.Skin = skin;
        skeleton.ToRest();
    }

    protected override void Wake()
    {
        jumpingController.Init();
        controller = new SpineAnimationsController(figure);
        Way = new Way(Transform.Position, Transform.Position, Time.Now, JumpTime, Ease.Linear);
        if (reactionUseBoostSounds.Length > 0) reactionUseBoostSounds[0].minDelay = 0.3f;
        gameManager.OnPause += OnPauseGame;
    }

    protected override void Start() => controller.SetAnimation(idleAnimation, loop: true);

    protected override void Update()
    {
        float row = Transform.Position.Y / GridPos.Height;
        playerHeight = (int)MathF.Floor(row);
        gameManager.display.SetProgress(row);
        if (IsHeldUp) Way = Way with { Start = Way.Start + Time.Delta };
        if (playerState != PlayerState.FlyingUp || lastFlyingHeight >= playerHeight) return;
        gameManager.display.magnet.AddJumps(playerHeight - lastFlyingHeight);
        gameManager.display.coinGenerator.AddJumps(playerHeight - lastFlyingHeight);
        lastFlyingHeight = playerHeight;
    }

    /// <summary>Where the leaf goes, its guest goes too.</summary>
    protected override void LateUpdate()
    {
        bool stands = playerState is PlayerState.Standing or PlayerState.StandingStart;
        if (shadow.Owner.IsActive != stands) shadow.Owner.SetActive(stands);
        if (!stands) return;
        BasePlatform? platform = currentTile?.Platform;
        shadow.Colour = platform?.shade ?? grassShade;
        if (platform is not null) Transform.Position = platform.feet.Position with { Z = 0 };
    }

    protected override void OnDestroyed() => gameManager.OnPause -= OnPauseGame;

    void JumpToFinish(GridPos position)
    {
        GridTile tile = levelGenerator.SpawnPlatform(position, PlatformType.Finish, empty: false);
        LeavePlatform();
        JumpOn(tile, () =>
        {
            playerState = PlayerState.Standing;
            gameManager.EndGame(true);
            currentTile = tile;
            tile.Platform?.OnJumpOnPlatform();
            OnJump?.Invoke(position.Row);
            jumpOnParticle.Play();
            Cheers.Burst(Transform.Position + Vector3.UnitY, (int)JumperOrder.Gear);
            controller.AddToPlaySequence(cheerAnimation, loop: true, delay: 0);
        });
    }

    void LeavePlatform()
    {
        currentTile?.Platform?.OnJumpOffPlatform();
        currentTile = null;
        SoundManager.Play(jumpSound);
        SoundManager.PlayRandom(reactionJumpSounds);
    }

    TweenHandle Move(Vector3 to, float seconds, Ease ease)
    {
        Way = new Way(Transform.Position, to, Time.Now, seconds, ease);
        return Tween.Move(Transform, to, seconds).Ease(ease);
    }

    void JumpOn(GridTile tile, Action landed)
    {
        playerState = PlayerState.Jumping;
        Way = new Way(Transform.Position, tile.StandingPos, Time.Now, JumpTime, Ease.SineInOut);
        jumpingController.JumpToInstant(
            Way.To, JumpTime, height: -1, JumpLandingType.Instant, jumpInLocalSpace: false, onJumpEnd: null, landed);
    }

    /// <summary>It has its feet on a leaf, which may still give way at once.</summary>
    void Land(GridTile tile)
    {
        playerState = PlayerState.Standing;
        currentTile = tile;
        if (tile.Platform is null) levelGenerator.SpawnPlatform(tile.GridPos, tile.platformInfo.type, empty: false);
        tile.Platform?.OnJumpOnPlatform();
        OnJump?.Invoke(tile.GridPos.Row);
        jumpOnParticle.Play();
        if (playerState == PlayerState.Standing) Rest();
    }

    void EndFall(GridTile? landing)
    {
        levelGenerator.ChangeGenerateTime(LevelGenerator.CalmTime);
        controller.SetAnimation(landAnimation, loop: false);
        if (landing is not null)
        {
            Land(landing);
            return;
        }

        playerState = PlayerState.StandingStart;
        jumpOnParticle.Play();
        Rest();
    }

    void EndFlight(Action onEnd)
    {
        levelGenerator.ChangeGenerateTime(LevelGenerator.CalmTime);
        jetpackActive = false;
        controller.SetAnimation(landAnimation, loop: false);
        onEnd();
    }

    /// <summary>Stands there once it has landed, unless it was told meanwhile where to go next.</summary>
    void Rest()
    {
        controller.AddToPlaySequence(idleAnimation, loop: true, delay: 0);
        if (queuedJump is not { } side) return;
        queuedJump = null;
        PLayerInput(side);
    }

    void OnPauseGame(bool pause)
    {
        flyingUpDescr.Pause(pause);
        fallingDescr.Pause(pause);
    }
}
