namespace Mollips.Golf;

/// <summary>A pool of jam that bubbles, and that keeps the ball.</summary>
public sealed class Jam : Component
{
    public required SpriteRenderer bubble, splash;
    public SoundItem? splashSound;

    protected override void Start()
    {
        splash.Enabled = false;
        Run(Bubble());
    }

    protected override void OnTriggerEnter(Collider2D other)
    {
        const float Sinks = 0.5f, Seconds = 0.6f;
        if (other.Owner.Tag != PlayerBall.Tag || GameManager.Instance is not { gameRunning: true } game) return;
        game.OnBallFallIntoLava();
        SoundManager.Play(splashSound);
        Tween.MoveLocalY(other.Transform, other.Transform.Position.Y - Sinks, Seconds).Ease(Ease.CubicOut);
        Run(Splash(other.Transform.Position.X));
    }

    IEnumerator<Wait> Bubble()
    {
        const float Pause = 1, Rise = 0.12f, Seconds = 1;
        Vector3 place = bubble.Transform.LocalPosition;
        while (true)
        {
            bubble.Enabled = false;
            yield return Wait.Seconds(Pause);
            bubble.Enabled = true;
            bubble.Transform.LocalPosition = place;
            Tween.MoveLocalY(bubble.Transform, place.Y + Rise, Seconds);
            yield return Wait.Seconds(Seconds);
        }
    }

    IEnumerator<Wait> Splash(float x)
    {
        const float Seconds = 0.3f;
        splash.Transform.Position = splash.Transform.Position with { X = x };
        splash.Enabled = true;
        yield return Wait.Seconds(Seconds);
        splash.Enabled = false;
    }
}
