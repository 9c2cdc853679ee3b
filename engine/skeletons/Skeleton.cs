namespace Engine;

/// <summary>One figure: its pose, what it wears, and what it plays. It can stand in the world or on a canvas.</summary>
public sealed class Skeleton
{
    readonly SkeletonLook look;
    int turn;

    /// <summary>Whose pictures show: those of the new side come halfway round, if the old ones fit until then.</summary>
    int dressedTurn;
    float turned = 1, turnTime;
    bool isSeated;

    /// <param name="skin">Name of what it wears; an unknown one leaves it bare.</param>
    public Skeleton(SkeletonData data, string? skin = null)
    {
        Data = data;
        Pose = new SkeletonPose(data);
        look = new SkeletonLook(data, Pose);
        State = new AnimationState(this) { DefaultMix = data.Mix };
        Skin = skin is null ? null : data.FindSkin(skin);
        SlotsToRest();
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
        set => TurnRound(value, 0);
    }

    internal SkeletonPose Pose { get; }

    /// <summary>Plays on by so many seconds, takes the new pose and tells those who listen.</summary>
    public void Advance(float seconds)
    {
        State.Advance(seconds);
        if (turned < 1)
        {
            turned = MathF.Min(1, turned + (seconds / turnTime));
            isSeated = false;
            if (turned >= 0.5f && dressedTurn != turn)
            {
                dressedTurn = turn;
                look.Forget();
            }
        }

        State.Apply();
        if (State.RaiseNotices()) State.Apply();
    }

    /// <summary>Looks its pictures and seats up anew.</summary>
    public void Refresh()
    {
        look.Forget();
        isSeated = false;
    }

    /// <summary>Everything as it rests, until something is played or applied.</summary>
    public void ToRest()
    {
        BonesToRest();
        SlotsToRest();
    }

    public void BonesToRest()
    {
        // What plays says from which side it is seen.
        if (State.Lowest is null) Turn = 0;
        for (int value = 0; value < Data.Bones.Length * 4; value++) Pose.Set(value, Data.Rest[value]);
    }

    /// <summary>Poses it by hand as an animation has it at a moment; all that the animation does not move stays.</summary>
    public void Apply(SkeletonAnimation animation, float time)
    {
        time = Math.Clamp(time, 0, animation.Duration);
        foreach (SkeletonAnimation.Channel channel in animation.Channels)
        {
            int key = channel.First;
            Pose.Set(channel.Value, animation.At(channel.First, ref key, time));
        }

        ShowPictures(animation, time);
    }

    /// <summary>Puts another picture of the skin into a slot, or empties it, until something else is shown there.</summary>
    public void Show(string slot, string? picture) => look[FindSlot(slot)] = picture;

    /// <summary>The name of what a slot has to show.</summary>
    public string? Shown(string slot) => look[FindSlot(slot)];

    /// <summary>A bone's place in the figure, in pixels.</summary>
    public Matrix3x2 Place(int bone)
    {
        Settle();
        return Pose.Place(bone);
    }

    /// <summary>Where an animation has put a bone on its parent, without any push.</summary>
    public Vector2 PlaceOnParent(int bone)
    {
        Settle();
        return Pose.PlaceOnParent(bone);
    }

    /// <summary>How far turn and animation have brought a bone from its seat, without any push.</summary>
    public Vector2 WayFromSeat(int bone)
    {
        Settle();
        return Pose.WayFromSeat(bone);
    }

    /// <summary>Pushes a bone aside on its parent, whatever is animated, until it is pushed elsewhere.</summary>
    public void Push(int bone, Vector2 by) => Pose.Push(bone, by);

    public Vector2 PushOf(int bone) => Pose.PushOf(bone);

    /// <summary>The upright box round all that it shows.</summary>
    /// <param name="to">From the figure's pixels to where it is drawn.</param>
    public Rect Outline(in Matrix3x2 to)
    {
        Settle();
        return look.Outline(to);
    }

    /// <summary>Whether one of its pictures lies over a point, which is given in its own pixels.</summary>
    public bool Covers(Vector2 point)
    {
        Settle();
        return look.Covers(point);
    }

    /// <summary>Writes its pictures back to front.</summary>
    /// <param name="to">From the figure's pixels to where it is drawn.</param>
    public void Draw(DrawList list, in Matrix3x2 to, Colour colour, Material material) => Draw(list, to, colour, material, ..);

    /// <summary>Writes the pictures of some slots.</summary>
    public void Draw(DrawList list, in Matrix3x2 to, Colour colour, Material material, Range slots)
    {
        Settle();
        look.Draw(list, to, colour, material, slots);
    }

    internal void ShowPictures(SkeletonAnimation animation, float time)
    {
        foreach (SkeletonAnimation.PictureKeys keys in animation.Pictures)
        {
            int key = keys.Times.Length - 1;
            while (key > 0 && keys.Times[key] > time) key--;
            look[keys.Slot] = keys.Names[key];
        }

        if (animation.Orders.Length == 0) return;
        int last = animation.Orders.Length - 1;
        while (last > 0 && animation.Orders[last].Time > time) last--;
        look.Order = animation.Orders[last].Slots;
    }

    /// <summary>Shows it from another side, to which it turns in so many seconds.</summary>
    internal void TurnRound(int to, float time)
    {
        if (turn == to) return;
        dressedTurn = to;
        if (time > 0)
        {
            // The old pictures do not fit a mirrored figure.
            bool isMirrored = Data.AreMirrored(turn, to);
            if (!isMirrored) dressedTurn = turn;
            Settle();
            Pose.Leave(isMirrored);
        }

        (turn, turned, turnTime) = (to, time > 0 ? 0 : 1, time);
        Refresh();
    }

    /// <summary>All that an animation has moved and shown goes back to rest; the turn stays.</summary>
    /// <param name="mirrored">It may have moved the other side of the body instead.</param>
    internal void TakeBack(SkeletonAnimation animation, bool mirrored)
    {
        ReadOnlySpan<Vector2> rest = Data.Rest;
        foreach (SkeletonAnimation.Channel channel in animation.Channels)
        {
            Pose.Set(channel.Value, rest[channel.Value]);
            if (!mirrored) continue;
            int other = Data.Mirror(channel.Value);
            Pose.Set(other, rest[other]);
        }

        foreach (SkeletonAnimation.PictureKeys keys in animation.Pictures) look[keys.Slot] = Data.Slots[keys.Slot].Picture;
        if (animation.Orders.Length > 0) look.Order = null;
    }

    void SlotsToRest()
    {
        look.Order = null;
        for (int slot = 0; slot < Data.Slots.Length; slot++) look[slot] = Data.Slots[slot].Picture;
        for (int value = Data.Bones.Length * 4; value < Data.Rest.Length; value++) Pose.Set(value, Data.Rest[value]);
    }

    void Settle()
    {
        if (!isSeated)
        {
            isSeated = true;
            Pose.Seat(Data.Turns[turn], Skin, turned);
        }

        look.Dress(Data.Turns[dressedTurn], Skin);
    }

    int FindSlot(string slot)
    {
        int number = Data.FindSlot(slot);
        return number >= 0 ? number : throw new ArgumentException($"The skeleton \"{Data.Name}\" has no slot \"{slot}\".", nameof(slot));
    }
}
