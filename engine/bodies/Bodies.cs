namespace Engine;

/// <summary>Moves the bodies and tells who touches whom.</summary>
public static class Bodies
{
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    /// <summary>Closer than this counts as touching, so that what lies still keeps touching.</summary>
    const float Skin = 0.005f;

    /// <summary>What faces up this much is ground and carries straight up: the house's floor is only drawn as a slope.</summary>
    const float Ground = 0.8f;

    /// <summary>Slower than this nothing jumps up again.</summary>
    const float LeastBounceSpeed = 1;

    static readonly int[] apart = new int[32];
    static readonly TouchList<Collider> collisions = new(TellCollision);
    static readonly TouchList<Collider> triggers = new(TellTrigger);
    static readonly List<Component> watchers = [];

    /// <summary>Colliders of these two layers pass through each other from now on, 2D ones too.</summary>
    public static void IgnoreLayers(int one, int other)
    {
        apart[one] |= 1 << other;
        apart[other] |= 1 << one;
    }

    internal static bool MayTouch(int layer, int other) => (apart[layer] >> other & 1) == 0;

    /// <summary>These two pass through each other for good.</summary>
    public static void Ignore(Collider one, Collider other)
    {
        if (!one.Ignores(other)) one.Ignore(other);
    }

    /// <summary>One step: everything moves, then collisions and triggers are told.</summary>
    internal static void Step(float seconds)
    {
        foreach (Body body in Body.All)
        {
            Vector3 before = body.Transform.Position;
            if (!body.IsKinematic) Move(body, seconds);
            body.LastMove = body.Transform.Position - before;
        }

        foreach (Component watcher in watchers)
        {
            if (watcher.IsActiveAndEnabled) Watch(watcher);
        }

        collisions.Tell();
        triggers.Tell();
    }

    /// <summary>
    /// Steps and frames do not fall together. So that nothing falls in jerks, a picture shows each body on its way from the step
    /// before the last to the last one; then <see cref="Return"/> puts it back.
    /// </summary>
    /// <param name="share">How much of the time to the next step has passed, 0 to 1.</param>
    internal static void HoldBack(float share)
    {
        foreach (Body body in Body.All)
        {
            body.LocalPlace = body.Transform.LocalPosition;
            if (!body.IsKinematic && body.LastMove != Vector3.Zero) body.Transform.Position -= body.LastMove * (1 - share);
        }
    }

    internal static void Return()
    {
        foreach (Body body in Body.All)
        {
            if (body.Transform.LocalPosition != body.LocalPlace) body.Transform.LocalPosition = body.LocalPlace;
        }
    }

    /// <summary>A component that wants to know of triggers.</summary>
    internal static void AddWatcher(Component component) => watchers.Add(component);

    internal static void Compact() => watchers.RemoveAll(static watcher => watcher.IsDestroyed);

    internal static void Reset()
    {
        Array.Clear(apart);
        collisions.Clear();
        triggers.Clear();
        watchers.Clear();
    }

    static void Move(Body body, float seconds)
    {
        if (body.UsesGravity) body.Velocity += Gravity * seconds;
        body.Velocity *= Math.Clamp(1 - (body.Drag * seconds), 0, 1);
        body.FreeVelocity = body.Velocity;
        body.FreePlace = body.Transform.Position + (body.Velocity * seconds);

        Collider? own = body.Get<Collider>();
        if (own is null || own.IsTrigger || !own.IsActiveAndEnabled || own.Parts.Length == 0)
        {
            body.Transform.Position = body.FreePlace;
            return;
        }

        // In strides too short to pass through anything.
        const int MostStrides = 50;
        Convex shape = own.Parts[0];
        Vector3 start = shape.Centre;
        Settle(body, own, ref shape);
        float speed = body.Velocity.Length();
        if (speed > 0)
        {
            float stride = shape.Reach(body.Velocity / speed) / 2;
            int strides = (int)Math.Clamp(MathF.Ceiling(speed * seconds / stride), 1, MostStrides);
            for (int i = 0; i < strides; i++)
            {
                shape = shape.MovedBy(body.Velocity * (seconds / strides));
                Settle(body, own, ref shape);
            }
        }

        if (shape.Centre != start) body.Transform.Position += shape.Centre - start;
    }

