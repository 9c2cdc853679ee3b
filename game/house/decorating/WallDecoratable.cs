namespace Mollips.DecorateMode;

/// <summary>A wall. The strips at its upper and lower end change with it, in one wave.</summary>
public sealed class WallDecoratable : MainDecoratable<DecorationWallParameterSO>
{
    const float Beyond = 0.25f;

    public required List<WallEdgeDecoratable> wallEdgeDecoratables;
    public required List<BaseboardDecoratable> baseboardDecoratables;
    public bool adjustToResolution = true;

    float originalHeight;

    public override void AdjustToResolution()
    {
        if (!adjustToResolution || Camera.Main is not { } camera) return;
        float foot = Transform.Position.Y, height = MathF.Max(originalHeight, camera.View.Max.Y + Beyond - foot);
        if (!customMeshFilter.Reach(height)) return;
        ShapeChanged();
        foreach (WallEdgeDecoratable edge in wallEdgeDecoratables) edge.Reach(foot + height);
    }

    internal override void Reveal(DecorationWallParameterSO? option, Vector2 startPos, float time, float reach)
    {
        base.Reveal(option, startPos, time, reach);
        foreach (WallEdgeDecoratable edge in wallEdgeDecoratables) edge.Reveal(option?.WallEdgeSO, startPos, time, reach);
        foreach (BaseboardDecoratable board in baseboardDecoratables) board.Reveal(option?.BaseboardSO, startPos, time, reach);
    }

    internal override void Finish(DecorationWallParameterSO? option)
    {
        base.Finish(option);
        foreach (WallEdgeDecoratable edge in wallEdgeDecoratables) edge.Finish(option?.WallEdgeSO);
        foreach (BaseboardDecoratable board in baseboardDecoratables) board.Finish(option?.BaseboardSO);
    }

    protected override void Wake()
    {
        originalHeight = customMeshFilter.place.Max.Y;
        base.Wake();
    }

    protected override void Write(DecorationWallParameterSO? option, string prefix)
    {
        if (option is not { Sprite: { } tile }) return;
        Vector2 repeats = Size / tile.Size;
        Look.SetFloat(prefix + "RepeatX", repeats.X);
        Look.SetFloat(prefix + "RepeatY", option.RepeatY != 0 ? option.RepeatY : repeats.Y);
        Look.SetColour(prefix + "ShadingColor", option.ShadingColor);
    }
}
