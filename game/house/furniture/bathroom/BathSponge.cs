namespace Mollips;

/// <summary>Covers whoever bathes in foam. It can be taken only while somebody does.</summary>
public sealed class BathSponge : BathToy, IDraggable
{
    /// <summary>In front of all that stands in the room.</summary>
    const float HeldZ = -5;

    /// <summary>From the finger to the sponge.</summary>
    public Vector2 touchPositionOffset;

    public bool isEnabled { get; private set; }

    public void Enable(bool enable)
    {
        if (isEnabled == enable) return;
        isEnabled = enable;
        if (!enable) collider.Enabled = bath.spongePickedUp = false;
        Glide(toBath: enable, () => collider.Enabled = isEnabled);
    }

    public bool IsInterruptible(bool isDrag) => true;

    public int GetPriority() => 50;

    public void OnDragStart(Vector3 touchPos)
    {
        if (!isEnabled) return;
        StopMoving();
        bath.spongePickedUp = true;
        Follow(touchPos);
    }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase) => Follow(touchPos);

    /// <summary>Another finger may have ended the bath meanwhile: then it goes home.</summary>
    public void OnDragEnd(Vector3 touchPos)
    {
        Follow(touchPos);
        bath.spongePickedUp = false;
        Glide(toBath: isEnabled, () => collider.Enabled = isEnabled);
    }

    public void OnDragCanceled(Vector3 touchPos) => OnDragEnd(touchPos);

    void Follow(Vector3 touchPos)
    {
        if (bath.spongePickedUp) Transform.Position = (Camera.Main!.FromScreen(touchPos).XY() + touchPositionOffset).At(HeldZ);
    }
}
