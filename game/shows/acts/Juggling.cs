namespace Mollips.Shows;

/// <summary>Three balls fly in, go from paw to paw, and then all up at once. They come down on its head, one on the other.</summary>
public sealed class Juggling : Act
{
    protected override IEnumerator<Wait> Play()
    {
        const float Beside = 800, Ball = 65;
        Transform[] balls = [.. Enumerable.Range(0, 3).Select(i => Bring("stories/ball/colours", i % 2 == 0 ? Beside : -Beside, 130, 0.95f))];
        foreach (Transform ball in balls) ball.SetParent(Star.Figure);
        Star.Loop("reactions/bodyFrontWin04");
        for (int beat = 1; beat < 13; beat++)
        {
            yield return Until(beat);
            Hand(balls[(beat - 1) % 3], toRight: beat % 2 == 1, 170, 2);
        }

        yield return Until(13);
        Star.Loop();
        Star.Feel("faceSurprised01");
        Speaker.Play("game_spring");
        foreach (Transform ball in balls)
        {
            Tween.Cancel(ball.Owner);
            ball.SetParent(Transform);
            Throw(ball, ball.LocalPosition.X / 3, OutOfSight, 0, 1.5f);
        }

        yield return Until(15.5f);
        for (int i = 0; i < balls.Length; i++)
        {
            balls[i].LocalPosition = new Vector3(0, OutOfSight, 0);
            Throw(balls[i], 0, 320 + (i * Ball), 0, 0.5f);
            yield return Until(16 + (i * 0.75f));
            Speaker.Play("ball_bounce");
            Star.Wear(balls[i], 5 + (i * Ball / 1.5f));
            Star.Play("jump/bodyFrontBounce01");
        }

        Star.Feel("facePositive01");
    }
}
