namespace Mollips.JumperV3;

/// <summary>A piece of scenery.</summary>
public sealed class BackgroundElement : Component
{
    public BackgroundTypeOffsets kind = null!;

    /// <summary>The point of its kind's grid on which it stands.</summary>
    public GridPos point;

    public ObjectState State { get; set; }
}
