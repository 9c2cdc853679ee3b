namespace Mollips;

/// <summary>Builds a countdown with its clock and its bar: a label that lies on what takes its time.</summary>
public static class CountdownTemplate
{
    /// <param name="size">Of the whole label below its parent; 1 is 2.3 units wide.</param>
    /// <param name="places">From the parent: left, middle, right, down.</param>
    public static AnimalTimer ForAnimal(SceneObject parent, float size, Vector3[] places) =>
        Build(parent, size, places, static (mask, text) => new AnimalTimer { mask = mask, text = text });

    public static MachineTimer ForMachine(SceneObject parent, float size, Vector3[] places) =>
        Build(parent, size, places, static (mask, text) => new MachineTimer { mask = mask, text = text });

    static T Build<T>(SceneObject parent, float size, Vector3[] places, Func<Transform, TextRenderer, T> make) where T : CountdownBubble
    {
        const float Step = -0.001f;
        Artwork? drawing = Resources.Drawing("ui/countdown");
        SceneObject frame = new("countdown", parent);
        frame.Transform.LocalScale = new Vector3(size);
        SceneObject holder = new("bubble", frame), bubble = new("picture", holder), mask = new("mask", holder);
        bubble.Add(new SpriteRenderer { Sprite = drawing?.Sprite("bubble") });

        // The bar grows from its left end.
        Vector2 end = drawing?.Mark("fill") ?? default;
        mask.Transform.LocalPosition = new Vector3(end, Step);
        SceneObject fill = new("fill", mask);
        fill.Transform.LocalPosition = new Vector3(-end, 0);
        fill.Add(new SpriteRenderer { Sprite = drawing?.Sprite("fill") });

        SceneObject clock = new("clock", holder);
        TextRenderer text = clock.Add(new TextRenderer { Size = 38, MostWidth = 190, Colour = Controls.Ink });
        clock.Transform.LocalPosition = new Vector3((drawing?.Mark("text") ?? default) + new Vector2(0, text.MiddleHeight), 2 * Step);

        T countdown = make(mask.Transform, text);
        countdown.bubblePositions = [.. places.Select(place => place / size)];
        countdown.curve = new Curve(new(0, 0, 3, 3), new(0.7f, 1.1f), new(1, 1));
        countdown.EggSkipParticle = Effects.Earned.Copy(holder).Get<Effect>();
        countdown.EggSkipParticle!.Transform.LocalPosition = new Vector3(0, 0.8f, 3 * Step);
        return holder.Add(countdown);
    }
}
