namespace Mollips;

/// <content>How a finger picks it up, carries it about and lets it go.</content>
public abstract partial class GrownAnimal
{
    const string HangsToTheRight = "jump/bodyRightPickUp01", HangsToTheLeft = "jump/bodyLeftPickUp01";

    /// <summary>Screen pixels between finger and creature at most.</summary>
    const float LongestTouchOffset = 50;

    /// <summary>How near to an edge of the open house it can be carried.</summary>
    const float RoomAtTheSides = 2.25f;

    /// <summary>Who drove it before the finger came; None when no finger holds it.</summary>
    protected ANIMAL_BEHAVIOUR_STATE cachedBehaviourState;

    Vector3 touchOffset, targetPos, lastAnimalPos, lastTouchPos, screenSpacePos;
    float dragTargetZ;
    bool lastDragWasHeight;
    Pendulum swing;

    /// <summary>How far the swing has moved its feet.</summary>
    Vector3 swingOffset;

    /// <summary>A finger is on it. The body follows only when it is free of what it did.</summary>
    bool isHeld;

    /// <summary>Where the hand holds it, whichever way it swings: only the hand throws it.</summary>
    Vector3 HeldPlace => Transform.Position - swingOffset;

    public virtual void OnDragStart(Vector3 touchPos)
    {
        DraggableCameraSubscriptionHandler.Instance?.SubscribeToCameraUpdate(this, OnCameraUpdate);
        if (bodyState == ANIMAL_BODY_STATE.Dragging) return;
        isHeld = true;
        cachedBehaviourState = behaviourState;
        ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        GetInterrupted(instant: true, HangFromFinger);

        Camera camera = Camera.Main!;
        Vector3 place = Transform.Position;
        touchOffset = camera.ToScreen(place) - touchPos;
        if (touchOffset.LengthSquared() > LongestTouchOffset * LongestTouchOffset)
        {
            touchOffset = Vector3.Normalize(touchOffset) * LongestTouchOffset;
        }

        targetPos = place - new Vector3(0, 0, 0.05f);
        Transform.Position = lastAnimalPos = place - new Vector3(0, 0, 0.11f);
        lastTouchPos = camera.FromScreen(touchPos);
        screenSpacePos = touchPos;
        dragTargetZ = MathF.Min(Transform.Position.Z, Floor.BackForCarried);
        lastDragWasHeight = false;

        animalMotor.Hold();
        Transform.Rotation = Quaternion.Identity;
        swing = default;
        swingOffset = Vector3.Zero;
        skeletonAnimation.Skeleton.BonesToRest();
        spineAnimationsController.SetAnimation(HangsToTheRight, (int)AnimationTrack.TrackBody, loop: true);
        if (cachedBehaviourState != ANIMAL_BEHAVIOUR_STATE.Tutorial || TutorialAIS.itemDragInEnabled)
        {
            HouseController.Instance!.TrackAnimalDrag(this);
        }

        SoundManager.PlayRandom(Transform, pickUpSounds);
        if (IsBubbleShowing()) HideBubble(instant: false, null);
    }

    public virtual void OnDragContinue(Vector3 touchPos, TouchPhase phase)
    {
        if (!isHeld) return;
        Camera camera = Camera.Main!;
        Vector3 finger = camera.FromScreen(touchPos), fingerBefore = lastTouchPos;
        screenSpacePos = touchPos;
        bool moved = Vector3.DistanceSquared(finger, fingerBefore) >= 1e-10f
            || CameraController.Instance is { } view && camera.Transform.Position.X != view.lastCameraPos.X;
        if (moved) Follow(finger, fingerBefore, touchPos);
        if (phase == TouchPhase.Stationary) Lift(touchPos);
        Face();
        lastAnimalPos = HeldPlace;
    }

