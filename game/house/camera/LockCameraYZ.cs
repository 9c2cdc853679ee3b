namespace Mollips;

/// <summary>Keeps a camera of the house at its height and depth. Stories may change the height.</summary>
public sealed class LockCameraYZ : CameraExtension
{
    public bool lockY = true, lockZ = true;
    public float posY, posZ;

    protected override void AfterFraming(ref Vector3 position)
    {
        if (lockY && StoryTimeManager.Instance is not { isStoryTimePlaying: true }) position.Y = posY;
        if (lockZ) position.Z = posZ;
    }
}
