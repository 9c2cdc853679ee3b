namespace Mollips.DecorateMode;

/// <summary>A floor. It lies in the slope of the house's ground, with its far edge at the wall.</summary>
public sealed class FloorDecoratable : MainDecoratable<DecorationFloorParameterSO>
{
    /// <summary>How high one unit of the slope looks.</summary>
    const float PROJECTION_OVER_Y = 0.3420202f;

    /// <summary>A little more than the view shows.</summary>
    const float Beyond = 1.05f;

    float originalDepth;

    public override void AdjustToResolution()
    {
        if (Camera.Main is not { } camera) return;
        float depth = MathF.Abs(camera.View.Min.Y - Transform.Position.Y) / PROJECTION_OVER_Y * Beyond;
        depth = MathF.Max(originalDepth, depth);
        if (customMeshFilter.Reach(depth)) Look.SetFloat("_ObjectHeight", depth);
    }

    protected override void Wake()
    {
        originalDepth = customMeshFilter.place.Height;
        Look.SetFloat("_ObjectHeight", originalDepth);
        base.Wake();
    }

    /// <summary>Along the ground: from the left, and from the far edge towards the viewer.</summary>
    protected override (Vector2 Click, float Unit) GetClickXY(Vector2 startPos)
    {
        Bounds place = mainRenderer.WorldBounds;
        return (new Vector2(startPos.X - place.Min.X, (place.Max.Y - startPos.Y) / PROJECTION_OVER_Y), 1);
    }

    protected override void Write(DecorationFloorParameterSO? option, string prefix)
    {
        if (option is null) return;
        Look.SetFloat(prefix + "RepeatX", option.RepeatX);
        Look.SetFloat(prefix + "RepeatY", option.RepeatY);
        Look.SetFloat(prefix + "Shear", option.Shear);
        Look.SetColour(prefix + "ShadingColor", option.ShadingColor);
        Look.SetFloat("_ScaleAtTheTop", option.ScaleAtTheTop);
        Look.SetFloat("_ProjectionOverY", PROJECTION_OVER_Y);
    }
}
