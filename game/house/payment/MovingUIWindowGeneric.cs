namespace Mollips;

/// <summary>Something on a canvas that a finger takes to a slot. Dropped anywhere else it flies home.</summary>
public abstract class MovingUIWindowGeneric<T> : Component, IPointerPress, IPointerDrag where T : class
{
    /// <summary>How far above the finger it is held, as a share of the screen, which it does not leave.</summary>
    public const float fingerOffset = 0.08f;

    protected const float DropTime = 0.05f, AutomaticTime = 0.3f;

    const float HomeTime = 0.3f, ShrinkTime = 0.1f;

    /// <summary>Compared with what a slot takes.</summary>
    public T? data;

    /// <summary>A copy is dragged, and the thing itself stays in its place.</summary>
    public bool duplicateDragging;

    /// <summary>It leaves only its likeness in a slot, and flies home itself.</summary>
    public bool returnToOrigin;

    /// <summary>Holds what is dragged or flies, above everything else.</summary>
    public required RectTransform parentRectTransform;

    public SoundItem? currencyFlyBackSound;

    /// <summary>Told what a finger lets go beside all slots: whoever takes it there answers true.</summary>
    public Func<RectTransform, bool>? OnDropped;

    /// <summary>After every flight home.</summary>
    protected Action? OnReturn;

    /// <summary>How many of it are in a hand, on their way or in a slot.</summary>
    public int away { get; private set; }

    bool isMovable = true, destroyAfterReturn;

    Transform? originalParent;
    int place, fingerId;
    Vector3 startingDragPos;

    /// <summary>In the finger's hold.</summary>
    public RectTransform? dragRectTransform { get => field.Living(); private set; }

    public bool isDragging => dragRectTransform is not null;

    /// <summary>It can be taken now.</summary>
    protected bool IsFree => isMovable && !isDragging;

    public virtual void OnPointerDown(PointerEvent pointer) => PickUp(pointer);

    public virtual void OnPointerUp(PointerEvent pointer) => Drop(pointer);

    public virtual void OnBeginDrag(PointerEvent pointer) { }

    public virtual void OnDrag(PointerEvent pointer) => Carry(pointer);

    public virtual void OnEndDrag(PointerEvent pointer) { }

    /// <summary>Takes back what lies in a slot.</summary>
    public virtual void OnDuplicateDown(PointerEvent pointer, RectTransform item)
    {
        if (!isDragging && !returnToOrigin) Take(item, pointer);
    }

    /// <summary>It is gone for good as soon as all of it has come home.</summary>
    public void DestroyAfterReturn() => destroyAfterReturn = true;

    /// <summary>Lets it fly into a slot by itself.</summary>
    public void PopulateSlot(MovingUISlotGeneric<T> slot, Action<OnPopulateState>? done)
    {
        if (!IsFree) done?.Invoke(OnPopulateState.Stopped);
        else if (!slot.Takes(data)) done?.Invoke(OnPopulateState.NotPopulated);
        else Give(Lift(), slot, AutomaticTime, done);
    }

    /// <summary>A slot lets go of what lies in it.</summary>
    public void TakeBack(RectTransform item)
    {
        if (returnToOrigin) item.Owner.Destroy();
        else ReturnToOrigin(item);
    }

    /// <summary>Whatever is being dragged flies home.</summary>
    public void EndDrag()
    {
        if (dragRectTransform is { } item) ReturnToOrigin(item);
        dragRectTransform = null;
    }

    /// <summary>It is used up in a slot.</summary>
    public void Consume()
    {
        if (!returnToOrigin) away--;
    }

    /// <summary>Looks as the thing does, and does nothing.</summary>
    protected abstract RectTransform CreateCloneItem();

    protected void PickUp(PointerEvent pointer)
    {
        if (IsFree) Take(Lift(), pointer);
    }

