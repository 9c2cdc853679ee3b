namespace Mollips;

/// <summary>A background that covers the whole view of its camera.</summary>
public sealed class BackgroundResize : Component
{
    public required Texture tex;
    public required Camera gameCam;

    protected override void Start() => Resize();

    void Resize()
    {
        float height = 2 * gameCam.Size, width = height * gameCam.Aspect;
        Transform.LocalScale = new Vector3(MathF.Max(width, width * ((float)tex.Width / tex.Height) / 100), height, 1);
    }
}
