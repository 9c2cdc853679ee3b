namespace Mollips.Golf;

/// <summary>
/// Turns the world upside down for a ball that is thrown through it: from then on it falls to the other side. A ball that only falls
/// through is left alone, else it could hang about the wheel for ever.
/// </summary>
public sealed class Pinwheel : Component
{
    /// <summary>Degrees a second: while nothing happens, and when a ball has come by.</summary>
    const float Calm = 50, Fast = 1100;

    public required Transform wheel;
    public SoundItem? sound;

    float speed;

    protected override void Update()
    {
        // It shows where things fall: to the right for down.
        float calm = Bodies2D.Gravity.Y < 0 ? -Calm : Calm;
        speed = float.Lerp(calm, speed, MathF.Exp(-2 * Time.Delta));
        wheel.LocalAngle += speed * Time.Delta;
    }

    protected override void OnTriggerEnter(Collider2D other)
    {
        if (other.Owner.Tag != PlayerBall.Tag || GameManager.Instance is not { gameRunning: true } game) return;
        if (other.Owner.Get<Body2D>()!.Velocity.Y * Bodies2D.Gravity.Y >= 0) return;
        game.ChangeBallGravity();
        speed = Bodies2D.Gravity.Y < 0 ? -Fast : Fast;
        SoundManager.Play(sound);
    }
}
