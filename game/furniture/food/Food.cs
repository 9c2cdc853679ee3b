using Engine;

namespace Mollips;

/// <summary>Something to eat. The player carries it about; creatures that are given it eat it, others find it on the floor.</summary>
public sealed class Food : ItemBase, IDraggable, ICollectable
{
    /// <summary>What babies and kids drink.</summary>
    public const string MILK_FOOD_KEY = "MilkBottle";

    /// <summary>Creatures with more than this are not hungry.</summary>
    const int HungryEnough = 90;

    /// <summary>How near to an edge of the open house it can be carried.</summary>
    const float RoomAtTheSides = 1.5f;

    /// <summary>Screen points by which it is held above the finger.</summary>
    const float TOUCH_OFFSET_Y = Screen.Height * 0.05f;

    /// <summary>Seconds after which a food that nobody took falls.</summary>
    const float TakingTime = 0.1f;

    public FoodSlot foodSlot = new();
    public required SpriteRenderer spriteRenderer;
    public required Body rb;
    public required Collider collider;
    public SoundItem? pickUpSFX, dropSFX;
    public SoundItem[] childFoodGivenReactSFX = [];

    /// <summary>A bottle has one, since it stands upright.</summary>
    public Template? shadowPrefab;

    /// <summary>The use "GetEaten", on its own object or below it.</summary>
    public required ObjectOfInterest meal;

    CollectibleData data = new() { type = CollectibleType.Food, amount = 1 };
    SceneObject? spawnedShadow;
    Vector3 touchOffset, screenSpacePos, lastTouchPos;

    /// <summary>How fast it moves with the finger.</summary>
    Vector3 pace;

    float dragTargetZ, droppedAt;
    bool dragging, beingEaten, draggedToEat, hasBeenDragged, activated, lastDragWasHeight, dragEndedRecently;
    Routine? fall;

    bool falling => fall is { IsRunning: true };

    static Bounds OpenHouse => HouseController.Instance!.activeAreaConfiner.WorldBounds;

    /// <summary>A new food, made by a machine. It looks like the one that it was copied from.</summary>
    public void Init(Vector3 position, string foodKey)
    {
        data = new CollectibleData { type = CollectibleType.Food, key = foodKey, position = position, amount = 1 };
        Transform.Position = position;
        HouseController.Instance?.foodItems.Add(this);
        HouseManager.Instance?.AddCollectable(this);
        AddShadow();
    }

    /// <summary>A food that has lain here before.</summary>
    public void Init(CollectibleData data)
    {
        this.data = data;
        Transform.Position = data.position with { Y = HouseController.GetFloorYFromZStatic(data.position.Z) };
        Become(data.key);
        activated = true;
        AddShadow();
    }

    /// <summary>Takes the look and the taste of a kind of food.</summary>
    public void Become(string foodKey)
    {
        FoodItemData kind = FoodItemManagerData.GetValue(foodKey);
        foodSlot.foodKey = foodKey;
        foodSlot.canEatKid = kind.edibleByKid;
        foodSlot.canEatAdult = kind.edibleByAdult;
        spriteRenderer.Sprite = kind.sprite;
    }

    /// <summary>How it looks with whoever eats it: milk keeps its shape, everything else grows smaller with each bite.</summary>
    public AttachmentData InPaws => foodSlot.foodKey == MILK_FOOD_KEY ? new("milk", "bottle", MILK_FOOD_KEY) : new("food", "food", foodSlot.foodKey);

    public CollectibleData GetData() => data;

    /// <summary>A creature walks here and eats it, or eats at once when it was handed to it.</summary>
    public void GetEaten(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        foodSlot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        activated = false;
        beingEaten = true;
        animal.interactingItem = this;
        animal.animalAI.currentAction = meal;
        if (draggedToEat) Eat(animal);
        else animal.WalkTo(Transform.Position + new Vector3(0, 0, 0.5f), Arrive, animate: true, staticPosition: true, movementSpeed: -1);

        void Arrive(bool success)
        {
            if (foodSlot.activeAnimal != animal) return;
            if (success)
            {
                Eat(animal);
                return;
            }

            LieDown();
            onComplete?.Invoke(animal, false);
        }
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent)
    {
        if (!activated || foodSlot.activeAnimal is not null || dragging || falling) return false;
        return animal switch
        {
            Adult => foodSlot.canEatAdult,
            Kid => foodSlot.canEatKid && foodSlot.IsFreeFor(animal, checkIntent),
            _ => false,
        };
    }

