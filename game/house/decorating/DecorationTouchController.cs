namespace Mollips.DecorateMode;

/// <summary>
/// Decides in decorate mode what each finger does: it presses a button in a room, pushes the house, or leafs through the list.
/// </summary>
public sealed class DecorationTouchController : ISceneTouchController
{
    /// <summary>The way in screen pixels after which a press is no press any more.</summary>
    public const float MAX_CLICK_DISTANCE = 45;

    /// <summary>The least way of a swipe over the list, which is smaller where the window is narrower than usual.</summary>
    const float UI_DRAG_DIST_THRESHOLD = 200, UsualWidth = 1600;

    const int RAYCAST_HIT_BUFFER = 8;

    /// <summary>What a finger may begin on to leaf through the list.</summary>
    public const string SwipeTag = "GraphicRaycastable";

    readonly List<Graphic> overInterface = [];
    readonly Collider2D?[] underFinger = new Collider2D?[RAYCAST_HIT_BUFFER];

    /// <summary>Of several fingers on the house the one that came last moves it.</summary>
    TouchInput? pushing;

    public void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, overInterface);
        if (overInterface.Count > 0)
        {
            if (!touch.IsSecond && overInterface.Exists(static hit => hit.Owner.Tag == SwipeTag)) touch.type = TouchInput.TOUCH_TYPE.UI;
            return;
        }

        touch.clickObject = FindButton(touch.touch.Position);
        touch.type = touch.clickObject is null ? TouchInput.TOUCH_TYPE.CAMERA_SCROLL : TouchInput.TOUCH_TYPE.CLICK;
        if (touch.clickObject is null) pushing = touch;
        else touch.clickObject.OnClickStart(Place(touch));
    }

    public void TouchContinue(TouchInput touch, TouchPhase phase)
    {
        if (touch.type == TouchInput.TOUCH_TYPE.CLICK)
        {
            if (touch.clickDistanceMoved < MAX_CLICK_DISTANCE) return;
            TouchCancel(touch);
            touch.type = TouchInput.TOUCH_TYPE.CAMERA_SCROLL;
            pushing = touch;
        }

        if (touch.type == TouchInput.TOUCH_TYPE.CAMERA_SCROLL && TouchControls.canMoveCamera && CameraController.Instance is { } rig)
        {
            pushing ??= touch;
            if (pushing != touch) return;
            if (phase == TouchPhase.Moved) rig.SwapToStandardCam(true);
            rig.Push(touch.touch.Position - touch.frameDeltaPosition, touch.touch.Position);
        }
    }

    public void TouchEnd(TouchInput touch)
    {
        if (touch.IsLost)
        {
            TouchCancel(touch);
            return;
        }

        if (pushing == touch) pushing = null;
        if (touch.type == TouchInput.TOUCH_TYPE.CLICK)
        {
            if (touch.clickObject.IsAlive()) touch.clickObject.OnClickEnd(Place(touch));
        }
        else if (touch.type == TouchInput.TOUCH_TYPE.CAMERA_SCROLL)
        {
            if (!touch.IsSecond && touch.StaysWithin(MAX_CLICK_DISTANCE)) TouchEcho.Instance?.Answer(touch.touch.Position);
        }
        else if (touch.type == TouchInput.TOUCH_TYPE.UI)
        {
            float up = touch.lastTouchPos.Y - touch.originalTouchPos.Y;
            float least = UI_DRAG_DIST_THRESHOLD * MathF.Min(1, Screen.Width / UsualWidth);
            if (up > least) DecorationController.Instance?.popUpWindow?.ClickArrowNext();
            else if (up < -least) DecorationController.Instance?.popUpWindow?.ClickArrowPrev();
        }
    }

    public void TouchCancel(TouchInput touch)
    {
        if (pushing == touch) pushing = null;
        if (touch.type == TouchInput.TOUCH_TYPE.CLICK && touch.clickObject.IsAlive()) touch.clickObject.OnClickCanceled(Place(touch));
    }

    public void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject) => throw new NotSupportedException();

    public void ChangeTouchToCameraScroll(TouchInput touchInput) => throw new NotSupportedException();

    static Vector3 Place(TouchInput touch) => touch.touch.Position.At(0);

    DecoratableButton? FindButton(Vector2 screenPoint)
    {
        if (Camera.Main is not { } camera) return null;
        int count = Query2D.Point(camera.FromScreen(screenPoint.At(0)).XY(), Layers.DefaultMask & ~(1 << Layers.Background), underFinger);
        for (int i = 0; i < count; i++)
        {
            if (underFinger[i]!.Get<DecoratableButton>() is { } button) return button;
        }

        return null;
    }
}