    public virtual void OnDragEnd(Vector3 touchPos)
    {
        if (!TryRelease()) return;
        Collider2D? under = FindUnder();
        ANIMAL_BEHAVIOUR_STATE restored = RestoreBehaviour();
        if (MayUseItems(restored) && under is not null && UseBest(under.Owner)) return;
        if (MayUseDoors(restored) && UseBelow()) return;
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
        animalMotor.Throw((HeldPlace - lastAnimalPos) / MathF.Max(Time.Delta, 0.001f));
        animalMotor.StartFall(draggedOnMesh: !lastDragWasHeight, () =>
        {
            animalAI.currentAction = null;
            SoundManager.Play(Transform, Sounds.Effect("M2-pet-drop"));
            bool isLeft = skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName == HangsToTheLeft;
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

    /// <summary>What lies at the middle of its lower half.</summary>
    protected Collider2D? FindUnder()
    {
        Bounds drawn = skeletonAnimation.WorldBounds;
        Vector2 point = new(drawn.Centre.X, drawn.Centre.Y - (drawn.Size.Y / 4));
        return Query2D.Point(point, ~(1 << GameLayers.Animal | 1 << Layers.IgnoreRaycast));
    }

    /// <summary>Uses the action of a thing that serves it best, if it takes creatures that are dropped on it.</summary>
    protected bool UseBest(SceneObject thing)
    {
        ObjectOfInterest? best = null;
        int highest = 0;
        foreach (ObjectOfInterest candidate in thing.GetAll<ObjectOfInterest>())
        {
            if (!candidate.canDropIn || !candidate.CheckAvailability(this, checkIntent: false)) continue;
            if (candidate.objectType == OOI_TYPE.SLEEP && GetNeedValue(ANIMAL_NEEDS.ENERGY) > 90) continue;
            int utility = candidate.CalculateUtility(this);
            if (best is null || utility > highest) (best, highest) = (candidate, utility);
        }

        if (best is null) return false;
        Use(best);
        return true;
    }

    /// <summary>Uses what stands below it, if that takes creatures that are dropped on it.</summary>
    protected bool UseBelow()
    {
        const float Far = 20;
        if (!Query.Ray(Transform.Position, -Vector3.UnitY, Far, 1 << GameLayers.ObjectOfInterest, triggers: true, out Hit hit)) return false;
        if (hit.Object.GetInParents<ObjectOfInterest>() is not { canDropIn: true } thing) return false;
        if (!thing.CheckAvailability(this, checkIntent: false)) return false;
        Use(thing);
        return true;
    }

    /// <summary>Moves it towards the finger, after the camera has moved.</summary>
    void OnCameraUpdate()
    {
        if (bodyState != ANIMAL_BODY_STATE.Dragging) return;
        if (CameraController.Instance?.currentActiveCam is { } camera && Transform.Parent != camera.Transform)
        {
            Transform.SetParent(camera.Transform);
        }

        if (animalMotor.state != AnimalMotor.MOTOR_STATE.Idle) return;

        Vector3 held = Camera.Main!.FromScreen(screenSpacePos + touchOffset), place = HeldPlace;
        held.Z = Math.Clamp(dragTargetZ, Floor.Front, Floor.BackForCarried);
        held.Y = MathF.Max(held.Y, Floor.HeightAt(held.Z));
        Vector3 way = (held - place) * MathF.Min(20 * Time.Delta, 1);
        place += way;

        Bounds area = HouseController.Instance!.activeAreaConfiner.WorldBounds;
        if (place.X > area.Max.X - RoomAtTheSides) place.X = area.Max.X - RoomAtTheSides;
        else if (place.X < area.Min.X + RoomAtTheSides) place.X = area.Min.X + RoomAtTheSides;
        Transform.Position = place += Swing(way.X);

        Bounds drawn = skeletonAnimation.WorldBounds;
        if (drawn.Max.Y > area.Max.Y) place.Y -= drawn.Max.Y - area.Max.Y;
        else if (drawn.Min.Y < area.Min.Y) place.Y += area.Min.Y - drawn.Min.Y;
        Transform.Position = place;
    }

    void Use(ObjectOfInterest thing)
    {
        animalMotor.PassThrough();
        animalAI.SelectAction(thing);
    }

    /// <summary>Free of what it did: now it hangs. When the finger has gone by then, it falls.</summary>
    void HangFromFinger()
    {
        ChangeBodyState(ANIMAL_BODY_STATE.Dragging);
        spineAnimationsController.SetAnimation("emotions/faceEmpty01", (int)AnimationTrack.TrackFace, loop: false);
        if (isHeld) return;
        HouseController.Instance!.draggedAnimals.Remove(this);
        RestoreBehaviour();
        FallToFloor();
    }

    /// <summary>Something else takes it out of the player's hand.</summary>
    void LetGo()
    {
        if (!isHeld) return;
        TryRelease();
        RestoreBehaviour();
    }

    void Follow(Vector3 finger, Vector3 fingerBefore, Vector3 touchPos)
    {
        const float NearArea = 0.5f;
        if (!RayThrough(touchPos + touchOffset, out Hit hit))
        {
            lastTouchPos = finger;
            Lift(touchPos);
            lastDragWasHeight = true;
            return;
        }

        if (Walking.Nearest(hit.Point, NearArea, out Vector3 ground) && fingerBefore.Y >= finger.Y && targetPos.Z >= ground.Z)
        {
            lastTouchPos = finger;
            targetPos = hit.Point;
            dragTargetZ = hit.Point.Z;
            lastDragWasHeight = false;
        }
        else if (finger.Y >= hit.Collider.WorldBounds.Min.Y)
        {
            lastTouchPos = finger;
            Lift(touchPos);
            lastDragWasHeight = true;
        }
    }

    void Lift(Vector3 touchPos)
    {
        dragTargetZ = Transform.Position.Z;
        targetPos = Camera.Main!.FromScreen(touchPos + touchOffset) with { Z = dragTargetZ };
    }

    /// <summary>Hangs by its shoulders from the hand that moves it this far. Returns where that brings its feet.</summary>
    Vector3 Swing(float way)
    {
        if (Time.Delta == 0) return swingOffset;
        swing.Follow(way / Time.Delta, Time.Delta);
        Transform.LocalAngle = swing.Angle;
        Vector3 shoulders = new(0, CreatureParts.Height * 0.6f * Transform.WorldScale.Y, 0);
        return swingOffset = shoulders - Vector3.Transform(shoulders, Transform.Rotation);
    }

    /// <summary>Looks where it is carried.</summary>
    void Face()
    {
        const float Far = 0.1f;
        float way = HeldPlace.X - lastAnimalPos.X;
        if (MathF.Abs(way) <= Far) return;
        string animation = way > 0 ? HangsToTheRight : HangsToTheLeft;
        if (skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName == animation) return;
        spineAnimationsController.PlayEmptyAnimation((int)AnimationTrack.TrackBody);
        spineAnimationsController.SetAnimation(animation, (int)AnimationTrack.TrackBody, loop: true);
    }

    static bool RayThrough(Vector3 screenPoint, out Hit hit)
    {
        Vector3 from = Camera.Main!.FromScreen(screenPoint with { Z = 0 });
        return Query.Ray(from, Vector3.UnitZ, float.PositiveInfinity, 1 << Layers.Background, triggers: true, out hit);
    }
}
