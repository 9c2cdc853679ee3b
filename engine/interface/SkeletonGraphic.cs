namespace Engine;

/// <summary>Shows a skeleton on a canvas, one unit for a pixel of its drawings, with its point 0,0 on the element's pivot.</summary>
public sealed class SkeletonGraphic(SkeletonData data, string? skin = null) : Graphic, ISkeletonView
{
    /// <param name="name">Of the skeleton, as <see cref="Resources.Skeleton"/> finds it.</param>
    public SkeletonGraphic(string name, string? skin = null)
        : this(Resources.Skeleton(name) ?? throw new ArgumentException($"There is no skeleton \"{name}\".", nameof(name)), skin) { }

    public Skeleton Skeleton { get; private set; } = new(data, skin);

    public override Vector2 PreferredSize => Skeleton.Outline(Matrix3x2.Identity).Size;

    internal override int AnimateOrder => 1;

    public void Restart(string? skin)
    {
        Skeleton.State.FallSilent();
        Skeleton = new Skeleton(data, skin);
    }

    internal override void Animate() => Skeleton.Advance(Time.Delta);

    internal override void Draw(DrawList list)
    {
        ref readonly Matrix4x4 m = ref Transform.LocalToWorld;
        Skeleton.Draw(list, new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42), Colour * Material.Colour, Material);
    }

    protected internal override void OnDestroyed()
    {
        base.OnDestroyed();
        Skeleton.State.FallSilent();
    }
}
