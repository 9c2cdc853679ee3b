namespace Mollips.Shows;

/// <summary>Three balls go from paw to paw, and then all up at once. They come down on its head, one on the other.</summary>
public sealed class Juggling : Act
{
    protected override IEnumerator<Wait> Play()
    {
        const float Paw = 140, Height = 130, Ball = 65;
        Transform[] balls = [.. Enumerable.Range(0, 3).Select(i => Bring("stories/ball/colours", (i - 1) * Paw, Height, 0.95f))];
        Star.Loop("reactions/bodyFrontWin04");
        for (int beat = 2; beat < 12; beat++)
        {
            yield return Until(beat);
            Throw(balls[beat % 3], beat % 2 == 0 ? Paw : -Paw, Height, 250, 2);
        }

        yield return Until(13);
        Star.Loop();
        Star.Feel("faceSurprised01");
        Speaker.Play("game_spring");
        foreach (Transform ball in balls) Throw(ball, ball.LocalPosition.X / 3, 800, 0, 1.5f);
        yield return Until(15.5f);
        for (int i = 0; i < balls.Length; i++)
        {
            balls[i].LocalPosition = new Vector3(0, 800, 0);
            Throw(balls[i], 0, 320 + (i * Ball), 0, 0.5f);
            yield return Until(16 + (i * 0.75f));
            Speaker.Play("ball_bounce");
            Star.Wear(balls[i], 5 + (i * Ball / 1.5f));
            Star.Play("jump/bodyFrontBounce01");
        }

        Star.Feel("facePositive01");
    }
}
