namespace Mollips;

/// <summary>Builds the bubble in which stories are paid for, and below it the tray with what the player can pay with.</summary>
public static class StoryPaymentTemplate
{
    const float Spacing = 16, ItemSize = 120;

    static readonly Vector2 cell = new(150);

    /// <summary>Room for one unit of a currency.</summary>
    public static readonly Template CurrencySlot = new("price", static () =>
    {
        SceneObject slot = new("price", rect: true);
        slot.RectTransform.Size = cell;
        Image outline = Image.Draw(slot, Resources.Sprite("ui/cells/price")).At(0, 0);
        outline.TakesPointer = false;
        outline.Owner.SetActive(false);
        Image hole = Image.Draw(slot, Resources.Sprite("ui/cells/price")).At(0, 0);
        Image wanted = Controls.Element("wanted", slot, Vector2.Zero).Add(new Image { TakesPointer = false });
        slot.Add(new Button());
        slot.Add(new MovingUIInventoryItemSlot
        {
            image = wanted,
            slotImage = hole,
            specialButton = AddBadge(slot),
            outline = outline,
            OnSlotPopulatedSound = Sounds.Effect("ui_slot"),
        });
        return slot;
    });

    static readonly Template craftedSlot = new("crafted price", static () =>
    {
        SceneObject slot = new("crafted price", rect: true);
        slot.RectTransform.Size = cell;
        Image picture = Controls.Element("picture", slot, new Vector2(136, 143)).Add(new Image { KeepsAspect = true });
        SceneObject badge = AddBadge(slot);
        slot.Add(new Button());
        slot.Add(new UIButtonScaler { ScaleMin = 0.94f });
        slot.Add(new CraftedItemSlot { image = picture, specialButton = badge });
        return slot;
    });

    /// <param name="screen">What the bubble must stay on.</param>
    /// <param name="currencies">Those that lie in the tray.</param>
    public static StoryTimeBuyUI Build(SceneObject parent, SceneObject screen, DrawingsSelectionPopUp drawings, params string[] currencies)
    {
        SceneObject tray = BuildTray(parent, currencies);
        SceneObject bubble = Controls.Element("payment", parent, Vector2.Zero);
        (RectTransform body, RectTransform arrow, RectTransform shade) = PurchaseTemplate.BuildBubble(bubble, new Vector2(628, 208));
        SceneObject row = Controls.Element("row", body.Owner, Vector2.Zero);
        row.RectTransform.Stretch();
        StackLayout layout = row.Add(new StackLayout { Spacing = Spacing });
        Button button = Controls.RoundButton(Controls.Element("pay", row, cell), "ui/button-play").At(0, 0, scale: 1.3f);
        StoryTimeBuyUI window = bubble.Add(new StoryTimeBuyUI
        {
            canvasRect = screen.RectTransform,
            background = body,
            arrow = arrow,
            arrowShade = shade,
            requiredItemTemplate = CurrencySlot,
            requiredCraftedItemTemplate = craftedSlot,
            specialCreateDrawingImage = Resources.Sprite("ui/cells/create"),
            specialSelectDrawingImage = Resources.Sprite("ui/cells/select"),
            drawingImage = Resources.Sprite("ui/cells/price-drawing"),
            hatImage = Resources.Sprite("ui/cells/price-hat"),
            drawingsSelectionPopUp = drawings,
            purchaseButton = button,
            horizontalLayout = row.RectTransform,
            layout = layout,
            tray = tray,
            specialButtonClickSound = Sounds.Effect("ui_button"),
            playButtonClickSound = Sounds.Effect("ui_button_big"),
            openCloseSound = Sounds.Effect("ui_open"),
        });
        button.Clicked = window.OnPurchase;
        return window;
    }

    /// <summary>Lets fingers take a thing.</summary>
    /// <param name="hand">Holds what is on its way.</param>
    /// <param name="item">The thing, when it is more than its picture.</param>
    public static MovingUIInventoryItem MakeMovable(Image picture, InventoryItemData data, RectTransform hand, SceneObject? item = null) =>
        (item ?? picture.Owner).Add(new MovingUIInventoryItem
        {
            data = data,
            parentRectTransform = hand,
            itemImage = picture,
            pickSound = Sounds.Effect("ui_pick"),
            currencyBackSound = Sounds.Effect("ui_place"),
            currencyFlyBackSound = Sounds.Effect("ui_remove"),
        });

    static SceneObject AddBadge(SceneObject slot)
    {
        SceneObject badge = Controls.Element("badge", slot, Vector2.Zero).At(50, -48);
        badge.Add(new Image { TakesPointer = false });
        return badge;
    }

    /// <summary>As wide as what lies in it; it reaches a little below the edge of the screen.</summary>
    static SceneObject BuildTray(SceneObject parent, string[] currencies)
    {
        const float Depth = 40, Rim = 40;
        Vector2 size = new((2 * Rim) + (currencies.Length * (ItemSize + Spacing)) - Spacing, 190);
        SceneObject tray = Controls.Element("tray", parent, size).At(0, (size.Y / 2) - Depth, corner: new Vector2(0.5f, 0));
        Image ground = Image.Draw(tray, Resources.Sprite("ui/tray/tray")).At(0, 0);
        ground.Edge = 60;
        ground.RectTransform.Size = size;
        SceneObject view = Controls.Element("view", tray, size - new Vector2(Rim, 0)), list = Controls.Element("list", view, size - new Vector2(2 * Rim, 0));
        list.Add(new StackLayout { Spacing = Spacing, Alignment = new Vector2(0, 0.5f) });
        ScrollView scroll = view.Add(new ScrollView { Content = list.RectTransform, IsHorizontal = true, IsVertical = false });
        RectTransform hand = Controls.Element("in hand", parent, Vector2.Zero).RectTransform.Stretch();
        foreach (string currency in currencies) AddCurrency(list, scroll, hand, currency);
        return tray;
    }

    static void AddCurrency(SceneObject list, ScrollView scroll, RectTransform hand, string currency)
    {
        const float SocketSize = 1.2f;
        Artwork? parts = Resources.Drawing("ui/star-bar");
        Vector2 middle = (parts?.Mark("token") ?? default) * 100;
        SceneObject item = Controls.Element(currency, list, new Vector2(ItemSize)), socket = Controls.Element("socket", item, Vector2.Zero).At(0, 14, SocketSize);
        Image.Draw(socket, parts?.Sprite("socket")).At(0, 0);
        Image picture = Image.Draw(socket, Resources.Sprite("ui/currencies/" + currency)).At(0, 0);
        Image badge = Image.Draw(socket, parts?.Sprite("badge"));
        badge.RectTransform.AnchoredPosition -= middle;
        badge.Edge = 19;
        InventoryItemUI amount = item.Add(new InventoryItemUI
        {
            itemImage = picture,
            itemCountImage = badge,
            Text = Controls.Write(badge.Owner, new Vector2(0, -0.08f), "0", 24, Controls.Milk),
        });
        item.Add(new CurrencyCell { currency = currency, cell = amount });
        MovingUIInventoryItem movable = MakeMovable(picture, new InventoryItemData(currency, ItemType.Currency), hand, item);
        movable.duplicateDragging = true;
        movable.scrollRect = scroll;
    }

    /// <summary>Shows how much of its currency there is.</summary>
    sealed class CurrencyCell : Component
    {
        public required string currency;
        public required InventoryItemUI cell;

        protected override void Start()
        {
            cell.SetCurrencyName(currency);
            cell.Init(ItemType.Currency);
        }
    }
}
