namespace Quillotar;

/// <summary>How far the panel ad is moved on the screen.</summary>
public readonly record struct AdOffset(int x, int y)
{
    public static AdOffset GetDefault() => default;
}
