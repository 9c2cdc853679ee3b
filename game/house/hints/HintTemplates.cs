namespace Mollips;

/// <summary>
/// What points at things in the house: the hand, the hint over a box, the signs of stories, and the marks at the screen's edges.
/// </summary>
public static class HintTemplates
{
    /// <summary>Two taps of the finger, then a second of rest.</summary>
    static readonly StateMachine tapping = new StateMachine().State("tapping", new Motion(1.8f, loops: true).Move(
        "", (0, 0, 0), (0.12f, 0.06f, -0.14f), (0.3f, 0, 0), (0.42f, 0.06f, -0.14f), (0.62f, 0, 0), (1.79f, 0, 0)));

    /// <summary>Small and pale over every box that can be opened, it hops over the one that comes next.</summary>
    static readonly StateMachine boxHint = new StateMachine()
        .State("away", new Motion(0.1f).Scale("", (0, 0, 0))).To("rests").If("hintActive").Blend(0.3f)
        .State("rests", new Motion(0.1f).Move("", (0, 0, 0.06f)).Scale("", (0, 0.45f, 0.45f)).Fade("", (0, 0.5f)))
        .To("away").IfNot("hintActive").Blend(0.2f)
        .To("calls").If("isNext").Blend(0.3f)
        .State("calls", new Motion(0.9f, loops: true)
            .Move("", (0, 0, 0.06f), (0.45f, 0, 0.28f), (0.9f, 0, 0.06f))
            .Scale("", (0, 1.4f, 1.2f), (0.25f, 1.25f, 1.35f), (0.7f, 1.27f, 1.33f), (0.9f, 1.4f, 1.2f)))
        .To("away").IfNot("hintActive").Blend(0.2f)
        .To("rests").IfNot("isNext").Blend(0.3f);

    /// <summary>The hand that shows what to touch; its finger taps.</summary>
    public static Template Hand { get; } = new("hand", () =>
    {
        SceneObject hint = new("hand");
        SceneObject load = Draw("load", hint, null, order: -2);
        load.Transform.LocalScale = new Vector3(1.3f);
        SceneObject hand = Draw("hand", hint, "ui/hand/hand", order: -1);
        hand.Transform.LocalScale = new Vector3(1.5f);
        hand.Add(new Animator(tapping));
        hint.Add(new ActionHint { rend = hand.Get<SpriteRenderer>()!, load = load.Get<SpriteRenderer>()! });
        return hint;
    });

    public static Template Marker { get; } = new("edge marker", static () => BuildMarker("marker"));

    public static Template StoryMarker { get; } = new("edge marker of a story", static () => BuildMarker("marker.story"));

    /// <summary>An arrow that bounces over a box.</summary>
    public static Template Item { get; } = new("box hint", () =>
    {
        SceneObject hint = new("box hint");
        SceneObject picture = Draw("arrow", hint, "ui/edge-marker/arrow", order: -4);
        hint.Add(new ItemHint
        {
            hintAnimator = picture.Add(new Animator(boxHint)),
            collider = hint.Add(new BoxCollider { Centre = new Vector3(0, 0.55f, 0), Size = new Vector3(1, 1.1f, 0.2f), IsTrigger = true }),
        });
        return hint;
    });

    public static Template Story { get; } = new("story hint", () => BuildStory(new StorytimeHint()));

    /// <summary>Opens where the sign of a story stood.</summary>
    public static Template StoryBox { get; } = new("story box", () =>
    {
        SceneObject box = new("story box");
        SkeletonRenderer figure = box.Add(new SkeletonRenderer("story-box") { SortingLayer = SortingLayers.ForeGround, SortingOrder = -2 });
        figure.Skeleton.State.Set(0, "idle01", loop: true);
        return box;
    });

    public static Template TutorialStory { get; } = new("first story hint", () => BuildStory(new TutorialStoryTimeHint()));

    static SceneObject BuildMarker(string drawing)
    {
        SceneObject marker = new("edge marker"), press = new("press", marker);
        SceneObject picture = Draw("mark", press, "ui/edge-marker/" + drawing, order: -2);
        press.Add(new BoxCollider { Size = new Vector3(0.9f, 1, 0.1f), IsTrigger = true });
        press.Add(new ClickableUIHint { activeTransform = picture.Transform, clickSound = Sounds.Effect("ui_button") });
        return marker;
    }

    /// <summary>Its own place is the socket into which the token flies; the book lies above that.</summary>
    static SceneObject BuildStory(StorytimeHint hint)
    {
        SceneObject sign = new("story hint"), child = new("child", sign);
        Draw("sign", child, "ui/story-sign/sign", order: -4);
        SceneObject socket = Draw("socket", child, "ui/story-sign/socket", order: -3);
        hint.child = child.Transform;
        hint.starPosition = hint.child;
        hint.lockGraphic = socket.Get<SpriteRenderer>();
        hint.boxCollider = sign.Add(new BoxCollider { Centre = new Vector3(0, 0.62f, 0), IsTrigger = true });
        hint.colliderSize = new Vector3(2, 2, 0.2f);
        SceneObject drawing = Draw("drawing", child, "ui/story-sign/drawing", order: -3);
        drawing.Add(new BoxCollider { Centre = new Vector3(0.74f, 0.24f, 0), Size = new Vector3(0.8f, 0.8f, 0.2f), IsTrigger = true });
        hint.drawingSocket = drawing.Add(new DrawingSocket
        {
            sign = hint,
            picture = drawing.Get<SpriteRenderer>()!,
            clickSound = Sounds.Effect("ui_button"),
        });
        sign.Add(new Landing { Area = new Rect(-1.05f, -0.45f, 2.1f, 2.1f), IsOnTop = true });
        sign.Add(hint);
        return sign;
    }

    /// <param name="order">Below 0, so that windows and buttons cover it.</param>
    static SceneObject Draw(string name, SceneObject parent, string? sprite, int order)
    {
        SceneObject picture = new(name, parent);
        picture.Add(new SpriteRenderer
        {
            Sprite = sprite is null ? null : Resources.Sprite(sprite),
            SortingLayer = SortingLayers.ForeGround,
            SortingOrder = order,
        });
        return picture;
    }
}
