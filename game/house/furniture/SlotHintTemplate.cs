namespace Mollips;

/// <summary>A ring of light on a free place.</summary>
public static class SlotHintTemplate
{
    static readonly StateMachine looks = new StateMachine()
        .State("hidden", new Motion(0.1f).Scale("ring", (0, 0, 0)))
        .To("calling").If("hintActive").Blend(0.15f)
        .State("calling", new Motion(1, loops: true).Scale("ring", (0, 1, 1), (0.5f, 1.15f, 1.15f), (1, 1, 1)))
        .To("hidden").IfNot("hintActive").Blend(0.1f)
        .To("beckoning").If("hintNext").Blend(0.1f)
        .State("beckoning", new Motion(0.5f, loops: true).Scale("ring", (0, 1.6f, 1.6f), (0.25f, 1.8f, 1.8f), (0.5f, 1.6f, 1.6f)))
        .To("calling").IfNot("hintNext").Blend(0.1f);

    public static Template Template { get; } = new("slot hint", () =>
    {
        SceneObject hint = new("slot hint");
        SceneObject ring = new("ring", hint);

        // Before all parts of its piece.
        ring.Transform.LocalPosition = new Vector3(0, 0, -0.5f);
        hint.Add(new SlotHint
        {
            animator = hint.Add(new Animator(looks)),
            ring = ring.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/small-things/slot-hint")?.Centred }),
        });
        return hint;
    });
}
