namespace Mollips;

/// <summary>Passes on that the view has another shape or another upper edge. Whatever moves the camera of a scene tells it.</summary>
public static class ViewShape
{
    public static event Action? Changed;

    public static void TellChange() => Changed?.Invoke();
}
