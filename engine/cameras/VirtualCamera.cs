namespace Engine;

/// <summary>
/// A way to look at the scene: its object's place, a size, and what it follows. The one that was activated last is live,
/// and a <see cref="CameraBrain"/> shows what it sees.
/// </summary>
public sealed class VirtualCamera : Component
{
    static readonly List<VirtualCamera> active = [];

    public static VirtualCamera? Live => active.Count > 0 ? active[^1] : null;

    /// <summary>Half the height of the view in units, always above 0.</summary>
    public float Size
    {
        get;
        set => field = MathF.Max(value, 0.01f);
    } = 4.5f;

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 1000;

    /// <summary>What the framing keeps in view; all members, where it is a <see cref="TargetGroup"/>.</summary>
    public Transform? Follow { get; set; }

    public Framing? Framing { get; init; }

    public Confiner? Confiner { get; init; }

    public CameraNoise? Noise { get; init; }

    protected internal override void OnEnabled() => active.Add(this);

    protected internal override void OnDisabled() => active.Remove(this);

    /// <summary>Goes through its stages for so much time, and leaves its object where it ends without the noise.</summary>
    internal CameraView Look(float seconds)
    {
        Vector3 at = Transform.Position;
        float size = Size;
        if (Framing is not null && Follow is { IsDestroyed: false }) Framing.Frame(Follow, ref at, ref size, seconds);
        IReadOnlyList<Component> components = Owner.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is CameraExtension { IsActiveAndEnabled: true } extension) extension.AfterFraming(ref at);
        }

        Confiner?.Confine(ref at, size);
        if (at != Transform.Position) Transform.Position = at;
        if (Noise is not null) at += Noise.Next(seconds);
        return new CameraView(at, size, Near, Far);
    }
}
