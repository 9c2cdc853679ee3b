namespace Mollips.Golf;

/// <summary>Two wings that meet in the middle and open while their button is down.</summary>
public sealed class DoubleDoor : Interactable
{
    const float power = 3000;

    public required Body2D rotatingRigidBodyLeft, rotatingRigidBodyRight;
    public required HingeJoint2D hingeLeft, hingeRight;

    bool isPressed;

    /// <summary>The wings stay where they are.</summary>
    public void Hold() => rotatingRigidBodyLeft.Enabled = rotatingRigidBodyRight.Enabled = false;

    protected override void OnButtonDown()
    {
        base.OnButtonDown();
        isPressed = true;
    }

    protected override void OnButtonUp()
    {
        base.OnButtonUp();
        isPressed = false;
    }

    protected override void PhysicsStep()
    {
        rotatingRigidBodyLeft.Twist(isPressed ? power : -power);
        rotatingRigidBodyRight.Twist(isPressed ? -power : power);
    }
}
