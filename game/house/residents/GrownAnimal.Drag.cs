namespace Mollips;

/// <content>How a finger picks it up, carries it about and lets it go.</content>
public abstract partial class GrownAnimal
{
    /// <summary>Who drove it before the finger came; None when no finger holds it.</summary>
    protected ANIMAL_BEHAVIOUR_STATE cachedBehaviourState;

    /// <summary>A finger is on it. The body follows only when it is free of what it did.</summary>
    bool isHeld;

    public virtual void OnDragStart(Vector3 touchPos)
    {
        DraggableCameraSubscriptionHandler.Instance?.SubscribeToCameraUpdate(this, OnCameraUpdate);
        if (bodyState == ANIMAL_BODY_STATE.Dragging) return;
        isHeld = true;
        cachedBehaviourState = behaviourState;
        ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        GetInterrupted(instant: true, HangFromFinger);
        animalMotor.Hold();
        grip.Begin(touchPos);
        if (cachedBehaviourState != ANIMAL_BEHAVIOUR_STATE.Tutorial || TutorialAIS.itemDragInEnabled)
        {
            HouseController.Instance!.TrackAnimalDrag(this);
        }

        SoundManager.PlayRandom(Transform, pickUpSounds);
        if (IsBubbleShowing()) HideBubble(instant: false, null);
    }

    public virtual void OnDragContinue(Vector3 touchPos, TouchPhase phase)
    {
        if (isHeld) grip.Continue(touchPos, phase);
    }

    public virtual void OnDragEnd(Vector3 touchPos)
    {
        if (!TryRelease()) return;
        grip.Arrive(touchPos);
        SceneObject? under = DropIn.FindUnder(this, DropIn.FindMark(this, touchPos));
        ANIMAL_BEHAVIOUR_STATE restored = RestoreBehaviour();
        if (MayUseItems(restored) && under is not null && Use(DropIn.Best(under, this))) return;
        if (MayUseDoors(restored) && Use(DropIn.Below(this))) return;
        FallToFloor();
    }

    public virtual void OnDragCanceled(Vector3 touchPos)
    {
        if (!TryRelease()) return;
        RestoreBehaviour();
        FallToFloor();
    }

    /// <summary>Lets it fall, thrown as the finger moved last.</summary>
    public void FallToFloor()
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Falling);
        animalMotor.Throw(grip.Velocity);
        animalMotor.StartFall(draggedOnMesh: grip.IsOverFloor, () =>
        {
            animalAI.currentAction = null;
            SoundManager.Play(Transform, Sounds.Effect("M2-pet-drop"));
            bool isLeft = grip.IsTurnedLeft;
            facingDirection = isLeft ? Direction.Left : Direction.Right;
            prevPos = Transform.Position;

            // Whoever waits for its landing is told now.
            ChangeBodyState(ANIMAL_BODY_STATE.None);
            IdleInPlace(
                loop: false, idlingDuration: 5, null, canPlaySpecialAnim: true, isLeft ? "jump/bodyLeftLand01" : "jump/bodyRightLand01");
        });
    }

    protected static bool MayUseItems(ANIMAL_BEHAVIOUR_STATE restored) =>
        restored != ANIMAL_BEHAVIOUR_STATE.Tutorial || TutorialAIS.itemDragInEnabled;

    protected static bool MayUseDoors(ANIMAL_BEHAVIOUR_STATE restored) =>
        restored != ANIMAL_BEHAVIOUR_STATE.Tutorial || TutorialAIS.doorDragInEnabled;

    /// <summary>The finger goes. False when it never held the body: then there is nothing to let fall.</summary>
    protected bool TryRelease()
    {
        DraggableCameraSubscriptionHandler.Instance?.UnsubscribeToCameraUpdate(this);
        if (!isHeld) return false;
        isHeld = false;
        DrawBeforeFurniture(false);
        if (bodyState != ANIMAL_BODY_STATE.Dragging) return false;
        HouseController.Instance!.draggedAnimals.Remove(this);
        Transform.SetParent(null);
        return true;
    }

    protected ANIMAL_BEHAVIOUR_STATE RestoreBehaviour()
    {
        ANIMAL_BEHAVIOUR_STATE restored = cachedBehaviourState;
        cachedBehaviourState = ANIMAL_BEHAVIOUR_STATE.None;
        ChangeBehaviourState(restored);
        return restored;
    }

    /// <summary>Begins to use what it was dropped on, if there is something.</summary>
    protected bool Use(ObjectOfInterest? thing)
    {
        if (thing is null) return false;
        animalMotor.PassThrough();
        animalAI.SelectAction(thing);
        return true;
    }

    /// <summary>Moves it towards the finger, after the camera has moved.</summary>
    void OnCameraUpdate()
    {
        if (bodyState != ANIMAL_BODY_STATE.Dragging) return;
        if (CameraController.Instance?.currentActiveCam is { } camera) Transform.SetParent(camera.Transform);
        if (animalMotor.state != AnimalMotor.MOTOR_STATE.Idle) return;
        grip.Carry();
    }

    /// <summary>Free of what it did: now it hangs. When the finger has gone by then, it falls.</summary>
    void HangFromFinger()
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Dragging);
        spineAnimationsController.SetAnimation("emotions/faceEmpty01", (int)AnimationTrack.TrackFace, loop: false);
        DrawBeforeFurniture(isHeld);
        if (isHeld) return;
        HouseController.Instance!.draggedAnimals.Remove(this);
        RestoreBehaviour();
        FallToFloor();
    }

    /// <summary>The finger may carry it behind a piece that stands far in front; there the player would lose it.</summary>
    void DrawBeforeFurniture(bool isBefore)
    {
        int order = isBefore ? 1 : 0;
        skeletonAnimation.SortingOrder = order;
        Get<HatController>()?.meshRend.SortingOrder = order;
    }

    /// <summary>Something else takes it out of the player's hand.</summary>
    void LetGo()
    {
        if (!isHeld) return;
        TryRelease();
        RestoreBehaviour();
    }
}
