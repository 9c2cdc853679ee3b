namespace Mollips;

/// <summary>A screen of its own for a window, which it brings nearer where the real one is high: there it would be small and lost.</summary>
public sealed class CloseUp : Component
{
    /// <summary>The widest window still has air at both sides.</summary>
    public const float Nearest = 1.68f;

    const float UsualHeight = 900;

    public static SceneObject Of(SceneObject screen)
    {
        SceneObject near = Controls.Element("close-up", screen, Vector2.Zero);
        near.Add<CloseUp>();
        return near;
    }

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
        // Below the window there is more room than above it: the player's creature stands there.
        const float Rise = 1 / 6f;
        RectTransform near = Owner.RectTransform;
        float height = ((RectTransform)near.Parent!).Size.Y, scale = Math.Clamp(height / UsualHeight, 1, Nearest);
        if (near.LocalScale.X != scale) Cover(near, scale);
        near.AnchoredPosition = new Vector2(0, (height - (scale * UsualHeight)) * Rise);
    }
}
