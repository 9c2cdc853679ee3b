namespace Mollips;

/// <summary>Builds the lilac dusk, with its small stars, in which rooms sleep.</summary>
static class Dusk
{
    /// <summary>The shadow falls into the light; behind it the dusk reaches so far.</summary>
    public static (SpriteRenderer Shadow, SceneObject Mask) Build(bool isRight, float length)
    {
        Artwork? drawing = Resources.Drawing("house/rooms/locked");
        SceneObject edge = new(isRight ? "dusk on the right" : "dusk on the left"), mask = new("mask", edge);
        SpriteRenderer shadow = edge.Add(new SpriteRenderer { Sprite = OnMiddle(drawing?.Sprite("border-shadow")) });
        if (OnMiddle(drawing?.Sprite("mask")) is { } veil)
        {
            SceneObject part = new("veil", mask);
            part.Transform.LocalScale = new Vector3(length / veil.Size.X, 1, 1);
            part.Add(new SpriteRenderer { Sprite = veil });
        }

        SceneObject stars = new("stars", mask);
        stars.Add(new Unstretched { Stretched = edge.Transform });
        ScatterStars(stars, drawing?.Sprite("star"), length);

        // It is drawn for the left side.
        if (isRight) edge.Transform.LocalScale = new Vector3(-1, 1, 1);
        return (shadow, mask);
    }

    /// <summary>Steps of the golden ratio never line up, and no two stars twinkle together.</summary>
    static void ScatterStars(SceneObject sky, Sprite? star, float length)
    {
        const float Step = 1.1f, Golden = 0.618034f, Lowest = 0.6f, Highest = 4.2f;
        for (int i = 0; i * Step < length; i++)
        {
            float height = i * Golden % 1, size = 0.45f + (0.75f * (i * Golden * Golden * 7 % 1));
            SceneObject one = new("star", sky);
            one.Transform.LocalPosition = new Vector3(-(i + height) * Step, float.Lerp(Lowest, Highest, height), -0.001f);
            one.Transform.LocalScale = new Vector3(size);
            one.Transform.LocalAngle = height * 40;
            SpriteRenderer light = one.Add(new SpriteRenderer { Sprite = star, Colour = Colour.White with { A = 0.5f + (0.4f * size) } });
            Tween.Alpha(light, 0.15f, 0.9f + (1.7f * height)).Ease(Ease.SineInOut).BackAndForth();
        }
    }

    /// <summary>Its point 0,0 stays at its own x, but lies in the middle of its height.</summary>
    static Sprite? OnMiddle(Sprite? sprite) => sprite is null
        ? null
        : new Sprite(sprite.Name, sprite.Texture, sprite.Rect with { Y = sprite.Rect.Height / -2 }, sprite.Area);

    /// <summary>Stars keep their shape where higher windows stretch the dusk.</summary>
    sealed class Unstretched : Component
    {
        public required Transform Stretched { get; init; }

        protected override void LateUpdate()
        {
            Vector3 scale = new(1, 1 / Stretched.LocalScale.Y, 1);
            if (Transform.LocalScale != scale) Transform.LocalScale = scale;
        }
    }
}
