namespace Mollips.Golf;

/// <summary>An arm that strikes while its button is down.</summary>
public sealed class Flipper : Interactable
{
    public FlipperSide side;
    public required Body2D rotatingRigidBody;
    public required HingeJoint2D hinge;

    /// <summary>What is drawn and what the ball meets, made for the right side.</summary>
    public required Transform shape;

    public float power = 5;

    bool isPressed;

    /// <summary>Upward for the side that it is on.</summary>
    float Lift => side == FlipperSide.Left ? power : -power;

    /// <summary>A left one is the mirror image of a right one.</summary>
    public void UpdateFlipperSide()
    {
        const float Swing = 90;
        bool isLeft = side == FlipperSide.Left;
        shape.LocalScale = new Vector3(isLeft ? -1 : 1, 1, 1);
        hinge.Limits = isLeft ? (0, Swing) : (-Swing, 0);
    }

    protected override void OnButtonDown()
    {
        base.OnButtonDown();
        rotatingRigidBody.KnockRound(Lift);
        isPressed = true;
    }

    protected override void OnButtonUp()
    {
        base.OnButtonUp();
        rotatingRigidBody.KnockRound(-Lift);
        isPressed = false;
    }

    protected override void PhysicsStep() => rotatingRigidBody.Twist(isPressed ? Lift : -Lift);
}
