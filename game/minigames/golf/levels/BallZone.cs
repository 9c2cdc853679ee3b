namespace Mollips.Golf;

/// <summary>A place where something happens to the ball.</summary>
public sealed class BallZone : Component
{
    public required Action<GameManager> entered;

    protected override void OnTriggerEnter(Collider2D other)
    {
        if (other.Owner.Tag == PlayerBall.Tag && GameManager.Instance is { } game) entered(game);
    }
}
