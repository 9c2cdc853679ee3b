namespace Engine;

/// <summary>All that figures of one kind share: bones, slots, skins, turns and animations.</summary>
public sealed class SkeletonData
{
    readonly Dictionary<string, SkeletonAnimation> animationsByName = [];
    readonly Dictionary<string, Skin> skinsByName = [];
    Vector2[]? rest;
    int[]? twins;

    public required string Name { get; init; }

    /// <summary>Units of the figure's own object that a pixel of its drawings takes.</summary>
    public required float Scale { get; init; }

    /// <summary>Seconds in which one animation fades into the next unless its entry says otherwise.</summary>
    public float Mix { get; set; }

    public required Bone[] Bones { get; init; }

    public required SkeletonSlot[] Slots { get; init; }

    /// <summary>The first one is the view from the front.</summary>
    public required Turn[] Turns { get; init; }

    public required Skin[] Skins
    {
        get;
        init
        {
            field = value;
            foreach (Skin skin in value) skinsByName.Add(skin.Name, skin);
        }
    }

    public required SkeletonAnimation[] Animations
    {
        get;
        init
        {
            field = value;
            foreach (SkeletonAnimation animation in value) animationsByName.Add(animation.Name, animation);
        }
    }

    /// <summary>Worn under every other skin; it may be missing.</summary>
    public Skin? DefaultSkin => FindSkin("default");

    /// <summary>The values of all bones and slots when nothing is animated, four for each.</summary>
    internal ReadOnlySpan<Vector2> Rest => rest ??= MakeRest();

    /// <summary>
    /// For each bone the one on the other side of the body, such as arm-l for arm-r; the bone itself in the middle.
    /// What hangs on a lopsided bone goes round with it and has -1.
    /// </summary>
    internal int[] Twins => twins ??= FindTwins();

    public Skin? FindSkin(string name) => skinsByName.GetValueOrDefault(name);

    public SkeletonAnimation? FindAnimation(string name) => animationsByName.GetValueOrDefault(name);

    /// <summary>Number of a bone, or -1.</summary>
    public int FindBone(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    /// <summary>Number of a slot, or -1.</summary>
    public int FindSlot(string name) => Array.FindIndex(Slots, slot => slot.Name == name);

    /// <summary>Whether two turns show the figure from opposite sides, the one as the other's mirror image.</summary>
    internal bool AreMirrored(int turn, int other) => Turns[turn].Scales[0].X * Turns[other].Scales[0].X < 0;

    /// <summary>The same value of the bone on the other side.</summary>
    internal int Mirror(int value)
    {
        int bone = value >> 2;
        return bone >= Bones.Length || Twins[bone] < 0 ? value : (Twins[bone] << 2) | (value & 3);
    }

    int[] FindTwins()
    {
        int[] found = new int[Bones.Length];
        for (int i = 0; i < found.Length; i++)
        {
            Bone bone = Bones[i];
            string twin = bone.Name.EndsWith("-l") ? bone.Name[..^1] + "r" : bone.Name.EndsWith("-r") ? bone.Name[..^1] + "l" : bone.Name;
            bool isCarried = bone.Parent >= 0 && (found[bone.Parent] < 0 || Bones[bone.Parent].IsLopsided);
            found[i] = isCarried ? -1 : FindBone(twin) is >= 0 and int number ? number : i;
        }

        return found;
    }

    Vector2[] MakeRest()
    {
        Vector2[] values = new Vector2[(Bones.Length + Slots.Length) * 4];
        for (int bone = 0; bone < Bones.Length; bone++) values[(bone * 4) + Value.Scale] = Vector2.One;
        for (int slot = 0; slot < Slots.Length; slot++)
        {
            int first = (Bones.Length + slot) * 4;
            Colour colour = Slots[slot].Colour;
            values[first + Value.RedGreen] = new Vector2(colour.R, colour.G);
            values[first + Value.BlueAlpha] = new Vector2(colour.B, colour.A);
        }

        return values;
    }

    /// <summary>What of a bone or slot an animation can change; each takes two numbers.</summary>
    public static class Value
    {
        public const int Move = 0, Rotation = 1, Scale = 2, Shear = 3;
        public const int RedGreen = 0, BlueAlpha = 1;
    }
}
