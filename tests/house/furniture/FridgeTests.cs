using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class FridgeTests : MachineVisit
{
    const string Shelf = "Kitchen_Fridge_Slots", TimerKey = "FridgeTimerKey";

    static Fridge Fridge => SceneObject.Find("fridge")!.Get<Fridge>()!;

    static List<FoodItemSlot> Places => Fridge.Owner.GetAllInChildren<FoodItemSlot>();

    static int Foods => Places.Count(static place => place.spawnedItem);

    [Fact]
    public void Food_comes_out_only_through_the_open_door()
    {
        Visit("apple;;;;;bread");
        Vector2 apple = OnScreen(Places[0].Transform.Position + new Vector3(0, 0.3f, 0)), rug = apple - new Vector2(200, 350);
        Drag(apple, rug);
        Assert.Equal((2, 0), (Foods, House.foodItems.Count));
        LookAt(-22);
        apple = OnScreen(Places[0].Transform.Position + new Vector3(0, 0.3f, 0));
        Tap(apple);
        Assert.True(Fridge.doorOpen);
        Wait(1);
        Drag(apple, rug);
        Assert.Equal((";;;;;bread", "apple"), (SavedData.GetString(Shelf), House.foodItems[0].foodSlot.foodKey));
        Wait(2);
        Assert.Equal(Floor.HeightAt(House.foodItems[0].Transform.Position.Z), House.foodItems[0].Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void The_door_closes_by_itself_each_time_it_was_opened()
    {
        Visit("apple");
        for (int time = 0; time < 2; time++)
        {
            Assert.True(Fridge.OpenFridgeDoor());
            Assert.True(Fridge.OpenFridgeDoor());
            Wait(9);
            Assert.Equal((true, true), (Fridge.doorOpen, Places[0].availableToPick));
            Wait(2);
            Assert.Equal((false, false), (Fridge.doorOpen, Places[0].availableToPick));
        }
    }

    [Fact]
    public void Who_runs_in_the_wheel_fills_the_shelf_and_every_food_is_saved_at_once()
    {
        Visit("apple;;bread;carrot;fish;");
        Adult cat = DropIntoWheel();
        Assert.Equal("cat|fridge", SavedData.GetString(Runners));
        Wait(13);
        Assert.Equal(5, Foods);
        AssertSaved();
        Wait(13);
        Assert.Equal(6, Foods);
        AssertSaved();
        Wait(3);
        Assert.Null(Fridge.MPMSlot.activeAnimal);
        Assert.NotEqual(Fridge, cat.interactingItem);
        Assert.Equal("", SavedData.GetString(Runners));
        Assert.False(Fridge.CheckAvailability(cat, nameof(Fridge.ActivateMPM), checkIntent: false));
    }

    [Theory]
    [InlineData(";apple;;bread;carrot;fish", 0, 0, true)]
    [InlineData(";apple;;bread;carrot;fish", 10, 1, true)]
    [InlineData(";apple;;bread;carrot;fish", 20, 2, false)]
    [InlineData(null, 40, 3, true)]
    [InlineData(null, 7 * 24 * 3600, 6, false)]
    [InlineData("gone;apple;;bread;carrot;fish;fish;fish", 3600, 2, false)]
    public void The_closed_game_goes_on_filling_the_shelf(string? shelf, long secondsPastTarget, int made, bool runsOn)
    {
        LeaveCatIn("fridge", TimerKey, period: 13, -secondsPastTarget);
        Visit(shelf);
        Assert.Equal((shelf is null ? 0 : 4) + made, Foods);
        AssertSaved();
        Assert.Equal(runsOn, Fridge.MPMSlot.activeAnimal is not null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_who_was_put_into_the_wheel_runs_on_after_a_restart(bool isDropped)
    {
        Visit("apple;;;;;");
        GrownAnimal cat = Creature("cat");
        cat.GetInterrupted(instant: true, null);
        if (isDropped) DropIntoWheel();
        else cat.animalAI.SelectAction(Fridge.Get<ObjectOfInterest>());
        WaitFor(static () => Foods == 2, atMost: 60);
        Restart();
        Assert.Equal(2, Foods);
        Assert.Equal(isDropped ? Creature("cat") : null, Fridge.MPMSlot.activeAnimal);
        if (isDropped) return;
        cat = Creature("cat");
        Wait(20);
        Assert.NotEqual(GrownAnimal.ANIMAL_BODY_STATE.None, cat.bodyState);
    }

    [Fact]
    public void A_story_that_borrows_the_runner_gives_it_back_and_loses_no_food()
    {
        Visit("apple;;;;;");
        Adult cat = DropIntoWheel();
        cat.GetReadyForStoryTime(StoryTimeManager.Instance!.emptyAction!, null);
        Assert.Null(Fridge.MPMSlot.activeAnimal);
        Assert.False(Fridge.CheckAvailability(cat, nameof(Fridge.ActivateMPM), checkIntent: false));
        Wait(30);
        cat.EndStoryTime();
        StoryTimeManager.Instance.SetStoryTimeAsFinished("ST_1", giveStickerImmediately: false);
        Wait(3);
        Assert.Equal(3, Foods);
        AssertSaved();
        Assert.Equal(cat, Fridge.MPMSlot.activeAnimal);
    }

    [Fact]
    public void Who_is_put_back_into_the_wheel_on_its_way_to_bed_sleeps_in_peace_later()
    {
        Visit("apple;bread;carrot;fish;;");
        Adult cat = DropIntoWheel();
        cat.GetReadyForStoryTime(StoryTimeManager.Instance!.emptyAction!, null);
        cat.EndStoryTime();
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Moving);
        StoryTimeManager.Instance.SetStoryTimeAsFinished("ST_1", giveStickerImmediately: false);
        WaitFor(() => cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping, atMost: 90);
        Wait(5);
        Assert.Equal(GrownAnimal.ANIMAL_BODY_STATE.Sleeping, cat.bodyState);
    }

    static void AssertSaved() =>
        Assert.Equal(string.Join(';', Places.Select(static place => place.foodKey)), SavedData.GetString(Shelf));

    static void Visit(string? shelf)
    {
        Own(6, ("cat", AnimalStage.Adult));
        if (shelf is not null) SavedData.SetString(Shelf, shelf);
        Enter();
        LookAt(-22);
    }

    static Adult DropIntoWheel() => DropCatInto(Fridge, new Vector3(-2.5f, 1.5f, 0));
}
