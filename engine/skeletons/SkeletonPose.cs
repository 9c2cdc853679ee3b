using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Where the bones of one figure are. Only what has moved is worked out again, and only where something hangs on it.</summary>
sealed class SkeletonPose
{
    /// <summary>A bit for each of a bone's four values.</summary>
    const byte All = 15;

    /// <summary>How narrow a limb gets while it swings across.</summary>
    const float Thinnest = 0.35f;

    readonly SkeletonData data;
    readonly Vector2[] values;

    /// <summary>Which values of each bone and slot have changed.</summary>
    readonly byte[] changes;
    readonly Limb[] limbs, before;
    readonly Matrix3x2[] places;
    readonly bool[] hasMoved, isCarrying;
    readonly int[] carriers;
    readonly Vector2[] seats, pushes;
    int carrierCount;
    bool isStale = true;

    public SkeletonPose(SkeletonData data)
    {
        this.data = data;
        int bones = data.Bones.Length;
        values = data.Rest.ToArray();
        changes = new byte[bones + data.Slots.Length];
        limbs = new Limb[bones];
        before = new Limb[bones];
        places = new Matrix3x2[bones];
        hasMoved = new bool[bones];
        isCarrying = new bool[bones];
        carriers = new int[bones];
        seats = new Vector2[bones];
        pushes = new Vector2[bones];
    }

    /// <summary>Counts up whenever bones have moved.</summary>
    public int Version { get; private set; }

    /// <summary>The places of the bones that carry something, after <see cref="Solve"/>.</summary>
    public Matrix3x2[] Places => places;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector2 Get(int value) => values[value];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Set(int value, Vector2 to)
    {
        ref Vector2 place = ref values[value];
        if (place == to) return;
        place = to;
        changes[value >> 2] |= (byte)(1 << (value & 3));
        isStale = true;
    }

    /// <summary>The figure turns to another side: <see cref="Seat"/> leads there from what it shows now.</summary>
    /// <param name="isMirrored">Its right becomes its left.</param>
    public void Leave(bool isMirrored)
    {
        for (int i = 0; i < limbs.Length; i++)
        {
            int twin = data.Twins[i];
            bool changesSides = isMirrored && twin >= 0;
            int from = changesSides ? twin : i;
            Limb limb = limbs[from];
            limb.Position -= pushes[from];
            if (changesSides)
            {
                limb.Position.X = -limb.Position.X;
                limb.Rotation = -limb.Rotation;
                if (data.Bones[i].IsLopsided) limb.Scale.X = -limb.Scale.X;
            }

            before[i] = limb;
        }
    }

    /// <summary>Takes what is the same in every frame: rest, seats and turn.</summary>
    /// <param name="turned">How far it has come round since it left its last turn, 0 to 1.</param>
    public void Seat(Turn turn, Skin? skin, float turned)
    {
        for (int i = 0; i < seats.Length; i++) seats[i] = data.Bones[i].Position;
        if (skin is not null)
        {
            foreach (Skin.Seat seat in skin.Seats) seats[seat.Bone] = seat.Position;
        }

        for (int i = 0; i < limbs.Length; i++)
        {
            Bone bone = data.Bones[i];
            limbs[i] = new Limb
            {
                Parent = bone.Parent,
                Position = seats[i] + turn.Moves[i],
                Rotation = bone.Rotation + turn.Rotations[i],
                Scale = bone.Scale * turn.Scales[i],
            };
            changes[i] = All;
        }

        for (int i = 0; i < limbs.Length; i++)
        {
            ref Limb limb = ref limbs[i];
            if (turned < 1 && limb.Parent >= 0)
            {
                limb.Position = Vector2.Lerp(before[i].Position, limb.Position, turned);
                limb.Rotation = float.Lerp(before[i].Rotation, limb.Rotation, turned);
                limb.Scale = Vector2.Lerp(before[i].Scale, limb.Scale, turned);

                // Seen from its edge it would be a needle.
                if (MathF.Abs(limb.Scale.X) < Thinnest) limb.Scale.X = MathF.CopySign(Thinnest, limb.Scale.X);
            }

            limb.Position += pushes[i];
        }

        isStale = true;
    }

    public void Push(int bone, Vector2 by)
    {
        if (pushes[bone] == by) return;
        limbs[bone].Position += by - pushes[bone];
        pushes[bone] = by;
        changes[bone] = All;
        isStale = true;
    }

    public Vector2 PushOf(int bone) => pushes[bone];

