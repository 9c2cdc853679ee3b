namespace Mollips.JumperV3;

/// <summary>A ring that closes in on the pet, again and again.</summary>
public sealed class MagnetRing : Component
{
    const float Time = 0.9f, Widest = 1.5f, Narrowest = 0.6f;

    public required SpriteRenderer picture;

    /// <summary>Share of its way by which it comes later than another one.</summary>
    public float delay;

    protected override void Update()
    {
        float way = ((Engine.Time.Now / Time) + delay) % 1;
        Transform.LocalScale = new Vector3(float.Lerp(Widest, Narrowest, way));
        picture.Colour = picture.Colour with { A = MathF.Sin(MathF.PI * way) };
    }
}
