namespace Quillotar.InGameAds;

/// <summary>What moves on a surface for ads, and what does not.</summary>
public enum RenderType
{
    Video = 0,
    Banner = 1,
}
