namespace Mollips.ConstructorMinigame;

/// <summary>The kinds of blocks. Levels have them by name.</summary>
public enum BlockType
{
    Square,
    Rectangle,
    Triangle,
    Arch,
    Trapezoid,

    /// <summary>Wide at the top.</summary>
    Trapezoid2,

    /// <summary>A steep one.</summary>
    Triangle2,
    Circle,
    HalfCircle,

    /// <summary>A plank.</summary>
    Rectangle2,
}
