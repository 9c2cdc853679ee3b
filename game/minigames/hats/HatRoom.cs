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

    Vector2 fitted;

    /// <summary>Half of what high windows show from side to side.</summary>
    public float LeastWidth { get; set; } = HatWidth;

    protected override void Update()
    {
        Vector2 view = new(camera.Aspect, LeastWidth);
        if (view == fitted) return;
        fitted = view;
        camera.Size = MathF.Max(ViewHeight, LeastWidth / camera.Aspect);
        Transform.LocalScale = new Vector3(new Vector2(camera.Size / ViewHeight), 1);
        float edge = ViewHeight * camera.Aspect, aside = edge - Math.Clamp(edge, Planned, Drawn);
        leftCurtain.LocalPosition = leftCurtain.LocalPosition with { X = -aside };
        rightCurtain.LocalPosition = rightCurtain.LocalPosition with { X = aside };
        wall.LocalScale = table.LocalScale = new Vector3(MathF.Max(1, edge / Drawn), 1, 1);
    }
}
