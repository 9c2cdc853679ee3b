namespace Engine;

/// <summary>Is dragged by a pointer that went down on it.</summary>
public interface IPointerDrag
{
    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}
