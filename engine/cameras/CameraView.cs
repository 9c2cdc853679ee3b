namespace Engine;

/// <summary>What a camera shows at a moment.</summary>
readonly record struct CameraView(Vector3 Position, float Size, float Near, float Far)
{
    public static CameraView Mix(CameraView a, CameraView b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share), float.Lerp(a.Size, b.Size, share), b.Near, b.Far);
}
