namespace Mollips.PetsRacing;

/// <summary>
/// A floating thing on which runners stand in a queue. It drifts along its lane, and those that bump into each other change speeds, so that
/// nobody is overrun.
/// </summary>
public sealed class Platform : Component
{
    public const string Tag = "DynamicPlatform", LifeVestTag = "PetsRacingLifeVest";

    /// <summary>Its speed while it carries a rival to the finish after the race.</summary>
    public const float catchUpSpeed = 20;

    /// <summary>Nothing but what has been stopped drifts slower than this after a bump.</summary>
    public const float SlowestSpeed = 0.3f;

    /// <summary>Taken from the platform behind in every step in which two touch.</summary>
    const float Brake = 0.008f;

    /// <summary>How it rides the waves, and how deep it goes under somebody who lands.</summary>
    const float WaveHeight = 0.03f, WaveTime = 1.6f, Dip = 0.26f, DipTime = 0.55f;

    public SceneObject? itemOnPlatform;
    public float moveSpeed;

    /// <summary>How high runners stand above its middle.</summary>
    public required float offset;

    public bool isMoving;

    /// <summary>It stands still until the player is out of the water, and so does whatever touches it.</summary>
    public bool isStatic;

    /// <summary>So many are on the way to it.</summary>
    public int expectedMollips;

    public readonly List<Mollip> mollips = [];
    public required SoundItem[] jumpOnSounds, runningSounds, hitSounds;

    /// <summary>The body that meets others, and the floor on which runners land.</summary>
    public required BoxCollider platformCollider, walkableCollider;

    /// <summary>Its waves stay where they are while it goes up and down.</summary>
    public required SpriteRenderer wake, body;

    public int lane;
    public bool catchingUp;

    bool finishedLevel;
    LevelGenerator levelGenerator = null!;
    Platform? switched;
    Vector2 walkableExtents;
    float waterLine, wave, landed = DipTime, touchedAt;

    public bool isMollipOn => mollips.Count > 0;

    public bool dontDestroy => expectedMollips > 0;

    /// <summary>Another one is right before or behind it: then their speeds are a matter between the two.</summary>
    public bool IsTouching => Time.Now < touchedAt + 0.1f;

    /// <summary>Where its floor is in the world.</summary>
    public Bounds WalkableBounds => walkableCollider.WorldBounds;

    /// <summary>The platform above a collider that a query has found.</summary>
    public static Platform? Of(Collider collider) => collider.Owner.GetInParents<Platform>();

    public void SetSpeed(float speed, bool catchUp)
    {
        moveSpeed = speed;
        catchingUp = catchUp;
    }

    public int GetLayer() => body.SortingOrder;

    public void SetLayer(int layer) => wake.SortingOrder = body.SortingOrder = layer;

    public Vector2 GetExtents() => platformCollider.Size.XY() / 2;

    public Vector2 GetWalkableExtents() => walkableExtents;

    public Vector2 GetSize() => platformCollider.Size.XY();

    public int AttachedIndex(Mollip mollip) => mollips.IndexOf(mollip);

    /// <summary>
    /// Where the runner with this number in the queue stops: two places from the front end, or nearer if those behind it need the room.
    /// </summary>
    public float GetStop(int index)
    {
        int behind = Math.Max(mollips.Count - index - 1, 0);
        return MathF.Max(walkableExtents.X - (Mollip.Width * (index + 2)), (Mollip.Width * (behind + 0.5f)) - walkableExtents.X);
    }

    /// <summary>Those who stand there close up when somebody leaves, and make room for who comes.</summary>
    public void OnMollipAttached(bool attach, Mollip mollip)
    {
        if (attach)
        {
            mollips.Add(mollip);
            if (mollip is PlayerMollip) SoundManager.PlayRandom(jumpOnSounds);
        }
        else mollips.Remove(mollip);

        foreach (Mollip other in mollips) other.SetAtTheEnd(false);
    }

    /// <summary>Somebody has come down on it.</summary>
    public void TakeWeight()
    {
        landed = 0;
        Splash.Ripple(body.Transform.Position, GetSize().X, GetLayer());
    }

    /// <summary>It goes under, or is gone at once if nobody sees it: the view might catch up with it. Its room is free in either case.</summary>
    public void Dive()
    {
        const float Seconds = 0.25f;
        Enabled = platformCollider.Enabled = walkableCollider.Enabled = false;
        if (!body.IsVisible)
        {
            Owner.Destroy();
            return;
        }

        Tween.Scale(Transform, new Vector3(0.9f, 0, 1), Seconds).Ease(Ease.SineIn);
        Owner.Destroy(after: Seconds);
    }

