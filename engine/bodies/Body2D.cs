using Physics = nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>
/// Makes the solid 2D colliders on its object and below it one thing that falls, rolls, is pushed or stands in the way, in the picture
/// plane. Code may move its transform at any time. Between two steps the transform shows it on its way, as the eye wants it;
/// <see cref="Position"/> is its true place.
/// </summary>
public sealed class Body2D : Component
{
    internal static readonly List<Body2D> All = [];

    static readonly List<Collider2D> colliders = [];

    readonly Physics.Body body = new() { BodyType = Physics.BodyType.Dynamic };
    Vector2 before, goal;
    float angleBefore, goalAngle, reach;
    Vector3 shown, builtScale;
    Quaternion shownTurn;
    int version = -1;
    bool isReshaped = true, hasGoal, isLed, isStirred;

    public Body2D() => body.Tag = this;

    public BodyType Type
    {
        get;
        set
        {
            field = value;
            if (body.World is not null) TakeType();
        }
    }

    /// <summary>Spread evenly over its colliders.</summary>
    public float Mass
    {
        get;
        set
        {
            field = value;
            Weigh();
        }
    } = 1;

    /// <summary>How much it brakes what slides along it, 0 to 1.</summary>
    public float Friction
    {
        get;
        set
        {
            field = value;
            foreach (Physics.Fixture fixture in body.FixtureList) fixture.Friction = value;
        }
    } = 0.4f;

    /// <summary>The share of its speed with which it jumps up again, 0 to 1. Of two that meet, the higher one counts.</summary>
    public float Bounce
    {
        get;
        set
        {
            field = value;
            foreach (Physics.Fixture fixture in body.FixtureList) fixture.Restitution = value;
        }
    }

    /// <summary>Units per second.</summary>
    public Vector2 Velocity
    {
        get => body.LinearVelocity.Ours();
        set => body.LinearVelocity = value.Theirs();
    }

    /// <summary>Degrees per second, against the clock.</summary>
    public float Spin
    {
        get => float.RadiansToDegrees(body.AngularVelocity);
        set => body.AngularVelocity = float.DegreesToRadians(value);
    }

    /// <summary>How fast it loses speed: about this share of it in a second, if small.</summary>
    public float Drag { get => body.LinearDamping; set => body.LinearDamping = value; }

    public float SpinDrag { get => body.AngularDamping; set => body.AngularDamping = value; }

    public bool UsesGravity
    {
        get => !body.IgnoreGravity;
        set
        {
            body.IgnoreGravity = !value;
            body.Awake = true;
        }
    }

    /// <summary>It keeps its angle, whatever hits it.</summary>
    public bool IsUpright { get => body.FixedRotation; set => body.FixedRotation = value; }

    /// <summary>What has lain still for half a second costs nothing until something touches it.</summary>
    public bool MaySleep { get => body.SleepingAllowed; set => body.SleepingAllowed = value; }

    /// <summary>However fast, it passes through nothing, not even through thin things that move.</summary>
    public bool IsFast { get => body.IsBullet; set => body.IsBullet = value; }

    public Vector2 Position => Ready().Position.Ours();

    /// <summary>Degrees against the clock; goes on beyond 360.</summary>
    public float Angle => float.RadiansToDegrees(Ready().Rotation);

    internal Bumps Bumps { get; } = new();

    /// <summary>The transform is not where this has left it.</summary>
    bool IsMovedByCode
    {
        get
        {
            _ = Transform.LocalToWorld;
            return Transform.Version != version;
        }
    }

    /// <summary>Goes there in the next step and pushes what is in its way; whatever it weighs, it stops there.</summary>
    public void MoveTo(Vector2 place) => MoveTo(place, Angle);

    public void MoveTo(Vector2 place, float angle)
    {
        (goal, goalAngle, hasGoal) = (place, float.DegreesToRadians(angle), true);
        body.Awake = true;
    }

    /// <summary>Turns it for the time of one step.</summary>
    public void Twist(float torque) => Ready().ApplyTorque(torque);

    /// <summary>Turns it with a single knock.</summary>
    public void KnockRound(float impulse) => Ready().ApplyAngularImpulse(impulse);

    protected internal override void OnEnabled()
    {
        All.Add(this);
        version = -1;
        isReshaped = true;
        Ready().Enabled = true;
    }

    protected internal override void OnDisabled()
    {
        All.Remove(this);
        body.Enabled = false;
    }

    protected internal override void OnDestroyed() => Bodies2D.Remove(body);

    /// <summary>Its colliders are others, or have another form.</summary>
    internal void Reshape() => isReshaped = true;

    /// <summary>A joint is about to throw it.</summary>
    internal void Stir() => isStirred = true;

