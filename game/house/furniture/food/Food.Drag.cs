namespace Mollips;

/// <content>How a finger carries it, hands it to somebody or lets it fall.</content>
public sealed partial class Food
{
    /// <summary>How near to an edge of the open house it can be carried.</summary>
    const float RoomAtTheSides = 1.5f;

    /// <summary>Screen points by which it is held above the finger.</summary>
    const float TOUCH_OFFSET_Y = Screen.Height * 0.05f;

    /// <summary>Seconds after which a food that nobody took falls.</summary>
    const float TakingTime = 0.1f;

    static readonly Collider?[] touched = new Collider?[8];
    static readonly List<Animal> hungry = [];

    Vector3 touchOffset, screenSpacePos, lastTouchPos;

    /// <summary>How fast it moves with the finger.</summary>
    Vector3 pace;

    float dragTargetZ, droppedAt;
    bool dragging, hasBeenDragged, lastDragWasHeight, dragEndedRecently;
    Routine? fall;

    bool falling => fall is { IsRunning: true };

    static Bounds OpenHouse => HouseController.Instance!.activeAreaConfiner.WorldBounds;

    public bool IsInterruptible(bool isDrag) => isDrag && !dragging;

    public void OnDragStart(Vector3 touchPos)
    {
        foodSlot.activeAnimal?.GetInterrupted(instant: false, null);
        fall?.Stop();
        Transform.Position -= new Vector3(0, 0, 0.3f);
        Camera camera = Camera.Main!;
        touchOffset = FingerGrip.OffsetOf(Transform, touchPos) + new Vector3(0, TOUCH_OFFSET_Y, 0);
        screenSpacePos = touchPos;
        lastTouchPos = camera.FromScreen(touchPos);
        dragTargetZ = MathF.Min(Transform.Position.Z, Floor.BackForCarried);
        lastDragWasHeight = false;
        Hold();
        collider.Enabled = false;
        dragging = true;

        // Before every wish, also while it falls.
        spriteRenderer.SortingOrder = 1;
        if (Get<DepthScaler>() is { } scaler)
        {
            scaler.Enabled = true;
            if (foodSlot.canEatAdult && !hasBeenDragged) scaler.scaleParam *= 1.1f;
        }

        hasBeenDragged = activated = true;
        meal.manualDisable = false;
        DraggableCameraSubscriptionHandler.Instance?.SubscribeToCameraUpdate(this, OnCameraUpdate);
        SoundManager.Play(pickUpSFX);
    }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase)
    {
        Camera camera = Camera.Main!;
        Vector3 finger = camera.FromScreen(touchPos);
        screenSpacePos = touchPos;
        if (!finger.Near(lastTouchPos) || camera.Transform.Position.X != CameraController.Instance?.lastCameraPos.X)
        {
            Follow(touchPos, finger);
        }

        // It comes in front of whatever it is held over.
        const int Things = ~(1 << Layers.Background | 1 << Layers.IgnoreRaycast);
        if (Query.Ray(finger, Vector3.UnitZ, float.PositiveInfinity, Things, triggers: true, out Hit hit) && hit.Object != Owner)
        {
            dragTargetZ = hit.Object.Transform.Position.Z - RoomAtTheSides;
        }

        // Whoever smells it begs.
        const float Smells = 3;
        const string Begs = "needs/bodyFrontHungry01";
        foreach (Animal animal in HungryNear(Transform.Position, Smells)) (animal as GrownAnimal)?.Notice(Transform.Position, Begs);
    }

    public void OnDragEnd(Vector3 touchPos)
    {
        // A quick hand lets go before it has come all the way.
        OnDragContinue(touchPos, TouchPhase.Ended);
        Transform.Position = PlaceTowardsFinger(1);
        EndDrag();

        // It floats above the finger, and children aim with either.
        if (!TryToFeed(Camera.Main!.FromScreen(touchPos)) && !TryToFeed(spriteRenderer.WorldBounds.Centre)) Drop();
    }

    public void OnDragCanceled(Vector3 touchPos)
    {
        EndDrag();
        Drop();
    }

    protected override void PhysicsStep()
    {
        if (!dragEndedRecently || Time.Now - droppedAt < TakingTime) return;
        dragEndedRecently = false;
        if (falling || beingEaten || dragging) return;
        LieDown();
        Drop();
    }

    /// <summary>Gives it to the hungry creature nearest to this place; small hands miss a little.</summary>
    bool TryToFeed(Vector3 place)
    {
        const float Miss = 0.5f;
        Animal? nearest = HungryNear(place, Miss).MinBy(animal => MathF.Abs(animal.Transform.Position.X - place.X));
        if (nearest is GrownAnimal grown)
        {
            Feed(grown);
        }
        else if (nearest is Baby baby)
        {
            SoundManager.PlayRandom(baby.Transform, childFoodGivenReactSFX);
            baby.StartEating(this);
            Owner.Destroy();
        }

        return nearest is not null;
    }

    /// <summary>Everybody in this part of the picture who would eat it. The list serves until the next call.</summary>
    List<Animal> HungryNear(Vector3 place, float reach)
    {
        const float Deep = 20;
        hungry.Clear();
        int count = Query.Box(place with { Z = 0 }, new Vector3(reach, reach, Deep), 1 << GameLayers.Animal, triggers: true, touched);
        foreach (Collider? collider in touched.AsSpan(0, count))
        {
            if (collider!.Object.Get<Animal>() is { } animal && Wants(animal)) hungry.Add(animal);
        }

        return hungry;
    }

    void Hold()
    {
        rb.UsesGravity = false;
        rb.IsKinematic = true;
        rb.Velocity = Vector3.Zero;
    }

    void EndDrag()
    {
        DraggableCameraSubscriptionHandler.Instance?.UnsubscribeToCameraUpdate(this);
        Transform.SetParent(null);
        dragging = false;
        dragEndedRecently = true;
        droppedAt = Time.Now;
    }

    void Follow(Vector3 touchPos, Vector3 finger)
    {
        const float NearArea = 0.5f, Far = 50;
        Vector3 from = Camera.Main!.FromScreen((touchPos + touchOffset) with { Z = 0 });
        bool isOnFloor = Query.Ray(from, Vector3.UnitZ, Far, 1 << Layers.Background, triggers: true, out Hit hit)
            && Walking.Nearest(hit.Point, NearArea, out _) && lastTouchPos.Y >= finger.Y;
        dragTargetZ = isOnFloor ? hit.Point.Z : Transform.Position.Z;
        lastDragWasHeight = !isOnFloor;
        lastTouchPos = finger;
    }

    void OnCameraUpdate()
    {
        if (!dragging) return;
        if (CameraController.Instance?.currentActiveCam is { } camera) Transform.SetParent(camera.Transform);
        Vector3 place = PlaceTowardsFinger(MathF.Min(Time.Delta * 20, 1));
        if (Time.Delta > 0) pace = (place - Transform.Position) / Time.Delta;
        Transform.Position = place;
    }

    /// <param name="share">Of the way to the finger.</param>
    Vector3 PlaceTowardsFinger(float share)
    {
        Vector3 held = Camera.Main!.FromScreen(screenSpacePos + touchOffset);
        Vector3 place = Vector3.Lerp(Transform.Position, held, share);
        place.Z = ClampDepth(dragTargetZ);
        place.Y = MathF.Max(place.Y, Floor.HeightAt(place.Z));
        return Inside(place);
    }

    /// <summary>Keeps all of it in the open house.</summary>
    Vector3 Inside(Vector3 place)
    {
        Bounds area = OpenHouse;
        float height = spriteRenderer.WorldBounds.Size.Y;
        place.X = Math.Clamp(place.X, area.Min.X + RoomAtTheSides, MathF.Max(area.Min.X + RoomAtTheSides, area.Max.X - RoomAtTheSides));
        place.Y = Math.Clamp(place.Y, area.Min.Y, MathF.Max(area.Min.Y, area.Max.Y - height));
        return place;
    }

    static float ClampDepth(float z) => Math.Clamp(z, Floor.Front, Floor.BackForCarried);

    void Drop()
    {
        float z = ClampDepth(dragTargetZ);
        Vector3 place = Transform.Position;
        data.position = new Vector3(place.X, Floor.HeightAt(z), z);
        Transform.Position = place with { Z = z };
        fall?.Stop();
        fall = Run(Fall());
    }

    IEnumerator<Wait> Fall()
    {
        const float Fastest = 10;
        FindLandingPlace();
        collider.Enabled = true;
        rb.UsesGravity = true;
        rb.IsKinematic = false;
        rb.Velocity = lastDragWasHeight ? pace with { Z = 0 } : Vector3.Zero;
        while (true)
        {
            yield return Wait.PhysicsStep;
            Vector3 place = Inside(Transform.Position);
            float floor = Floor.HeightAt(place.Z);
            if (place.Y <= floor)
            {
                Transform.Position = place with { Y = floor };
                break;
            }

            Transform.Position = place;
            rb.Velocity = Vector3.Clamp(rb.Velocity, new Vector3(-Fastest, -Fastest, 0), new Vector3(Fastest, Fastest, 0));
        }

        Hold();
        spriteRenderer.SortingOrder = 0;
        SoundManager.Play(Transform, dropSFX);
        HouseManager.Instance?.SaveCollectableItems();
    }

    /// <summary>Comes forward until it lands on open floor, with nothing standing in front of it.</summary>
    void FindLandingPlace()
    {
        const float NearArea = 0.2f, Far = 50;
        const int Everything = ~(1 << Layers.IgnoreRaycast | 1 << Layers.Background | 1 << GameLayers.Animal);
        for (int tries = 0; tries < 10; tries++)
        {
            Vector3 place = Transform.Position;
            Vector3 foot = place with { Y = Floor.HeightAt(place.Z) };
            bool isOpen = Walking.Nearest(foot, NearArea, out Vector3 ground);
            Vector3 eye = foot with { Z = Camera.Main!.Transform.Position.Z };
            bool isHidden = Query.Ray(eye, Vector3.UnitZ, Far, Everything, triggers: true, out Hit hit)
                && hit.Object != Owner && hit.Object.Transform.Position.Z < place.Z;
            if (isOpen && !isHidden)
            {
                Transform.Position = new Vector3(ground.X, place.Y, ground.Z);
                return;
            }

            float z = (isHidden ? hit.Object.Transform.Position.Z : place.Z) - 1;
            Transform.Position = place with { Z = MathF.Max(z, Floor.Front) };
            if (z < Floor.Front) return;
        }
    }
}
