namespace Mollips.Shows;

/// <summary>Under which hat is the berry now? Somebody has found it first.</summary>
public sealed class ThreeHats : Act
{
    static readonly string[] names = ["bobble-hat", "top-hat", "sun-hat"];

    protected override IEnumerator<Wait> Play()
    {
        const float Step = 250, Floor = 30, Size = 0.46f;
        Star.Transform.LocalPosition = new Vector3(0, 45, 0);
        Transform berry = Bring("house/food/food/berry", 0, -35, 1.2f);
        Transform[] hats = [.. names.Select((name, i) => BringHat(name, (i - 1) * Step, Floor, Size))];
        hats[1].LocalPosition += new Vector3(0, 340, 0);
        yield return Until(3);
        Throw(hats[1], 0, Floor, 0, 0.7f);
        yield return Until(3.7f);
        Speaker.Play("ui_place");
        berry.Owner.SetActive(false);
        for (int swap = 0; swap < 5; swap++)
        {
            yield return Until(4.5f + (swap * 1.5f));
            int left = swap % 2;
            Throw(hats[left], left * Step, Floor, 60, 1.3f);
            Throw(hats[left + 1], (left - 1) * Step, Floor, -40, 1.3f);
            (hats[left], hats[left + 1]) = (hats[left + 1], hats[left]);
            Speaker.Play("ui_rotate");
        }

        for (int lift = 0; lift < 2; lift++)
        {
            yield return Until(12.5f + (lift * 1.75f));
            Transform hat = hats[lift * 2];
            Throw(hat, hat.LocalPosition.X, Floor, 130, 1.4f);
            Speaker.Play("ui_refuse");
        }

        yield return Until(16);
        SceneObject snail = Controls.Element("snail", Owner, Vector2.Zero).At(0, -35, scale: 1.1f);
        snail.Add(new SkeletonGraphic("snail", "bare") { TakesPointer = false }).Skeleton.State.Set(0, "munch", loop: true);
        berry.Owner.SetActive(true);
        berry.LocalPosition = new Vector3(82, -40, 0);
        berry.LocalScale = new Vector3(0.7f);
        berry.SetAsLast();
        hats[1].SetAsLast();
        Throw(hats[1], 0, OutOfSight, 0, 1);
        Speaker.Play("pet_surprise");
        Star.Feel("faceSurprised01");
        yield return Until(18);
        Star.Feel("facePositive01");
        Speaker.Play("pet_munch");
    }
}
