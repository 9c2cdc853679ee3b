namespace Mollips.Shows;

/// <summary>The great leap needs a run-up. It is seen far away on the hills, and then it comes down from somewhere else.</summary>
public sealed class RunUp : Act
{
    static readonly string[] blocks = ["teal", "coral", "lilac", "honey"];

    protected override IEnumerator<Wait> Play()
    {
        const float Beside = 800;
        Puppet far = Invite(Skin, -Beside, 0.45f);
        far.Transform.LocalPosition = new Vector3(-Beside, 118, 0);
        far.Transform.SetAsFirst();
        Transform[] wall = [.. blocks.Select((colour, i) => Bring("stories/blocks/block-" + colour, 0, i * 76))];
        Star.Transform.LocalPosition = new Vector3(-300, 0, 0);
        yield return Until(2);
        Star.Play("idle/bodyRightIdle05");
        yield return Until(4);
        yield return Star.Walk(-850, runs: true);
        yield return Until(5.5f);
        far.Walk(Beside, runs: true);
        Star.Transform.LocalPosition = Vector3.Zero;
        Star.Figure.LocalPosition = new Vector3(0, OutOfSight, 0);
        yield return Until(15);
        Speaker.Play("pet_fall");
        Star.Loop("jump/bodyFrontFall01");
        Tween.MoveLocalY(Star.Figure, 0, Beat).Ease(Ease.QuadraticIn);
        yield return Until(16);
        Speaker.Play("land_drop");
        Burst(Effects.Placed, 0, 10);
        Star.Play("jump/bodyFrontBounce01");
        for (int i = 0; i < wall.Length; i++) Throw(wall[i], (i - 1.5f) * 240, -20, 160, 1);
        yield return Until(17.5f);
        Star.Feel("facePositive01");
    }
}
