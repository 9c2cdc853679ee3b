namespace Mollips;

/// <summary>A layer of the background that follows the camera by a share of its way.</summary>
public sealed class Parallax : Component
{
    public required Camera cam;
    public float parallaxStrength = 1;

    Vector3 startPos, dist;

    protected override void Start() => startPos = Transform.Position;

    protected override void LateUpdate()
    {
        dist = cam.Transform.Position * parallaxStrength;
        Transform.Position = new Vector3(startPos.X + dist.X, startPos.Y + dist.Y, Transform.Position.Z);
    }
}
