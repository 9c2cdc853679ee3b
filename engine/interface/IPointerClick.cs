namespace Engine;

/// <summary>Wants to know when a pointer went down and up on it without dragging anything.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
