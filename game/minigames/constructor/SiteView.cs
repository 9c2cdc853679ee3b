namespace Mollips.ConstructorMinigame;

/// <summary>
/// Fits the building site to the window. For large toys its whole width shows, from a little below the floor upwards; small ones are seen
/// from near. High windows leave out what only adorns the site, and show more of the box in which the sand lies.
/// </summary>
public sealed class SiteView : Component
{
    const float Height = 4.5f, Edge = 8, BelowFloor = 1.1f;

    /// <summary>In high windows: as far as the widest toys and the bin need it.</summary>
    const float LeftEdge = -7.7f, RightEdge = 5, BelowHighFloor = 3.5f;

    /// <summary>In high windows: how far up toys reach from the floor, and how far down the largest tools from above.</summary>
    const float ToysReach = 4.9f, ToolsReach = 11.7f;

    /// <summary>A toy that is larger than this is seen from farther away: so high it fills half the picture.</summary>
    const float NearHeight = Height, NearWidth = 8.5f;

    /// <summary>How much of a wide view the window of a won level takes at the right, with some air.</summary>
    const float WindowWidth = 4.5f;

    /// <summary>The edge of the box below the toy stays where it is on the screen, however near the view is.</summary>
    static readonly Vector2 foot = new(SiteTemplate.Middle, -0.45f);

    public required Camera camera;

    /// <summary>They stand on the floor at the edges of the view.</summary>
    public required Transform leftWall, rightWall;

    /// <summary>What stands about on the sand, and is always equally large on the screen.</summary>
    public required SceneObject surroundings;

    /// <summary>What high windows leave out of it; it keeps to the right edge of the view.</summary>
    public required SceneObject ornaments;

    /// <summary>Lie over the site.</summary>
    public RectTransform? tools;

    /// <summary>The window of a won level opens there.</summary>
    public RectTransform? winPlace;

    float fitted;
    LevelData? level;

    /// <summary>Where a finished toy comes to stand: the widest ones make room for the window beside them.</summary>
    public static float MiddleOfToy(LevelData level)
    {
        Bounds view = Camera.Main!.View;
        if (level.finalTargetGraphic is not { } toy || ViewShape.IsHigh(view.Size.XY())) return SiteTemplate.Middle;
        float free = view.Max.X - (WindowWidth * ShareFor(level));
        return MathF.Min(SiteTemplate.Middle, free - (toy.Rect.Max.X * level.finalTargetGraphicScale.X));
    }

    protected override void Wake() => Fit();

    protected override void LateUpdate()
    {
        LevelData? current = GameManager.Instance?.currentLevelData;
        if (camera.Aspect == fitted && current == level) return;
        level = current;
        Fit();
        ViewShape.TellChange();
    }

    /// <summary>The share of the site that the level needs.</summary>
    static float ShareFor(LevelData? level)
    {
        if (level?.finalTargetGraphic is not { } toy) return 1;
        Vector2 size = toy.Rect.Max * level.finalTargetGraphicScale.XY();
        return MathF.Min(1, MathF.Max(size.Y / NearHeight, 2 * size.X / NearWidth));
    }

    /// <summary>
    /// How much of a high window lies below the floor, and how large its tools are. The toy needs room between them: where it is short, the
    /// floor lies lower, and where that is not enough, the tools are smaller.
    /// </summary>
    static (float Below, float ToolSize) FitHigh(float height)
    {
        float room = height - ToysReach, below = Math.Clamp(room - ToolsReach, BelowFloor, BelowHighFloor);
        return (below, CloseUp.Nearest * MathF.Min(1, (room - below) / ToolsReach));
    }

    void Fit()
    {
        fitted = camera.Aspect;
        bool isHigh = ViewShape.IsHigh(new Vector2(fitted, 1));
        (float left, float right) = isHigh ? (LeftEdge, RightEdge) : (-Edge, Edge);
        float share = ShareFor(level), whole = MathF.Max(Height, (right - left) / 2 / fitted);
        (float below, float size) = isHigh ? FitHigh(2 * whole) : (BelowFloor, 1);
        camera.Size = share * whole;
        Vector2 middle = Vector2.Lerp(foot, new Vector2((left + right) / 2, whole - below), share);
        camera.Transform.Position = middle.At(camera.Transform.Position.Z);
        surroundings.Transform.Position = (foot * (1 - share)).At(0);
        surroundings.Transform.LocalScale = new Vector3(share);
        leftWall.Position = new Vector3(camera.View.Min.X, 0, 0);
        rightWall.Position = new Vector3(camera.View.Max.X, 0, 0);
        ornaments.SetActive(!isHigh);
        ornaments.Transform.LocalPosition = new Vector3((whole * fitted) - Edge, 0, 0);
        if (GameManager.Instance is { } site)
        {
            foreach (SiteThing thing in surroundings.GetAllInChildren<SiteThing>()) thing.GiveWay(site.targetBlocks);
        }

        if (tools is null || winPlace is null) return;
        CloseUp.Cover(tools, size);

        // Over the toy, or beside it, where it covers the ornaments.
        winPlace.Anchor = isHigh ? new Vector2(0.5f, 1) : new Vector2(1, 0);
        winPlace.AnchoredPosition = isHigh ? new Vector2(0, -365 * size) : new Vector2(-206, 410);
        winPlace.LocalScale = new Vector3(size);
    }
}
