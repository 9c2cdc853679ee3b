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
        SceneObject holder = new("bubble", frame), mask = new("mask", holder);
        Add(holder, drawing?.Sprite("groove"), default);
        Vector2 empty = drawing?.Mark("empty") ?? default, way = (drawing?.Mark("full") ?? default) - empty;
        mask.Transform.LocalPosition = new Vector3(empty, Step);
        Add(mask, drawing?.Sprite("tip")?.Centred, new Vector3(way, 0));
        Sprite? fill = drawing?.Sprite("fill")?.Centred;
        Add(mask, fill, new Vector3(way / 2, Step)).LocalScale = new Vector3(way.X / (fill?.Size.X ?? 1), 1, 1);
        Add(holder, drawing?.Sprite("bubble"), new Vector3(0, 0, 3 * Step));

        SceneObject clock = new("clock", holder);
        TextRenderer text = clock.Add(new TextRenderer { Size = 38, MostWidth = 190, Colour = Controls.Ink });
        clock.Transform.LocalPosition = new Vector3((drawing?.Mark("text") ?? default) + new Vector2(0, text.MiddleHeight), 4 * Step);

        T countdown = make(mask.Transform, text);
        countdown.bubblePositions = [.. places.Select(place => place / size)];
        countdown.curve = new Curve(new(0, 0, 3, 3), new(0.7f, 1.1f), new(1, 1));
        countdown.EggSkipParticle = Effects.Earned.Copy(holder).Get<Effect>();
        countdown.EggSkipParticle!.Transform.LocalPosition = new Vector3(0, 0.8f, 5 * Step);
        return holder.Add(countdown);

        static Transform Add(SceneObject owner, Sprite? part, Vector3 place)
        {
            SceneObject added = new(part?.Name ?? "missing", owner);
            added.Add(new SpriteRenderer { Sprite = part });
            added.Transform.LocalPosition = place;
            return added.Transform;
        }
    }
}
