namespace Mollips;

/// <summary>Something to eat. The player carries it about; creatures that are given it eat it, others find it on the floor.</summary>
public sealed partial class Food : SingleSlotItem, IDraggable, ICollectable
{
    /// <summary>What babies and kids drink.</summary>
    public const string MILK_FOOD_KEY = "MilkBottle";

    /// <summary>Creatures with more than this are not hungry.</summary>
    const int HungryEnough = 90;

    public FoodSlot foodSlot = new();
    public required SpriteRenderer spriteRenderer;
    public required Body rb;
    public required Collider collider;
    public SoundItem? pickUpSFX, dropSFX;
    public SoundItem[] childFoodGivenReactSFX = [];

    public Template? shadowPrefab;

    /// <summary>The use "GetEaten", on its own object or below it.</summary>
    public required ObjectOfInterest meal;

    CollectibleData data = new() { type = CollectibleType.Food, amount = 1 };
    SceneObject? spawnedShadow;

    /// <summary>Creatures can take it where it lies.</summary>
    bool activated;

    /// <summary>Somebody eats it, or is on the way to do so.</summary>
    bool beingEaten;

    /// <summary>The player has handed it over, so it is eaten on the spot.</summary>
    bool draggedToEat;

    /// <summary>How it looks with whoever eats it: milk keeps its shape, everything else grows smaller with each bite.</summary>
    public AttachmentData InPaws =>
        foodSlot.foodKey == MILK_FOOD_KEY ? new("milk", "bottle", MILK_FOOD_KEY) : new("food", "food", foodSlot.foodKey);

    protected override Slot OnlySlot => foodSlot;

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
        Transform.Position = data.position with { Y = Floor.HeightAt(data.position.Z) };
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
        else animal.WalkTo(Transform.Position + new Vector3(0, 0, 0.5f), Arrive);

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

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        callback?.Invoke();
        AdultEatingConfirmation();
    }

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    protected override void Wake()
    {
        base.Wake();
        Hold();
    }

    protected override void OnDestroyed()
    {
        DraggableCameraSubscriptionHandler.Instance?.UnsubscribeToCameraUpdate(this);
        if (spawnedShadow != null) spawnedShadow.Destroy();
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
        animal.EatFood(foodSlot.foodKey, () =>
        {
            AdultEatingConfirmation();

            // It says thanks.
            if (animal is Adult && animal.HasTime()) animal.Answer();
        });
    }

    /// <summary>It is gone: eaten, or left half eaten.</summary>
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

    void AddShadow()
    {
        if (shadowPrefab is null) return;
        spawnedShadow = shadowPrefab.Copy();
        spawnedShadow.Transform.LocalScale *= spriteRenderer.Sprite?.Size.X ?? 1;
        spawnedShadow.Get<ShadowController>()?.Init(Transform, Owner.Name);
    }
}
