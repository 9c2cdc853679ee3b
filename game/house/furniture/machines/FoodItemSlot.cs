namespace Mollips;

/// <summary>A place on the fridge's shelf. A finger that pulls takes the food with it.</summary>
public sealed class FoodItemSlot : Component, IDraggable
{
    public required SpriteRenderer spriteRenderer;
    public required Collider collider;

    /// <summary>What becomes of a food that is taken out.</summary>
    public required Template foodObject;

    Fridge fridge = null!;
    Transform? parentTransform;

    /// <summary>The kind of food that stands here; empty when there is none.</summary>
    public string foodKey { get; private set; } = "";

    public bool spawnedItem => foodKey != "";

    /// <summary>The door is open.</summary>
    public bool availableToPick
    {
        get;
        set
        {
            field = value;
            UpdateCollider();
        }
    }

    /// <summary>Holds the food of this picture, or none.</summary>
    public void ChangeSprite(Sprite? sprite)
    {
        foodKey = sprite?.Name ?? "";
        spriteRenderer.Sprite = sprite;
        UpdateCollider();
    }

    /// <summary>A new food pops up.</summary>
    public void Appear(Sprite? sprite)
    {
        ChangeSprite(sprite);
        Vector3 size = Transform.LocalScale;
        Transform.LocalScale = size with { X = 0.3f, Y = 0.3f };
        Tween.Scale(Transform, size, 0.3f).Ease(Ease.BackOut);
    }

    public bool IsInterruptible(bool isDrag) => true;

    public void OnDragStart(Vector3 touchPos)
    {
        if (!spawnedItem || TouchControls.Instance?.GetClosestTouch(touchPos.XY()) is not { } touch) return;
        Vector3 place = Camera.Main!.FromScreen(touchPos) with { Z = Transform.Position.Z };
        Food food = foodObject.Copy(place).Get<Food>()!;
        food.Become(foodKey);
        food.Init(place, foodKey);
        ChangeSprite(null);
        fridge.UpdateSaveData();
        TouchControls.Instance.AssignDragObjectToTouch(touch, food.Transform);
    }

    public void OnDragContinue(Vector3 touchPos, TouchPhase phase) { }

    public void OnDragEnd(Vector3 touchPos) { }

    /// <summary>The finger holds the food from now on, and the place stays in the fridge.</summary>
    public void OnDragCanceled(Vector3 touchPos) => Transform.SetParent(parentTransform);

    public Transform GetTransform() => Transform;

    public int GetPriority() => 50;

    public Collider GetCollider() => collider;

    protected override void Wake()
    {
        fridge = Owner.GetInParents<Fridge>()!;
        parentTransform = Transform.Parent;
        UpdateCollider();
    }

    void UpdateCollider() => collider.Enabled = spawnedItem && availableToPick;
}
