namespace Mollips;

/// <summary>A place for things that fingers bring or that fly there by themselves. A finger can take them out again.</summary>
public abstract class MovingUISlotGeneric<T> : PicturedSlot, IPointerPress, IPointerDrag where T : class
{
    const float EatTime = 0.1f;

    /// <summary>Those on the screen, in the order in which they appeared.</summary>
    static readonly List<MovingUISlotGeneric<T>> all = [];

    /// <summary>What it takes; anything while this is not set.</summary>
    public T? data;

    /// <summary>Something has come to rest in it.</summary>
    public Action<MovingUISlotGeneric<T>, T?>? onPopulateSlotEvent;

    public SoundItem? OnSlotPopulatedSound;

    /// <summary>Shines round the slot while it is highlighted.</summary>
    public Image? outline;

    protected MovingUIWindowGeneric<T>? movingUIWindowGeneric;

    /// <summary>Rests here, or is on its way.</summary>
    protected RectTransform? populatedItem;

    TweenHandle flight;
    int fingerId;

    public bool isBeingPopulated { get; private set; }

    public bool isPopulated { get; private set; }

    /// <summary>A finger holds what belongs in it.</summary>
    public bool isLifted { get; private set; }

    bool isBeingEaten { get; set; }

    /// <summary>It takes nothing until it is cleared.</summary>
    public bool isLocked { get; set; }

    protected override bool IsCovered => isPopulated;

    /// <summary>The first free slot that something lies over.</summary>
    public static MovingUISlotGeneric<T>? FindUnder(RectTransform item) =>
        all.Find(slot => !slot.isPopulated && !slot.isBeingPopulated && slot.Owner.RectTransform.WorldRect.Overlaps(item.WorldRect));

    public bool Takes(T? other) => !isPopulated && !isBeingPopulated && !isLocked && (data is null || data.Equals(other));

    public void Expect(MovingUIWindowGeneric<T> window, RectTransform item, TweenHandle flight)
    {
        isBeingPopulated = true;
        (movingUIWindowGeneric, populatedItem, this.flight) = (window, item, flight);
    }

    public virtual void OnPopulateSlot(MovingUIWindowGeneric<T> window, RectTransform item)
    {
        (movingUIWindowGeneric, populatedItem) = (window, item);
        isBeingPopulated = false;
        isPopulated = true;
        item.SetParent(Transform);
        item.LocalPosition = Vector3.Zero;
        item.SetAsLast();
        item.Owner.Get<Graphic>()?.TakesPointer = false;
        Refresh();
        DisableHighlight();
        SoundManager.Play(OnSlotPopulatedSound);
        onPopulateSlotEvent?.Invoke(this, window.data);
    }

    /// <summary>Sends home what is in it or on its way; what is being eaten is lost.</summary>
    public virtual void ClearSlot()
    {
        if (isBeingEaten) return;
        if (isBeingPopulated)
        {
            flight.Cancel();
            TouchControls.Instance?.EnableTouches(true);
        }

        if (isLifted) movingUIWindowGeneric?.EndDrag();
        else if (movingUIWindowGeneric != null && populatedItem != null) movingUIWindowGeneric.TakeBack(populatedItem);
        Forget();
    }

    public void EatItem(Action? done = null)
    {
        if (!isPopulated || isLifted || populatedItem is not { } item) return;
        isBeingEaten = true;
        MovingUIWindowGeneric<T>? window = movingUIWindowGeneric;
        Tween.Scale(item, 0, EatTime).Ease(Ease.SineIn).Then(() =>
        {
            item.Owner.Destroy();
            isBeingEaten = false;
            Forget();
            done?.Invoke();
        });

        // At once: whoever closes the window now gets nothing back.
        window?.Consume();
    }

    /// <summary>Lets something that fits come by itself.</summary>
    /// <returns>False when there is nothing.</returns>
    public abstract bool AutoPopulateSlot(Action<bool>? done);

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!isPopulated || isBeingEaten || isLifted || populatedItem is not { } item) return;
        movingUIWindowGeneric!.OnDuplicateDown(pointer, item);
        isLifted = movingUIWindowGeneric.isDragging;
        fingerId = pointer.PointerId;
    }

    /// <summary>What a finger has taken out always goes home.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (isLifted && pointer.PointerId == fingerId) ClearSlot();
    }

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer)
    {
        if (isLifted && pointer.PointerId == fingerId) movingUIWindowGeneric?.OnDrag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer) { }

    public void Highlight(Colour colour)
    {
        if (outline is null) return;
        outline.Colour = colour;
        outline.Owner.SetActive(true);
    }

    public void AnimateHighlight()
    {
        if (outline is null) return;
        Tween.Cancel(outline.Owner);
        outline.Transform.LocalScale = Vector3.One;
        Tween.Scale(outline.Transform, 1.12f, 1).Ease(Ease.SineInOut).BackAndForth();
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    void DisableHighlight() => outline?.Owner.SetActive(false);

    void Forget()
    {
        (movingUIWindowGeneric, populatedItem) = (null, null);
        isBeingPopulated = isPopulated = isLocked = isLifted = false;
        Refresh();
    }
}
