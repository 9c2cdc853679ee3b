namespace Mollips;

/// <summary>Something to press. Positions are screen points with z 0.</summary>
public interface IClickable : ITouchable
{
    void OnClickStart(Vector3 touchPos);

    void OnClickContinue(Vector3 touchPos);

    void OnClickEnd(Vector3 touchPos);

    void OnClickCanceled(Vector3 touchPos);

    Transform GetTransform();
}
