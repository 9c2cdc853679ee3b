namespace Mollips.HatDecoration;

/// <summary>A sticker in the list: a finger pulls it out, scrolls the list, or taps it.</summary>
public sealed class StickerUI : Component, IPointerPress, IPointerDrag
{
    const float MostHeight = 192;

    /// <summary>In screen points.</summary>
    const float TapLength = 50;

    public required Image picture;
    public required SceneObject lockGO;

    /// <summary>As <see cref="PullOrScroll"/> takes them.</summary>
    readonly Vector2 dragItemThreshold = new(60, 20);
    readonly Vector3 dragScrollThreshold = new(30, 20, 70);

    ScrollView scrollRect = null!;
    DragStates dragState;
    int index = -1;

    public bool isLocked { get; private set; }

    public void Show(int number, Sprite? sprite)
    {
        index = number;
        picture.Sprite = sprite;
        picture.SetNativeSize();
        Vector2 size = picture.RectTransform.Size;
        if (size.Y > MostHeight) picture.RectTransform.Size = size * (MostHeight / size.Y);
    }

    public void Lock(bool locked)
    {
        isLocked = locked;
        lockGO.SetActive(locked);
    }

    public void OnPointerDown(PointerEvent pointer) => dragState = DragStates.NONE;

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer)
    {
        if (dragState == DragStates.DRAGGING_SCROLL) scrollRect.OnDrag(pointer);
        if (dragState != DragStates.NONE) return;
        dragState = PullOrScroll.Decide(Vector2.Abs(pointer.Position - pointer.PressPosition), dragItemThreshold, dragScrollThreshold);
        if (dragState == DragStates.DRAGGING_ITEM)
        {
            GameController.Instance!.OnClickSticker(index, pointer.Position);
        }
        else if (dragState == DragStates.DRAGGING_SCROLL)
        {
            scrollRect.OnBeginDrag(pointer);
            scrollRect.OnDrag(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer) { }

    /// <summary>A tapped sticker appears on the hat.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (dragState == DragStates.DRAGGING_SCROLL) scrollRect.OnEndDrag(pointer);
        if (!IsTap(pointer) || !IsActiveAndEnabled) return;
        GameController.Instance!.OnClickSticker(index, GameController.Instance.FindPlaceOnHat());
    }

    protected override void Start() => scrollRect = HatUI.Instance!.stickerScrollRect;

    /// <summary>Who has pulled the sticker out only a little has tapped it, too.</summary>
    bool IsTap(PointerEvent pointer)
    {
        if (pointer.IsLost || dragState == DragStates.DRAGGING_SCROLL) return false;
        return dragState == DragStates.NONE || Vector2.Distance(pointer.Position, pointer.PressPosition) < TapLength;
    }
}
