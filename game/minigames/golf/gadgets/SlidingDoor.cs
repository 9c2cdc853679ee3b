namespace Mollips.Golf;

/// <summary>A plank that each release of its button sends to its other end.</summary>
public sealed class SlidingDoor : Interactable
{
    public required Body2D slidingObject;
    public required SceneObject cogObject;
    public required Transform openPosition, closedPosition;

    /// <summary>Units a second, and hundreds of degrees a second.</summary>
    public float doorMoveSpeed, cogMoveSpeed;

    public DoorState doorState;

    Transform target = null!;

    /// <summary>True = open, or on its way there.</summary>
    bool doorPosition = true;

    public enum DoorState
    {
        OPEN,
        CLOSED,
        CLOSING,
        OPENING,
    }

    protected override void Wake()
    {
        base.Wake();
        MoveDoor(open: true);
    }

    protected override void OnButtonUp()
    {
        base.OnButtonUp();
        MoveDoor(!doorPosition);
    }

    /// <summary>In steps, so that the ball is always pushed alike.</summary>
    protected override void PhysicsStep()
    {
        if (doorState is DoorState.OPEN or DoorState.CLOSED) return;
        const float There = 0.001f;
        Vector2 way = target.Position.XY() - slidingObject.Position;
        float distance = way.Length(), stride = doorMoveSpeed * Time.Step;
        slidingObject.MoveTo(distance <= stride ? target.Position.XY() : slidingObject.Position + (way * (stride / distance)));
        if (distance < There) doorState = doorState == DoorState.OPENING ? DoorState.OPEN : DoorState.CLOSED;
    }

    protected override void Update()
    {
        if (doorState is DoorState.OPEN or DoorState.CLOSED) return;
        float turn = cogMoveSpeed * 100 * Time.Delta;
        cogObject.Transform.LocalAngle += doorState == DoorState.OPENING ? turn : -turn;
    }

    void MoveDoor(bool open)
    {
        target = open ? openPosition : closedPosition;
        doorState = open ? DoorState.OPENING : DoorState.CLOSING;
        doorPosition = open;
    }
}
