namespace Mollips.Golf;

/// <summary>The garden behind the track. It fills the view; a meadow goes on to the sides, and lags behind the camera there.</summary>
public sealed class Backdrop : Component
{
    /// <summary>The meadow goes on without an end.</summary>
    public static readonly Shader Meadow = new("meadow");

    /// <summary>How far the meadow moves, measured by the camera.</summary>
    const float Share = 0.2f;

    public required Camera camera;
    public required SpriteRenderer picture;

    protected override void LateUpdate()
    {
        if (picture.Sprite is not { } sprite) return;
        bool goesOn = picture.SharedMaterial.Shader == Meadow;
        Vector2 view = camera.Extents() * 2, room = view / sprite.Size;
        Vector2 scale = goesOn ? room : new Vector2(MathF.Max(room.X, room.Y));
        Vector3 eye = camera.Transform.Position;
        Transform.LocalScale = new Vector3(scale, 1);
        Transform.Position = (eye.XY() - (sprite.Rect.Centre * scale)).At(Transform.Position.Z);
        if (!goesOn) return;
        float width = sprite.Size.X * room.Y;
        picture.SharedMaterial.SetFloat("_RepeatX", view.X / width);
        picture.SharedMaterial.SetFloat("_Way", eye.X * Share / width);
    }
}
