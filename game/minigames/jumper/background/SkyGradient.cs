namespace Mollips.JumperV3;

/// <summary>The colours of a stretch of sky, from its foot to its top.</summary>
public readonly record struct SkyGradient(Colour Bottom, Colour Top)
{
    public Colour At(float share) => Colour.Mix(Bottom, Top, Math.Clamp(share, 0, 1));
}
