namespace Mollips;

/// <summary>Tells a tap on something from the beginning of a scroll.</summary>
/// <param name="maxDrag">Screen pixels that a tap may wander.</param>
public sealed class TapTracker(float maxDrag = 50)
{
    Vector3 lastPos;
    float distanceMoved;

    public bool IsTap => distanceMoved < maxDrag;

    public void Begin(Vector3 touchPos)
    {
        lastPos = touchPos;
        distanceMoved = 0;
    }

    /// <summary>A finger that has gone too far scrolls the house from then on.</summary>
    public void Continue(Vector3 touchPos)
    {
        distanceMoved += Vector3.Distance(touchPos, lastPos);
        lastPos = touchPos;
        if (distanceMoved <= maxDrag || TouchControls.Instance is not { } touches) return;

        // Who pulls at something before it takes that along, however quickly.
        if (touches.GetClosestTouch(touchPos.XY()) is { dragObject: null } touch) touches.ChangeTouchToCameraScroll(touch);
    }
}
