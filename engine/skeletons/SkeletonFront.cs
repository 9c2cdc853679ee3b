namespace Engine;

/// <summary>
/// The near part of a figure, on an object of its own: whatever stands between the two is seen inside the figure, like a runner in a wheel.
/// </summary>
public sealed class SkeletonFront : Renderer, IColoured
{
    readonly SkeletonRenderer figure;
    readonly Range slots;

    /// <param name="slot">The first slot that lies in front; the figure itself draws only those before it.</param>
    public SkeletonFront(SkeletonRenderer figure, string slot)
    {
        this.figure = figure;
        int first = figure.Skeleton.Data.FindSlot(slot);
        if (first < 0) throw new ArgumentException($"The skeleton \"{figure.Skeleton.Data.Name}\" has no slot \"{slot}\".", nameof(slot));
        figure.Slots = ..first;
        slots = first..;
    }

    public Colour Colour { get; set; } = Colour.White;

    public override Bounds WorldBounds
    {
        get
        {
            Bounds whole = figure.WorldBounds;
            float z = Transform.LocalToWorld.M43;
            return new Bounds(whole.Min with { Z = z }, whole.Max with { Z = z });
        }
    }

    protected internal override void Draw(DrawList list)
    {
        Material material = SharedMaterial;
        figure.Skeleton.Draw(list, figure.ToWorld(), Colour * material.Colour, material, slots);
    }
}
