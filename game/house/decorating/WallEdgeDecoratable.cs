namespace Mollips.DecorateMode;

/// <summary>The strip under the ceiling. It belongs to a wall.</summary>
public sealed class WallEdgeDecoratable : Decoratable<DecorationWallEdgeParameterSO>
{
    public required CustomMeshFilter customMeshFilter;

    /// <param name="top">The wall's, in the world.</param>
    internal void Reach(float top)
    {
        if (customMeshFilter.Reach(top - Transform.Position.Y)) ShapeChanged();
    }

    protected override void Write(DecorationWallEdgeParameterSO? option, string prefix) =>
        Look.SetFloat(prefix + "ScaleX", option?.ScaleX ?? 0);
}
