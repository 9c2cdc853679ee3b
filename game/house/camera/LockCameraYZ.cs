namespace Mollips;

/// <summary>
/// Keeps a camera of the house at its height and depth. Stories may change the height; after them it comes back along with the zoom.
/// </summary>
public sealed class LockCameraYZ : CameraExtension
{
    public bool lockY = true, lockZ = true;
    public float posY, posZ;

    protected override void AfterFraming(ref Vector3 position)
    {
        if (lockY && !StoryTimeManager.IsPlaying)
        {
            // So far a closer view can move without showing more than the widest one.
            float room = CameraController.Instance is { } view ? MathF.Max(view.maxZoomOut - view.currentZoom, 0) : 0;
            position.Y = Math.Clamp(position.Y, posY - room, posY + room);
        }

        if (lockZ) position.Z = posZ;
    }
}
