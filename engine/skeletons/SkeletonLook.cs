using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What one figure shows: the pictures in its slots, ready to be drawn.</summary>
sealed class SkeletonLook
{
    readonly SkeletonData data;
    readonly SkeletonPose pose;
    readonly string?[] pictures, found;
    readonly Attachment?[] worn;
    readonly Part[] parts;
    readonly int[] loaded;
    int[]? order;
    int partCount, laidVersion = -1;
    bool isStale = true;

    /// <summary>All its pictures lie on atlas pages, so they are drawn together.</summary>
    bool liesOnPages;

    Vector2 min, max;
    Colour tint;

    public SkeletonLook(SkeletonData data, SkeletonPose pose)
    {
        this.data = data;
        this.pose = pose;
        int slots = data.Slots.Length;
        pictures = new string?[slots];
        found = new string?[slots];
        worn = new Attachment?[slots];
        parts = new Part[slots];
        loaded = new int[slots];
    }

    public string? this[int slot]
    {
        get => pictures[slot];
        set
        {
            if (ReferenceEquals(pictures[slot], value)) return;
            pictures[slot] = value;
            isStale = true;
        }
    }

    /// <summary>All slots back to front, or none for their order at rest.</summary>
    public int[]? Order
    {
        get => order;
        set
        {
            if (ReferenceEquals(order, value)) return;
            order = value;
            Forget();
        }
    }

    /// <summary>Everything is to be looked up anew.</summary>
    public void Forget()
    {
        Array.Clear(found);
        Array.Clear(worn);
        partCount = -1;
        isStale = true;
    }

    /// <summary>
    /// Finds for each slot the picture that belongs in it: the turn decides before the animations, the skin before the default one.
    /// </summary>
    public void Dress(Turn turn, Skin? skin)
    {
        if (!isStale) return;
        isStale = false;
        bool hasChanged = partCount < 0;
        int next = 0;
        for (int slot = 0; slot < pictures.Length; slot++)
        {
            string? name = pictures[slot];
            if (next < turn.Pictures.Length && turn.Pictures[next].Slot == slot) name = turn.Pictures[next++].Name;
            if (ReferenceEquals(name, found[slot])) continue;
            found[slot] = name;
            Attachment? attachment = name is null ? null : skin?.Find(slot, name) ?? data.DefaultSkin?.Find(slot, name);
            attachment?.Prepare();
            if (attachment?.Sprite is null) attachment = null;
            hasChanged |= !ReferenceEquals(worn[slot], attachment);
            worn[slot] = attachment;
        }

        if (hasChanged) Line();
    }

    /// <summary>The upright box round all pictures.</summary>
    public Rect Outline(in Matrix3x2 to)
    {
        Lay();
        Vector2 centre = Vector2.Transform((min + max) / 2, to), half = (max - min) / 2;
        half = Vector2.Abs(new Vector2(to.M11, to.M12) * half.X) + Vector2.Abs(new Vector2(to.M21, to.M22) * half.Y);
        return new Rect(centre.X - half.X, centre.Y - half.Y, half.X * 2, half.Y * 2);
    }

    /// <summary>Whether one of the pictures lies over a point of the figure.</summary>
    public bool Covers(Vector2 point)
    {
        Lay();
        foreach (ref readonly Part part in parts.AsSpan(0, partCount))
        {
            Matrix3x2 toFigure = new(part.Right.X, part.Right.Y, part.Up.X, part.Up.Y, part.Corner.X, part.Corner.Y);
            if (!Matrix3x2.Invert(toFigure, out Matrix3x2 toPicture)) continue;
            Vector2 share = Vector2.Transform(point, toPicture);
            if (share == Vector2.Clamp(share, Vector2.Zero, Vector2.One)) return true;
        }

        return false;
    }

