namespace Mollips.Shows;

/// <summary>A race against a snail is won so easily that there is time for a nap.</summary>
public sealed class SnailRace : Act
{
    protected override IEnumerator<Wait> Play()
    {
        const float Start = -470, Finish = 250;
        Bring("shows/props/flag", Finish, 35, 1.1f);
        Star.Transform.LocalPosition = new Vector3(Start + 90, 20, 0);
        SceneObject snail = Controls.Element("snail", Owner, Vector2.Zero).At(Start, -58, scale: 1.2f);
        AnimationState racer = snail.Add(new SkeletonGraphic("snail", "bare") { TakesPointer = false }).Skeleton.State;
        racer.Set(0, "look", loop: true);
        yield return Until(2);
        Speaker.Play("game_ready");
        racer.Set(0, "crawl", loop: true);
        Tween.MoveLocalX(snail.Transform, Finish + 60, 14 * Beat);
        yield return Star.Walk(0, runs: true);
        Star.Play("reactions/bodyFrontWin01");
        yield return Until(7);
        Star.Play("sleep/bodyFrontSleepStart01", "sleep/bodyFrontSleep01");
        Effect dream = Burst(Effects.Sleep, 110, 270);
        yield return Until(16);
        racer.Set(0, "happy", loop: true);
        Speaker.Play("jingle_done");
        Burst(Effects.Success, Finish + 60, 90);
        dream.Vanish(0.3f);
        Star.Play("sleep/bodyFrontSleepEnd01");
        Star.Feel("faceSurprised01");
        yield return Until(18.5f);
        Star.Feel("facePositive01");
    }
}
