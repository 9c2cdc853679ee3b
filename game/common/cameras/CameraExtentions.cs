namespace Mollips;

/// <summary>What a camera sees, in world units.</summary>
public static class CameraExtentions
{
    public static float GetScreenToWorldHeight => Corner.Y * 2;

    public static float GetScreenToWorldWidth => Corner.X * 2;

    static Vector3 Corner => Camera.Main?.FromViewport(new Vector3(1, 1, 0)) ?? default;

    /// <summary>Half the size of the view.</summary>
    public static Vector2 Extents(this Camera camera)
    {
        if (camera.IsOrthographic) return new Vector2(camera.Size * Screen.Width / Screen.Height, camera.Size);
        Log.Error($"Camera is not orthographic! ({camera})");
        return Vector2.Zero;
    }

    public static Vector2 BoundsMin(this Camera camera) => camera.Transform.Position.XY() - camera.Extents();

    public static Vector2 BoundsMax(this Camera camera) => camera.Transform.Position.XY() + camera.Extents();

    /// <summary>As large as the view, but beginning at its middle.</summary>
    public static Rect GetCameraRect(this Camera camera)
    {
        Vector2 at = camera.Transform.Position.XY(), size = camera.Extents() * 2;
        return new Rect(at.X, at.Y, size.X, size.Y);
    }
}
