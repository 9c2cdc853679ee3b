namespace Mollips.HatDecoration;

/// <summary>Fits the hat maker's room to the window: its curtains hang at both edges, and wall and table reach them.</summary>
public sealed class HatRoom : Component
{
    /// <summary>Half the width that the room is planned for, and half of what is drawn of it.</summary>
    const float Planned = 8, Drawn = 11;

    /// <summary>Half the height of the view, and half the width that shows the widest hat with something at its sides.</summary>
    const float ViewHeight = 4.5f, HatWidth = 3.9f;

    public required Camera camera;
    public required Transform wall, table, leftCurtain, rightCurtain;

    Vector3 fitted;

    /// <summary>Half of what every window shows at least.</summary>
    public Vector2 LeastView { get; set; } = new(HatWidth, ViewHeight);

    protected override void Update()
    {
        Vector3 view = new(LeastView, camera.Aspect);
        if (view == fitted) return;
        fitted = view;
        camera.Size = MathF.Max(LeastView.Y, LeastView.X / camera.Aspect);
        Transform.LocalScale = new Vector3(new Vector2(camera.Size / ViewHeight), 1);
        float edge = ViewHeight * camera.Aspect, aside = edge - Math.Clamp(edge, Planned, Drawn);
        leftCurtain.LocalPosition = leftCurtain.LocalPosition with { X = -aside };
        rightCurtain.LocalPosition = rightCurtain.LocalPosition with { X = aside };
        wall.LocalScale = new Vector3(MathF.Max(1, edge / Drawn), 1, 1);

        // It does not grow with the room.
        table.LocalScale = new Vector3(MathF.Max(1, camera.Size * camera.Aspect / Drawn), 1, 1);
    }
}
