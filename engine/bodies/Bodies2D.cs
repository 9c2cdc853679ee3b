using nkast.Aether.Physics2D;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Moves the 2D bodies and tells who runs into whom.</summary>
public static class Bodies2D
{
    static readonly Vector2 usualGravity = new(0, -9.81f);
    static readonly TouchList<Collider2D> triggers = new(TellTrigger);
    static readonly List<Component> watchers = [];
    static Physics.World? world;
    static Physics.Body? ground;

    /// <summary>The usual one again as soon as the last body has gone, as at the end of a scene.</summary>
    public static Vector2 Gravity { get; set; } = usualGravity;

    /// <summary>What joints hold on to that end in no other body.</summary>
    internal static Physics.Body Ground
    {
        get
        {
            if (ground is not null) return ground;
            ground = new Physics.Body();
            World.Add(ground);
            return ground;
        }
    }

    /// <summary>Every scene gets a fresh one, so that the same taps from the same start give the same run.</summary>
    static Physics.World World
    {
        get
        {
            if (world is not null) return world;
            world = new Physics.World();
            world.ContactManager.ContactFilter = static (one, other) => Bodies.MayTouch(LayerOf(one), LayerOf(other));
            world.ContactManager.BeginContact = Begin;
            world.ContactManager.EndContact = static contact => Tell(contact, static (body, other, _) => body.Bumps.End(other), 0);
            world.ContactManager.PostSolve = Solved;
            return world;
        }
    }

    internal static void Add(Physics.Body body) => World.Add(body);

    internal static void Add(Joint joint) => World.Add(joint);

    internal static void Remove(Physics.Body body)
    {
        if (world is null || body.World is null) return;
        world.Remove(body);
        if (world.BodyList.Count > (ground is null ? 0 : 1)) return;
        (world, ground, Gravity) = (null, null, usualGravity);
    }

    internal static void Remove(Joint joint)
    {
        if (joint.World is not null) joint.World.Remove(joint);
    }

    internal static void Step(float seconds)
    {
        if (Body2D.All.Count > 0)
        {
            World.Gravity = Gravity.Theirs();
            Settings.ContinuousPhysics = false;
            foreach (Body2D body in Body2D.All) Settings.ContinuousPhysics |= body.Begin(seconds);
            World.Step(seconds);
            foreach (Body2D body in Body2D.All) body.End();
            for (int i = 0; i < Body2D.All.Count; i++) Body2D.All[i].Bumps.Tell(Body2D.All[i].Owner);
        }

        foreach (Component watcher in watchers)
        {
            if (watcher.IsActiveAndEnabled) Watch(watcher);
        }

        triggers.Tell();
    }

    /// <summary>
    /// Steps and frames do not fall together: between two steps everything is shown on its way, so that nothing moves in jerks.
    /// </summary>
    /// <param name="share">How much of the time to the next step has passed, 0 to 1.</param>
    internal static void Show(float share)
    {
        foreach (Body2D body in Body2D.All) body.Show(share);
    }

    /// <summary>A component that wants to know of triggers.</summary>
    internal static void AddWatcher(Component component) => watchers.Add(component);

    internal static void Compact() => watchers.RemoveAll(static watcher => watcher.IsDestroyed);

    internal static void Reset()
    {
        triggers.Clear();
        watchers.Clear();
    }

    static int LayerOf(Physics.Fixture fixture) => ((Collider2D)fixture.Tag).Owner.Layer;

    static bool Begin(Contact contact)
    {
        Physics.Body one = contact.FixtureA.Body, other = contact.FixtureB.Body;
        contact.GetWorldManifold(out var normal, out var points);
        Vector2 between = (other.GetLinearVelocityFromWorldPoint(points[0]) - one.GetLinearVelocityFromWorldPoint(points[0])).Ours();
        Tell(contact, static (body, other, speed) => body.Bumps.Begin(other, speed), MathF.Max(0, -Vector2.Dot(between, normal.Ours())));
        return true;
    }

    static void Solved(Contact contact, ContactVelocityConstraint blow) =>
        Tell(contact, static (body, other, impulse) => body.Bumps.Feel(other, impulse), blow.points[0].normalImpulse);

    /// <summary>Tells both sides of the other's collider.</summary>
    static void Tell(Contact contact, Action<Body2D, Collider2D, float> tell, float strength)
    {
        Physics.Fixture one = contact.FixtureA, other = contact.FixtureB;
        tell((Body2D)one.Body.Tag, (Collider2D)other.Tag, strength);
        tell((Body2D)other.Body.Tag, (Collider2D)one.Tag, strength);
    }

    /// <summary>Finds who is in a trigger of this component's object, and in whose trigger it is itself; whatever moved them.</summary>
    static void Watch(Component watcher)
    {
        foreach (Collider2D own in Collider2D.All)
        {
            if (!ReferenceEquals(own.Owner, watcher.Owner)) continue;
            foreach (Collider2D other in Collider2D.All)
            {
                if (!(own.IsTrigger || other.IsTrigger) || !Bodies.MayTouch(own.Owner.Layer, other.Owner.Layer)) continue;
                if (own.Touches(other) && !ReferenceEquals(other.Object, own.Object)) triggers.Note(watcher, other);
            }
        }
    }

    static void TellTrigger(Component who, Collider2D other, bool begins)
    {
        if (!who.IsActiveAndEnabled) return;
        if (begins) who.OnTriggerEnter(other);
        else who.OnTriggerStay(other);
    }
}
