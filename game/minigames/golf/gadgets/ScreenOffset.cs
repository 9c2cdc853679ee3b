namespace Mollips.Golf;

/// <summary>Keeps a part of something that turns on the same side of it, as light from above does.</summary>
public sealed class ScreenOffset : Component
{
    public Vector2 offset;

    /// <summary>It does not turn at all.</summary>
    public bool isUpright;

    protected override void LateUpdate()
    {
        Transform.Position = Transform.Parent!.Position + offset.At(0);
        if (isUpright) Transform.Rotation = Quaternion.Identity;
    }
}
