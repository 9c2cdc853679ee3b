namespace Mollips.HatDecoration;

/// <summary>A sticker in the list: a finger pulls it out, scrolls the list, or taps it.</summary>
public sealed class StickerUI : Component, IPointerPress, IPointerDrag
{
    const float MostHeight = 192;

    public required Image picture;
    public required SceneObject lockGO;

    /// <summary>In screen points: so far aside at most, and so far up or down at least, takes the sticker.</summary>
    readonly Vector2 dragItemThreshold = new(60, 20);

    /// <summary>So far aside with so little up or down scrolls, and so far aside in any case.</summary>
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
        Vector2 moved = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (moved.X <= dragItemThreshold.X && moved.Y >= dragItemThreshold.Y)
        {
            dragState = DragStates.DRAGGING_ITEM;
            GameController.Instance!.OnClickSticker(index, pointer.Position);
        }
        else if ((moved.X >= dragScrollThreshold.X && moved.Y <= dragScrollThreshold.Y) || moved.X >= dragScrollThreshold.Z)
        {
            dragState = DragStates.DRAGGING_SCROLL;
            scrollRect.OnBeginDrag(pointer);
            scrollRect.OnDrag(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer) { }

    /// <summary>A tapped sticker appears on the hat.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (dragState == DragStates.DRAGGING_SCROLL) scrollRect.OnEndDrag(pointer);
        if (dragState != DragStates.NONE || !IsActiveAndEnabled) return;
        GameController.Instance!.OnClickSticker(index, GameController.Instance.FindPlaceOnHat());
    }

    protected override void Start() => scrollRect = HatUI.Instance!.stickerScrollRect;
}
