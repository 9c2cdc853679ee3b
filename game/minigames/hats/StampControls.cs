using static Mollips.TouchInput;

namespace Mollips.HatDecoration;

/// <summary>Lets fingers drag the stickers in the room.</summary>
public sealed class StampControls(Camera camera) : SilentTouchController
{
    /// <summary>Who points beside a sticker means it too.</summary>
    const float FingerWidth = 0.7f;

    readonly List<Graphic> hits = [];
    readonly List<Collider2D> near = [];

    public override void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, hits);
        if (hits.Count > 0)
        {
            Log.Info("TouchControls - You hit the UI");
            return;
        }

        Vector2 place = camera.FromScreen(Place(touch)).XY();
        IDraggable? thing = Query2D.Point(place, ~0)?.Get<IDraggable>() ?? FindNear(place);
        if (thing?.IsInterruptible(isDrag: true) == true) Drag(touch, thing);
    }

    public override void TouchContinue(TouchInput touch, TouchPhase phase) => Dragged(touch)?.OnDragContinue(Place(touch), phase);

    public override void TouchEnd(TouchInput touch)
    {
        // A quick finger comes far in its last frame.
        TouchContinue(touch, TouchPhase.Ended);
        Dragged(touch)?.OnDragEnd(Place(touch));
    }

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

    static Vector3 Place(TouchInput touch) => touch.lastTouchPos.At(0);

    IDraggable? FindNear(Vector2 place)
    {
        near.Clear();
        Query2D.Box(place, new Vector2(FingerWidth), ~0, near);
        return near.Select(static hit => hit.Get<IDraggable>()).OfType<IDraggable>()
            .MinBy(thing => Vector2.Distance(thing.GetTransform().Position.XY(), place));
    }
}
