using Mollips;

namespace Tests;

/// <summary>The showroom with a place for each thing that a finger can drag.</summary>
public sealed class SlotTests : FreshKit
{
    readonly MovingUIInventoryItem[] things;
    readonly MovingUIInventoryItemSlot[] slots;

    public SlotTests()
    {
        StartStore();
        Scenes.Load("Showroom/Slots");
        Wait(0.5f);
        SceneObject screen = Scenes.Find<CanvasReferences>()!.Owner;
        things = [.. screen.GetAllInChildren<MovingUIInventoryItem>()];
        slots = [.. screen.GetAllInChildren<MovingUIInventoryItemSlot>()];
    }

    [Fact]
    public void A_drawing_lies_in_its_place_a_little_larger_and_flies_home_when_a_finger_takes_it_out()
    {
        (MovingUIInventoryItem drawing, MovingUIInventoryItemSlot slot) = (things[1], slots[1]);
        Vector3 home = drawing.Transform.Position;
        DragInto(drawing, slots[2]);
        Assert.Equal((false, home), (slots[2].isPopulated, drawing.Transform.Position));
        DragInto(drawing, slot);
        Assert.Equal((true, "1", false), (slot.isPopulated, slot.data!.key, slot.specialButton!.IsActive));
        Assert.Equal(slot.image.RectTransform.Size.X * 1.15f, drawing.Owner.RectTransform.Size.X * drawing.Transform.LocalScale.X, 0.1f);
        Drag(OnScreen(slot.Transform.Position), OnScreen(Vector3.Zero));
        Wait(1);
        Assert.Equal((false, true, home), (slot.isPopulated, slot.specialButton.IsActive, drawing.Transform.Position));
    }

    [Fact]
    public void What_leaves_its_likeness_is_home_again_and_costs_nothing()
    {
        (MovingUIInventoryItem heart, MovingUIInventoryItemSlot slot) = (things[3], slots[3]);
        Vector3 home = heart.Transform.Position;
        DragInto(heart, slot);
        Assert.Equal((true, home, 5), (slot.isPopulated, heart.Transform.Position, Amount(Currencies.Bolt)));
        slot.EatItem();
        Wait(0.5f);
        Assert.Equal((false, true, 5), (slot.isPopulated, heart.IsAlive(), Amount(Currencies.Bolt)));
    }

    [Fact]
    public void What_is_to_go_after_its_return_goes_and_is_the_players_again()
    {
        MovingUIInventoryItem token = things[4];
        DragInto(token, slots[4]);
        Assert.Equal((true, 4), (token.IsAlive(), Amount(Currencies.Token)));
        slots[4].ClearSlot();
        Wait(1);
        Assert.Equal((false, 5), (token.IsAlive(), Amount(Currencies.Token)));
    }

    static int Amount(string currency) => CurrencyManager.Instance!.GetCurrencyAmount(currency);

    /// <summary>Things hang a little above the finger.</summary>
    static void DragInto(MovingUIInventoryItem thing, MovingUIInventoryItemSlot slot)
    {
        Drag(OnScreen(thing.Transform.Position), OnScreen(slot.Transform.Position) - new Vector2(0, 72));
        Wait(1);
    }
}
