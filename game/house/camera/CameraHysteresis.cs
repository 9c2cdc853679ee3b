namespace Mollips;

/// <summary>
/// After the player has looked away from what a finger carries, the camera stays where it is until that comes back into the trigger that
/// rides on it.
/// </summary>
public sealed class CameraHysteresis : CameraExtension
{
    Framing framing = null!;
    Collider zone = null!;
    float deadZoneWidth;
    bool deadZoneActive = true;

    public void DeactivateDeadZone() => Set(follows: false);

    public void ActivateDeadZone() => Set(follows: true);

    protected override void Wake()
    {
        framing = Get<VirtualCamera>()!.Framing!;
        zone = Get<Collider>()!;
        deadZoneWidth = framing.DeadZoneWidth;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (deadZoneActive || other.Object.Get<IDraggable>() is not { } draggable) return;
        if (TouchControls.Instance?.IsDraggingObject(draggable) == true) ActivateDeadZone();
    }

    void Set(bool follows)
    {
        deadZoneActive = follows;
        zone.Enabled = !follows;
        framing.DeadZoneWidth = follows ? deadZoneWidth : 1;
    }
}
