using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One figure: its pose, what it wears, and what it plays. It can stand in the world or on a canvas.</summary>
public sealed class Skeleton
{
    readonly Vector2[] pose;
    readonly byte[] changes;
    readonly string?[] pictures;
    readonly Attachment?[] worn;
    readonly string?[] wornNames;
    readonly uint[] colours;
    readonly Limb[] limbs;
    readonly Matrix3x2[] places;
    readonly bool[] hasMoved;
    readonly Vector2[] pushes;
    int[]? order;
    int turn;
    Colour tint = Colour.White;
    bool isUnsettled, isPoseChanged, isLookChanged, areColoursChanged;

    /// <param name="skin">Name of what it wears; an unknown one leaves it bare.</param>
    public Skeleton(SkeletonData data, string? skin = null)
    {
        Data = data;
        int bones = data.Bones.Length, slots = data.Slots.Length;
        pose = new Vector2[(bones + slots) * 4];
        changes = new byte[bones + slots];
        pictures = new string?[slots];
        worn = new Attachment?[slots];
        wornNames = new string?[slots];
        colours = new uint[slots];
        limbs = new Limb[bones];
        places = new Matrix3x2[bones];
        hasMoved = new bool[bones];
        pushes = new Vector2[bones];
        State = new AnimationState(this) { DefaultMix = data.Mix };
        Skin = skin is null ? null : data.FindSkin(skin);
        ToRest();
    }

    public SkeletonData Data { get; }

    public AnimationState State { get; }

    /// <summary>Set it again, or call <see cref="Refresh"/>, after a change of its entries.</summary>
    public Skin? Skin
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The side from which it is seen: a number in the data's list of turns.</summary>
    public int Turn
    {
        get => turn;
        set
        {
            if (turn == value) return;
            turn = value;
            isUnsettled = isLookChanged = true;
        }
    }

    /// <summary>Plays on by so many seconds, takes the new pose and tells those who listen.</summary>
    public void Advance(float seconds)
    {
        State.Advance(seconds);
        State.Apply();
        if (State.RaiseNotices()) State.Apply();
    }

    /// <summary>Looks its pictures and seats up anew.</summary>
    public void Refresh()
    {
        Array.Clear(wornNames);
        Array.Clear(worn);
        isUnsettled = isLookChanged = true;
    }

    /// <summary>Everything as it rests, until something is played or applied.</summary>
    public void ToRest()
    {
        BonesToRest();
        SlotsToRest();
    }

    public void BonesToRest()
    {
        Turn = 0;
        for (int value = 0; value < Data.Bones.Length * 4; value++) SetValue(value, Data.Rest[value]);
    }

    public void SlotsToRest()
    {
        order = null;
        for (int slot = 0; slot < pictures.Length; slot++) pictures[slot] = Data.Slots[slot].Picture;
        for (int value = Data.Bones.Length * 4; value < pose.Length; value++) SetValue(value, Data.Rest[value]);
        isLookChanged = true;
    }

    /// <summary>Poses it by hand as an animation has it at a moment; all that the animation does not move stays.</summary>
    public void Apply(SkeletonAnimation animation, float time)
    {
        time = Math.Clamp(time, 0, animation.Duration);
        foreach (SkeletonAnimation.Channel channel in animation.Channels)
        {
            int key = channel.First;
            SetValue(channel.Value, animation.At(channel.First, ref key, time));
        }

        ShowPictures(animation, time);
    }

    /// <summary>Puts another picture of the skin into a slot, or empties it, until something else is shown there.</summary>
    public void Show(string slot, string? picture)
    {
        int number = Data.FindSlot(slot);
        if (number < 0) throw new ArgumentException($"The skeleton \"{Data.Name}\" has no slot \"{slot}\".", nameof(slot));
        SetPicture(number, picture);
    }

    /// <summary>The picture that a slot shows now.</summary>
    public string? Shown(string slot) => pictures[Data.FindSlot(slot)];

    /// <summary>A bone's place in the figure, in pixels.</summary>
    public ref readonly Matrix3x2 Place(int bone)
    {
        if (isPoseChanged || isUnsettled) Solve();
        return ref places[bone];
    }

    /// <summary>Where an animation has put a bone on its parent, without any push.</summary>
    public Vector2 PlaceOnParent(int bone)
    {
        if (isPoseChanged || isUnsettled) Solve();
        return limbs[bone].Own.Translation - pushes[bone];
    }

