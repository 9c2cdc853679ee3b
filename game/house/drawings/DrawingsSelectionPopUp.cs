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
    public SoundItem? newDrawingClickSound;

    /// <summary>The row of cells, which scrolls in the bubble.</summary>
    public required RectTransform itemsHolder;

    readonly List<InventoryItemUI> craftedItems = [];

    /// <summary>The frame that it serves, or -1 and a story's slot.</summary>
    int currentSlot = -1;
    CraftedItemSlot? currentCraftedSlot;
    string currentStoryKey = "";
    Vector2 currentPosition;
    Routine? filling;

    TemplateType CurrentTemplate => currentCraftedSlot is { } slot
        ? slot.itemData?.drawingTemplate ?? TemplateType.Picture
        : HouseDrawingsController.Instance?.GetSlotByIndex(currentSlot)?.defaultTemplate ?? TemplateType.Picture;

    /// <param name="position">In the world; it points there.</param>
    public void Open(string storyKey, CraftedItemSlot slot, Vector2 position) =>
        Open(storyKey, -1, slot, position, $"clicked on story drawing story key: {storyKey}");

    /// <param name="drawingSlotID">A frame in the house.</param>
    /// <param name="position">In the world; it points there.</param>
    public void Open(int drawingSlotID, Vector2 position) => Open("", drawingSlotID, null, position, $"clicked on drawing slot {drawingSlotID} ");

    /// <summary>Takes the player to the colouring book; what is painted there comes back to the same place.</summary>
    public void OnPressNewDrawingButton(bool playSound)
    {
        if (transitioning) return;
        if (playSound) SoundManager.Play(newDrawingClickSound);
        string place = currentCraftedSlot is null ? currentSlot.ToString(CultureInfo.InvariantCulture) : currentStoryKey;
        transitioning = MinigameManager.Instance?.LoadMinigame(Minigame.Drawing, $"{place};{(int)CurrentTemplate}", false) ?? false;
    }

    void OnClickDrawing(int itemID)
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

    void Open(string storyKey, int drawingSlotID, CraftedItemSlot? slot, Vector2 position, string note)
    {
        if (HouseController.Instance is { isMollipBeingDragged: true } || Camera.Main is not { } camera) return;
        if (isMoving || isOpen)
        {
            CloseWindow(() => Open(storyKey, drawingSlotID, slot, position, note));
            return;
        }

        Log.Info(note);
        (currentStoryKey, currentSlot, currentCraftedSlot) = (storyKey, drawingSlotID, slot);
        TouchControls.Instance?.CancelAllTouches();
        currentPosition = camera.ToViewport(position.At(0)).XY();
        Owner.SetActive(true);
        if (!Fill())
        {
            Owner.SetActive(false);
            return;
        }

        Grow();
    }

    /// <returns>False when there is nothing to choose from: the player paints something at once.</returns>
    bool Fill()
    {
        filling?.Stop();
        foreach (InventoryItemUI cell in craftedItems) cell.Owner.Destroy();
        craftedItems.Clear();
        Queue<CraftedItemBase> free = new(CraftedItemsManager.Instance?.GetAllFreeCraftedItems(ItemType.Drawing, CurrentTemplate) ?? []);
        while (craftedItems.Count <= MostInView && free.TryDequeue(out CraftedItemBase? item)) AddItem(item);
        if (craftedItems.Count == 0)
        {
            OnPressNewDrawingButton(playSound: false);
            return false;
        }

        NewLength();
        itemsHolder.AnchoredPosition = Vector2.Zero;
        filling = Run(AddOthers(free));
        return true;
    }

    /// <summary>Those that nobody sees yet are read from the disk one by one.</summary>
    IEnumerator<Wait> AddOthers(Queue<CraftedItemBase> items)
    {
        while (items.TryDequeue(out CraftedItemBase? item))
        {
            yield return Wait.NextFrame;
            AddItem(item);
            NewLength();
        }
    }

    /// <summary>The bubble shows three drawings and a little of the next.</summary>
    void NewLength()
    {
        int count = craftedItems.Count;
        float button = newDrawingButton.Size.X, spacing = horizontalLayoutGroup.Spacing;
        float row = button + (count * (cellSize.X + spacing));
        float most = button + (MostInView * cellSize.X) + (Math.Min(count, MostInView + 1) * spacing) + 10;
        itemsHolder.Size = itemsHolder.Size with { X = row };
        background.Size = background.Size with { X = Math.Clamp(row - backgroundSide, 200, most) };
        UpdatePosition(currentPosition, overlap, overrideDistances: false);
    }

    /// <summary>One whose file is damaged is left out.</summary>
    void AddItem(CraftedItemBase item)
    {
        if (item.GetItemSprite() is not { } sprite) return;
        InventoryItemUI cell = cellTemplate.Copy(itemsHolder.Owner).Get<InventoryItemUI>()!;
        cell.Init(ItemType.Drawing, cellSize);
        cell.SetCraftedItemSprite(sprite);
        cell.itemImage.RectTransform.Size = new Vector2(170);
        cell.Get<Button>()!.Clicked = () => OnClickDrawing(item.itemID);
        craftedItems.Add(cell);
    }
}