    /// <summary>On these bones pictures hang.</summary>
    public void Carry(ReadOnlySpan<int> bones)
    {
        Array.Clear(isCarrying);
        foreach (int loaded in bones)
        {
            for (int bone = loaded; bone >= 0 && !isCarrying[bone]; bone = data.Bones[bone].Parent) isCarrying[bone] = true;
        }

        carrierCount = 0;
        for (int bone = 0; bone < limbs.Length; bone++)
        {
            if (!isCarrying[bone]) continue;
            carriers[carrierCount++] = bone;
            changes[bone] = All;
        }

        isStale = true;
    }

    public Matrix3x2 Place(int bone)
    {
        Solve();
        if (isCarrying[bone]) return places[bone];
        Vector4 axes = Bend(bone, All);
        Vector2 place = limbs[bone].Position + values[bone * 4];
        Matrix3x2 own = new(axes.X, axes.Y, axes.Z, axes.W, place.X, place.Y);
        return limbs[bone].Parent < 0 ? own : own * Place(limbs[bone].Parent);
    }

    /// <summary>Where an animation has put a bone on its parent, without any push.</summary>
    public Vector2 PlaceOnParent(int bone) => limbs[bone].Position - pushes[bone] + values[bone * 4];

    /// <summary>How far turn and animation have brought a bone from its seat, without any push.</summary>
    public Vector2 WayFromSeat(int bone) => PlaceOnParent(bone) - seats[bone];

    /// <summary>Any colour of a slot has changed since the last call.</summary>
    public bool TakeColourChange()
    {
        bool any = false;
        for (int slot = limbs.Length; slot < changes.Length; slot++)
        {
            any |= changes[slot] != 0;
            changes[slot] = 0;
        }

        return any;
    }

    public void Solve()
    {
        if (!isStale) return;
        isStale = false;
        Version++;
        for (int c = 0; c < carrierCount; c++)
        {
            int i = carriers[c], change = changes[i];
            ref Limb limb = ref limbs[i];
            int parent = limb.Parent;
            bool moves = change != 0 || (parent >= 0 && hasMoved[parent]);
            hasMoved[i] = moves;
            if (!moves) continue;
            changes[i] = 0;
            Vector4 axes = change > 1 << SkeletonData.Value.Move ? Bend(i, change) : limb.Axes;
            Vector2 place = limb.Position + values[i * 4];
            ref Matrix3x2 result = ref places[i];
            if (parent >= 0)
            {
                // The product of both, in half the steps of the general one.
                ref Matrix3x2 carrier = ref places[parent];
                Vector4 both = Vector128.LoadUnsafe(ref carrier.M11).AsVector4();
                Vector4 along = Vector4.Shuffle(both, 0, 1, 0, 1), upward = Vector4.Shuffle(both, 2, 3, 2, 3);
                axes = (Vector4.Shuffle(axes, 0, 0, 2, 2) * along) + (Vector4.Shuffle(axes, 1, 1, 3, 3) * upward);
                place = (along.AsVector2() * place.X) + (upward.AsVector2() * place.Y) + carrier.Translation;
            }

            axes.AsVector128().StoreUnsafe(ref result.M11);
            result.Translation = place;
        }
    }

    /// <summary>A bone's axes on its parent.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Vector4 Bend(int bone, int change)
    {
        ref Limb limb = ref limbs[bone];
        Vector4 facing = limb.Facing;
        if ((change & ((1 << SkeletonData.Value.Rotation) | (1 << SkeletonData.Value.Shear))) != 0)
        {
            (float sin, float cos) = MathF.SinCos((limb.Rotation + values[(bone * 4) + SkeletonData.Value.Rotation].X) * (MathF.PI / 180));
            facing = new Vector4(cos, sin, -sin, cos);
            Vector2 shear = data.Bones[bone].Shear + values[(bone * 4) + SkeletonData.Value.Shear];
            if (shear != Vector2.Zero)
            {
                float x = MathF.Tan(shear.X * (MathF.PI / 180)), y = MathF.Tan(shear.Y * (MathF.PI / 180));
                facing += new Vector4(-sin * y, cos * y, cos * x, sin * x);
            }

            limb.Facing = facing;
        }

        Vector2 scale = limb.Scale * values[(bone * 4) + SkeletonData.Value.Scale];
        return limb.Axes = facing * new Vector4(scale.X, scale.X, scale.Y, scale.Y);
    }

    /// <summary>What of a bone is the same in every frame, and its axes, turned and then also stretched.</summary>
    struct Limb
    {
        public Vector4 Facing, Axes;
        public Vector2 Position, Scale;
        public float Rotation;
        public int Parent;
    }
}
