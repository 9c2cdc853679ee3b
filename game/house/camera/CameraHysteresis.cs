namespace Mollips;

/// <summary>
/// Keeps the camera where it is until what a finger carries comes into the trigger that rides on it: after the player has looked away from
/// that, and while a hand that has just taken it at the side of the view hesitates.
/// </summary>
public sealed class CameraHysteresis : CameraExtension
{
    VirtualCamera view = null!;
    Framing framing = null!;
    Collider zone = null!;
    float deadZoneWidth;
    bool deadZoneActive = true;

    /// <summary>How far from the middle of the view it was taken, and when.</summary>
    (float Aside, float Time)? taken;

    public void DeactivateDeadZone() => Set(follows: false);

    /// <summary>The camera also follows as soon as the thing is carried farther out, or held where it is for long.</summary>
    public void WaitForHand(Transform thing)
    {
        Set(follows: false);
        taken = (MathF.Abs(thing.Position.X - Transform.Position.X), Time.Now);
    }

    protected override void Wake()
    {
        view = Get<VirtualCamera>()!;
        framing = view.Framing!;
        zone = Get<Collider>()!;
        deadZoneWidth = framing.DeadZoneWidth;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (deadZoneActive || other.Object.Get<IDraggable>() is not { } draggable) return;
        if (TouchControls.Instance?.IsDraggingObject(draggable) == true) ActivateDeadZone();
    }

    protected override void AfterFraming(ref Vector3 position)
    {
        const float Farther = 0.5f, Patience = 3;
        if (taken is not { } start || view.Follow is not { } thing) return;
        if (MathF.Abs(thing.Position.X - position.X) > start.Aside + Farther || Time.Now - start.Time > Patience) ActivateDeadZone();
    }

    void ActivateDeadZone() => Set(follows: true);

    void Set(bool follows)
    {
        taken = null;
        deadZoneActive = follows;
        zone.Enabled = !follows;
        framing.DeadZoneWidth = follows ? deadZoneWidth : 1;
    }
}
