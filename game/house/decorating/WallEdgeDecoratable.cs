namespace Mollips.DecorateMode;

/// <summary>The strip under the ceiling. It belongs to a wall.</summary>
public sealed class WallEdgeDecoratable : Decoratable<DecorationWallEdgeParameterSO>
{
    const float Beyond = 0.25f;

    public required CustomMeshFilter customMeshFilter;

    public override void AdjustToResolution()
    {
        if (Camera.Main is { } camera && customMeshFilter.Reach(camera.View.Max.Y + Beyond - Transform.Position.Y)) ShapeChanged();
    }

    protected override void Write(DecorationWallEdgeParameterSO? option, string prefix) =>
        Look.SetFloat(prefix + "ScaleX", option?.ScaleX ?? 0);
}
