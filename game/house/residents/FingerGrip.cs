namespace Mollips;

/// <summary>How a finger holds a creature and carries it about.</summary>
public sealed class FingerGrip(Animal animal)
{
    const string HangsToTheRight = "jump/bodyRightPickUp01", HangsToTheLeft = "jump/bodyLeftPickUp01";

    /// <summary>Screen pixels between finger and creature at most.</summary>
    const float LongestTouchOffset = 50;

    /// <summary>How near to an edge of the open house it can be carried.</summary>
    const float RoomAtTheSides = 2.25f;

    Vector3 touchOffset, start, lastAnimalPos, lastTouchPos, screenSpacePos;

    /// <summary>The depth at which it is held, and the one that the finger has pointed at last.</summary>
    float dragTargetZ, pointedZ;

    bool lastDragWasHeight;
    Pendulum swing;

    /// <summary>How far the swing has moved its feet.</summary>
    Vector3 swingOffset;

    /// <summary>It was moved over the floor last, and not lifted up a wall.</summary>
    public bool IsOverFloor => !lastDragWasHeight;

    /// <summary>The finger has moved it away from where it was, and has not only petted it.</summary>
    public bool HasCarried { get; private set; }

    public bool IsTurnedLeft => BodyAnimation == HangsToTheLeft;

    /// <summary>As fast as the finger has moved it last.</summary>
    public Vector3 Velocity { get; private set; }

    Transform Transform => animal.Transform;

    string? BodyAnimation => animal.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName;

    /// <summary>Where the hand holds it, whichever way it swings: only the hand throws it.</summary>
    Vector3 HeldPlace => Transform.Position - swingOffset;

    /// <summary>On the screen from the finger to what it takes. A quick one is far away by the time that it carries.</summary>
    public static Vector3 OffsetOf(Transform thing, Vector3 touchPos)
    {
        Vector3 offset = Camera.Main!.ToScreen(thing.Position) - touchPos;
        return offset.Length() > LongestTouchOffset ? Vector3.Normalize(offset) * LongestTouchOffset : offset;
    }

    public void Begin(Vector3 touchPos)
    {
        Camera camera = Camera.Main!;
        Vector3 place = Transform.Position;
        touchOffset = OffsetOf(Transform, touchPos);
        pointedZ = place.Z - 0.05f;
        Transform.Position = start = lastAnimalPos = place - new Vector3(0, 0, 0.11f);
        lastTouchPos = camera.FromScreen(touchPos);
        screenSpacePos = touchPos;
        dragTargetZ = MathF.Min(Transform.Position.Z, Floor.BackForCarried);
        lastDragWasHeight = HasCarried = false;
        Velocity = Vector3.Zero;

        Transform.Rotation = Quaternion.Identity;
        swing = default;
        swingOffset = Vector3.Zero;
        animal.skeletonAnimation.Skeleton.BonesToRest();
        animal.spineAnimationsController.SetAnimation(HangsToTheRight, (int)AnimationTrack.TrackBody, loop: true);
    }

    /// <summary>The finger has moved, or rests.</summary>
    public void Continue(Vector3 touchPos, TouchPhase phase)
    {
        Point(touchPos);
        if (phase == TouchPhase.Stationary) KeepDepth();
        Face();
        lastAnimalPos = HeldPlace;
    }

    /// <summary>Moves it towards the finger.</summary>
    public void Carry()
    {
        Bring(MathF.Min(20 * Time.Delta, 1));
        if (Time.Delta > 0) Velocity = (HeldPlace - lastAnimalPos) / Time.Delta;
    }

    /// <summary>A quick hand lets go before it has come all the way. It is let go where the hand is, and thrown no harder for it.</summary>
    public void Arrive(Vector3 touchPos)
    {
        Point(touchPos);
        Bring(1);
    }

    static bool RayThrough(Vector3 screenPoint, out Hit hit)
    {
        Vector3 from = Camera.Main!.FromScreen(screenPoint with { Z = 0 });
        return Query.Ray(from, Vector3.UnitZ, float.PositiveInfinity, 1 << Layers.Background, triggers: true, out hit);
    }

