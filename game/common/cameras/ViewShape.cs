namespace Mollips;

/// <summary>Passes on that the view has another shape or another upper edge. Whatever moves the camera of a scene tells it.</summary>
public static class ViewShape
{
    public static event Action? Changed;

    /// <summary>So high that what is planned for a wide window would be small in it: some scenes are laid out anew.</summary>
    public static bool IsHigh(Vector2 window) => window.X < window.Y * 0.8f;

    public static void TellChange() => Changed?.Invoke();
}
