namespace Mollips;

/// <summary>
/// Decides in the house what each finger does: it presses something, carries a creature or a food about, or pushes the house sideways.
/// While something is carried, the camera follows it.
/// </summary>
public sealed partial class HouseTouchController : ISceneTouchController
{
    /// <summary>The way in screen pixels after which a press is no press any more.</summary>
    public const float MAX_CLICK_DISTANCE = 25;

    /// <summary>Fingers that push the house, in the order in which they came; only the last one moves it.</summary>
    readonly List<int> scrollTouchOrder = [];

    /// <summary>Everything that any finger carries. What has been destroyed stays until a finger takes or lets go.</summary>
    readonly List<Transform> draggingObjects = [];

    readonly List<Graphic> overInterface = [];

    public bool isDraggingObjects() => draggingObjects.Exists(static transform => transform != null);

    public void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, overInterface);
        if (overInterface.Count > 0)
        {
            touch.type = TouchInput.TOUCH_TYPE.UI;
            return;
        }

        foreach (SceneObject hit in FindHits(touch.touch.Position))
        {
            touch.nearest ??= hit;
            bool isBehindDraggable = touch.dragObject is not null;
            if (isBehindDraggable && touch.clickObject is not null) break;
            if (!isBehindDraggable) touch.dragObject = hit.Get<IDraggable>();
            if (hit.Get<IClickable>() is not { } clickable || IsHiddenFrom(touch, clickable)) continue;
            if (touch.clickObject is null || clickable.GetPriority() < touch.clickObject.GetPriority()) touch.clickObject = clickable;
        }

        if (IsPressedAlready(touch))
        {
            // It may still take what stands before that thing.
            if (touch.dragObject is null) return;
            touch.clickObject = null;
        }

        touch.type = touch.dragObject is null && touch.clickObject is null
            ? TouchInput.TOUCH_TYPE.CAMERA_SCROLL
            : TouchInput.TOUCH_TYPE.CLICK;
        touch.clickObject?.OnClickStart(Place(touch));
        if (touch.dragObject is null) scrollTouchOrder.Add(touch.touch.FingerId);
    }

    public void TouchContinue(TouchInput touch, TouchPhase phase)
    {
        switch (touch.type)
        {
            case TouchInput.TOUCH_TYPE.CAMERA_SCROLL:
                ContinueScroll(touch, phase);
                break;
            case TouchInput.TOUCH_TYPE.OBJECT_DRAG:
                if (touch.dragObject.IsAlive()) touch.dragObject.OnDragContinue(Place(touch), phase);
                break;
            case TouchInput.TOUCH_TYPE.CLICK:
                ContinueClick(touch, phase);
                break;
        }
    }

    public void TouchEnd(TouchInput touch)
    {
        switch (touch.type)
        {
            case TouchInput.TOUCH_TYPE.CAMERA_SCROLL or TouchInput.TOUCH_TYPE.CLICK when touch.IsLost:
                TouchCancel(touch);
                break;
            case TouchInput.TOUCH_TYPE.CAMERA_SCROLL:
                if (!touch.IsSecond && touch.StaysWithin(MAX_CLICK_DISTANCE)) TouchEcho.Instance?.Answer(touch.touch.Position);
                EndScroll(touch);
                break;
            case TouchInput.TOUCH_TYPE.OBJECT_DRAG:
                EndDrag(touch, isCanceled: false);
                break;
            case TouchInput.TOUCH_TYPE.CLICK:
                if (touch.clickObject.IsAlive()) touch.clickObject.OnClickEnd(Place(touch));
                else if (Creature(touch) is null) TouchEcho.Instance?.Answer(touch.touch.Position);
                Creature(touch)?.Answer();
                if (touch.dragObject is null) EndScroll(touch);
                break;
        }
    }

    public void TouchCancel(TouchInput touch)
    {
        switch (touch.type)
        {
            case TouchInput.TOUCH_TYPE.CAMERA_SCROLL:
                EndScroll(touch);
                break;
            case TouchInput.TOUCH_TYPE.OBJECT_DRAG:
                EndDrag(touch, isCanceled: true);
                break;
            case TouchInput.TOUCH_TYPE.CLICK:
                CancelClick(touch);
                if (touch.dragObject is null) EndScroll(touch);
                break;
        }
    }

    /// <summary>Puts something new into the hand: at once when the finger carries already, else as soon as it has moved.</summary>
    public void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject)
    {
        if (touchInput.type != TouchInput.TOUCH_TYPE.OBJECT_DRAG)
        {
            touchInput.dragObject = dragObject.Get<IDraggable>();
            EndScroll(touchInput);
            return;
        }

        EndDrag(touchInput, isCanceled: true);
        if (TryStartDrag(touchInput, dragObject)) touchInput.dragObject!.OnDragStart(Place(touchInput));
        else BecomeScroll(touchInput);
    }

    public void ChangeTouchToCameraScroll(TouchInput touchInput)
    {
        if (!scrollTouchOrder.Contains(touchInput.touch.FingerId)) scrollTouchOrder.Add(touchInput.touch.FingerId);
    }

    static Vector3 Place(TouchInput touch) => touch.lastTouchPos.At(0);

    /// <summary>Small children take things between thumb and forefinger.</summary>
    static bool IsBesideCarrier(TouchInput touch)
    {
        foreach (TouchInput other in TouchControls.Instance!.activeTouches.Values)
        {
            if (other.type == TouchInput.TOUCH_TYPE.OBJECT_DRAG && touch.IsBeside(other)) return true;
        }

        return false;
    }

    static GrownAnimal? Creature(TouchInput touch) => touch.nearest.IsMarked() ? null : touch.nearest.Get<GrownAnimal>();

    /// <summary>Who stands still for the finger: also somebody who is picked up through another one's bubble.</summary>
    static GrownAnimal? Waiting(TouchInput touch) =>
        touch.nearest?.Get<DialogBubble>() is null || touch.dragObject.IsMarked() ? Creature(touch) : touch.dragObject as GrownAnimal;

    /// <summary>
    /// Who pets a grown creature, or taps what it says, wants neither to open the present behind it nor to go through the door, unless the
    /// hand taps there too.
    /// </summary>
    static bool IsHiddenFrom(TouchInput touch, IClickable thing) =>
        thing is HatchableBox or DoorLoadMinigame && touch.nearest?.GetInParents<GrownAnimal>() is not null && !IsPointedAt(thing);

    static bool IsPointedAt(IClickable thing) => ActionHintManager.Instance?.GetActiveHint() is { IsShown: true, StartTransform: { } place }
        && ReferenceEquals(place.Owner.GetInParents<IClickable>(), thing);

    /// <summary>Two fingertips that come down together press a thing once.</summary>
    static bool IsPressedAlready(TouchInput touch) => touch.clickObject is not null
        && TouchControls.Instance!.activeTouches.Values.Any(other => other.clickObject == touch.clickObject && touch.JoinsIn(other));

    static bool IsCarriedAlready(IDraggable draggable) => TouchControls.Instance!.activeTouches.Values.Any(
        touch => touch.type == TouchInput.TOUCH_TYPE.OBJECT_DRAG && ReferenceEquals(touch.dragObject, draggable));

    void ContinueClick(TouchInput touch, TouchPhase phase)
    {
        if (touch.clickObject.IsAlive()) touch.clickObject.OnClickContinue(Place(touch));
        if (Camera.Main is { } camera) Waiting(touch)?.Notice(camera.FromScreen(Place(touch)));
        if (touch.type == TouchInput.TOUCH_TYPE.CLICK && touch.clickDistanceMoved > MAX_CLICK_DISTANCE) DragOrScroll(touch);
        ContinueScroll(touch, phase);
    }

    /// <summary>The finger has gone too far for a tap: it takes something along or pushes the house.</summary>
    void DragOrScroll(TouchInput touch)
    {
        // The thing may put something into the hand when its press ends.
        CancelClick(touch);
        if (touch.dragObject.IsAlive() && IsUnderFinger(touch) && TryStartDrag(touch, touch.dragObject.GetTransform()))
        {
            touch.type = TouchInput.TOUCH_TYPE.OBJECT_DRAG;
            touch.dragObject.OnDragStart(Place(touch));
        }
        else
        {
            BecomeScroll(touch);
        }
    }

    void BecomeScroll(TouchInput touch)
    {
        touch.type = TouchInput.TOUCH_TYPE.CAMERA_SCROLL;
        ChangeTouchToCameraScroll(touch);
    }

    /// <summary>A creature may have walked away from under the finger; a food goes with it always.</summary>
    static bool IsUnderFinger(TouchInput touch)
    {
        SceneObject thing = touch.dragObject!.GetTransform().Owner;
        if (thing.Get<Food>() is not null) return true;
        return IsHit(touch.originalTouchPos, thing) || IsHit(touch.touch.Position, thing);
    }

    static void CancelClick(TouchInput touch)
    {
        if (touch.clickObject.IsAlive()) touch.clickObject.OnClickCanceled(Place(touch));
    }

    bool TryStartDrag(TouchInput touch, Transform transform)
    {
        if (transform.Get<IDraggable>() is not { } draggable) return false;
        if (!draggable.IsInterruptible(true) || IsCarriedAlready(draggable)) return false;
        touch.dragObject = draggable;
        if (!draggingObjects.Contains(transform)) draggingObjects.Add(transform);
        FollowCarried();
        return true;
    }

    void EndDrag(TouchInput touch, bool isCanceled)
    {
        if (touch.dragObject.IsAlive())
        {
            Transform transform = touch.dragObject.GetTransform();
            transform.SetParent(null);
            if (isCanceled) touch.dragObject.OnDragCanceled(Place(touch));
            else touch.dragObject.OnDragEnd(Place(touch));
            draggingObjects.Remove(transform);
            CameraController.Instance?.RemoveFromFollowGroup(transform);
        }

        FollowCarried();
        TellHouse();
    }

    void FollowCarried()
    {
        draggingObjects.RemoveAll(static transform => transform == null);
        if (CameraController.Instance is not { } rig) return;
        if (draggingObjects.Count == 0) rig.SwapToStandardCam(true);
        else if (draggingObjects.Count == 1) rig.SwapToFollowCam(draggingObjects[0], true);
        else rig.SwapToGroupCam(draggingObjects, true);
    }

    /// <summary>Furniture shows its free places to those that are still carried.</summary>
    void TellHouse()
    {
        if (HouseController.Instance is not { } house) return;
        List<Animal> carried = [.. draggingObjects.Select(static transform => transform.Get<Animal>()).OfType<Animal>()];
        house.isMollipBeingDragged = carried.Count > 0;
        house.isKidBeingDragged = carried.Exists(static animal => animal is Kid);
        house.isAdultBeingDragged = carried.Exists(static animal => animal is Adult);
        house.isAnimalBeingDragged = carried.Exists(static animal => animal.animalType == AnimalData.AnimalType.Animal);
        house.isBirdBeingDragged = carried.Exists(static animal => animal.animalType == AnimalData.AnimalType.Bird);
    }

    void ContinueScroll(TouchInput touch, TouchPhase phase)
    {
        if (!TouchControls.canMoveCamera || CameraController.Instance is not { } rig) return;
        if (scrollTouchOrder.Count == 0 || scrollTouchOrder[^1] != touch.touch.FingerId) return;

        // A thumb that only holds the screen, or what is carried, lets the house follow that.
        bool isCarrying = draggingObjects.Count > 0;
        if (isCarrying && (touch.StaysWithin(MAX_CLICK_DISTANCE) || IsBesideCarrier(touch))) return;
        if (phase == TouchPhase.Moved)
        {
            rig.SwapToStandardCam(true);
            if (isCarrying) rig.LockFollowCamera();
        }

        rig.Push(touch.touch.Position - touch.frameDeltaPosition, touch.touch.Position);
    }

    void EndScroll(TouchInput touch)
    {
        scrollTouchOrder.Remove(touch.touch.FingerId);
        if (draggingObjects.Count == 0 || CameraController.Instance is not { } rig) return;
        rig.ActivateCam(rig.vCamList[draggingObjects.Count == 1 ? CameraController.Follow : CameraController.Group], true);
    }
}
