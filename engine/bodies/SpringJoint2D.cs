using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Keeps its body at the distance from a point that it began with, softly.</summary>
public sealed class SpringJoint2D : Joint2D
{
    DistanceJoint? spring;

    /// <summary>The point on the other body, as seen from there.</summary>
    public required Vector2 OtherAnchor { get; init; }

    /// <summary>Swings a second: the more, the stiffer.</summary>
    public required float Frequency
    {
        get;
        set
        {
            field = value;
            if (spring is not null) spring.Frequency = value;
        }
    }

    /// <summary>How soon it stops swinging: 1 at once.</summary>
    public required float Damping { get; init; }

    private protected override Joint Make(Physics.Body to, Physics.Body own)
    {
        spring = new DistanceJoint(to, own, OtherAnchor.Theirs(), Anchor.Theirs()) { Frequency = Frequency, DampingRatio = Damping };
        return spring;
    }
}
