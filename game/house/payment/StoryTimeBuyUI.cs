using System.Globalization;

namespace Mollips;

/// <summary>
/// The bubble in which a story is paid for. Its price stands there piece by piece; the player drags it in from the tray, or lets the
/// button do it.
/// </summary>
public sealed class StoryTimeBuyUI : GenericPurchasePopUp
{
    const int MAX_ITEMS = 3;

    static readonly Vector2 overlap = new(8, 3);
    static readonly Colour missing = Colour.Parse("#FF5A5A");

    /// <summary>Places for one unit of a currency, and for something that the player has made.</summary>
    public required Template requiredItemTemplate, requiredCraftedItemTemplate;

    /// <summary>On an empty place: paint one, or choose one.</summary>
    public Sprite? specialCreateDrawingImage, specialSelectDrawingImage;

    public Sprite? drawingImage, hatImage;
    public required DrawingsSelectionPopUp drawingsSelectionPopUp;
    public required Button purchaseButton;

    /// <summary>Holds the places and, last, the button.</summary>
    public required RectTransform horizontalLayout;

    public required StackLayout layout;

    /// <summary>What the player can pay with; it comes and goes with the bubble.</summary>
    public SceneObject? tray;

    public SoundItem? specialButtonClickSound, playButtonClickSound;

    readonly Colour defaultColor = Colour.White;
    readonly List<SceneObject> spawnedObjects = [];
    Action<bool>? onPurchase;
    string STKey = "";
    bool isPaid;

    public static StoryTimeBuyUI? Instance { get => field.Living(); private set; }

    IEnumerable<MovingUIInventoryItemSlot> CurrencySlots => spawnedObjects.Select(static slot => slot.Get<MovingUIInventoryItemSlot>()).OfType<MovingUIInventoryItemSlot>();

    IEnumerable<CraftedItemSlot> CraftedSlots => spawnedObjects.Select(static slot => slot.Get<CraftedItemSlot>()).OfType<CraftedItemSlot>();

    /// <param name="onPurchase">Told true when everything is paid: the caller begins the story. False when the bubble closes without.</param>
    public void Open(StoryTimeScriptableObject story, string stKey, Action<bool> onPurchase)
    {
        ActionHintManager.Instance?.HideHints();
        if (HouseController.Instance is { isMollipBeingDragged: true } || HatchingUI.Instance is { IsLit: true } || Camera.Main is not { } camera)
        {
            StoryTimeManager.Instance?.ClearDrawingsList();
            onPurchase(false);
            return;
        }

        if (isOpen || isMoving)
        {
            CloseWindow(() => Open(story, stKey, onPurchase));
            return;
        }

        TouchControls.Instance?.CancelAllTouches();
        UIManager.Instance?.GetActiveWindow()?.Close();
        (STKey, this.onPurchase, isPaid) = (stKey, onPurchase, false);
        Owner.SetActive(true);
        tray?.SetActive(true);
        purchaseButton.IsInteractable = true;
        SetUpStoryBuy(story);
        UpdatePosition(camera.ToViewport(story.hintPos).XY(), overlap, overrideDistances: false);
        Grow();
    }

    /// <summary>Fills what is still missing, as far as the player has it.</summary>
    public void OnPurchase()
    {
        if (isPaid || isMoving || transitioning) return;
        SoundManager.Play(playButtonClickSound);
        purchaseButton.IsInteractable = false;
        AutomaticAddNeededItems(0);
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        onFinishOpening += CheckForAutoFillItems;
    }

    protected override void Start()
    {
        base.Start();
        tray?.SetActive(false);
    }

    /// <summary>What has not paid for a story goes back to the player.</summary>
    protected override void OnClosing()
    {
        SavedInfoManager.Instance?.SetInfo(STKey, "");
        MinigameManager.Instance?.SetMinigameInstructions("");
        if (!isPaid)
        {
            StoryTimeManager.Instance?.ClearDrawingsList();
            foreach (MovingUIInventoryItemSlot slot in CurrencySlots) slot.ClearSlot();
            foreach (CraftedItemSlot slot in CraftedSlots) slot.ClearSlot();
        }

        // What a finger still drops over them flies home.
        foreach (MovingUIInventoryItemSlot slot in CurrencySlots) slot.Enabled = false;

        Action<bool>? answer = onPurchase;
        onPurchase = null;
        answer?.Invoke(isPaid);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        tray?.SetActive(false);
    }

