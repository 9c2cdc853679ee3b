namespace Engine;

/// <summary>A finger or mouse button that went down on an element, as its handlers see it until it goes up.</summary>
public sealed class PointerEvent
{
    /// <summary>Fingers from 0; the left mouse button is -1.</summary>
    public int PointerId { get; internal init; }

    public MouseButton Button { get; internal init; }

    /// <summary>In screen points.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal init; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 Scroll { get; internal init; }

    /// <summary>It has moved so far that it drags and no longer clicks.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>It was not lifted: the window lost it, or another one took over.</summary>
    public bool IsLost { get; internal set; }

    /// <summary>Another fingertip has come down on the same thing with it, and presses for both.</summary>
    public bool IsSecond { get; internal init; }

    /// <summary>The canvas that it began on.</summary>
    public required Canvas Canvas { get; init; }

    internal double PressTime { get; init; }

    internal SceneObject? Pressed { get; set; }

    internal SceneObject? Clicked { get; init; }

    internal SceneObject? Dragged { get; init; }

    /// <summary>Where it is in a rectangle's own units, from its pivot.</summary>
    public Vector2 In(RectTransform rect) => rect.ToLocal(Canvas.FromScreen(Position)).XY();

    /// <summary>Where it went down, in a rectangle's own units.</summary>
    public Vector2 PressedIn(RectTransform rect) => rect.ToLocal(Canvas.FromScreen(PressPosition)).XY();
}
