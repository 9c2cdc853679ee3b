namespace Mollips.Shows;

/// <summary>Balloons come out of a hat. One is fun, two are light, and with three it flies away.</summary>
public sealed class Balloons : Act
{
    static readonly string[] colours = ["coral", "honey", "teal"];

    protected override IEnumerator<Wait> Play()
    {
        const float HatX = 215, Way = 1.5f;
        BringHat("top-hat", HatX, 45, 0.5f).LocalAngle = 180;
        List<Transform> balloons = [];
        for (int i = 0; i < colours.Length; i++)
        {
            yield return Until(1.5f + (i * 3.5f));
            Star.Play("interactions/bodyRightPoke01");
            yield return Until(3 + (i * 3.5f));
            Speaker.Play("item_appear");
            Transform balloon = Bring("shows/props/balloon-" + colours[i], HatX, 90, 0.3f);
            balloon.SetParent(Star.Figure);
            balloons.Add(balloon);
            Hand(balloon, toRight: false, 100, Way);
            Tween.Scale(balloon, 0.7f, Beat);
            Tween.Turn(balloon, 66 - (i * 16), Way * Beat).Ease(Ease.CubicIn);
        }

        yield return Until(12);
        Star.Loop("jump/bodyRightPickUp01");
        Star.Feel("faceSurprised01");
        Tween.MoveLocalY(Star.Figure, 110, 3.5f * Beat).Ease(Ease.SineInOut);
        yield return Until(15.5f);
        foreach (Transform balloon in balloons)
        {
            Speaker.Play("bubble_pop");
            Vector3 middle = Transform.ToLocal(balloon.ToWorld(new Vector3(0, 150, 0)));
            Burst(Effects.Tap, middle.X, middle.Y);
            balloon.Owner.Destroy();
            yield return Wait.Seconds(Beat / 3);
        }

        Tween.MoveLocalY(Star.Figure, 0, Beat / 2).Ease(Ease.QuadraticIn);
        yield return Wait.Seconds(Beat / 2);
        Speaker.Play("land_drop");
        Burst(Effects.Placed, 0, 10);
        Star.Play("jump/bodyFrontBounce01");
        yield return Until(18);
        Star.Feel("facePositive01");
    }
}
