namespace Quillotar.InGameAds;

/// <summary>What fits on a surface for ads.</summary>
public sealed class InGameAdUnitConfig : DataAsset
{
    public required RenderType RenderType { get; init; }

    /// <summary>Width and height, in any unit.</summary>
    public required Vector2 aspectRatio;

    public float AspectRatio => aspectRatio.X / aspectRatio.Y;
}
