namespace Engine;

/// <summary>Wants the mouse wheel while the mouse is over it.</summary>
public interface IPointerScroll
{
    void OnScroll(PointerEvent pointer);
}
