namespace Mollips;

/// <summary>The fridge's door: a tap opens and closes it, and only behind an open one food can be taken.</summary>
public sealed class FridgeDoorClick : Component, IClickable
{
    /// <summary>Catches taps on the closed door; it steps back while the door is open.</summary>
    public required Collider mainCollider;

    /// <summary>Catches taps on the open door.</summary>
    public required Collider openedDoorCollider;

    public required List<FoodItemSlot> foodSlots;

    readonly TapTracker tap = new();

    public void HandleDoorOpening() => Set(isOpen: true);

    public void HandleDoorClosing() => Set(isOpen: false);

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) Owner.GetInParents<Fridge>()?.OpenFridgeDoor();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    void Set(bool isOpen)
    {
        mainCollider.Transform.LocalPosition = new Vector3(6, 0, isOpen ? 1 : 0);
        openedDoorCollider.Enabled = isOpen;
        foreach (FoodItemSlot slot in foodSlots) slot.availableToPick = isOpen;
    }
}
