namespace Mollips.Shows;

/// <summary>However it pulls, the weight stays where it is. A little one carries it away on its head.</summary>
public sealed class Weight : Act
{
    protected override IEnumerator<Wait> Play()
    {
        Puppet little = Invite(LittleOne(), 850, 1);
        Transform weight = Bring("shows/props/weight", 0, -35);
        Star.Transform.LocalPosition = new Vector3(-250, -45, 0);
        Star.Transform.SetAsLast();
        yield return Until(2);
        Star.Loop("storytime/bodyRightPull01");
        for (int pull = 0; pull < 3; pull++)
        {
            yield return Until(3 + (pull * 2.7f));
            Tween.Turn(weight, -4, 0.3f * Beat).Then(() => Tween.Turn(weight, 0, 0.2f * Beat));
            Speaker.Play("bump");
        }

        yield return Until(10.5f);
        Star.Loop("reactions/bodyFrontLose01");
        yield return little.Walk(230);
        yield return Until(15);
        yield return little.Walk(0);
        weight.SetParent(little.Figure);
        Throw(weight, 0, 130, 0, 0.5f).Then(() => little.Wear(weight, -60));
        little.Loop("reactions/bodyFrontWin04");
        Speaker.Play("pet_giggle");
        Star.Play("jump/bodyFrontBounce01");
        Star.Feel("faceSurprised01");
        yield return Until(17.5f);
        little.Walk(900);
        yield return Until(18.5f);
        yield return Star.Walk(0);
        Star.Feel("facePositive01");
    }
}
