using static Mollips.TouchInput;

namespace Mollips.HatDecoration;

/// <summary>Lets fingers drag the stickers in the room.</summary>
public sealed class StampControls(Camera camera) : SilentTouchController
{
    readonly List<Graphic> hits = [];

    public override void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, hits);
        if (hits.Count > 0)
        {
            Log.Info("TouchControls - You hit the UI");
            return;
        }

        Collider2D? hit = Query2D.Point(camera.FromScreen(Place(touch)).XY(), ~0);
        if (hit?.Get<IDraggable>() is { } thing && thing.IsInterruptible(isDrag: true)) Drag(touch, thing);
    }

    public override void TouchContinue(TouchInput touch, TouchPhase phase) => Dragged(touch)?.OnDragContinue(Place(touch), phase);

    public override void TouchEnd(TouchInput touch) => Dragged(touch)?.OnDragEnd(Place(touch));

    public override void TouchCancel(TouchInput touch) => Dragged(touch)?.OnDragCanceled(Place(touch));

    public override void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject)
    {
        if (dragObject.Get<IDraggable>() is { } thing) Drag(touchInput, thing);
    }

    static void Drag(TouchInput touch, IDraggable thing)
    {
        // A mouse may pull out the next one while a finger still holds the last.
        Dragged(touch)?.OnDragEnd(Place(touch));
        touch.type = TOUCH_TYPE.OBJECT_DRAG;
        touch.dragObject = thing;
        thing.OnDragStart(Place(touch));
    }

    static IDraggable? Dragged(TouchInput touch) =>
        touch.type == TOUCH_TYPE.OBJECT_DRAG && touch.dragObject.IsAlive() ? touch.dragObject : null;

    static Vector3 Place(TouchInput touch) => touch.touch.Position.At(0);
}
