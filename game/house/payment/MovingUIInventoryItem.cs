namespace Mollips;

/// <summary>An item of the player's in a list: a finger takes it out or scrolls the list. Of a currency it takes one at a time.</summary>
public sealed class MovingUIInventoryItem : MovingUIWindowGeneric<InventoryItemData>
{
    /// <summary>A finger that rests so long takes the item, whichever way it goes then.</summary>
    const float holdThreshold = 0.2f;

    static readonly List<MovingUIInventoryItem> all = [];

    /// <summary>A press takes it at once.</summary>
    public bool highlighted;

    public ScrollView? scrollRect;
    public required Image itemImage;
    public SoundItem? pickSound, currencyBackSound;

    /// <summary>As <see cref="PullOrScroll"/> takes them.</summary>
    readonly Vector2 dragItemThreshold = new(60, 30);
    readonly Vector3 dragScrollThreshold = new(30, 30, 70);

    float clickTime;

    /// <summary>The finger that lies on it; others do nothing until that one lifts.</summary>
    int? finger;

    DragStates dragState { get; set; }

    bool IsCurrency => data is { itemType: ItemType.Currency };

    /// <summary>The first one that would do, and that the player has.</summary>
    public static MovingUIInventoryItem? Find(InventoryItemData? wanted) =>
        all.Find(item => item.CanDragItem() && (wanted is null || wanted.Equals(item.data)));

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (finger is not null) return;
        finger = pointer.PointerId;
        dragState = DragStates.NONE;
        clickTime = Time.Now;
        if (!CanDragItem()) Scroll(pointer);
        else if (highlighted) TakeOut(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        bool isOnIt = pointer.PointerId == finger;
        if (isOnIt && dragState == DragStates.NONE) Decide(pointer);
        if (isOnIt && dragState == DragStates.DRAGGING_SCROLL) scrollRect?.OnDrag(pointer);
        else Carry(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.PointerId != finger) return;
        finger = null;
        if (dragState == DragStates.DRAGGING_SCROLL) scrollRect?.OnEndDrag(pointer);
        else Drop(pointer);
        dragState = DragStates.NONE;
    }

    public override void OnDuplicateDown(PointerEvent pointer, RectTransform item)
    {
        base.OnDuplicateDown(pointer, item);
        if (isDragging) dragState = DragStates.DRAGGING_ITEM;
    }

    /// <summary>Flies into a slot by itself.</summary>
    public void PopulateSlotAuto(MovingUIInventoryItemSlot slot, Action<bool>? done)
    {
        if (IsFree && slot.Takes(data)) ChangeAmount(-1);
        PopulateSlot(slot, state => done?.Invoke(state == OnPopulateState.Populated));
    }

    protected override RectTransform CreateCloneItem()
    {
        SceneObject copy = Controls.Element("copy", parentRectTransform.Owner, itemImage.RectTransform.Size);
        copy.Add(new Image { Sprite = itemImage.Sprite, TakesPointer = false, KeepsAspect = true });
        return copy.RectTransform;
    }

    protected override void Wake() => OnReturn = () =>
    {
        if (IsCurrency) SoundManager.Play(currencyBackSound);
        ChangeAmount(1);
    };

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        all.Remove(this);
    }

    /// <summary>The scene ends while something is on its way or waits in a slot: nothing is lost.</summary>
    protected override void OnDestroyed() => ChangeAmount(away);

    bool CanDragItem() => data is not null && (!IsCurrency || CurrencyManager.Instance?.GetCurrencyAmount(data.key) > 0);

    void Decide(PointerEvent pointer)
    {
        Vector2 moved = Vector2.Abs(pointer.Position - pointer.PressPosition);
        bool isHeld = Time.Now - clickTime >= holdThreshold;
        clickTime = Time.Now;
        DragStates wanted = isHeld ? DragStates.DRAGGING_ITEM : PullOrScroll.Decide(moved, dragItemThreshold, dragScrollThreshold);
        if (wanted == DragStates.DRAGGING_ITEM) TakeOut(pointer);
        else if (wanted == DragStates.DRAGGING_SCROLL) Scroll(pointer);
    }

    void TakeOut(PointerEvent pointer)
    {
        if (!CanDragItem() || !IsFree) return;
        PickUp(pointer);
        dragState = DragStates.DRAGGING_ITEM;
        SoundManager.Play(pickSound);
        ChangeAmount(-1);
    }

    void Scroll(PointerEvent pointer)
    {
        if (scrollRect is null) return;
        dragState = DragStates.DRAGGING_SCROLL;
        scrollRect.OnBeginDrag(pointer);
    }

    void ChangeAmount(int by)
    {
        if (!IsCurrency || by == 0) return;
        CurrencyManager.Instance?.ChangeCurrency(data!.key, by, countCollected: false);
    }
}
