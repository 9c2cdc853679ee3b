namespace Mollips.ConstructorMinigame;

/// <summary>Lets a finger pick up a block, carry it, and drop it onto the site, into the strip or into the bin.</summary>
public sealed class ConstructorTouchController(ConstructorInventory inventory, Dumpster dumpster) : SilentTouchController
{
    /// <summary>Units that a finger moves before its block follows.</summary>
    const float dragThreshold = 0.25f;

    /// <summary>Who points beside a block or into the opening of an arch means it too.</summary>
    const float FingerWidth = 0.7f;

    readonly List<Graphic> overInterface = [];
    readonly List<Collider2D> hits = [];

    /// <summary>Whose finger holds the block: no other one moves it.</summary>
    TouchInput? holder;

    /// <summary>From the block to the finger: while it is carried, and when it was taken.</summary>
    Vector2 dragOffset, clickStartOffset;

    /// <summary>A level that ends takes the block out of the hand.</summary>
    Block? draggedBlock { get => field == null || !field.Owner.IsActive ? null : field; set; }

    public override void TouchBegin(TouchInput touch)
    {
        RayCaster.FindHits(touch.touch.Position, overInterface);
        if (overInterface.Count > 0) return;
        Vector2 place = PlaceOf(touch);

        // Thumb and forefinger mean what lies between them.
        if (holder is not null && touch.JoinsIn(holder) && touch.IsBeside(holder)) place = (place + PlaceOf(holder)) / 2;

        hits.Clear();
        Query2D.Box(place, Vector2.Zero, ~0, hits);
        if (!hits.Exists(static hit => hit.Object.Get<Block>() is not null)) Query2D.Box(place, new Vector2(FingerWidth), ~0, hits);
        Block? nearest = hits.Select(static hit => hit.Object.Get<Block>()).Where(static block => block is { IsStatic: false })
            .MinBy(block => Vector2.Distance(block!.Transform.Position.XY(), place));
        if (nearest is not null) Take(nearest, touch);
    }

    public override void TouchContinue(TouchInput touch, TouchPhase phase)
    {
        if (touch != holder || draggedBlock is not { } block) return;
        Vector2 finger = PlaceOf(touch), place = block.Transform.Position.XY();
        if (dragOffset != Vector2.Zero)
        {
            block.SetDragMovePoint((finger - dragOffset).At(0));
        }
        else
        {
            // The block sets out from where it lies, without a jump.
            Vector2 way = finger - (place + clickStartOffset);
            float length = way.Length();
            if (length > dragThreshold) dragOffset = clickStartOffset + (way * (dragThreshold / length));
        }

        Vector2 rim = PlaceNearBin(block);
        inventory.TryShiftInventoryAtPos(place.X, place.Y);
        dumpster.TryShowDumpster(rim.X, rim.Y);
    }

    public override void TouchEnd(TouchInput touch)
    {
        if (touch != holder) return;
        TouchContinue(touch, TouchPhase.Ended);
        draggedBlock?.CatchUp();
        if (FindOtherFingertip(touch) is { } other) PassTo(other);
        else Drop();
    }

    public override void TouchCancel(TouchInput touch)
    {
        if (touch != holder) return;
        LetGo();
        inventory.CloseGap();
        dumpster.Hide();
    }

    public override void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject)
    {
        if (dragObject.Get<Block>() is { } block) Take(block, touchInput);
    }

    static Vector2 PlaceOf(TouchInput touch) => Camera.Main!.FromScreen(touch.lastTouchPos.At(0)).XY();

    /// <summary>Of all its places the nearest one to the bin: a plank may come upright.</summary>
    Vector2 PlaceNearBin(Block block)
    {
        Bounds bounds = block.Get<Collider2D>()!.WorldBounds;
        return Vector2.Clamp(dumpster.Transform.Position.XY(), bounds.Min.XY(), bounds.Max.XY());
    }

    /// <summary>Small children take a block between thumb and forefinger: when one of them slips off, the other still holds it.</summary>
    TouchInput? FindOtherFingertip(TouchInput lifted)
    {
        if (draggedBlock is not { } block) return null;
        Bounds reach = block.GetBounds().Grown(FingerWidth);
        return TouchControls.Instance!.activeTouches.Values.FirstOrDefault(
            other => other.JoinsIn(lifted) && reach.Contains(PlaceOf(other).At(block.Transform.Position.Z)));
    }

    void PassTo(TouchInput other)
    {
        bool isCarried = dragOffset != Vector2.Zero;
        Take(draggedBlock!, other);
        if (isCarried) dragOffset = clickStartOffset;
    }

    void Take(Block block, TouchInput touch)
    {
        if (draggedBlock is not null && draggedBlock != block) Drop();
        if (draggedBlock != block) block.OnDragStart(touch.touch.Position.At(0));
        draggedBlock = block;
        holder = touch;
        clickStartOffset = PlaceOf(touch) - block.Transform.Position.XY();
        dragOffset = Vector2.Zero;
    }

    void Drop()
    {
        if (draggedBlock is not { } block) return;
        Vector2 place = block.Transform.Position.XY(), rim = PlaceNearBin(block);
        bool isTap = dragOffset == Vector2.Zero;
        inventory.TryShiftInventoryAtPos(place.X, place.Y);
        if (inventory.CheckPointInsideBounds(place.X, place.Y) && inventory.TryInsertBlockAtPos(block, place.Y))
        {
            block.Owner.Destroy();
            if (isTap) inventory.HopAt(place.Y);
        }
        else if (dumpster.CheckWithinDistance(rim.X, rim.Y))
        {
            dumpster.DumpBlock(block);
        }
        else
        {
            LetGo();
            if (isTap) block.Hop();
        }

        Forget();
    }

    void LetGo()
    {
        if (draggedBlock is { } block) block.OnDragEnd(Vector3.Zero);
        Forget();
    }

    void Forget()
    {
        draggedBlock = null;
        holder = null;
        dragOffset = Vector2.Zero;
    }
}
