namespace Mollips;

/// <summary>Something to carry about. Positions are screen points with z 0.</summary>
public interface IDraggable : ITouchable
{
    bool IsInterruptible(bool isDrag);

    void OnDragStart(Vector3 touchPos);

    void OnDragContinue(Vector3 touchPos, TouchPhase phase);

    void OnDragEnd(Vector3 touchPos);

    void OnDragCanceled(Vector3 touchPos);

    Transform GetTransform();
}