    protected override void Wake()
    {
        walkableExtents = walkableCollider.Size.XY() / 2;
        levelGenerator = LevelGenerator.Instance!;
        waterLine = Transform.Position.Y;
        wave = Chance.Range(0, MathF.Tau);
    }

    protected override void Update()
    {
        wave += Time.Delta * MathF.Tau / WaveTime;
        landed += Time.Delta;
        float lift = WaveHeight * MathF.Sin(wave);
        if (landed < DipTime) lift -= Dip * MathF.Sin(MathF.Tau * landed / DipTime) * MathF.Exp(-4 * landed / DipTime);
        Vector3 place = Transform.Position with { Y = waterLine + lift };
        if (isMoving) place.X += Time.Delta * moveSpeed;
        Transform.Position = place;
        wake.Transform.LocalPosition = wake.Transform.LocalPosition with { Y = -lift };
        if (place.X + (2 * walkableExtents.X) >= levelGenerator.levelLength) finishedLevel = true;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Tag == LifeVestTag) Stop();
        else if (Met(other) is { } platform)
        {
            HitPlatform(platform);
            if (body.IsVisible) SoundManager.PlayRandom(hitSounds);
        }
    }

    /// <summary>Takes two that overlap apart, little by little.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (!isMoving || Met(other) is not { } platform) return;
        touchedAt = Time.Now;
        if (isStatic || platform.isStatic)
        {
            Stop();
            return;
        }

        (Platform behind, Platform ahead) = IsBehind(platform) ? (this, platform) : (platform, this);
        bool pushes = levelGenerator.IsPlayerPaddling(this) || levelGenerator.IsPlayerPaddling(platform);
        if (behind.moveSpeed > ahead.moveSpeed)
        {
            if (pushes) behind.DriveOn(ahead);
            else (behind.moveSpeed, ahead.moveSpeed) = (ahead.moveSpeed, ahead.Push(behind.moveSpeed));
        }

        if (pushes || behind.moveSpeed - Brake < SlowestSpeed) ahead.moveSpeed += Brake;
        else behind.moveSpeed -= Brake;
    }

    static Platform? Met(Collider other) => other.Owner.Tag == Tag ? other.Owner.Get<Platform>() : null;

    /// <summary>Two platforms of a lane have met. The other one is told as well.</summary>
    void HitPlatform(Platform other)
    {
        if (isStatic || other.isStatic)
        {
            Stop();
            other.Stop();
        }
        else if (!isMollipOn || !finishedLevel) SwitchSpeed(other);
    }

    void Stop()
    {
        isStatic = true;
        moveSpeed = 0;
    }

    bool IsBehind(Platform other) => Transform.Position.X < other.Transform.Position.X;

    /// <summary>Where somebody paddles, what is ahead has to go along.</summary>
    void DriveOn(Platform ahead) => ahead.SetSpeed(moveSpeed * 1.1f, catchUp: false);

    /// <summary>What a bump from behind makes of it. Nobody is carried to the finish who only stands there.</summary>
    float Push(float speed)
    {
        const float Drift = 0.6f;
        if (levelGenerator.player is not { IsResting: true } player || player.currentPlatform != this) return speed;
        return MathF.Min(speed, MathF.Max(moveSpeed, Drift * levelGenerator.GetCurrentLevelData().platformSpeed.X));
    }

    void SwitchSpeed(Platform other)
    {
        if (levelGenerator.IsPlayerPaddlingIn(lane))
        {
            if (!IsBehind(other)) return;
            DriveOn(other);
            (switched, other.switched) = (other, this);
            return;
        }

        if (switched != other)
        {
            if (catchingUp) SetSpeed(MathF.Max(other.moveSpeed - 1, SlowestSpeed), catchUp: false);
            else if (other.catchingUp) other.SetSpeed(MathF.Max(moveSpeed - 1, SlowestSpeed), catchUp: false);
            (switched, other.switched) = (other, this);
            (Platform behind, Platform ahead) = IsBehind(other) ? (this, other) : (other, this);
            (behind.moveSpeed, ahead.moveSpeed) = (ahead.moveSpeed, ahead.Push(behind.moveSpeed));
            if (behind.moveSpeed > ahead.moveSpeed)
            {
                (behind.moveSpeed, ahead.moveSpeed) = (MathF.Max(ahead.moveSpeed - 0.5f, SlowestSpeed), behind.moveSpeed + 0.5f);
            }
        }

        if (catchingUp) moveSpeed = catchUpSpeed;
        if (other.catchingUp) other.moveSpeed = catchUpSpeed;
    }
}
