namespace Engine;

/// <summary>Looks along +z without perspective.</summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> All = [];

    /// <summary>The first active camera of the scene.</summary>
    public static Camera? Main => All.Count > 0 ? All[0] : null;

    /// <summary>Half the height of the view in units.</summary>
    public float Size
    {
        get;
        set
        {
            field = value;
            Canvas.FillAll();
        }
    } = 4.5f;

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 1000;

    public float Aspect => Screen.Aspect;

    public bool IsOrthographic { get; set; } = true;

    /// <summary>The box that it sees.</summary>
    public Bounds View
    {
        get
        {
            Vector3 at = Transform.Position;
            return new Bounds(at + new Vector3(-Size * Aspect, -Size, Near), at + new Vector3(Size * Aspect, Size, Far));
        }
    }

    /// <summary>Its z is the depth in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 world) => ToViewport(world) * new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 ToViewport(Vector3 world)
    {
        Vector3 from = world - Transform.Position;
        return new Vector3((from.X / (2 * Size * Aspect)) + 0.5f, (from.Y / (2 * Size)) + 0.5f, from.Z);
    }

    public Vector3 FromScreen(Vector3 point) => FromViewport(point / new Vector3(Screen.Width, Screen.Height, 1));

    /// <summary>Also for points outside 0 to 1.</summary>
    public Vector3 FromViewport(Vector3 point) =>
        Transform.Position + new Vector3((point.X - 0.5f) * 2 * Size * Aspect, (point.Y - 0.5f) * 2 * Size, point.Z);

    protected internal override void OnEnabled()
    {
        All.Add(this);
        Transform.Moved = Canvas.FillAll;
        Canvas.FillAll();
    }

    protected internal override void OnDisabled()
    {
        All.Remove(this);
        Transform.Moved = null;
        Canvas.FillAll();
    }
}