    void Point(Vector3 touchPos)
    {
        Camera camera = Camera.Main!;
        Vector3 finger = camera.FromScreen(touchPos), fingerBefore = lastTouchPos;
        screenSpacePos = touchPos;
        bool moved = Vector3.DistanceSquared(finger, fingerBefore) >= 1e-10f
            || CameraController.Instance is { } view && camera.Transform.Position.X != view.lastCameraPos.X;
        if (moved) Follow(finger, fingerBefore, touchPos);
    }

    /// <param name="share">Of the way to the finger.</param>
    void Bring(float share)
    {
        Vector3 held = Camera.Main!.FromScreen(screenSpacePos + touchOffset), place = HeldPlace;
        held.Z = Math.Clamp(dragTargetZ, Floor.Front, Floor.BackForCarried);
        held.Y = MathF.Max(held.Y, Floor.HeightAt(held.Z));
        Vector3 way = (held - place) * share;
        place += way;

        Bounds area = HouseController.Instance!.activeAreaConfiner.WorldBounds;
        if (place.X > area.Max.X - RoomAtTheSides) place.X = area.Max.X - RoomAtTheSides;
        else if (place.X < area.Min.X + RoomAtTheSides) place.X = area.Min.X + RoomAtTheSides;
        Transform.Position = place += Swing(way.X);

        Bounds drawn = animal.skeletonAnimation.WorldBounds;
        if (drawn.Max.Y > area.Max.Y) place.Y -= drawn.Max.Y - area.Max.Y;
        else if (drawn.Min.Y < area.Min.Y) place.Y += area.Min.Y - drawn.Min.Y;
        Transform.Position = place;
        HasCarried |= Vector2.Distance(HeldPlace.XY(), start.XY()) > 1;
    }

    void Follow(Vector3 finger, Vector3 fingerBefore, Vector3 touchPos)
    {
        const float NearArea = 0.5f;
        if (!RayThrough(touchPos + touchOffset, out Hit hit))
        {
            Lift(finger);
        }
        else if (Walking.Nearest(hit.Point, NearArea, out Vector3 ground) && fingerBefore.Y >= finger.Y && pointedZ >= ground.Z)
        {
            lastTouchPos = finger;
            pointedZ = dragTargetZ = hit.Point.Z;
            lastDragWasHeight = false;
        }
        else if (finger.Y >= hit.Collider.WorldBounds.Min.Y)
        {
            Lift(finger);
        }
    }

    /// <summary>Up a wall: it stays as deep in the room as it is.</summary>
    void Lift(Vector3 finger)
    {
        lastTouchPos = finger;
        KeepDepth();
        lastDragWasHeight = true;
    }

    void KeepDepth() => pointedZ = dragTargetZ = Transform.Position.Z;

    /// <summary>Hangs by its shoulders from the hand that moves it this far. Returns where that brings its feet.</summary>
    Vector3 Swing(float way)
    {
        if (Time.Delta == 0) return swingOffset;
        swing.Follow(way / Time.Delta, Time.Delta);
        Transform.LocalAngle = swing.Angle;
        Vector3 shoulders = new(0, CreatureParts.Height * 0.6f * Transform.WorldScale.Y, 0);
        return swingOffset = shoulders - Vector3.Transform(shoulders, Transform.Rotation);
    }

    /// <summary>Looks where it is carried, unless the hand only trembles.</summary>
    void Face()
    {
        const float Quick = 6;
        float speed = Velocity.X;
        if (MathF.Abs(speed) <= Quick) return;
        string animation = speed > 0 ? HangsToTheRight : HangsToTheLeft;
        if (BodyAnimation == animation) return;
        animal.spineAnimationsController.PlayEmptyAnimation((int)AnimationTrack.TrackBody);
        animal.spineAnimationsController.SetAnimation(animation, (int)AnimationTrack.TrackBody, loop: true);
    }
}
