namespace Engine;

/// <summary>Shows a skeleton in the world and keeps it playing, in view or not.</summary>
public sealed class SkeletonRenderer(SkeletonData data, string? skin = null) : Renderer, ISkeletonView, IColoured
{
    /// <param name="name">Of the skeleton, as <see cref="Resources.Skeleton"/> finds it.</param>
    public SkeletonRenderer(string name, string? skin = null)
        : this(Resources.Skeleton(name) ?? throw new ArgumentException($"There is no skeleton \"{name}\".", nameof(name)), skin) { }

    public Skeleton Skeleton { get; private set; } = new(data, skin);

    public Colour Colour { get; set; } = Colour.White;

    public override Bounds WorldBounds
    {
        get
        {
            Rect box = Skeleton.Outline(ToWorld());
            float z = Transform.LocalToWorld.M43;
            return new Bounds(new Vector3(box.Min, z), new Vector3(box.Max, z));
        }
    }

    /// <summary>What it draws itself; the slots after these belong to a <see cref="SkeletonFront"/>.</summary>
    internal Range Slots { get; set; } = ..;

    internal override int AnimateOrder => 1;

    /// <summary>Whether one of the figure's pictures lies there.</summary>
    public override bool Covers(Vector2 place) =>
        Matrix3x2.Invert(ToWorld(), out Matrix3x2 toFigure) && Skeleton.Covers(Vector2.Transform(place, toFigure));

    public void Restart(string? skin)
    {
        Skeleton.State.FallSilent();
        Skeleton = new Skeleton(data, skin);
    }

    /// <summary>From the figure's pixels to the world.</summary>
    public Matrix3x2 ToWorld()
    {
        ref readonly Matrix4x4 m = ref Transform.LocalToWorld;
        float s = data.Scale;
        return new Matrix3x2(m.M11 * s, m.M12 * s, m.M21 * s, m.M22 * s, m.M41, m.M42);
    }

    /// <summary>Where a bone is in the world, at the depth of this object.</summary>
    public Vector3 BonePosition(string bone)
    {
        int number = data.FindBone(bone);
        if (number < 0) throw new ArgumentException($"The skeleton \"{data.Name}\" has no bone \"{bone}\".", nameof(bone));
        return new Vector3(Vector2.Transform(Skeleton.Place(number).Translation, ToWorld()), Transform.LocalToWorld.M43);
    }

    protected internal override void Draw(DrawList list)
    {
        Material material = SharedMaterial;
        Skeleton.Draw(list, ToWorld(), Colour * material.Colour, material, Slots);
    }

    protected internal override void OnDestroyed() => Skeleton.State.FallSilent();

    internal override void Animate() => Skeleton.Advance(Time.Delta);
}