    bool CheckIfAllItemsArePaid() =>
        CurrencySlots.All(static slot => slot is { isPopulated: true, isLifted: false }) && CraftedSlots.All(static slot => slot.IsPopulated());

    void SetUpStoryBuy(StoryTimeScriptableObject story)
    {
        foreach (SceneObject slot in spawnedObjects) slot.Destroy();
        spawnedObjects.Clear();
        Log.Info("story " + story.flowName);
        foreach (StoryTimePriceRequirement part in story.price)
        {
            if (part.value == "" || part.type == StoryTimePriceRequirementType.Ad) continue;
            StoryTimePrice price = part.type == StoryTimePriceRequirementType.Currency ? new StoryTimePrice(part.value) : default;
            for (int left = Math.Max(price.amount, part.type == StoryTimePriceRequirementType.CraftedItem ? 1 : 0); left > 0; left--)
            {
                if (spawnedObjects.Count == MAX_ITEMS) break;
                if (part.type == StoryTimePriceRequirementType.Currency) AddCurrencySlot(price.currency.name);
                else AddCraftedSlot(part);
            }
        }

        purchaseButton.Transform.Parent!.SetAsLast();
        float width = purchaseButton.Transform.Parent.Owner.RectTransform.Size.X
            + spawnedObjects.Sum(slot => slot.RectTransform.Size.X + layout.Spacing);
        background.Size = background.Size with { X = width };
    }

    void AddCurrencySlot(string currency)
    {
        SceneObject holder = requiredItemTemplate.Copy(horizontalLayout.Owner);
        MovingUIInventoryItemSlot slot = holder.Get<MovingUIInventoryItemSlot>()!;
        slot.data = new InventoryItemData(currency, ItemType.Currency);
        slot.SetImage(CurrencyManager.Instance?.Data.GetValue(currency).spriteSlot);
        slot.onPopulateSlotEvent = (_, _) => EndIfPaid();
        holder.Get<Button>()!.Clicked = () =>
        {
            if (!slot.isPopulated && !isMoving) SoundManager.Play(specialButtonClickSound);
        };
        spawnedObjects.Add(holder);
    }

    void AddCraftedSlot(StoryTimePriceRequirement part)
    {
        (ItemType kind, TemplateType template, _) = part.ReadCraftedItem();
        SceneObject holder = requiredCraftedItemTemplate.Copy(horizontalLayout.Owner);
        CraftedItemSlot slot = holder.Get<CraftedItemSlot>()!;
        slot.ItemData = new InventoryItemData("", kind, template);
        slot.SetImage(kind == ItemType.Hat ? hatImage : drawingImage, defaultColor);
        slot.SetSpecialImage(CountFree(kind, template) > 0 ? specialSelectDrawingImage : specialCreateDrawingImage);
        slot.ActivateSpecialImage(true);
        slot.onPopulateSlotEvent = OnCraftedItemPopulateSlot;
        holder.Get<Button>()!.Clicked = () => OnClickCraftedSlot(slot);
        spawnedObjects.Add(holder);
    }

    static int CountFree(ItemType kind, TemplateType template) => CraftedItemsManager.Instance?.GetFreeCraftedItemsCount(kind, template) ?? 0;

    /// <summary>Leads to where such a thing is made, or to the drawings that there are.</summary>
    void OnClickCraftedSlot(CraftedItemSlot slot)
    {
        if (isMoving || isPaid || transitioning || slot.ItemData is not { } wanted) return;
        Minigame workshop = wanted.itemType == ItemType.Hat ? Minigame.HatDecoration : Minigame.Drawing;
        if (MinigameManager.Instance is not { } games || games.GetMinigameState(workshop) != MinigameState.Unlocked) return;
        SoundManager.Play(specialButtonClickSound);
        if (wanted.itemType == ItemType.Drawing && CountFree(wanted.itemType, wanted.drawingTemplate) > 0)
        {
            drawingsSelectionPopUp.Open(STKey, slot, slot.Transform.Position.XY());
            return;
        }

        // What is in the slots returns to the player with the house, and from there into the slots.
        IEnumerable<string> paid = CurrencySlots.Where(static place => place.isPopulated).Select(static place => place.data!.key);
        SavedInfoManager.Instance?.SetInfo(STKey, string.Join(';', paid));
        string instructions = wanted.itemType == ItemType.Hat ? "" : $"{STKey};{(int)wanted.drawingTemplate}";
        transitioning = games.LoadMinigame(workshop, instructions, didMinigameRestart: false);
    }

