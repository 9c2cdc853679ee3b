using Engine;

namespace Mollips;

/// <summary>Moves the camera through the house.</summary>
public sealed class CameraController : Component
{
    /// <summary>Shows what the active virtual camera sees; it waits for this component to say when.</summary>
    public required CameraBrain brain;

    public required List<VirtualCamera> vCamList;
    public VirtualCamera currentActiveCam = null!;
    public Vector3 lastCameraPos;

    public delegate void CameraPosUpdatedEvent();

    /// <summary>The camera has been moved for this frame: what is dragged follows now.</summary>
    public static event CameraPosUpdatedEvent? OnCameraUpdate;

    public static CameraController? Instance { get => field == null ? null : field; private set; }

    public void SetFarClipPlane(float newValue)
    {
        foreach (VirtualCamera camera in vCamList) camera.Far = newValue;
    }

    protected override void Wake()
    {
        Instance = this;
        currentActiveCam = vCamList[0];
        brain.IsManual = true;
    }

    protected override void LateUpdate()
    {
        brain.Refresh();
        OnCameraUpdate?.Invoke();
        lastCameraPos = brain.Transform.Position;
    }
}
