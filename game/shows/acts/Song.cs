namespace Mollips.Shows;

/// <summary>It sings so beautifully that a star comes down to listen, and falls on its head.</summary>
public sealed class Song : Act
{
    protected override IEnumerator<Wait> Play()
    {
        Star.Loop("idle/bodyFrontIdle03");
        Star.Feel("faceSing01");
        SceneObject above = Controls.Element("little star", Owner, Vector2.Zero).At(240, OutOfSight, scale: 1.4f);
        AnimationState listener = above.Add(new SkeletonGraphic("little-star", "default") { TakesPointer = false }).Skeleton.State;
        listener.Set(0, "twinkle", loop: true);
        for (int beat = 2; beat < 15; beat += 2)
        {
            yield return Until(beat);
            Speaker.Play("pet_sing");
            Transform note = Bring("shows/props/note", 110, 210);
            above.Transform.SetAsLast();
            Throw(note, 90 + (beat * 20), 420, 30, 4).Then(note.Owner.DestroyNow);
            Tween.Scale(note, 0.4f, 4 * Beat);
            if (beat == 6) Tween.MoveLocalY(above.Transform, 310, 5 * Beat).Ease(Ease.SineInOut);
        }

        yield return Until(15);
        listener.Set(0, "fall", loop: true);
        Throw(above.Transform, 0, 330, 130, 1);
        yield return Until(16);
        listener.Set(0, "laugh", loop: true);
        Star.Wear(above.Transform, 2);
        Star.Play("jump/bodyFrontBounce01");
        Star.Feel("faceSurprised01");
        Speaker.Play("star_land");
        yield return Until(17.5f);
        Star.Feel("facePositive01");
        Burst(Effects.Joy, 0, 350);
    }
}
