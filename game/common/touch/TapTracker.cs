namespace Mollips;

/// <summary>Tells a tap on something from the beginning of a scroll. The router of the house ends a press even sooner.</summary>
/// <param name="maxDrag">Screen pixels that a tap may wander.</param>
public sealed class TapTracker(float maxDrag = 50)
{
    float distanceMoved;

    public bool IsTap => distanceMoved < maxDrag;

    public void Begin() => distanceMoved = 0;

    /// <summary>A finger that has gone too far scrolls the house from then on. Others may lie on the same thing.</summary>
    public void Continue(Vector3 touchPos)
    {
        if (TouchControls.Instance is not { } touches || touches.GetClosestTouch(touchPos.XY()) is not { } touch) return;
        distanceMoved = touch.clickDistanceMoved;

        // Who pulls at something before it takes that along, however quickly.
        if (distanceMoved > maxDrag && touch.dragObject is null) touches.ChangeTouchToCameraScroll(touch);
    }
}
