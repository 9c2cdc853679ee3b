namespace Mollips.Shows;

/// <summary>Hat after hat flies on its head. The last one is far too large.</summary>
public sealed class HatTower : Act
{
    static readonly string[] hats = ["melon-hat", "captain-hat", "cupcake-hat", "propeller-cap"];

    protected override IEnumerator<Wait> Play()
    {
        const float Head = 317, Step = 30, Size = 0.32f, StarSize = 1.4f;

        // A larger one would hop with its tower behind the cloth above.
        Star.Transform.LocalScale = new Vector3(StarSize);
        List<Transform> tower = [];
        for (int i = 0; i < hats.Length; i++)
        {
            yield return Until(1.5f + (i * 2.5f));
            Transform hat = BringHat(hats[i], i % 2 == 0 ? -850 : 850, 150, Size);
            Throw(hat, 0, Head + (i * Step * StarSize), 330, 2);
            tower.Add(hat);
            yield return Until(3.5f + (i * 2.5f));
            Star.Wear(hat, 16 + (i * Step));
            Star.Play("jump/bodyFrontBounce01", "interactions/bodyFrontPiggyRock01");
            Speaker.Play("ui_place");
        }

        yield return Until(13);
        Star.Feel("faceSurprised01");
        yield return Until(15);
        Transform large = BringHat("top-hat", 0, OutOfSight, 1.1f);
        Throw(large, 0, 180, 0, 1).Ease(Ease.QuadraticIn);
        yield return Until(16);
        Speaker.Play("box_land");
        for (int side = -1; side <= 1; side += 2) Burst(Effects.Placed, side * 280, -20);
        foreach (Transform hat in tower) hat.Owner.Destroy();
        Star.Feel("facePositive01");
        Star.Wear(BringHat("crown", 0, Head, 0.34f), 20);
        for (int hop = 0; hop < 2; hop++)
        {
            yield return Until(17 + hop);
            Speaker.Play("pet_hiccup");
            Throw(large, 0, 180, 50, 0.8f);
        }

        yield return Until(19);
        Speaker.Play("game_spring");
        Throw(large, 1200, 300, 300, 1.5f);
    }
}
