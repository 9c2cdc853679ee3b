using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Its body moves along a line only and keeps its angle; a motor can push it.</summary>
public sealed class SliderJoint2D : Joint2D
{
    PrismaticJoint? slider;

    /// <summary>Where the line goes, in the world.</summary>
    public required Vector2 Direction { get; init; }

    /// <summary>How far it may go from where it began.</summary>
    public required (float Least, float Most) Limits { get; init; }

    /// <summary>What the motor can do at most.</summary>
    public float Force { get; init; } = 1000;

    /// <summary>The speed that the motor keeps; none switches it off.</summary>
    public float? Speed
    {
        get;
        set
        {
            field = value;
            if (slider is null) return;
            (slider.MotorEnabled, slider.MotorSpeed) = (value.HasValue, value ?? 0);
            Get<Body2D>()!.Stir();
        }
    }

    private protected override Joint Make(Physics.Body to, Physics.Body own)
    {
        slider = new PrismaticJoint(to, own, to.GetLocalPoint(own.GetWorldPoint(Anchor.Theirs())), Anchor.Theirs(), Direction.Theirs())
        {
            ReferenceAngle = own.Rotation - to.Rotation,
            LimitEnabled = true,
            MaxMotorForce = Force,
            MotorEnabled = Speed.HasValue,
            MotorSpeed = Speed ?? 0,
        };
        slider.SetLimits(Limits.Least, Limits.Most);
        return slider;
    }
}
