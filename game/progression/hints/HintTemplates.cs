namespace Mollips;

/// <summary>
/// What points at things in the house: the hand, the hint over a box, the signs of stories, and the marks at the screen's edges.
/// </summary>
public static class HintTemplates
{
    /// <summary>Two taps of the finger, then a second of rest.</summary>
    static readonly StateMachine tapping = new StateMachine().State("tapping", new Motion(1.8f, loops: true).Move(
        "", (0, 0, 0), (0.12f, 0.06f, -0.14f), (0.3f, 0, 0), (0.42f, 0.06f, -0.14f), (0.62f, 0, 0), (1.79f, 0, 0)));

    static readonly StateMachine boxHint = new StateMachine()
        .State("away", new Motion(0.1f).Scale("", (0, 0, 0))).To("there").If("hintActive").Blend(0.3f)
        .State("there", new Motion(0.9f, loops: true)
            .Move("", (0, 0, 0.1f), (0.45f, 0, 0.35f), (0.9f, 0, 0.1f))
            .Scale("", (0, 1.08f, 0.92f), (0.25f, 0.96f, 1.05f), (0.7f, 0.98f, 1.03f), (0.9f, 1.08f, 0.92f)))
        .To("away").IfNot("hintActive").Blend(0.2f);

    /// <summary>The hand that shows what to touch; its finger taps.</summary>
    public static Template Hand { get; } = new("hand", () =>
    {
        SceneObject hint = new("hand");
        SceneObject hand = Draw("hand", hint, "ui/hand/hand", order: -1);
        hand.Transform.LocalScale = new Vector3(1.5f);
        hand.Add(new Animator(tapping));
        hint.Add<ActionHint>();
        return hint;
    });

    public static Template Marker { get; } = new("edge marker", () =>
    {
        SceneObject marker = new("edge marker"), press = new("press", marker);
        press.Transform.LocalPosition = new Vector3(0.18f, 0, 0);
        SceneObject picture = Draw("mark", press, "ui/edge-marker/marker", order: -2);
        press.Add(new BoxCollider { Size = new Vector3(1.3f, 1.3f, 0.1f), IsTrigger = true });
        press.Add(new ClickableUIHint { activeTransform = picture.Transform, clickSound = Sounds.Effect("ui_button") });
        return marker;
    });

    /// <summary>An arrow that bounces over a box.</summary>
    public static Template Item { get; } = new("box hint", () =>
    {
        SceneObject hint = new("box hint");
        SceneObject picture = Draw("arrow", hint, "ui/edge-marker/arrow", order: -4);
        hint.Add(new ItemHint { hintAnimator = picture.Add(new Animator(boxHint)) });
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

    static SceneObject BuildStory(StorytimeHint hint)
    {
        SceneObject sign = new("story hint"), child = new("child", sign);
        Draw("sign", child, "ui/story-sign/sign", order: -4);
        SceneObject lockGraphic = Draw("lock", child, "ui/story-sign/lock", order: -3);
        hint.child = child.Transform;
        hint.starPosition = hint.child;
        hint.lockGraphic = lockGraphic.Get<SpriteRenderer>();
        hint.boxCollider = sign.Add(new BoxCollider { IsTrigger = true });
        hint.colliderSize = new Vector3(1.4f, 1.4f, 0.2f);
        sign.Add(hint);
        return sign;
    }

    /// <param name="order">Below 0, so that windows and buttons cover it.</param>
    static SceneObject Draw(string name, SceneObject parent, string sprite, int order)
    {
        SceneObject picture = new(name, parent);
        picture.Add(new SpriteRenderer
        {
            Sprite = Resources.Sprite(sprite),
            SortingLayer = SortingLayers.ForeGround,
            SortingOrder = order,
        });
        return picture;
    }
}
