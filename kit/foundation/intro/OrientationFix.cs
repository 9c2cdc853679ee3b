namespace Quillotar;

/// <summary>Makes the emblem small enough for a window that is higher than wide.</summary>
public sealed class OrientationFix : Component
{
    public required Transform owl;

    protected override void Start()
    {
        if (Screen.Width < Screen.Height) owl.LocalScale = owl.LocalScale with { X = 0.3f, Y = 0.3f };
    }
}
