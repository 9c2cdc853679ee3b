using Mollips;
using Quillotar;
using static Mollips.TemplateType;

namespace Tests;

public sealed class DrawingSlotTests : HouseVisit
{
    const string Key = HouseDrawingsController.DrawingSlotsString;

    public DrawingSlotTests()
    {
        Own(6);
        SavedData.SetString("Unlocked_Minigames", "|1;1");
    }

    static HouseDrawingsController Walls => HouseDrawingsController.Instance!;

    static CraftedItemsManager Items => CraftedItemsManager.Instance!;

    [Fact]
    public void A_drawing_keeps_its_frame_while_the_room_sleeps_and_shows_when_it_wakes()
    {
        // Drawing 7 is gone, drawing 1 belongs into another frame, and drawing 0 hangs in a room that sleeps.
        Enter();
        int asleep = Draw(Picture), other = Draw(Picture);
        (Slot(0).data.craftedItemID, Slot(1).data.craftedItemID, Slot(3).data.craftedItemID) = (7, other, asleep);
        Restart();
        Assert.Equal([-1, -1, -1, asleep, -1, -1], Walls.drawingSlots.Select(static item => item.slot.data.craftedItemID));
        Assert.Equal((3, -1), (Items.GetCraftedItemDrawing(asleep)!.houseSpot, Items.GetCraftedItemDrawing(other)!.houseSpot));
        Assert.NotNull(Slot(0).spriteRend.Sprite);
        Assert.Null(Slot(3).spriteRend.Sprite);
        World.Pause(true);
        World.Pause(false);
        Assert.Equal(
            $"-1;0;False;True|-1;1;False;True|-1;2;False;True|{asleep};0;False;True|-1;2;False;True|-1;1;False;True", SavedData.GetString(Key));

        House.rooms.Find(static room => room.GetRoomKey() == "LivingRoom")!.roomUnlockData.activeAfterStorytime.name = "07 nap";
        StoryTimeManager.Instance!.SetStoryTimeAsFinished("07 nap", giveStickerImmediately: false);
        House.CalculateSTBounds("");
        Wait(0.1f);
        Assert.Equal(Items.GetCraftedItemDrawing(asleep)!.GetItemSprite(), Slot(3).spriteRend.Sprite);
    }

    [Fact]
    public void Drawings_for_the_house_find_a_place_and_the_view_goes_there()
    {
        Enter();
        LookAt(-10);
        int first = Draw(Picture), second = Draw(Picture);
        List<bool> answers = [];
        Walls.AddDrawingToRandomSlot(first, answers.Add);
        Assert.Empty(answers);
        Wait(2);
        Assert.Equal([true], answers);
        Assert.Equal((first, 0), (Slot(0).data.craftedItemID, Items.GetCraftedItemDrawing(first)!.houseSpot));
        Assert.InRange(Camera.Main!.Transform.Position.X, -60, -50);

        // The other frames for pictures sleep.
        Walls.AddDrawingToRandomSlot(second, answers.Add);
        Assert.Equal((second, -1), (Slot(0).data.craftedItemID, Items.GetCraftedItemDrawing(first)!.houseSpot));
        Walls.AddDrawingToSlot(3, first, true, false, true, answers.Add);
        Walls.AddDrawingToSlot(1, first, true, false, true, answers.Add);
        Walls.AddDrawingToRandomSlot(99, answers.Add);
        Assert.Equal([true, true, false, false, false], answers);
    }

    [Fact]
    public void A_story_opens_a_closed_frame_and_hides_the_empty_ones_while_it_plays()
    {
        Enter();
        Walls.LockSlot(0, true);
        Assert.Null(Slot(0).spriteRend.Sprite);
        int drawing = Draw(Picture);
        Walls.AddDrawingToSlot(0, drawing, true, false, false, null);
        Assert.Equal(-1, Slot(0).data.craftedItemID);
        Walls.ShowDrawingSlots(false, true);
        Assert.Null(Slot(1).spriteRend.Sprite);
        drawing = Items.CreateDefaultDrawing();
        Walls.AddDrawingToSlot(0, drawing, false, true, false, null);
        Assert.Equal(Items.GetCraftedItemDrawing(drawing)!.GetItemSprite(), Slot(0).spriteRend.Sprite);
        Assert.StartsWith($"{drawing};0;False;True|", SavedData.GetString(Key));
    }

    [Fact]
    public void Taps_take_a_drawing_down_and_hang_another_up()
    {
        Enter();
        int[] drawings = [Draw(Picture), Draw(Picture), Draw(Picture), Draw(Picture), Draw(Picture), Draw(Book)];
        Walls.AddDrawingToSlot(0, drawings[0], true, false, false, null);
        DrawingsSelectionPopUp picker = Walls.drawingsSelectionPopUp!;
        LookAt(Slot(0).Transform.Position.X + 3);
        Tap(OnScreen(Slot(0).Transform.Position));
        Wait(0.5f);
        Assert.Equal((true, 926), (picker.isOpen, picker.background.Size.X));
        Assert.Equal(4, Cells().Count);

        // A finger also scrolls them that begins between two.
        Vector2 between = OnScreen((Cells()[0].Transform.Position + Cells()[1].Transform.Position) / 2);
        Drag(between, between - new Vector2(200, 0));
        Assert.InRange(picker.itemsHolder.AnchoredPosition.X, -300, -50);

        // The world closes it; another frame makes it come again, with what fits there.
        Tap(new Vector2(800, 100));
        Wait(0.5f);
        Assert.False(picker.Owner.IsActive);
        Tap(OnScreen(Slot(0).Transform.Position));
        Wait(0.5f);
        picker.Open(1, Slot(1).Transform.Position.XY());
        Wait(1);
        Assert.True(picker.isOpen);
        Assert.Single(Cells());

        Tap(OnScreen(Cells()[0].Transform.Position));
        Wait(0.5f);
        Assert.Equal((drawings[5], false), (Slot(1).data.craftedItemID, picker.Owner.IsActive));
        Tap(OnScreen(Slot(0).Transform.Position));
        Wait(0.5f);
        Tap(OnScreen(Cells()[1].Transform.Position));
        Wait(0.5f);
        Assert.Equal((drawings[2], -1), (Slot(0).data.craftedItemID, Items.GetCraftedItemDrawing(drawings[0])!.houseSpot));

        List<InventoryItemUI> Cells() => picker.Owner.GetAllInChildren<InventoryItemUI>();
    }

    [Fact]
    public void A_drawing_on_the_wall_is_none_that_a_story_can_have()
    {
        const string Story = "1_story";
        new StoryTimeManagerData
        {
            storyTimeDict = [new(Story, new() { price = [new(StoryTimePriceRequirementType.CraftedItem, "0")] })],
        }.Enable();
        Enter();
        Walls.AddDrawingToSlot(0, Draw(Picture), true, false, false, null);
        Restart();
        Assert.False(HintManager.Instance!.GetStoryHint(Story)!.IsBuyable);

        // Another one takes its place.
        Walls.AddDrawingToSlot(0, Draw(Picture), true, false, false, null);
        Assert.True(HintManager.Instance.GetStoryHint(Story)!.IsBuyable);
    }

    static DrawingSlot Slot(int index) => Walls.GetSlotByIndex(index)!;

    static int Draw(TemplateType template) =>
        Items.AddCraftedItem(new CraftedDrawing { drawingTemplate = template, itemTexture = new Bitmap(256, 256).Show() }, save: true);
}
