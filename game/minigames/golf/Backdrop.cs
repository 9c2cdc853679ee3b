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
        Vector2 view = camera.Extents() * 2;
        Vector3 eye = camera.Transform.Position;
        Transform.LocalScale = new Vector3(view / sprite.Size, 1);
        Transform.Position = (eye.XY() - (sprite.Rect.Centre * Transform.LocalScale.XY())).At(Transform.Position.Z);
        if (picture.SharedMaterial.Shader != Meadow) return;
        float width = sprite.Size.X * view.Y / sprite.Size.Y;
        picture.SharedMaterial.SetFloat("_RepeatX", view.X / width);
        picture.SharedMaterial.SetFloat("_Way", eye.X * Share / width);
    }
}
