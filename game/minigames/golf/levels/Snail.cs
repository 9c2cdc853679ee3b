namespace Mollips.Golf;

/// <summary>The snail at the goal: it follows the ball with its eyes, claps for every star, and hides when the ball is lost.</summary>
public sealed class Snail : Component
{
    const float JoyTime = 2.4f;

    public required SkeletonRenderer figure;

    /// <summary>Its eyes are tied to it.</summary>
    public required Transform gaze;

    public SoundItem? applause;

    int collected;
    bool isHiding;

    AnimationState Moves => figure.Skeleton.State;

    protected override void Start() => Moves.Set(0, "look", loop: true);

    protected override void Update()
    {
        if (GameManager.Instance is not { levelManager: { } level, playerBall: { } ball } game) return;
        gaze.Position = ball.Transform.Position;
        if (isHiding != game.isLost)
        {
            isHiding = game.isLost;
            Moves.Set(0, isHiding ? "hide" : "peek", loop: false);
            if (!isHiding) Moves.Queue(0, "look", loop: true);
        }

        int before = collected;
        collected = 0;
        foreach (RewardItem item in level.rewards)
        {
            if (item.reward.IsCollected()) collected++;
        }

        if (collected <= before) return;
        Moves.Set(0, "happy", loop: true);
        Moves.Queue(0, "look", loop: true, delay: JoyTime);
        SoundManager.Play(applause);
    }
}
