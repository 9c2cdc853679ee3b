namespace Engine;

/// <summary>Wants to know when a pointer goes down on it. "Up" always follows, wherever the pointer is then.</summary>
public interface IPointerPress
{
    void OnPointerDown(PointerEvent pointer);

    void OnPointerUp(PointerEvent pointer);
}
