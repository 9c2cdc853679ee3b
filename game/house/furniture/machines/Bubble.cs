namespace Mollips;

/// <summary>A soap bubble on its wavering way through the room. A finger bursts it and takes the coin that floats in some.</summary>
public sealed class Bubble : Component, IClickable
{
    const string Explode = "Explode";

    /// <summary>How far chance moves each value of a life, as a share of it.</summary>
    const float lifetimeVariance = 0.1f, scaleVariance = 0.2f, speedVariance = 0.2f, waveVariance = 0.2f, impulseSpeedVariance = 0.15f;

    const float initialLocalScale = 0.55f, initialSpeed = 0.3f, initialAmplitude = 0.3f, initialPeriod = 4, initialImpulseSpeed = 2.2f;

    const float appearTime = 0.5f;

    /// <summary>Bubbles with a coin float before the others.</summary>
    static readonly (float From, float To) noRewardDepthRange = (0, 0.5f), withRewardDepthRange = (0.51f, 0.7f);

    public required SpriteRenderer spriteRenderer;
    public required Animator animator;
    public SoundItem? bubbleAppears, bubblePop;

    Wave x, y1, y2;
    Vector3 centrePosition;
    SpriteRenderer? rewardGO;
    string rewardName = "";
    float lifetimeRemaining, speed, impulseSpeed, initialImpulseTimer, initialRisingRemaining, depth;
    bool isBursting;

    /// <summary>Begins a life where it is.</summary>
    /// <param name="initialRisingLength">It rises for about half as many seconds.</param>
    /// <param name="startingImpulse">It is pushed aside at first.</param>
    public void StartLifetime(float lifetimeDuration, float initialRisingLength, bool startingImpulse)
    {
        isBursting = false;
        centrePosition = Transform.Position;
        lifetimeRemaining = Vary(lifetimeDuration, lifetimeVariance);
        initialRisingRemaining = initialRisingLength;
        speed = Vary(initialSpeed, speedVariance) * (Chance.Range(0, 2) == 0 ? -1 : 1);
        impulseSpeed = startingImpulse ? Vary(initialImpulseSpeed, impulseSpeedVariance) : 0;
        initialImpulseTimer = 0;
        (x, y1, y2) = (Wave.Draw(), Wave.Draw(), Wave.Draw());
        depth = Chance.Range(noRewardDepthRange.From, noRewardDepthRange.To);
        Transform.LocalScale = new Vector3(Vary(initialLocalScale, scaleVariance));
        Appear();
        SoundManager.Play(Transform, bubbleAppears);
        Float(0);
    }

    /// <summary>Puts a coin into it; a small bubble could not carry one.</summary>
    public void SetReward(SpriteRenderer rewardGO, string rewardName)
    {
        (this.rewardGO, this.rewardName) = (rewardGO, rewardName);
        depth = Chance.Range(withRewardDepthRange.From, withRewardDepthRange.To);
        Transform.LocalScale = new Vector3(initialLocalScale * Chance.Range(1, 1 + scaleVariance));
    }

    /// <summary>It bursts, and a coin that nobody took is gone.</summary>
    public void EndLifetime()
    {
        if (isBursting) return;
        isBursting = true;
        if (rewardGO != null) rewardGO.Owner.Destroy();
        rewardGO = null;
        animator.Set(Explode, true);
        SceneObject drops = Effects.Popped.Copy(Transform.Position);
        drops.Destroy(1);
        SoundManager.Play(Transform, bubblePop);
    }

    /// <summary>It waits for its next life.</summary>
    public void OnExplosionFinished()
    {
        animator.Set(Explode, false);
        Owner.SetActive(false);
    }

    public void OnClickStart(Vector3 touchPos)
    {
        if (isBursting) return;
        if (rewardGO != null)
        {
            HouseController.Instance!.SpawnCollectableReward(
                Transform.Position,
                rewardName,
                amount: 1,
                startInvisible: false,
                dropForce: Vector3.Zero,
                showHintIfNotPickedUp: false,
                id: "",
                expires: true,
                dropAnimated: true).CollectReward();
        }

        EndLifetime();
    }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos) { }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 50;

    public override void Call(string method)
    {
        if (method == nameof(OnExplosionFinished)) OnExplosionFinished();
        else base.Call(method);
    }

    protected override void Update()
    {
        if (isBursting) return;
        lifetimeRemaining -= Time.Delta;
        if (lifetimeRemaining <= 0) EndLifetime();
        else Float(Time.Delta);
    }

    static float Vary(float value, float variance) => value * Chance.Range(1 - variance, 1 + variance);

    void Appear()
    {
        Transform film = spriteRenderer.Transform;
        film.LocalScale = Vector3.Zero;
        spriteRenderer.Colour = Colour.White with { A = 0 };
        Tween.Scale(film, 1, appearTime).Ease(Ease.QuadraticInOut);
        Tween.Alpha(spriteRenderer, 1, appearTime).Ease(Ease.QuadraticInOut);
    }

    void Float(float seconds)
    {
        if (initialRisingRemaining > 0)
        {
            centrePosition.Y += initialRisingRemaining * seconds;
            initialRisingRemaining -= 2 * seconds;
        }

        // The push fades within a second.
        initialImpulseTimer += seconds;
        float push = impulseSpeed * MathF.Max(0, 1 - initialImpulseTimer);
        centrePosition.X += (speed + (push * MathF.Sign(speed))) * seconds;
        Transform.Position = centrePosition + new Vector3(x.Pass(seconds), y1.Pass(seconds) + y2.Pass(seconds), -depth);
    }

    /// <summary>One of the waves of which its way is made.</summary>
    record struct Wave(float Amplitude, float Period, float Degrees)
    {
        public static Wave Draw() => new(Vary(initialAmplitude, waveVariance), Vary(initialPeriod, waveVariance), Chance.Range(0, 360));

        public float Pass(float seconds)
        {
            Degrees = (Degrees + (seconds * 360 / Period)) % 360;
            return Amplitude * MathF.Sin(float.DegreesToRadians(Degrees));
        }
    }
}