    void OnCraftedItemPopulateSlot(CraftedItemSlot slot, InventoryItemData item)
    {
        if (item.itemType == ItemType.Drawing && StoryTimeManager.Instance is { } stories)
        {
            stories.ClearDrawingsList();
            stories.AddDrawing(int.Parse(item.key, CultureInfo.InvariantCulture));
        }

        EndIfPaid();
    }

    /// <summary>The player has been away for what was missing: it is put in, with what was there before.</summary>
    void CheckForAutoFillItems()
    {
        if (MinigameManager.Instance is { } games && !string.IsNullOrWhiteSpace(games.minigameInstructions))
        {
            if (games.GetMinigameCreations(games.minigameInstructions.Split(';')[0]) is [int made, ..]
                && CraftedItemsManager.Instance?.GetCraftedItemDrawing(made) is { } drawing)
            {
                foreach (CraftedItemSlot slot in CraftedSlots.Where(static slot => slot.ItemData is { itemType: ItemType.Drawing }).ToArray())
                {
                    slot.PopulateSlot(made.ToString(CultureInfo.InvariantCulture), ItemType.Drawing, drawing.drawingTemplate);
                }
            }

            games.SetMinigameInstructions("");
        }

        foreach (string currency in (SavedInfoManager.Instance?.GetInfo(STKey) ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            Log.Warning("adding " + currency);
            CurrencySlots.FirstOrDefault(slot => !slot.isPopulated && !slot.isBeingPopulated && slot.data!.key == currency)?.AutoPopulateSlot(null);
        }

        SavedInfoManager.Instance?.SetInfo(STKey, "");
    }

    /// <summary>One after the other. It stops at the first that the player has not.</summary>
    void AutomaticAddNeededItems(int index)
    {
        // It may have been closed meanwhile.
        if (isPaid || !isOpen || isMoving) return;
        if (index == spawnedObjects.Count)
        {
            EndIfPaid();
            purchaseButton.IsInteractable = !isPaid;
            return;
        }

        if (spawnedObjects[index].Get<MovingUIInventoryItemSlot>() is { } place)
        {
            if (place.isPopulated)
            {
                AutomaticAddNeededItems(index + 1);
            }
            else if (place.isBeingPopulated || MovingUIInventoryItem.Find(place.data) is null)
            {
                if (!place.isBeingPopulated) CallForMore(place);
                purchaseButton.IsInteractable = true;
            }
            else
            {
                place.AutoPopulateSlot(_ => AutomaticAddNeededItems(index + 1));
            }

            return;
        }

        CraftedItemSlot slot = spawnedObjects[index].Get<CraftedItemSlot>()!;
        InventoryItemData wanted = slot.ItemData!;
        if (!slot.IsPopulated())
        {
            if (CraftedItemsManager.Instance?.GetAllFreeCraftedItems(wanted.itemType, wanted.drawingTemplate) is not [CraftedItemBase free, ..])
            {
                purchaseButton.IsInteractable = true;
                return;
            }

            slot.PopulateSlot(free.itemID.ToString(CultureInfo.InvariantCulture), wanted.itemType, wanted.drawingTemplate);
        }

        AutomaticAddNeededItems(index + 1);
    }

    static void CallForMore(MovingUIInventoryItemSlot place)
    {
        place.Highlight(missing);
        place.AnimateHighlight();
    }

    /// <summary>The world stays deaf: the story that begins now takes over.</summary>
    void EndIfPaid()
    {
        if (isPaid || !CheckIfAllItemsArePaid()) return;
        isPaid = true;
        purchaseButton.IsInteractable = false;
        foreach (MovingUIInventoryItemSlot slot in CurrencySlots) slot.EatItem();
        TouchControls.Instance?.EnableTouches(false);
        CloseWindow(then: null);
    }
}