    /// <summary>Takes a body out of what it has sunk into, and its speed off what it touches.</summary>
    static void Settle(Body body, Collider own, ref Convex shape)
    {
        Bounds around = shape.Bounds().Grown(Skin);
        foreach (Collider other in Collider.All)
        {
            if (other.IsTrigger || !other.WorldBounds.Touches(around) || !MayTouch(own, other) || other.Body is not null) continue;
            foreach (ref readonly Convex part in other.Parts)
            {
                float gap = Convex.Gap(shape, part, out Vector3 normal);
                if (gap > Skin) continue;
                if (part.IsFlat) gap = Lift(shape, part, out normal);
                if (normal.Y > Ground) (gap, normal) = (gap / normal.Y, Vector3.UnitY);
                if (gap < 0)
                {
                    shape = shape.MovedBy(normal * -gap);
                    around = shape.Bounds().Grown(Skin);
                }

                body.Velocity = Rebound(body, normal);
                collisions.Note(body, other);
            }
        }
    }

    /// <summary>A floor carries whatever has sunk into it, however deep; a wall pushes it back to where its middle is.</summary>
    static float Lift(in Convex shape, in Convex floor, out Vector3 normal)
    {
        const float Wall = 0.1f;
        normal = floor.Face;
        float above = Vector3.Dot(normal, shape.Centre - floor.Centre);
        if (MathF.Abs(normal.Y) > Wall ? normal.Y < 0 : above < 0) (normal, above) = (-normal, -above);
        return above - shape.Reach(normal);
    }

    static Vector3 Rebound(Body body, Vector3 normal)
    {
        Vector3 velocity = body.Velocity;
        float into = -Vector3.Dot(velocity, normal);
        if (into <= 0) return velocity;
        Vector3 along = velocity + (normal * into);
        float speed = along.Length(), grip = body.Friction * into;
        along = speed <= grip ? Vector3.Zero : along * (1 - (grip / speed));
        return into > LeastBounceSpeed ? along + (normal * (into * body.Bounce)) : along;
    }

    static bool MayTouch(Collider one, Collider other) =>
        MayTouch(one.Owner.Layer, other.Owner.Layer) && !one.Ignores(other) && !other.Ignores(one);

    /// <summary>Finds who is in a trigger of this component's object, and in whose trigger it is itself.</summary>
    static void Watch(Component watcher)
    {
        SceneObject self = watcher.Owner;
        foreach (Collider own in Collider.All)
        {
            if (!ReferenceEquals(own.Owner, self)) continue;
            Bounds bounds = own.WorldBounds;
            foreach (Collider other in Collider.All)
            {
                if (!(own.IsTrigger || other.IsTrigger) || !other.WorldBounds.Touches(bounds) || !MayTouch(own, other)) continue;
                if (!ReferenceEquals(other.Object, own.Object) && Overlap(own, other)) triggers.Note(watcher, other);
            }
        }
    }

    static bool Overlap(Collider one, Collider other)
    {
        foreach (ref readonly Convex part in one.Parts)
        {
            foreach (ref readonly Convex otherPart in other.Parts)
            {
                if (Convex.Gap(part, otherPart, out _) <= 0) return true;
            }
        }

        return false;
    }

    static void TellCollision(Component who, Collider other, bool begins)
    {
        IReadOnlyList<Component> components = who.Owner.Components;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsActiveAndEnabled) continue;
            try
            {
                if (begins) component.OnCollisionBegin(new Collision(other));
                else component.OnCollisionStay(new Collision(other));
            }
            catch (Exception e)
            {
                Log.Exception(e, component, "a collision");
            }
        }

        PassIfIgnored((Body)who, other);
    }

    static void TellTrigger(Component who, Collider other, bool begins)
    {
        if (!who.IsActiveAndEnabled) return;
        if (begins) who.OnTriggerEnter(other);
        else who.OnTriggerStay(other);
    }

    /// <summary>Whoever has just been told to ignore what it touched goes on as if it had never been there.</summary>
    static void PassIfIgnored(Body body, Collider other)
    {
        if (body.IsDestroyed || body.IsKinematic || body.Get<Collider>() is not { } own || MayTouch(own, other)) return;
        body.Velocity = body.FreeVelocity;
        body.LastMove += body.FreePlace - body.Transform.Position;
        body.Transform.Position = body.FreePlace;
    }
}
