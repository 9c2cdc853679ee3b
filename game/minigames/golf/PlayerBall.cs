namespace Mollips.Golf;

/// <summary>The ball that everything is about. It sounds when it hits a wall hard.</summary>
public sealed class PlayerBall : Component
{
    public const string Tag = "Player";

    const float LeastEnergy = 80, LeastImpulse = 30;

    public SoundItem[] onBallHitGroundSound = [];
    public required Body2D ballRigidBody;

    /// <summary>With how much it goes into the step; a blow takes it away.</summary>
    float energy;

    protected override void PhysicsStep() => energy = KineticEnergy(ballRigidBody);

    protected override void OnCollisionBegin(Collision2D hit)
    {
        if (hit.Tag != LevelManager.WallTag || energy <= LeastEnergy || hit.Impulse <= LeastImpulse) return;
        SoundManager.PlayRandom(Transform, onBallHitGroundSound);
    }

    static float KineticEnergy(Body2D body) => body.Mass * body.Velocity.LengthSquared() / 2;
}