    protected void Carry(PointerEvent pointer)
    {
        if (!isDragging || pointer.PointerId != fingerId) return;
        Vector2 finger = pointer.In(parentRectTransform);
        Rect screen = parentRectTransform.Rect;
        float highest = screen.Max.Y - (dragRectTransform!.Size.Y / 2);
        dragRectTransform.LocalPosition = new Vector3(finger.X, MathF.Min(finger.Y + (fingerOffset * screen.Height), highest), 0);
    }

    protected void Drop(PointerEvent pointer)
    {
        if (!isDragging || pointer.PointerId != fingerId) return;
        RectTransform item = dragRectTransform!;
        dragRectTransform = null;
        if (MovingUISlotGeneric<T>.FindUnder(item) is { } slot && slot.Takes(data))
        {
            Give(item, slot, DropTime, done: null);
        }
        else if (OnDropped?.Invoke(item) == true)
        {
            item.Owner.Destroy();
            away--;
        }
        else
        {
            ReturnToOrigin(item);
        }
    }

    protected override void OnDisabled() => EndDrag();

    /// <summary>Leaves its list, or lets a copy do so.</summary>
    RectTransform Lift()
    {
        RectTransform item = Owner.RectTransform;
        startingDragPos = item.Position;
        away++;
        if (duplicateDragging)
        {
            item = CreateCloneItem();
            item.Position = startingDragPos;
        }
        else
        {
            (originalParent, place) = (item.Parent, item.SiblingIndex);
            isMovable = false;
        }

        item.SetParent(parentRectTransform);
        return item;
    }

    void Take(RectTransform item, PointerEvent pointer)
    {
        item.SetParent(parentRectTransform);
        item.SetAsLast();
        dragRectTransform = item;
        fingerId = pointer.PointerId;
        Carry(pointer);
    }

    /// <param name="item">The thing itself, or its copy, which is gone then.</param>
    void ReturnToOrigin(RectTransform item, Action? done = null)
    {
        item.SetParent(parentRectTransform);
        item.SetAsLast();
        SoundManager.Play(currencyFlyBackSound);
        if (item != Transform)
        {
            Tween.Move(item, Transform, HomeTime).Ease(Ease.SineInOut).Then(() =>
            {
                item.Owner.Destroy();
                End();
            });
            return;
        }

        Tween.Move(item, startingDragPos, HomeTime).Ease(Ease.SineInOut).Then(() => Tween.Scale(item, 0, ShrinkTime).Ease(Ease.ExponentialIn).Then(() =>
        {
            item.SetParent(originalParent, keepWorld: false);
            item.SiblingIndex = place;
            item.LocalScale = Vector3.One;
            isMovable = true;
            Get<Graphic>()?.TakesPointer = true;
            End();
        }));

        void End()
        {
            away--;
            done?.Invoke();
            OnReturn?.Invoke();
            if (destroyAfterReturn && away == 0) Owner.Destroy();
        }
    }

    /// <summary>To a slot that takes it.</summary>
    void Give(RectTransform item, MovingUISlotGeneric<T> slot, float seconds, Action<OnPopulateState>? done)
    {
        if (!returnToOrigin)
        {
            Fly(item, slot, seconds, done);
            return;
        }

        slot.OnPopulateSlot(this, CreateCloneItem());
        ReturnToOrigin(item, () => done?.Invoke(OnPopulateState.Populated));
    }

    /// <summary>Until it has arrived the world takes no touches.</summary>
    void Fly(RectTransform item, MovingUISlotGeneric<T> slot, float seconds, Action<OnPopulateState>? done)
    {
        TouchControls.Instance?.EnableTouches(false);
        slot.Expect(this, item, Tween.Move(item, slot.Transform.Position, seconds).Ease(Ease.SineInOut).Then(() =>
        {
            TouchControls.Instance?.EnableTouches(true);
            if (slot == null)
            {
                ReturnToOrigin(item);
                done?.Invoke(OnPopulateState.NotPopulated);
                return;
            }

            slot.OnPopulateSlot(this, item);
            done?.Invoke(OnPopulateState.Populated);
        }));
    }
}
