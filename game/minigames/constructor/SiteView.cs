namespace Mollips.ConstructorMinigame;

/// <summary>Fits the building site to the window: its whole width always shows, from a little below the floor upwards.</summary>
public sealed class SiteView : Component
{
    const float Height = 4.5f, Width = 8, BelowFloor = 1.1f;

    /// <summary>The width of the map's carpet, on a canvas that may be narrower.</summary>
    const float CarpetWidth = 1600;

    public required Camera camera;

    /// <summary>They stand on the floor at the edges of the view.</summary>
    public required Transform leftWall, rightWall;

    /// <summary>Lies on the map, and shrinks with it.</summary>
    public Transform? carpet;

    float fitted;

    protected override void Wake() => Fit();

    protected override void LateUpdate()
    {
        if (carpet?.Parent is RectTransform map)
        {
            float share = MathF.Min(1, map.Size.X / CarpetWidth);
            if (carpet.LocalScale.X != share) carpet.LocalScale = new Vector3(share);
        }

        if (camera.Aspect == fitted) return;
        Fit();
        ViewShape.TellChange();
    }

    void Fit()
    {
        fitted = camera.Aspect;
        camera.Size = MathF.Max(Height, Width / fitted);
        camera.Transform.Position = camera.Transform.Position with { Y = camera.Size - BelowFloor };
        leftWall.Position = new Vector3(camera.View.Min.X, 0, 0);
        rightWall.Position = new Vector3(camera.View.Max.X, 0, 0);
    }
}
