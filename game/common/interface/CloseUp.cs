namespace Mollips;

/// <summary>A screen of its own for a window or buttons, brought nearer where the real one is high: there they would be small and lost.</summary>
public sealed class CloseUp : Component
{
    /// <summary>The widest window still has air at both sides.</summary>
    public const float Nearest = 1.68f;

    const float UsualHeight = 900;

    /// <summary>Below a window there is more room than above it: the player's creature stands there.</summary>
    float rise;

    /// <summary>For a window in the middle.</summary>
    /// <param name="rise">Share of the room that a high screen has to spare by which it stands above the middle.</param>
    public static SceneObject Of(SceneObject screen, float rise = 1 / 6f) => Bring(screen, rise);

    /// <summary>For what hangs at the edges.</summary>
    public static SceneObject OfEdges(SceneObject screen) => Bring(screen, rise: 0);

    /// <summary>Covers its parent, and all that lies on it is so much larger.</summary>
    public static void Cover(RectTransform screen, float scale)
    {
        screen.AnchorMin = new Vector2(0.5f - (0.5f / scale));
        screen.AnchorMax = new Vector2(0.5f + (0.5f / scale));
        screen.OwnSize = Vector2.Zero;
        screen.LocalScale = new Vector3(scale);
    }

    protected override void Wake() => LateUpdate();

    protected override void LateUpdate()
    {
        RectTransform near = Owner.RectTransform;
        float height = ((RectTransform)near.Parent!).Size.Y, scale = Math.Clamp(height / UsualHeight, 1, Nearest);
        if (near.LocalScale.X != scale) Cover(near, scale);
        near.AnchoredPosition = new Vector2(0, (height - (scale * UsualHeight)) * rise);
    }

    static SceneObject Bring(SceneObject screen, float rise)
    {
        SceneObject near = Controls.Element("close-up", screen, Vector2.Zero);
        Cover(near.RectTransform, 1);
        near.Add(new CloseUp { rise = rise });
        return near;
    }
}
