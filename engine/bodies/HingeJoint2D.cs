using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Its body turns about the anchor, between two angles.</summary>
public sealed class HingeJoint2D : Joint2D
{
    /// <summary>Degrees from where it began, against the clock. Without limits it turns all the way round.</summary>
    public (float Least, float Most)? Limits { get; init; }

    private protected override Joint Make(Physics.Body to, Physics.Body own)
    {
        Vector2 anchor = Anchor;
        RevoluteJoint hinge = new(to, own, to.GetLocalPoint(own.GetWorldPoint(anchor.Theirs())), anchor.Theirs()) { ReferenceAngle = own.Rotation - to.Rotation };
        if (Limits is not var (least, most)) return hinge;
        hinge.LimitEnabled = true;
        hinge.SetLimits(float.DegreesToRadians(least), float.DegreesToRadians(most));
        return hinge;
    }
}
