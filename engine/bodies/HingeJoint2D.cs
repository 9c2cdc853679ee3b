using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Its body turns about the anchor, between two angles.</summary>
public sealed class HingeJoint2D : Joint2D
{
    RevoluteJoint? hinge;

    /// <summary>Degrees from where it began, against the clock. Without limits it turns all the way round.</summary>
    public (float Least, float Most)? Limits
    {
        get;
        set
        {
            field = value;
            Limit();
        }
    }

    private protected override Joint Make(Physics.Body to, Physics.Body own)
    {
        hinge = new RevoluteJoint(to, own, to.GetLocalPoint(own.GetWorldPoint(Anchor.Theirs())), Anchor.Theirs())
        {
            ReferenceAngle = own.Rotation - to.Rotation,
        };
        Limit();
        return hinge;
    }

    void Limit()
    {
        if (hinge is null) return;
        (float least, float most) = Limits ?? default;
        hinge.LimitEnabled = Limits.HasValue;
        hinge.SetLimits(float.DegreesToRadians(least), float.DegreesToRadians(most));
    }
}
