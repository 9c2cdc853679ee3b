namespace Mollips;

/// <summary>Lies over somebody's hat, which a finger takes off there.</summary>
public sealed class HatGrip : Component, IPointerPress, IPointerDrag
{
    public HatController head = null!;

    /// <summary>Answers what the finger carries from then on.</summary>
    public Func<CraftedHat, MovingUIInventoryItem?> takeOff = null!;

    public required Graphic area;

    MovingUIInventoryItem? taken;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.IsSecond) return;
        taken = head.hatItem is { } hat ? takeOff(hat) : null;
        taken?.OnPointerDown(pointer);
    }

    public void OnPointerUp(PointerEvent pointer) => taken?.OnPointerUp(pointer);

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => taken?.OnDrag(pointer);

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void LateUpdate()
    {
        area.TakesPointer = head.IsAlive() && head.meshRend.Owner.IsActiveInHierarchy;
        if (area.TakesPointer) Transform.Position = head.meshRend.Transform.Position with { Z = Transform.Position.Z };
    }
}