    public override void DeclareIntent(GrownAnimal animal, string target)
    {
        if (CheckAvailability(animal, target, checkIntent: true)) foodSlot.intendedAnimal = animal;
    }

    public override void RemoveIntent(GrownAnimal animal) => foodSlot.RemoveIntent(animal);

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        callback?.Invoke();
        AdultEatingConfirmation();
    }

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        InterruptUsers([foodSlot]);
        callback?.Invoke();
    }

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);

    public bool IsInterruptible(bool isDrag) => isDrag && !dragging;

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    public void OnDragStart(Vector3 touchPos)
    {
        foodSlot.activeAnimal?.GetInterrupted(instant: false, null);
        fall?.Stop();
        Transform.Position -= new Vector3(0, 0, 0.3f);
        Camera camera = Camera.Main!;
        touchOffset = camera.ToScreen(Transform.Position) - touchPos + new Vector3(0, TOUCH_OFFSET_Y, 0);
        screenSpacePos = touchPos;
        lastTouchPos = camera.FromScreen(touchPos);
        dragTargetZ = MathF.Min(Transform.Position.Z, HouseController.LIMIT_DRAG_BACK_Z);
        lastDragWasHeight = false;
        Hold();
        collider.Enabled = false;
        dragging = true;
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
        if (!finger.Near(lastTouchPos) || camera.Transform.Position.X != CameraController.Instance?.lastCameraPos.X) Follow(touchPos, finger);

        // It comes in front of whatever it is held over.
        if (Query.Ray(finger, Vector3.UnitZ, float.PositiveInfinity, ~(1 << Layers.Background | 1 << Layers.IgnoreRaycast), triggers: true, out Hit hit)
            && hit.Object != Owner)
        {
            dragTargetZ = hit.Object.Transform.Position.Z - RoomAtTheSides;
        }
    }

    public void OnDragEnd(Vector3 touchPos)
    {
        EndDrag();

        // It floats above the finger, and children aim with either.
        if (!TryToFeed(Camera.Main!.FromScreen(touchPos)) && !TryToFeed(spriteRenderer.WorldBounds.Centre)) Drop();
    }

    public void OnDragCanceled(Vector3 touchPos)
    {
        EndDrag();
        Drop();
    }

    protected override void Wake()
    {
        base.Wake();
        Hold();
    }

    protected override void PhysicsStep()
    {
        if (!dragEndedRecently || Time.Now - droppedAt < TakingTime) return;
        dragEndedRecently = false;
        if (falling || beingEaten || dragging) return;
        LieDown();
        Drop();
    }

    protected override void OnDestroyed()
    {
        DraggableCameraSubscriptionHandler.Instance?.UnsubscribeToCameraUpdate(this);
        if (spawnedShadow != null) spawnedShadow.Destroy();
    }

    /// <summary>Gives it to the hungry creature nearest to this place; small hands miss a little.</summary>
    bool TryToFeed(Vector3 place)
    {
        const float Miss = 0.5f, Deep = 20;
        Span<Collider?> found = new Collider?[8];
        int count = Query.Box(place with { Z = 0 }, new Vector3(Miss, Miss, Deep), 1 << Layers.Animal, triggers: true, found);
        Animal? nearest = null;
        foreach (Collider? collider in found[..count])
        {
            if (collider!.Object.Get<Animal>() is not { } animal || !Wants(animal)) continue;
            if (nearest is null || WayTo(animal) < WayTo(nearest)) nearest = animal;
        }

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

        float WayTo(Animal animal) => MathF.Abs(animal.Transform.Position.X - place.X);
    }

    bool Wants(Animal animal) => animal switch
    {
        Baby baby => foodSlot.canEatKid && baby is { readyToGrowUp: false, state: BabyAnimal.State.Idle or BabyAnimal.State.AskingForFood },
        GrownAnimal grown => grown.GetNeedValue(ANIMAL_NEEDS.HUNGER) <= HungryEnough
            && grown.bodyState is GrownAnimal.ANIMAL_BODY_STATE.Idle or GrownAnimal.ANIMAL_BODY_STATE.Moving
            && (grown is Kid kid ? foodSlot.canEatKid && !kid.readyToGrowUp : foodSlot.canEatAdult),
        _ => false,
    };

    /// <summary>Hands it to a creature, which stops what it does and eats.</summary>
    void Feed(GrownAnimal animal)
    {
        animal.GetInterrupted(instant: true, () =>
        {
            draggedToEat = true;
            if (animal is Kid) SoundManager.PlayRandom(animal.Transform, childFoodGivenReactSFX);
            animal.animalAI.SelectAction(meal);
        });
    }

    void Eat(GrownAnimal animal)
    {
        // It has what it asked for.
        if (animal.IsBubbleShowing()) animal.HideBubble(instant: false, null);
        HouseManager.Instance?.RemoveCollectable(this, tryUpdate: true);
        if (spawnedShadow != null) spawnedShadow.Destroy();
        spriteRenderer.Enabled = false;
        collider.Enabled = false;
        if (animal is Kid) animal.ActivateAttachment(InPaws);
        animal.EatFood(foodSlot.foodKey, AdultEatingConfirmation);
    }

    /// <summary>It has been eaten, or as good as.</summary>
    void AdultEatingConfirmation()
    {
        if (this == null || this.IsMarked()) return;
        foodSlot.activeAnimal?.DeactivateAttachment(InPaws);
        foodSlot.End(true);
        Owner.Destroy();
    }

    /// <summary>Whoever was coming for it does not come any more.</summary>
    void LieDown()
    {
        draggedToEat = beingEaten = false;
        activated = true;
        foodSlot.activeAnimal = null;
        foodSlot.onComplete = null;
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
        if (CameraController.Instance?.currentActiveCam is { } camera && Transform.Parent != camera.Transform) Transform.SetParent(camera.Transform);
        Vector3 held = Camera.Main!.FromScreen(screenSpacePos + touchOffset);
        Vector3 place = Vector3.Lerp(Transform.Position, held, MathF.Min(Time.Delta * 20, 1));
        place.Z = ClampDepth(dragTargetZ);
        place.Y = MathF.Max(place.Y, HouseController.Instance!.GetFloorYFromZ(place.Z));
        place = Inside(place);
        if (Time.Delta > 0) pace = (place - Transform.Position) / Time.Delta;
        Transform.Position = place;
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

    static float ClampDepth(float z) => Math.Clamp(z, HouseController.LIMIT_DRAG_FRONT_Z, HouseController.LIMIT_DRAG_BACK_Z);

    void Drop()
    {
        float z = ClampDepth(dragTargetZ);
        Vector3 place = Transform.Position;
        data.position = new Vector3(place.X, HouseController.GetFloorYFromZStatic(z), z);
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
            float floor = HouseController.GetFloorYFromZStatic(place.Z);
            if (place.Y <= floor)
            {
                Transform.Position = place with { Y = floor };
                break;
            }

            Transform.Position = place;
            rb.Velocity = Vector3.Clamp(rb.Velocity, new Vector3(-Fastest, -Fastest, 0), new Vector3(Fastest, Fastest, 0));
        }

        Hold();
        SoundManager.Play(Transform, dropSFX);
        HouseManager.Instance?.SaveCollectableItems();
    }

    /// <summary>Comes forward until it lands on open floor, with nothing standing in front of it.</summary>
    void FindLandingPlace()
    {
        const float NearArea = 0.2f, Far = 50;
        const int Everything = ~(1 << Layers.IgnoreRaycast | 1 << Layers.Background | 1 << Layers.Animal);
        for (int tries = 0; tries < 10; tries++)
        {
            Vector3 place = Transform.Position;
            Vector3 foot = place with { Y = HouseController.GetFloorYFromZStatic(place.Z) };
            bool isOpen = Walking.Nearest(foot, NearArea, out Vector3 ground);
            bool isHidden = Query.Ray(foot with { Z = Camera.Main!.Transform.Position.Z }, Vector3.UnitZ, Far, Everything, triggers: true, out Hit hit)
                && hit.Object != Owner && hit.Object.Transform.Position.Z < place.Z;
            if (isOpen && !isHidden)
            {
                Transform.Position = new Vector3(ground.X, place.Y, ground.Z);
                return;
            }

            float z = (isHidden ? hit.Object.Transform.Position.Z : place.Z) - 1;
            Transform.Position = place with { Z = MathF.Max(z, HouseController.LIMIT_DRAG_FRONT_Z) };
            if (z < HouseController.LIMIT_DRAG_FRONT_Z) return;
        }
    }

    void AddShadow()
    {
        if (data.key != MILK_FOOD_KEY || shadowPrefab is null) return;
        spawnedShadow = shadowPrefab.Copy();
        spawnedShadow.Get<ShadowController>()?.Init(Transform, Owner.Name);
    }
}
