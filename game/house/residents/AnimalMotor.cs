namespace Mollips;

/// <summary>Moves a grown creature while it is off its feet: it falls to the floor, or flies straight into a place.</summary>
public sealed class AnimalMotor : Component
{
    /// <summary>How far from open ground it may be and still be put there.</summary>
    public const float FarthestFromArea = 25;

    /// <summary>Units per second sideways and up or down at most.</summary>
    const float FastestFall = 10;

    /// <summary>How near to an edge of the open house it can fall.</summary>
    const float RoomAtTheSides = 1.5f;

    public MOTOR_STATE state;

    GrownAnimal animal = null!;
    Body rb = null!;
    Collider collider = null!;
    SkeletonRenderer figure = null!;

    /// <summary>Called when it has landed: for whoever began the fall, and for those who wait for its end.</summary>
    Action? fallCallback, landingCallback;

    TweenHandle righting;
    Vector3 flightTarget;
    float flightSpeed;
    Action<bool>? flightCallback;

    public enum MOTOR_STATE
    {
        Idle = 0,
        Fall = 1,
        Fly = 2,
    }

    /// <summary>A step of its fall or flight.</summary>
    public void ManualUpdate()
    {
        if (state == MOTOR_STATE.Fly) Fly();
        else if (state == MOTOR_STATE.Fall) Fall();
    }

    /// <summary>Hangs from a finger, which moves it.</summary>
    public void Hold()
    {
        righting.Cancel();
        rb.UsesGravity = false;
        collider.IsTrigger = false;
    }

    /// <summary>Nothing is in its way any more.</summary>
    public void PassThrough()
    {
        collider.IsTrigger = true;
        ComeUpright();
    }

    public void StopMoving() => rb.Velocity = Vector3.Zero;

    public void Throw(Vector3 velocity) => rb.Velocity = velocity;

    /// <param name="draggedOnMesh">It was held over the floor: it drops straight down, whatever it was thrown with.</param>
    public void StartFall(bool draggedOnMesh, Action? onComplete)
    {
        fallCallback ??= onComplete;
        collider.IsTrigger = false;
        rb.UsesGravity = true;
        rb.IsKinematic = false;
        Vector3 place = Transform.Position;
        place.Z = Math.Clamp(place.Z, Floor.Front, Floor.Back);

        // A mouse may have carried it out of the window.
        place.X = KeepInView(place.X, fromEdge: 0);
        Transform.Position = place;
        rb.Velocity = draggedOnMesh ? Vector3.Zero : Slow(rb.Velocity) with { Z = 0 };
        SteerToOpenGround();
        state = MOTOR_STATE.Fall;
    }

    /// <param name="callback">Whether it has arrived.</param>
    public void StartFlightInto(Vector3 target, Action<bool>? callback, float speed)
    {
        flightTarget = target;
        flightCallback = callback;
        flightSpeed = speed;
        rb.Velocity = Vector3.Zero;
        state = MOTOR_STATE.Fly;
    }

    public void InterruptFall(bool instant, Action? callback)
    {
        if (!instant)
        {
            landingCallback += callback;
            return;
        }

        Rest();
        fallCallback = landingCallback = null;
        callback?.Invoke();
    }

