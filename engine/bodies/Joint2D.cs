using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Holds the 2D body of its object to another one, or to a place in the world. Made where the two are when it is switched on.</summary>
public abstract class Joint2D : Component
{
    Joint? joint;

    /// <summary>The other body; none for the world.</summary>
    public Body2D? To { get; init; }

    /// <summary>Where it holds its body, as seen from there.</summary>
    public Vector2 Anchor { get; init; }

    protected internal override void OnEnabled()
    {
        if (Get<Body2D>() is not { } body) throw new InvalidOperationException($"{GetType().Name} on \"{Name}\" needs a Body2D before it.");
        joint = Make(To?.Ready() ?? Bodies2D.Ground, body.Ready());
        Bodies2D.Add(joint);
    }

    protected internal override void OnDisabled()
    {
        if (joint is not null) Bodies2D.Remove(joint);
        joint = null;
    }

    private protected abstract Joint Make(Physics.Body to, Physics.Body own);
}
