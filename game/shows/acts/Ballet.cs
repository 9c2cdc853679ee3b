namespace Mollips.Shows;

/// <summary>A ballet, very earnest, until the great leap ends on the belly, and somewhere behind the curtain.</summary>
public sealed class Ballet : Act
{
    protected override IEnumerator<Wait> Play()
    {
        Star.Loop("reactions/bodyFrontWin05");
        for (int side = -1; side <= 1; side += 2)
        {
            yield return Until(4 + (side * 2));
            Star.Spin(2, 3 * Beat);
            Tween.MoveLocalX(Star.Transform, side * 260, 3 * Beat).Ease(Ease.SineInOut);
        }

        yield return Until(9.5f);
        Star.Play("reactions/bodyFrontWin06");
        yield return Until(12);
        yield return Star.Walk(-430, runs: true);
        yield return Until(14.5f);
        Tween.MoveLocalX(Star.Transform, 1000, 2 * Beat);
        Star.Play("jump/bodyRightSlide01");
        Star.Feel("faceSurprised01");
        Speaker.Play("game_spring");
        yield return Until(16.3f);
        Speaker.Play("washer_end");
        Burst(Effects.Placed, 560, 60);
        Burst(Effects.Tap, 560, 160);
        yield return Until(17);
        Star.Wear(BringHat("cupcake-hat", 1000, 340), 16);
        yield return Star.Walk(0, runs: true);
        Star.Feel("facePositive01");
    }
}
