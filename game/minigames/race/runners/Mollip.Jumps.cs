namespace Mollips.PetsRacing;

/// <summary>How a runner leaps, falls and is saved.</summary>
public partial class Mollip
{
    const float jumpLength = 0.45f, jumpHeight = 0.9f, jumpSpringHeight = 2;

    /// <summary>How near to the end of a leap counts as there.</summary>
    const float Close = 0.05f;

    /// <summary>How far behind the point where a platform was found it comes down.</summary>
    const float LandingStep = 0.2f;

    const float TimeInWater = 1.5f;

    /// <summary>Whoever falls beyond the last lane still lands in the water, and in view.</summary>
    const float FarBank = 3.5f;

    static readonly Hit[] hits = new Hit[16];

    /// <summary>How wide it looks for a platform.</summary>
    public float jumpCircleCastSize = 0.4f;

    readonly List<Renderer> parts = [];
    TweenHandle squashing;
    float jumpSpringLength, timer;
    Vector3 start, jumpPos;
    bool isJumpSpring, jumpingToWater, crossedTheLine;

    /// <summary>From which it has fallen.</summary>
    int laneLeft;

    public bool isJumping { get; private set; }

    /// <summary>To the next lane: onto the platform that drifts there, or into the water.</summary>
    public void TryJump(JumpDirection direction)
    {
        if (gameEnded || !IsAboard) return;
        if (gameManager.boosterController.IsBoosterActive(Boosters.CoinGenerator))
        {
            gameManager.boosterController.ExpireBooster(Boosters.CoinGenerator);
        }

        isJumpSpring = false;
        if (this is PlayerMollip) SoundManager.Play(jumpSound);
        if (FindLanding(direction, out Platform? landing, out float x))
        {
            AttachToPlatform(landing!, new Vector2(x, landing!.offset), instant: false, direction);
            return;
        }

        gameEnded = true;
        laneLeft = currentPlatform!.lane;
        RemoveFromPlatform();
        jumpingToWater = true;
        float side = levelGenerator.distanceBetweenLanes * (direction == JumpDirection.UP ? 1 : -1);
        Vector3 water = Transform.Position + new Vector3(1, side, Nearer);
        LeapTo(water with { Y = MathF.Min(water.Y, FarBank) }, direction);
    }

    /// <summary>
    /// A spring throws it onto the next platform of its lane. Near the finish, or out of view, there may be none ahead: then it stays.
    /// </summary>
    public void TryJumpForward()
    {
        if (gameEnded || currentPlatform is not { } platform) return;
        Platform? next = levelGenerator.GetPlatformAhead(platform)
            ?? levelGenerator.SpawnPlatform(-1, platform.lane, platform.moveSpeed, spawnCoin: false, front: true);
        if (next is null || next.Transform.Position.X <= Transform.Position.X) return;
        if (this is PlayerMollip) SoundManager.Play(jumpSound);
        isJumpSpring = true;
        jumpSpringLength = jumpLength + ((next.Transform.Position.X - Transform.Position.X) * 0.05f);
        AttachToPlatform(next, new Vector2(LandingStep, next.offset), instant: false, JumpDirection.DOWN);
    }

    /// <summary>Out of the water, or out of the fall that would end there.</summary>
    protected void ComeBack(Emotion mood)
    {
        gameEnded = isJumping = jumpingToWater = crossedTheLine = false;
        EnableLifeVest(false);
        animationsController.SetEmotion(mood);
        Shadow.ShowShadow(true);
    }

    protected virtual void OnMollipFail()
    {
        jumpingToWater = false;
        EnableLifeVest(true);
        Shadow.ShowShadow(false);
        animationsController.SetEmotion(Emotion.Negative);
        Splash.Plunge(Transform.Position);
        SoundManager.Play(FailSound);
        SoundManager.Play(fallInWaterReactionSFX);
        Run(OnMollipLoseDelay(TimeInWater));
    }

    /// <summary>At the end of a fall: a platform that has come along saves it. It touches its edge and hops to its place.</summary>
    bool LastChance()
    {
        Vector2 place = Transform.Position.XY();
        if (levelGenerator.GetPlatformAt(place, jumpCircleCastSize, otherThanLane: laneLeft) is not { } platform) return false;
        gameEnded = jumpingToWater = false;
        float x = place.X + LandingStep - platform.Transform.Position.X;
        AttachToPlatform(platform, new Vector2(x, platform.offset), instant: false, JumpDirection.DOWN);
        if (crossedTheLine) FinishLevel();
        return true;
    }

    void LeapTo(Vector3 target, JumpDirection direction)
    {
        jumpPos = target;
        isJumping = true;
        Transform.LocalPosition = Transform.LocalPosition with { Z = target.Z };
        start = Transform.LocalPosition;
        timer = 0;
        animationsController.SetWalkSpeed(0, 0);
        animationsController.PlayJumpAnimation(direction);
    }

    void Fly(float seconds)
    {
        if (this is PlayerMollip && gameManager.boosterController.IsBoosterActive(Boosters.Paddle))
        {
            gameManager.boosterController.DisableActiveBooster(Boosters.Paddle);
        }

        float length = isJumpSpring ? jumpSpringLength : jumpLength, height = isJumpSpring ? jumpSpringHeight : jumpHeight;
        timer += seconds;
        float share = timer / length;
        if (share >= 1 || Vector3.Distance(Transform.LocalPosition, jumpPos) <= Close)
        {
            Land();
            return;
        }

        float arc = height * 4 * share * (1 - share);
        Transform.LocalPosition = Vector3.Lerp(start, jumpPos, share) + new Vector3(0, arc, 0);
        Shadow.SetHeight(arc / Transform.LocalScale.Y);
    }

    void Land()
    {
        isJumping = false;
        Transform.LocalPosition = jumpPos;
        Shadow.SetHeight(0);
        animationsController.PlayIdle();
        if (jumpingToWater && !LastChance())
        {
            OnMollipFail();
            return;
        }

        Squash();

        // Its feet go on at once: in a moment of standing its face would turn to the front and back.
        if (!isJumping) RunOn(0);
    }

    /// <summary>It comes down with its whole weight, and the platform feels it.</summary>
    void Squash()
    {
        currentPlatform!.TakeWeight();
        squashing.Cancel();
        Transform.LocalScale = size * new Vector3(1.2f, 0.74f, 1);
        squashing = Tween.Scale(Transform, size, 0.35f).Ease(Ease.BackOut);
    }

    IEnumerator<Wait> OnMollipLoseDelay(float seconds)
    {
        yield return Wait.Seconds(seconds);
        OnMollipLose();
    }

    /// <summary>Looks for a platform of the next lane, up or down and a little back: the river carries it towards the runner.</summary>
    bool FindLanding(JumpDirection direction, out Platform? landing, out float x)
    {
        bool up = direction == JumpDirection.UP;
        Vector3 from = Transform.Position + new Vector3(0, up ? (jumpCircleCastSize / 2) + 0.1f : jumpCircleCastSize / -2, 0);
        Vector3 way = Vector3.Normalize(new Vector3(-1, up ? 1 : -1, 0));
        int count = Query.Sphere(
            from, jumpCircleCastSize, way, levelGenerator.distanceBetweenLanes, 1 << GameLayers.WalkablePlatform, triggers: true, hits);
        for (int i = 0; i < count; i++)
        {
            landing = Platform.Of(hits[i].Collider);
            if (landing is null || landing.lane == currentPlatform!.lane) continue;
            x = from.X + (way.X * hits[i].Distance) + LandingStep - landing.Transform.Position.X;
            return true;
        }

        (landing, x) = (null, 0);
        return false;
    }
}
