using Mollips;

namespace Tests;

/// <summary>The bubble in which a story is paid for, in its showroom: a token, a star and a drawing.</summary>
public sealed class PaymentTests : FreshKit
{
    static readonly Vector2 sign = new(660, 260);

    static StoryTimeBuyUI Bubble => StoryTimeBuyUI.Instance!;

    public PaymentTests()
    {
        StartStore();
        Scenes.Load("Showroom/Payment");
        Wait(0.5f);
        Tap(sign);
        Wait(1.5f);
        Assert.True(Bubble.isOpen);
    }

    [Fact]
    public void Whoever_drums_on_its_sign_opens_the_bubble_once()
    {
        int sounds = 0;
        Bubble.Close();
        Wait(1);
        Mixer.Played += Count;
        for (int tap = 0; tap < 8; tap++) Tap(sign);
        Wait(1);
        Mixer.Played -= Count;
        Assert.Equal((true, 1), (Bubble.isOpen, sounds));

        void Count(Clip clip) => sounds += clip.Name.StartsWith("ui_open", StringComparison.Ordinal) ? 1 : 0;
    }

    [Fact]
    public void What_was_dragged_in_comes_back_when_the_bubble_closes_unpaid()
    {
        MovingUIInventoryItem token = Item(Currencies.Token);
        Drag(OnScreen(token.Transform.Position), OnScreen(Slot(0).Transform.Position) - new Vector2(0, 72));
        Wait(0.5f);
        Assert.Equal((true, 4), (Slot(0).isPopulated, Amount(Currencies.Token)));

        // A star is no token: it flies home.
        Drag(OnScreen(token.Transform.Position), OnScreen(Slot(1).Transform.Position) - new Vector2(0, 72));
        Wait(1);
        Assert.Equal((false, 4), (Slot(1).isPopulated, Amount(Currencies.Token)));
        Tap(new Vector2(1500, 300));
        Wait(1.5f);
        Assert.False(Bubble.isOpen);
        Assert.Equal(5, Amount(Currencies.Token));
    }

    [Fact]
    public void A_second_finger_does_not_keep_the_first_one_from_dropping_its_token()
    {
        Vector2 token = OnScreen(Item(Currencies.Token).Transform.Position), slot = OnScreen(Slot(0).Transform.Position) - new Vector2(0, 72);
        Carry(token, slot);
        Carry(token, token + new Vector2(100, 0), finger: 2);
        Input.Ended(1, slot);
        Input.Ended(2, token + new Vector2(100, 0));
        Wait(0.5f);
        Assert.Equal((true, 4), (Slot(0).isPopulated, Amount(Currencies.Token)));
    }

    [Fact]
    public void The_button_pays_everything_once()
    {
        Tap(OnScreen(Bubble.purchaseButton.Transform.Position));
        Tap(OnScreen(Bubble.purchaseButton.Transform.Position));
        Wait(3);
        Assert.False(Bubble.isOpen || Bubble.isMoving);
        Assert.Equal((4, 4, 5), (Amount(Currencies.Token), Amount(Currencies.Star), Amount(Currencies.Bolt)));
        Assert.True(TouchControls.Instance!.touchesEnabled);
    }

    [Fact]
    public void What_a_finger_takes_out_again_has_not_paid()
    {
        Tap(OnScreen(Bubble.purchaseButton.Transform.Position));
        WaitFor(() => Slot(0).isPopulated);
        Input.Began(1, OnScreen(Slot(0).Transform.Position));
        Wait(2);
        Input.Ended(1, OnScreen(Slot(0).Transform.Position));
        Wait(1);
        Assert.Equal((true, 5, 4), (Bubble.isOpen, Amount(Currencies.Token), Amount(Currencies.Star)));
    }

    [Fact]
    public void What_is_dropped_while_the_bubble_closes_flies_home()
    {
        Vector2 place = OnScreen(Bubble.Transform.Position) - new Vector2(0, 72);
        Carry(OnScreen(Item(Currencies.Token).Transform.Position), place);
        Bubble.Close();
        Wait(0.1f);
        Input.Ended(1, place);
        Wait(1);
        Assert.Equal(5, Amount(Currencies.Token));
    }

    [Fact]
    public void After_a_drawing_was_chosen_for_it_no_window_counts_as_open()
    {
        MinigameManager.Instance!.SetMinigameState(Minigame.Drawing, MinigameState.Unlocked, load: true);
        CraftedItemsManager.Instance!.AddCraftedItem(new CraftedDrawing { itemTexture = new Bitmap(256, 256).Show() }, save: true);
        CraftedItemSlot slot = Bubble.Owner.GetInChildren<CraftedItemSlot>()!;
        Tap(OnScreen(slot.Transform.Position));
        Wait(1);
        Assert.True(Bubble.drawingsSelectionPopUp.isOpen);
        Tap(OnScreen(Bubble.drawingsSelectionPopUp.Owner.GetInChildren<InventoryItemUI>()!.Transform.Position));
        Wait(1);
        Assert.Equal((true, true, false), (slot.IsPopulated(), Bubble.isOpen, Bubble.drawingsSelectionPopUp.isOpen));
        Bubble.Close();
        Wait(1);
        Assert.Null(UIManager.Instance!.GetActiveWindow());
    }

    static int Amount(string currency) => CurrencyManager.Instance!.GetCurrencyAmount(currency);

    static MovingUIInventoryItemSlot Slot(int index) => Bubble.Owner.GetAllInChildren<MovingUIInventoryItemSlot>()[index];

    static MovingUIInventoryItem Item(string currency) =>
        Bubble.tray!.GetAllInChildren<MovingUIInventoryItem>().First(item => item.data!.key == currency);
}