    /// <summary>Pushes a bone aside on its parent, whatever is animated, until it is pushed elsewhere.</summary>
    public void Push(int bone, Vector2 by)
    {
        if (pushes[bone] == by) return;
        pushes[bone] = by;
        isUnsettled = true;
    }

    public Vector2 PushOf(int bone) => pushes[bone];

    /// <summary>The upright box round all that it shows.</summary>
    /// <param name="to">From the figure's pixels to where it is drawn.</param>
    public Rect Outline(in Matrix3x2 to)
    {
        Settle();
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int slot = 0; slot < worn.Length; slot++)
        {
            if (worn[slot] is not { } attachment) continue;
            ref Matrix3x2 m = ref places[Data.Slots[slot].Bone];
            Rect place = attachment.Place;
            Vector2 right = new Vector2(m.M11, m.M12) * (place.Width / 2), up = new Vector2(m.M21, m.M22) * (place.Height / 2);
            Vector2 middle = Vector2.Transform(place.Centre, m), reach = Vector2.Abs(right) + Vector2.Abs(up);
            min = Vector2.Min(min, middle - reach);
            max = Vector2.Max(max, middle + reach);
        }

        if (min.X > max.X) min = max = default;
        Vector2 centre = Vector2.Transform((min + max) / 2, to), half = (max - min) / 2;
        half = Vector2.Abs(new Vector2(to.M11, to.M12) * half.X) + Vector2.Abs(new Vector2(to.M21, to.M22) * half.Y);
        return new Rect(centre.X - half.X, centre.Y - half.Y, half.X * 2, half.Y * 2);
    }

    /// <summary>Writes its pictures back to front.</summary>
    /// <param name="to">From the figure's pixels to where it is drawn.</param>
    public void Draw(DrawList list, in Matrix3x2 to, Colour colour, Material material)
    {
        Settle();
        if (areColoursChanged || colour != tint) Tint(colour);
        for (int i = 0; i < worn.Length; i++)
        {
            int slot = order is null ? i : order[i];
            if (worn[slot] is not { } attachment || colours[slot] == 0) continue;
            Matrix3x2 m = places[Data.Slots[slot].Bone] * to;
            Rect place = attachment.Place;
            list.Quad(attachment.Sprite!, attachment.Material ?? material,
                Vector2.Transform(new Vector2(place.X, place.Y), m),
                new Vector2(m.M11, m.M12) * place.Width, new Vector2(m.M21, m.M22) * place.Height, colours[slot]);
        }
    }

    internal Vector2 GetValue(int value) => pose[value];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void SetValue(int value, Vector2 to)
    {
        ref Vector2 place = ref pose[value];
        if (place == to) return;
        place = to;
        changes[value >> 2] |= (byte)(1 << (value & 3));
        isPoseChanged = true;
    }

    internal void ShowPictures(SkeletonAnimation animation, float time)
    {
        foreach (SkeletonAnimation.PictureKeys keys in animation.Pictures)
        {
            int key = keys.Times.Length - 1;
            while (key > 0 && keys.Times[key] > time) key--;
            SetPicture(keys.Slot, keys.Names[key]);
        }

        if (animation.Orders.Length == 0) return;
        int last = animation.Orders.Length - 1;
        while (last > 0 && animation.Orders[last].Time > time) last--;
        order = animation.Orders[last].Slots;
    }

    /// <summary>All that an animation has changed goes back to rest.</summary>
    internal void TakeBack(SkeletonAnimation animation)
    {
        ReadOnlySpan<Vector2> rest = Data.Rest;
        foreach (SkeletonAnimation.Channel channel in animation.Channels) SetValue(channel.Value, rest[channel.Value]);
        foreach (SkeletonAnimation.PictureKeys keys in animation.Pictures) SetPicture(keys.Slot, Data.Slots[keys.Slot].Picture);
        if (animation.Orders.Length > 0) order = null;
        if (animation.Turn >= 0) Turn = 0;
    }

    void SetPicture(int slot, string? picture)
    {
        if (ReferenceEquals(pictures[slot], picture)) return;
        pictures[slot] = picture;
        isLookChanged = true;
    }

    void Settle()
    {
        if (isPoseChanged || isUnsettled) Solve();
        if (isLookChanged) Dress();
    }

    /// <summary>Finds for each slot the picture that belongs in it: the turn decides before the animations, the skin before the default one.</summary>
    void Dress()
    {
        isLookChanged = false;
        int next = 0;
        Turn.Picture[] ruled = Data.Turns[turn].Pictures;
        for (int slot = 0; slot < pictures.Length; slot++)
        {
            string? name = pictures[slot];
            if (next < ruled.Length && ruled[next].Slot == slot) name = ruled[next++].Name;
            if (ReferenceEquals(name, wornNames[slot])) continue;
            wornNames[slot] = name;
            Attachment? attachment = name is null ? null : Skin?.Find(slot, name) ?? Data.DefaultSkin?.Find(slot, name);
            attachment?.Prepare();
            worn[slot] = attachment?.Sprite is null ? null : attachment;
        }
    }

    void Tint(Colour colour)
    {
        areColoursChanged = false;
        tint = colour;
        for (int slot = 0; slot < colours.Length; slot++)
        {
            int first = (limbs.Length + slot) * 4;
            Vector2 redGreen = pose[first + SkeletonData.Value.RedGreen], blueAlpha = pose[first + SkeletonData.Value.BlueAlpha];
            colours[slot] = (colour * new Colour(redGreen.X, redGreen.Y, blueAlpha.X, blueAlpha.Y)).Packed();
        }
    }

    /// <summary>Works out where the bones are; what has not moved is not worked out again.</summary>
    void Solve()
    {
        if (isUnsettled) Seat();
        isPoseChanged = false;
        Bone[] bones = Data.Bones;
        for (int i = 0; i < limbs.Length; i++)
        {
            int change = changes[i];
            int parent = bones[i].Parent;
            if (change == 0 && (parent < 0 || !hasMoved[parent]))
            {
                hasMoved[i] = false;
                continue;
            }

            ref Limb limb = ref limbs[i];
            if (change != 0)
            {
                changes[i] = 0;
                limb.Bend(pose.AsSpan(i * 4, 4), change);
            }

            hasMoved[i] = true;
            places[i] = parent < 0 ? limb.Own : limb.Own * places[parent];
        }

        for (int i = limbs.Length; i < changes.Length; i++)
        {
            if (changes[i] == 0) continue;
            changes[i] = 0;
            areColoursChanged = true;
        }
    }

    /// <summary>Joins what is the same in every frame: rest, seat, turn and push.</summary>
    void Seat()
    {
        isUnsettled = false;
        Turn seen = Data.Turns[turn];
        for (int i = 0; i < limbs.Length; i++)
        {
            Bone bone = Data.Bones[i];
            limbs[i].Position = bone.Position;
            limbs[i].Rotation = bone.Rotation + seen.Rotations[i];
            limbs[i].Scale = bone.Scale * seen.Scales[i];
            limbs[i].Shear = bone.Shear;
        }

        if (Skin is not null)
        {
            foreach (Skin.Seat seat in Skin.Seats) limbs[seat.Bone].Position = seat.Position;
        }

        for (int i = 0; i < limbs.Length; i++)
        {
            limbs[i].Position += seen.Moves[i] + pushes[i];
            changes[i] = 15;
        }
    }

    /// <summary>A bone's constant part, and its place on its parent.</summary>
    struct Limb
    {
        public Vector2 Position, Scale, Shear;
        public float Rotation;
        public Matrix3x2 Own;
        float cos, sin;

        public void Bend(ReadOnlySpan<Vector2> pose, int change)
        {
            Vector2 position = Position + pose[SkeletonData.Value.Move];
            Own.M31 = position.X;
            Own.M32 = position.Y;
            if (change == 1 << SkeletonData.Value.Move) return;
            if ((change & (1 << SkeletonData.Value.Rotation)) != 0)
            {
                (sin, cos) = MathF.SinCos((Rotation + pose[SkeletonData.Value.Rotation].X) * (MathF.PI / 180));
            }

            Vector2 scale = Scale * pose[SkeletonData.Value.Scale], shear = Shear + pose[SkeletonData.Value.Shear];
            if (shear == Vector2.Zero)
            {
                Own.M11 = cos * scale.X;
                Own.M12 = sin * scale.X;
                Own.M21 = -sin * scale.Y;
                Own.M22 = cos * scale.Y;
                return;
            }

            float x = MathF.Tan(shear.X * (MathF.PI / 180)), y = MathF.Tan(shear.Y * (MathF.PI / 180));
            Own.M11 = (cos - (sin * y)) * scale.X;
            Own.M12 = (sin + (cos * y)) * scale.X;
            Own.M21 = ((cos * x) - sin) * scale.Y;
            Own.M22 = ((sin * x) + cos) * scale.Y;
        }
    }
}
