namespace Mollips.Golf;

/// <summary>A platform that a motor pulls down while its button is down, and that a spring throws up again.</summary>
public sealed class Spring : Interactable
{
    /// <summary>How far the joint's ends are apart when the platforms touch.</summary>
    const float offset = 2;

    const float PullSpeed = -3;

    public required LineCollider2D topPlatform, basePlatform;
    public required SpringJoint2D springJoint;
    public required SliderJoint2D sliderJoint;

    /// <summary>Lie evenly between the platforms, the lowest first.</summary>
    public required Transform[] rings;

    /// <summary>How stiff the spring is at rest and while its button is down, in swings a second.</summary>
    public float power = 10, powerR = 10;

    bool isSpringMoving, reachedEnd;
    SoundObject? currentSound;

    /// <summary>So short the platform stops.</summary>
    float moveLimit;

    protected override void Start()
    {
        base.Start();
        const float Spare = 0.2f;
        float platforms = (topPlatform.Thickness + basePlatform.Thickness) / 2;
        moveLimit = offset + platforms + springJoint.OtherAnchor.Y + springJoint.Anchor.Y - Spare;
        springJoint.Frequency = power;
    }

    protected override void OnButtonDown()
    {
        currentSound = PlaySound(OnButtonDownSound);
        sliderJoint.Speed = PullSpeed;
        springJoint.Frequency = powerR;
        isSpringMoving = true;
    }

    protected override void OnButtonUp()
    {
        base.OnButtonUp();
        sliderJoint.Speed = null;
        springJoint.Frequency = power;
        isSpringMoving = reachedEnd = false;
    }

    /// <summary>In steps, so that the ball is always thrown alike.</summary>
    protected override void PhysicsStep()
    {
        if (!isSpringMoving || GetCurrentSpringLength() > moveLimit) return;
        sliderJoint.Speed = 0;
        OnReachEnd();
    }

    protected override void LateUpdate()
    {
        Vector3 top = topPlatform.Transform.LocalPosition, bottom = basePlatform.Transform.LocalPosition;
        for (int i = 0; i < rings.Length; i++) rings[i].LocalPosition = Vector3.Lerp(bottom, top, (i + 1f) / (rings.Length + 1));
    }

    /// <summary>From one end of the joint to the other.</summary>
    float GetCurrentSpringLength() =>
        topPlatform.Transform.LocalPosition.Y + springJoint.Anchor.Y - basePlatform.Transform.LocalPosition.Y - springJoint.OtherAnchor.Y;

    void OnReachEnd()
    {
        if (reachedEnd) return;
        if (currentSound != null) currentSound.Stop();
        reachedEnd = true;
    }
}
