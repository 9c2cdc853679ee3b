namespace Mollips.Showroom;

/// <summary>Every effect, again and again, at the place where a creature has it.</summary>
static class EffectShowroom
{
    static readonly (Template Effect, float X, float Y)[] effects =
    [
        (Effects.Joy, 0, 2), (Effects.Success, 0, 2), (Effects.Dust, 0, 0), (Effects.Placed, 0, 0), (Effects.Sleep, 0.8f, 1.8f),
        (Effects.Bubbles, 0, 0.5f), (Effects.Shower, 0, 3.2f), (Effects.Flush, 0, 0.5f), (Effects.Tap, 0, 1),
        (Effects.Hatched, 0, 1), (Effects.Buyable, 0, 1), (Effects.Picked, 0, 1),
        (Effects.Cracked, 0, 1), (Effects.Hatching, 0, 1), (Effects.Suds, 0, 1),
    ];

    public static void Build()
    {
        Stage.Camera(size: 7);
        for (int i = 0; i < effects.Length; i++)
        {
            (Template effect, float x, float y) = effects[i];
            Vector3 feet = new((i % 8 * 2.8f) - 9.8f, 0.8f - (i / 8 * 5), 0);
            SceneObject creature = DrawnPiece.At("creatures/cat-adult", feet);
            SceneObject place = new("place", creature);
            place.Transform.LocalPosition = new Vector3(x, y, effect == Effects.Hatched || effect == Effects.Hatching ? 0.1f : -0.1f);
            place.Add(new Repeat(effect));
        }
    }

    /// <summary>Shows an effect anew every two seconds.</summary>
    sealed class Repeat(Template effect) : Component
    {
        protected override void Start() => Run(Show());

        IEnumerator<Wait> Show()
        {
            while (true)
            {
                SceneObject copy = effect.Copy(Transform.Position);
                copy.Get<Effect>()!.Play();
                yield return Wait.Seconds(2);
                copy.Get<Effect>()!.Stop();
                copy.Destroy(after: 2);
            }
        }
    }
}
