namespace Mollips.ConstructorMinigame;

/// <summary>
/// Fits the building site to the window. Its whole width shows, from a little below the floor upwards; high windows leave out what only
/// adorns it, and show more of the box in which the sand lies.
/// </summary>
public sealed class SiteView : Component
{
    const float Height = 4.5f, Edge = 8, BelowFloor = 1.1f;

    /// <summary>In high windows: as far as the widest toys and the bin need it.</summary>
    const float LeftEdge = -7.7f, RightEdge = 5, BelowHighFloor = 3.5f;

    public required Camera camera;

    /// <summary>They stand on the floor at the edges of the view.</summary>
    public required Transform leftWall, rightWall;

    /// <summary>What high windows leave out.</summary>
    public required SceneObject ornaments;

    /// <summary>Lie over the site.</summary>
    public RectTransform? tools;

    /// <summary>The window of a won level opens there.</summary>
    public RectTransform? winPlace;

    float fitted;

    protected override void Wake() => Fit();

    protected override void LateUpdate()
    {
        if (camera.Aspect == fitted) return;
        Fit();
        ViewShape.TellChange();
    }

    void Fit()
    {
        fitted = camera.Aspect;
        bool isHigh = ViewShape.IsHigh(new Vector2(fitted, 1));
        (float left, float right, float below) = isHigh ? (LeftEdge, RightEdge, BelowHighFloor) : (-Edge, Edge, BelowFloor);
        camera.Size = MathF.Max(Height, (right - left) / 2 / fitted);
        camera.Transform.Position = new Vector3((left + right) / 2, camera.Size - below, camera.Transform.Position.Z);
        leftWall.Position = new Vector3(camera.View.Min.X, 0, 0);
        rightWall.Position = new Vector3(camera.View.Max.X, 0, 0);
        ornaments.SetActive(!isHigh);

        if (tools is null || winPlace is null) return;
        float size = isHigh ? CloseUp.Nearest : 1;
        CloseUp.Cover(tools, size);

        // Over the toy, or beside it, where it covers the ornaments.
        winPlace.Anchor = isHigh ? new Vector2(0.5f, 1) : new Vector2(1, 0);
        winPlace.AnchoredPosition = isHigh ? new Vector2(0, -613) : new Vector2(-206, 410);
        winPlace.LocalScale = new Vector3(size);
    }
}
