namespace Mollips.Golf;

static class BallTemplate
{
    /// <summary>So heavy that a good fall is heard.</summary>
    const float Mass = 5;

    public static Template Ball { get; } = new("ball", () =>
    {
        SceneObject ball = new("ball") { Tag = PlayerBall.Tag };
        ball.Add(new CircleCollider2D { Radius = 0.4f });
        PieceArt.Draw(ball, "golf/ball/ball", PieceArt.Ball);
        PieceArt.Draw(ball, "golf/ball/light", PieceArt.Ball + 1).Owner.Add(new ScreenOffset { isUpright = true });
        ball.Add(new PlayerBall
        {
            ballRigidBody = ball.Add(new Body2D { Mass = Mass, Friction = 0.4f, SpinDrag = 1.2f, IsFast = true, MaySleep = false }),
            onBallHitGroundSound = [Sounds.Effect("ball_bounce")],
        });
        return ball;
    });
}
