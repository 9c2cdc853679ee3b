using Engine;

namespace Mollips;

/// <summary>Moves the camera through the house.</summary>
public sealed class CameraController : Component
{
    public required Camera currentActiveCam;
    public Vector3 lastCameraPos;

    public delegate void CameraPosUpdatedEvent();

    /// <summary>The camera has been moved for this frame: what is dragged follows now.</summary>
    public static event CameraPosUpdatedEvent? OnCameraUpdate;

    public static CameraController? Instance { get => field == null ? null : field; private set; }

    public void SetFarClipPlane(float newValue) => currentActiveCam.Far = newValue;

    protected override void Wake() => Instance = this;

    protected override void LateUpdate()
    {
        OnCameraUpdate?.Invoke();
        lastCameraPos = currentActiveCam.Transform.Position;
    }
}
