using Mollips;

namespace Tests;

public sealed class BallpitTests : PlaygroundVisit
{
    [Fact]
    public void Balls_come_to_rest_in_the_pit_wherever_they_were_thrown()
    {
        Ballpit pit = BallpitTemplate.Build(-44, -2);
        Wait(1);
        List<Body2D> balls = pit.Owner.GetAllInChildren<Body2D>().FindAll(static body => body.Type == BodyType.Free);
        Assert.Equal(pit.ballCount, balls.Count);
        balls[0].Transform.Position += new Vector3(4.5f, 0, 0);
        balls[1].Velocity = new Vector2(30, 30);
        balls[2].Velocity = new Vector2(0, -50);
        Wait(5);
        Assert.All(balls, ball =>
        {
            Vector2 place = (ball.Transform.Position - pit.Transform.Position).XY();
            Assert.InRange(place.X, -2.2f, 2.2f);
            Assert.InRange(place.Y, 0, 2);
            Assert.InRange(ball.Velocity.Length(), 0, 0.2f);
        });
    }

    [Fact]
    public void Whoever_jumps_out_leaves_the_balls_in_the_pit()
    {
        Ballpit pit = BallpitTemplate.Build(-44, -2);
        Adult cat = Add<Adult>("cat", -44, -4);
        Wait(1);
        cat.GetInterrupted(instant: true, null);
        bool isOut = false;
        pit.ActivateBallpit(cat, (_, _) => isOut = true);
        WaitFor(() => isOut);
        for (int i = 0; i < 30; i++)
        {
            World.Step(Frame);
            Assert.InRange(pit.ballParent.Owner.GetAllInChildren<Body2D>().Max(static ball => ball.Transform.LocalPosition.Y), 0, 2.2f);
        }
    }
}