    /// <param name="slots">Only what hangs in these; an animation that changes the order does not change this.</param>
    public void Draw(DrawList list, in Matrix3x2 to, Colour colour, Material material, Range slots)
    {
        Lay();
        if (pose.TakeColourChange() || colour != tint) Tint(colour);
        int first = 0, end = partCount;
        while (first < end && parts[first].Slot < slots.Start.Value) first++;
        while (end > first && !slots.End.IsFromEnd && parts[end - 1].Slot >= slots.End.Value) end--;
        if (first == end || colour.A <= 0) return;
        Vector2 along = new(to.M11, to.M12), upward = new(to.M21, to.M22), origin = to.Translation;
        Span<Corner> all = liesOnPages ? Corners(list, end - first, parts[first].Sprite, material) : default;
        for (int i = first; i < end; i++)
        {
            ref Part part = ref parts[i];
            Span<Corner> four = liesOnPages ? all.Slice((i - first) * 4, 4) : Corners(list, 1, part.Sprite, material);
            Vector2 corner = (along * part.Corner.X) + (upward * part.Corner.Y) + origin;
            Vector2 right = (along * part.Right.X) + (upward * part.Right.Y);
            Vector2 up = (along * part.Up.X) + (upward * part.Up.Y);
            four[3] = new Corner(corner + up, part.Area3, part.Paint);
            four[2] = new Corner(corner + up + right, part.Area2, part.Paint);
            four[1] = new Corner(corner + right, part.Area1, part.Paint);
            four[0] = new Corner(corner, part.Area0, part.Paint);
        }
    }

    static Span<Corner> Corners(DrawList list, int quads, Sprite sprite, Material material) =>
        MemoryMarshal.Cast<Vertex, Corner>(list.Quads(quads, sprite.Texture, material));

    /// <summary>Lines up what is worn, back to front.</summary>
    void Line()
    {
        partCount = 0;
        liesOnPages = true;
        for (int i = 0; i < worn.Length; i++)
        {
            int slot = order is null ? i : order[i];
            if (worn[slot] is not { } attachment) continue;
            Sprite sprite = attachment.Sprite!;
            loaded[partCount] = data.Slots[slot].Bone;
            parts[partCount++] = new Part
            {
                Slot = slot,
                Bone = data.Slots[slot].Bone,
                Place = attachment.Place,
                Sprite = sprite,
                Area0 = sprite.Area.Min,
                Area1 = new Vector2(sprite.Area.Max.X, sprite.Area.Y),
                Area2 = sprite.Area.Max,
                Area3 = new Vector2(sprite.Area.X, sprite.Area.Max.Y),
            };
            liesOnPages &= sprite.Texture.Page >= 0;
        }

        pose.Carry(loaded.AsSpan(0, partCount));

        // No colour at all, so that the next one counts as new.
        tint = new Colour(-1, 0, 0);
    }

    /// <summary>Puts the pictures where their bones are.</summary>
    void Lay()
    {
        pose.Solve();
        if (pose.Version == laidVersion) return;
        laidVersion = pose.Version;
        min = new Vector2(float.MaxValue);
        max = new Vector2(float.MinValue);
        Matrix3x2[] places = pose.Places;
        for (int i = 0; i < partCount; i++)
        {
            ref Part part = ref parts[i];
            ref Matrix3x2 m = ref places[part.Bone];
            Vector2 along = new(m.M11, m.M12), upward = new(m.M21, m.M22);
            part.Corner = (along * part.Place.X) + (upward * part.Place.Y) + new Vector2(m.M31, m.M32);
            part.Right = along * part.Place.Width;
            part.Up = upward * part.Place.Height;
            Vector2 low = part.Corner + Vector2.Min(Vector2.Zero, part.Right) + Vector2.Min(Vector2.Zero, part.Up);
            min = Vector2.Min(min, low);
            max = Vector2.Max(max, low + Vector2.Abs(part.Right) + Vector2.Abs(part.Up));
        }

        if (partCount == 0) min = max = default;
    }

    void Tint(Colour colour)
    {
        tint = colour;
        for (int i = 0; i < partCount; i++)
        {
            int first = (data.Bones.Length + parts[i].Slot) * 4;
            Vector2 redGreen = pose.Get(first + SkeletonData.Value.RedGreen), blueAlpha = pose.Get(first + SkeletonData.Value.BlueAlpha);
            uint packed = (colour * new Colour(redGreen.X, redGreen.Y, blueAlpha.X, blueAlpha.Y)).Packed();
            parts[i].Paint = packed | ((ulong)BitConverter.SingleToUInt32Bits(parts[i].Sprite.Texture.Page) << 32);
        }
    }

    /// <summary>A picture on its bone, and where that puts it in the figure.</summary>
    struct Part
    {
        public Vector2 Corner, Right, Up;
        public Vector2 Area0, Area1, Area2, Area3;
        public ulong Paint;
        public Rect Place;
        public int Bone, Slot;
        public Sprite Sprite;
    }

    /// <summary>A <see cref="Vertex"/> in three writes instead of six.</summary>
    readonly record struct Corner(Vector2 Place, Vector2 Area, ulong ColourAndPage);
}
