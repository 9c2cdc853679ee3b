namespace Mollips;

/// <summary>An element that follows something of the world under the finger that is nearest to it.</summary>
public sealed class UIWorldPositionFollower : Component, IDraggable
{
    Transform? followTarget;

    public void SetFollow(Transform target)
    {
        followTarget = target;
        if (Camera.Main is { } camera) Transform.Position = camera.FromScreen(target.Position);
        if (TouchControls.Instance is { } touches && touches.GetClosestTouch(target.Position.XY()) is { } touch)
        {
            touches.AssignDragObjectToTouch(touch, Transform);
        }
    }

    public void StopFollow() => Owner.Destroy();

    public bool IsInterruptible(bool isDrag) => false;

    public void OnDragStart(Vector3 touchPos) { }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase) { }

    public void OnDragEnd(Vector3 touchPos) { }

    public void OnDragCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 50;

    protected override void Update()
    {
        if (followTarget != null) Transform.Position = followTarget.Position;
    }
}
