namespace Quillotar;

/// <summary>Makes the emblem small enough for a window that is higher than wide.</summary>
public sealed class OrientationFix : Component
{
    public required Transform owl;

    Vector3 usual;

    protected override void Start()
    {
        usual = owl.LocalScale;
        Update();
    }

    protected override void Update() => owl.LocalScale = Screen.Width < Screen.Height ? usual with { X = 0.3f, Y = 0.3f } : usual;
}
