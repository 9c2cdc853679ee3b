namespace Tests;

public sealed class TweenTests : FreshWorld
{
    readonly Transform ball;

    public TweenTests() => ball = new SceneObject("ball").Transform;

    [Fact]
    public void A_tween_ends_exactly_and_calls_once()
    {
        int calls = 0;
        Tween.MoveLocal(ball, new Vector3(3, 0, 0), 0.5f).Ease(Ease.BackOut).Then(() => calls++);
        Wait(0.3f);
        Assert.NotEqual(new Vector3(3, 0, 0), ball.LocalPosition);
        Wait(0.4f);
        Assert.Equal(new Vector3(3, 0, 0), ball.LocalPosition);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_tween_that_is_restarted_every_frame_still_gets_there()
    {
        TweenHandle handle = default;
        for (int frame = 0; frame < 60; frame++)
        {
            handle.Cancel();
            handle = Tween.MoveLocal(ball, new Vector3(1, 0, 0), 0.2f).Ease(Ease.CubicOut);
            World.Step(1f / 30);
        }

        Assert.InRange(ball.LocalPosition.X, 0.99f, 1);
    }

    [Fact]
    public void Who_flies_to_a_thing_that_leaps_away_gets_there_without_a_leap()
    {
        Transform goal = new SceneObject("goal").Transform;
        goal.Position = new Vector3(10, 0, 0);
        Tween.Move(ball, goal, 1).Ease(Ease.SineInOut);
        for (int frame = 0; frame < 62; frame++)
        {
            if (frame == 30) goal.Position = new Vector3(0, 2, 0);
            Vector3 before = ball.Position;
            World.Step(1f / 60);
            Assert.InRange(Vector3.Distance(before, ball.Position), 0, 0.5f);
        }

        Assert.Equal(goal.Position, ball.Position);
    }

    [Fact]
    public void What_leans_to_the_right_comes_upright_without_a_whole_turn()
    {
        ball.LocalAngle = -4;
        Tween.Turn(ball, 0, 1);
        Wait(0.5f);
        Assert.Equal(358, ball.LocalAngle, 0.1f);
    }

    [Fact]
    public void Turning_by_more_than_a_circle_goes_all_the_way_and_an_ended_object_ends_its_tweens()
    {
        float most = 0;
        Tween.Value(ball, 0, 720, 1, angle => ball.LocalAngle = most = angle);
        Tween.Value(ball, 0, 1, 5, _ => Assert.NotEqual(1, 0)).Then(() => most = -1);
        Wait(1.1f);
        Assert.Equal(720, most);
        ball.Owner.Destroy();
        Wait(5);
        Assert.Equal(720, most);
    }
}
