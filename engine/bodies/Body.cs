namespace Engine;

/// <summary>
/// Falls, slides and comes to rest with the solid collider of its object. The transform is its place: code may move it at any time.
/// </summary>
public sealed class Body : Component
{
    internal static readonly List<Body> All = [];

    /// <summary>Units per second. One that is set while the body is kinematic counts once it is not.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag { get; set; }

    public bool UsesGravity { get; set; } = true;

    /// <summary>Only code moves it.</summary>
    public bool IsKinematic { get; set; }

    /// <summary>How much sliding slows it: little for what rolls.</summary>
    public float Friction { get; set; } = 0.6f;

    /// <summary>The share of its speed with which it jumps up again, 0 to 1.</summary>
    public float Bounce { get; set; }

    /// <summary>Where the last step would have taken it with nothing in its way.</summary>
    internal Vector3 FreePlace { get; set; }

    internal Vector3 FreeVelocity { get; set; }

    /// <summary>How far the last step has taken it.</summary>
    internal Vector3 LastMove { get; set; }

    /// <summary>Its true place while it is drawn a little behind it.</summary>
    internal Vector3 LocalPlace { get; set; }

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);
}