    /// <summary>At once: it stands on the floor when this returns. Else the caller hears when it has landed.</summary>
    public void InterruptDrag(bool instant, Action? callback)
    {
        if (!instant)
        {
            landingCallback += callback;
            return;
        }

        Action<bool>? arrived = flightCallback;
        flightCallback = null;
        Rest();
        arrived?.Invoke(false);
        StandOnFloor();
        animal.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.None);
        callback?.Invoke();
    }

    /// <summary>Puts it on the floor below it, and there beside any furniture that it was in.</summary>
    public void StandOnFloor()
    {
        Vector3 place = Transform.Position;
        place.Y = Floor.HeightAt(place.Z);
        Transform.Position = Walking.Nearest(place, FarthestFromArea, out Vector3 ground) ? ground : place;
    }

    /// <summary>Where it will reach the floor; 0,0,0 when it takes longer than 5 seconds.</summary>
    public Vector3 SimulateLandingPosition() => SimulateLanding(out _);

    protected override void Wake()
    {
        animal = Get<GrownAnimal>()!;
        rb = Get<Body>()!;
        collider = Get<Collider>()!;
        figure = Get<SkeletonRenderer>()!;
    }

    protected override void OnCollisionBegin(Collision hit)
    {
        OnCollisionStay(hit);
        if (hit.Tag == "CollisionIgnore") Bodies.Ignore(collider, hit.Collider);
    }

    protected override void OnCollisionStay(Collision hit)
    {
        if (state == MOTOR_STATE.Fall && hit.Tag == "Floor") EndFall();
    }

    static Vector3 Slow(Vector3 velocity) => new(
        Math.Clamp(velocity.X, -FastestFall, FastestFall), Math.Clamp(velocity.Y, -FastestFall, FastestFall), velocity.Z);

    void EndFall()
    {
        ComeUpright();
        Rest();
        StandOnFloor();
        MakeRoom();
        collider.Enabled = true;
        Action? landed = fallCallback, waiting = landingCallback;
        fallCallback = landingCallback = null;
        landed?.Invoke();
        waiting?.Invoke();
    }

    void Fly()
    {
        Vector3 way = flightTarget - Transform.Position;
        float length = way.Length(), step = flightSpeed * Time.Delta;
        if (length > step)
        {
            Transform.Position += way * (step / length);
            return;
        }

        Transform.Position = flightTarget;
        StopMoving();
        state = MOTOR_STATE.Idle;
        Action<bool>? arrived = flightCallback;
        flightCallback = null;
        arrived?.Invoke(true);
    }

    void Fall()
    {
        const float Upright = 8;
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.Identity, MathF.Min(Upright * Time.Delta, 1));
        Bounds area = HouseController.Instance!.activeAreaConfiner.WorldBounds;
        Vector3 place = Transform.Position, velocity = rb.Velocity;
        float top = area.Max.Y - figure.WorldBounds.Size.Y;
        if (place.Y >= top) velocity.Y = 0;
        rb.Velocity = Slow(velocity);
        Transform.Position = new Vector3(
            Math.Clamp(place.X, area.Min.X + RoomAtTheSides, area.Max.X - RoomAtTheSides), Math.Clamp(place.Y, area.Min.Y, top), place.Z);
    }

    /// <summary>Softly, whichever way it has hung from the finger.</summary>
    void ComeUpright()
    {
        const float RightingTime = 0.2f;
        float tilt = MathF.IEEERemainder(Transform.LocalAngle, 360);
        righting = Tween.Value(this, tilt, 0, RightingTime, angle => Transform.LocalAngle = angle).Ease(Ease.SineOut);
    }

    /// <summary>Stands still wherever it is, and nobody runs into it.</summary>
    void Rest()
    {
        Transform.Rotation = Quaternion.Identity;
        collider.IsTrigger = true;
        rb.UsesGravity = false;
        rb.IsKinematic = true;
        rb.Velocity = Vector3.Zero;
        state = MOTOR_STATE.Idle;
    }

    /// <summary>Who stands idle where it has come down goes a step back.</summary>
    void MakeRoom()
    {
        const float Above = 25, Far = 50, Step = 0.1f;
        Span<Hit> hits = new Hit[8];
        Vector3 place = Transform.Position;
        int count = Query.Ray(place with { Y = Above }, -Vector3.UnitY, Far, 1 << GameLayers.Animal, triggers: true, hits);
        foreach (Hit hit in hits[..count])
        {
            if (hit.Object.Get<GrownAnimal>() is not { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Idle } other) continue;
            Vector3 at = other.Transform.Position;
            at.Z += Step;
            other.Transform.Position = at with { Y = Floor.HeightAt(at.Z) };
        }
    }

    /// <summary>Above furniture it drifts aside while it falls, so that it comes down where it can stand.</summary>
    void SteerToOpenGround()
    {
        const float ShortestTime = 0.2f, HalfWidth = 1;
        Vector3 landing = SimulateLanding(out float time);
        if (time == 0) return;
        Vector3 goal = landing with { X = KeepInView(landing.X, HalfWidth) };
        if (time > ShortestTime && Walking.Nearest(goal, FarthestFromArea, out Vector3 ground)) goal = ground;
        rb.Velocity = Slow(rb.Velocity + (((goal - landing) / time) with { Y = 0 }));
    }

    /// <summary>Nobody is thrown out of the player's sight.</summary>
    static float KeepInView(float x, float fromEdge)
    {
        Bounds view = Camera.Main!.View;
        return Math.Clamp(x, view.Min.X + fromEdge, view.Max.X - fromEdge);
    }

    /// <param name="time">Seconds until then; 0 when it never lands.</param>
    Vector3 SimulateLanding(out float time)
    {
        const float Longest = 5;
        int steps = (int)MathF.Round(Longest / Time.Step);
        Vector3 place = Transform.Position, velocity = rb.Velocity;
        for (int i = 0; i < steps; i++)
        {
            velocity += Bodies.Gravity * Time.Step;
            velocity *= Math.Clamp(1 - (rb.Drag * Time.Step), 0, 1);
            place += velocity * Time.Step;
            if (place.Y > Floor.HeightAt(place.Z)) continue;
            time = i * Time.Step;
            return place;
        }

        time = 0;
        return Vector3.Zero;
    }
}
