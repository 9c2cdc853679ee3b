namespace Mollips.PetsRacing;

/// <summary>What water does when something falls into it or comes down on it. Each picture goes by itself.</summary>
static class Splash
{
    const float RingTime = 0.8f, FirstRing = 0.4f, LastRing = 1.6f;

    static readonly Template drops = new("drops", () =>
    {
        SceneObject effect = new("drops");
        effect.Add(new Effect(new Particles
        {
            Picture = Resources.Sprite("ui/particles/drop"),
            Burst = (5, 5),
            Life = (0.6f, 0.9f),
            Size = (0.5f, 0.9f),
            Speed = (3, 5),
            Direction = (40, 140),
            Gravity = 12,
            Radius = 0.3f,
            Turn = 20,
        }));
        return effect;
    });

    /// <summary>Somebody plumps in: a crown of water shoots up, and two rings run away from it.</summary>
    public static void Plunge(Vector3 place)
    {
        SpriteRenderer crown = Show("crown", place, order: 1);
        Transform shape = crown.Transform;
        shape.LocalScale = new Vector3(0.3f);
        Tween.Scale(shape, new Vector3(1), 0.12f).Ease(Ease.CubicOut)
            .Then(() => Tween.Scale(shape, new Vector3(1.15f, 0, 1), 0.3f).Ease(Ease.SineIn));
        SceneObject spray = drops.Copy(place + new Vector3(0, 0.3f, -0.1f));
        spray.Get<Effect>()!.SortingOrder = 1;
        spray.Destroy(after: 1);
        Ring(place, FirstRing, LastRing);
        Ring(place, FirstRing / 2, LastRing);
    }

    /// <summary>A ring that runs away from a platform as wide as this.</summary>
    public static void Ripple(Vector3 place, float width, int order)
    {
        const float DrawnWidth = 4.6f;
        float size = width / DrawnWidth;
        Spread("ripple", place + new Vector3(0, -0.2f, 0.2f), size * 0.85f, size * 1.3f, order);
    }

    static void Ring(Vector3 place, float from, float to) => Spread("ring", place, from, to, order: 0);

    static void Spread(string picture, Vector3 place, float from, float to, int order)
    {
        SpriteRenderer ring = Show(picture, place, order);
        ring.Transform.LocalScale = new Vector3(from);
        Tween.Scale(ring.Transform, to, RingTime).Ease(Ease.CubicOut);
        Tween.Alpha(ring, 0, RingTime);
    }

    static SpriteRenderer Show(string picture, Vector3 place, int order)
    {
        SceneObject water = new(picture);
        water.Transform.Position = place;
        water.Destroy(after: RingTime);
        return water.Add(new SpriteRenderer { Sprite = Resources.Sprite("race/splash/" + picture), SortingOrder = order });
    }
}
