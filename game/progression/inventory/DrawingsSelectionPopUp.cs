using System.Globalization;

namespace Mollips;

/// <summary>
/// Offers the drawings that hang nowhere, and a new one, for a frame in the house or for a story. A new one is painted and comes back.
/// </summary>
public sealed class DrawingsSelectionPopUp : GenericPurchasePopUp
{
    const int MostInView = 3;

    static readonly Vector2 cellSize = new(220, 228), overlap = new(8, 20);

    /// <summary>An <see cref="InventoryItemUI"/> that is a button.</summary>
    public required Template cellTemplate;
    public required RectTransform newDrawingButton;
    public required StackLayout horizontalLayoutGroup;
    public SoundItem? newDrawingClickSound, openCloseSound;

    readonly List<InventoryItemUI> craftedItems = [];

    /// <summary>The frame that it serves, or -1 and a story's slot.</summary>
    int currentSlot = -1;
    CraftedItemSlot? currentCraftedSlot;
    string currentStoryKey = "";
    Vector2 currentPosition;
    bool isClosingInMotion, transitioning;

    TemplateType CurrentTemplate => currentCraftedSlot is { } slot
        ? slot.itemData?.drawingTemplate ?? TemplateType.Picture
        : HouseDrawingsController.Instance?.GetSlotByIndex(currentSlot)?.defaultTemplate ?? TemplateType.Picture;

    /// <param name="position">In the world; it points there.</param>
    public void Open(string storyKey, CraftedItemSlot slot, Vector2 position) =>
        Open(storyKey, -1, slot, position, $"clicked on story drawing story key: {storyKey}");

    /// <param name="drawingSlotID">A frame in the house.</param>
    /// <param name="position">In the world; it points there.</param>
    public void Open(int drawingSlotID, Vector2 position) => Open("", drawingSlotID, null, position, $"clicked on drawing slot {drawingSlotID} ");

    public override void Close() => CloseWindow();

    public void CloseWindow()
    {
        if (isMoving && !isOpen) Shrink(inMotion: true, null);
        else if (isOpen && !isMoving) Shrink(inMotion: false, null);
    }

    /// <summary>Takes the player to the colouring book; what is painted there comes back to the same place.</summary>
    public void OnPressNewDrawingButton(bool playSound)
    {
        if (transitioning) return;
        if (playSound) SoundManager.Play(newDrawingClickSound);
        string place = currentCraftedSlot is null ? currentSlot.ToString(CultureInfo.InvariantCulture) : currentStoryKey;
        transitioning = MinigameManager.Instance?.LoadMinigame(Minigame.Drawing, $"{place};{(int)CurrentTemplate}", false) ?? false;
    }

    public void OnClickDrawing(int itemID)
    {
        if (currentCraftedSlot is { } slot)
        {
            slot.PopulateSlot(itemID.ToString(CultureInfo.InvariantCulture), ItemType.Drawing, CurrentTemplate);
            Close();
            return;
        }

        HouseDrawingsController.Instance?.AddDrawingToSlot(currentSlot, itemID, true, false, false, didAdd =>
        {
            if (!didAdd) return;
            SoundManager.Play(HouseDrawingsController.Instance.drawingHangSound);
            Close();
        });
    }

    protected override void Start()
    {
        rectTransform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    protected override void OnEnabled() => TouchControls.Instance?.TouchBeganEvent += OnTouchBegan;

    protected override void OnDisabled() => TouchControls.Instance?.TouchBeganEvent -= OnTouchBegan;

    void Open(string storyKey, int drawingSlotID, CraftedItemSlot? slot, Vector2 position, string note)
    {
        if (HouseController.Instance is { isMollipBeingDragged: true } || Camera.Main is not { } camera) return;
        if (isMoving || isOpen)
        {
            Shrink(inMotion: isMoving, () => Open(storyKey, drawingSlotID, slot, position, note));
            return;
        }

        Log.Info(note);
        (currentStoryKey, currentSlot, currentCraftedSlot) = (storyKey, drawingSlotID, slot);
        TouchControls.Instance?.ClearAllTouches("");
        currentPosition = camera.ToViewport(position.At(0)).XY();
        Owner.SetActive(true);
        if (!Fill())
        {
            Owner.SetActive(false);
            return;
        }

        SoundManager.Play(openCloseSound);
        isMoving = true;
        isClosingInMotion = false;
        UIManager.Instance?.SetActiveDrawingWindow(this, false);
        scaleTween.Cancel();
        scaleTween = Tween.Scale(rectTransform, 1, tweenSpeed).Ease(Ease.ExponentialOut).Then(() =>
        {
            isOpen = true;
            isMoving = false;
            onFinishOpening?.Invoke();
        });
    }

    /// <returns>False when there is nothing to choose from: the player paints something at once.</returns>
    bool Fill()
    {
        foreach (InventoryItemUI cell in craftedItems) cell.Owner.Destroy();
        craftedItems.Clear();
        foreach (CraftedItemBase item in CraftedItemsManager.Instance?.GetAllFreeCraftedItems(ItemType.Drawing, CurrentTemplate) ?? [])
        {
            if (item.GetItemSprite() is { } sprite) AddItem(item.itemID, sprite);
        }

        if (craftedItems.Count == 0)
        {
            OnPressNewDrawingButton(playSound: false);
            return false;
        }

        float spacing = horizontalLayoutGroup.Spacing, button = newDrawingButton.Size.X;
        float row = (cellSize.X * craftedItems.Count) + button + (spacing * craftedItems.Count);
        float most = (cellSize.X * MostInView) + button + (spacing * Math.Min(craftedItems.Count, MostInView + 1)) + 10;
        background.Size = background.Size with { X = Math.Clamp(row - backgroundSide.Size.X, 200, most) };
        itemsHolder.Size = itemsHolder.Size with { X = row };
        itemsHolder.AnchoredPosition = Vector2.Zero;
        UpdatePosition(currentPosition, overlap, overrideDistances: false);
        return true;
    }

    void AddItem(int itemID, Sprite sprite)
    {
        InventoryItemUI cell = cellTemplate.Copy(itemsHolder.Owner).Get<InventoryItemUI>()!;
        cell.Init(ItemType.Drawing, cellSize);
        cell.SetCraftedItemSprite(sprite);
        cell.itemImage.RectTransform.Size = new Vector2(170);
        cell.Get<Button>()!.Clicked = () => OnClickDrawing(itemID);
        craftedItems.Add(cell);
    }

    void Shrink(bool inMotion, Action? onFinishClosing)
    {
        isClosingInMotion = inMotion;
        isMoving = true;
        UIManager.Instance?.RemoveActiveDrawingWindowWithoutClose();
        scaleTween.Cancel();
        SoundManager.Play(openCloseSound);
        scaleTween = Tween.Scale(rectTransform, 0, tweenSpeed / 2).Ease(Ease.CircularOut).Then(() =>
        {
            isOpen = isMoving = false;
            Owner.SetActive(false);
            onFinishClosing?.Invoke();
        });
    }

    /// <summary>A touch anywhere else closes it.</summary>
    void OnTouchBegan(TouchInput touch)
    {
        if (isOpen != isMoving && !isClosingInMotion && touch.type != TouchInput.TOUCH_TYPE.UI) Close();
    }
}
