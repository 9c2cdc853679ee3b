namespace Engine;

/// <summary>Ties its object to a bone: the object follows, or leads the bone after the animation.</summary>
public sealed class BoneLink : Component
{
    /// <summary>Seconds in which a bone that is let go comes back most of the way.</summary>
    const float Return = 0.05f;

    /// <summary>How many times its reach a bone gets from its seat, with all that turn and animation have moved it already.</summary>
    static readonly Vector2 farthest = new(1.5f, 1);

    int number = -1;

    public enum Direction
    {
        Follow = 0,
        Override = 1,
    }

    public required SkeletonRenderer Skeleton { get; init; }

    public required string Bone { get; init; }

    public Direction Mode { get; set; }

    /// <summary>How much of the way to the object the bone goes.</summary>
    public float Share { get; set; } = 1;

    /// <summary>How many pixels it goes at most.</summary>
    public required float Reach { get; init; }

    internal override int AnimateOrder => 2;

    protected internal override void Wake()
    {
        number = Skeleton.Skeleton.Data.FindBone(Bone);
        if (number < 0) Log.Error($"\"{Name}\" has no bone \"{Bone}\" to tie itself to.");
    }

    protected internal override void OnDisabled()
    {
        if (number >= 0) Skeleton.Skeleton.Push(number, Vector2.Zero);
    }

    internal override void Animate()
    {
        if (number < 0 || !Skeleton.IsAlive()) return;
        Skeleton skeleton = Skeleton.Skeleton;
        Vector2 push = skeleton.PushOf(number);
        if (Mode == Direction.Override)
        {
            skeleton.Push(number, Towards(skeleton, push));
            return;
        }

        if (push != Vector2.Zero)
        {
            push *= MathF.Exp(-Time.Delta / Return);
            skeleton.Push(number, push.Length() < 0.05f ? Vector2.Zero : push);
        }

        Vector2 place = Vector2.Transform(skeleton.Place(number).Translation, Skeleton.ToWorld());
        Transform.Position = new Vector3(place, Skeleton.Transform.Position.Z);
    }

    /// <summary>The push, on the bone's parent, that brings it from its animated place towards this object.</summary>
    Vector2 Towards(Skeleton skeleton, Vector2 push)
    {
        int parent = skeleton.Data.Bones[number].Parent;
        Matrix3x2 carrier = parent < 0 ? Skeleton.ToWorld() : skeleton.Place(parent) * Skeleton.ToWorld();
        if (!Matrix3x2.Invert(carrier, out Matrix3x2 toCarrier)) return push;
        Vector2 way = AtMost(Reach, (Vector2.Transform(Transform.Position.XY(), toCarrier) - skeleton.PlaceOnParent(number)) * Share);

        // Only an animation may bring it out of this oval round its seat.
        Vector2 oval = farthest * Reach, moved = skeleton.WayFromSeat(number) / oval;
        return (AtMost(MathF.Max(1, moved.Length()), moved + (way / oval)) - moved) * oval;
    }

    static Vector2 AtMost(float length, Vector2 way) => way.Length() > length ? Vector2.Normalize(way) * length : way;
}
