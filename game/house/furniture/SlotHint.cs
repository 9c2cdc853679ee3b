namespace Mollips;

/// <summary>Marks a free place while a creature that could take it is dragged.</summary>
public sealed class SlotHint : Component
{
    const string IsActive = "hintActive", IsNext = "hintNext";

    public required Animator animator;
    public required SpriteRenderer ring;
    public Transform? item;

    Slot? place;
    bool active;

    public void ShowHint(Transform targetTransform, Slot? targetSlot, SkeletonRenderer? skeletonAnimation)
    {
        item = targetTransform;
        place = targetSlot;

        // On a head it was turned and stretched.
        Transform.SetParent(null);
        (Transform.LocalRotation, Transform.LocalScale) = (Quaternion.Identity, Vector3.One);
        Transform.SetParent(targetTransform);
        if (targetSlot is { bone: not "" } && skeletonAnimation != null)
        {
            Transform.Position = targetSlot.PlaceOn(targetTransform, skeletonAnimation);
            Vector3 scale = targetTransform.LocalScale;
            Transform.LocalPosition /= new Vector3(scale.X, scale.Y, 1);
        }
        else
        {
            Transform.LocalPosition = targetSlot?.positionOffset ?? Vector3.Zero;
        }

        Set(true);
    }

    public void HideHint() => Set(false);

    /// <summary>What is dragged would land here, and not in another place.</summary>
    public void Beckon(bool isNext) => animator.Set(IsNext, isNext);

    public bool IsHintActive() => active;

    protected override void Update()
    {
        if (!active) return;

        // Before whoever is carried over it, but behind those who walk past.
        ring.SortingOrder = IsCarriedOver() ? 2 : 0;

        // Somebody else may take the place meanwhile.
        if (place?.activeAnimal is not null) HideHint();
    }

    bool IsCarriedOver()
    {
        foreach (GrownAnimal animal in HouseController.Instance!.draggedAnimals)
        {
            if (animal.skeletonAnimation.WorldBounds.TouchesFlat(ring.WorldBounds)) return true;
        }

        return false;
    }

    void Set(bool show)
    {
        animator.Set(IsActive, show);
        Beckon(false);
        active = show;
    }
}