    /// <summary>In the world, where its transform is and in the shape of its colliders.</summary>
    internal Physics.Body Ready()
    {
        if (body.World is null)
        {
            Bodies2D.Add(body);
            TakeType();
        }

        Follow();
        if (isReshaped || builtScale != Transform.WorldScale) BuildShape();
        return body;
    }

    /// <summary>Before a step. Returns whether it is so fast that the library must look where it goes; that makes rubbish.</summary>
    internal bool Begin(float seconds)
    {
        isLed = false;
        Ready();
        (before, angleBefore) = (body.Position.Ours(), body.Rotation);
        if (hasGoal) Leave(seconds);

        // Who goes no farther in a step sinks in so little that nobody sees it.
        const float LongestStride = 0.05f;
        float stride = (body.LinearVelocity.Length() + (MathF.Abs(body.AngularVelocity) * reach)) * seconds;
        bool isQuick = isStirred || stride >= LongestStride;
        isStirred = false;
        body.IgnoreCCD = !IsFast && !isQuick;
        return isQuick;
    }

    /// <summary>After a step.</summary>
    internal void End()
    {
        if (hasGoal)
        {
            hasGoal = false;
            body.LinearVelocity = default;
            body.AngularVelocity = 0;
        }

        Show(1);
    }

    /// <summary>Puts the transform on the way that the last step went, unless code has moved it since.</summary>
    internal void Show(float share)
    {
        if (Type == BodyType.Still || IsMovedByCode) return;
        if (isLed) share = 1;
        Vector3 place = Vector2.Lerp(before, body.Position.Ours(), share).At(Transform.Position.Z);
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.Lerp(angleBefore, body.Rotation, share));
        if (place == shown && turn == shownTurn) return;
        (shown, shownTurn) = (place, turn);
        Transform.Position = place;
        Transform.Rotation = turn;
        Remember();
    }

    /// <summary>Sets out so fast that it arrives with the step.</summary>
    void Leave(float seconds)
    {
        Vector2 velocity = (goal - before) / seconds;
        if (Type == BodyType.Free && UsesGravity) velocity -= Bodies2D.Gravity * seconds;
        body.LinearVelocity = velocity.Theirs();
        if (!IsUpright) body.AngularVelocity = (goalAngle - angleBefore) / seconds;
    }

    /// <summary>Takes over what code has done to the transform.</summary>
    void Follow()
    {
        if (!IsMovedByCode) return;
        bool isNew = version == -1;
        Remember();
        Vector2 place = Transform.Position.XY();
        Quaternion turn = Transform.Rotation;
        float angle = 2 * MathF.Atan2(turn.Z, turn.W);
        const float Leap = 1;
        if (Type == BodyType.Driven && !isNew && Vector2.Distance(place, body.Position.Ours()) < Leap)
        {
            // It goes there as if by itself, so that it pushes what is in its way. The eye has seen it there already.
            (goal, hasGoal, isLed) = (place, true, true);
            goalAngle = body.Rotation + MathF.IEEERemainder(angle - body.Rotation, 2 * MathF.PI);
            return;
        }

        body.SetTransform(place.Theirs(), angle);
        (before, angleBefore) = (place, angle);
    }

    void TakeType() => body.BodyType = Type switch
    {
        BodyType.Free => Physics.BodyType.Dynamic,
        BodyType.Driven => Physics.BodyType.Kinematic,
        _ => Physics.BodyType.Static,
    };

    void Remember()
    {
        _ = Transform.LocalToWorld;
        version = Transform.Version;
    }

    void BuildShape()
    {
        isReshaped = false;
        builtScale = Transform.WorldScale;
        for (int i = body.FixtureList.Count - 1; i >= 0; i--) body.Remove(body.FixtureList[i]);
        reach = 0;
        Matrix4x4 turnBack = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));
        Matrix4x4 toBody = Matrix4x4.CreateTranslation(-Transform.Position) * turnBack;
        Owner.GetAllInChildren(colliders);
        foreach (Collider2D collider in colliders)
        {
            if (collider.IsTrigger || !collider.Enabled || !ReferenceEquals(collider.Body, this)) continue;
            reach = MathF.Max(reach, BodyShape.Add(body, collider, toBody));
        }

        colliders.Clear();
        foreach (Physics.Fixture fixture in body.FixtureList) (fixture.Friction, fixture.Restitution) = (Friction, Bounce);
        Weigh();
    }

    void Weigh()
    {
        float area = 0;
        foreach (Physics.Fixture fixture in body.FixtureList)
        {
            fixture.Shape.Density = 1;
            area += fixture.Shape.MassData.Mass;
        }

        if (area == 0) return;
        foreach (Physics.Fixture fixture in body.FixtureList) fixture.Shape.Density = Mass / area;
        body.ResetMassData();
    }
}
