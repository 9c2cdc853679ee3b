using Mollips;
using Quillotar;
using static Mollips.AnimalManager;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class BabyFoodMachineTests : MachineVisit
{
    const string Bottles = "Baby_Food_Machine_Bottles", TimerKey = "BabyFoodMachineTimerKey";

    static BabyFoodMachine Machine => House.babyFoodMachine!;

    static Vector2 BottlePlace => OnScreen(Machine.Get<SkeletonRenderer>()!.BonePosition("bottle 1") + new Vector3(0, 0.3f, 0));

    [Fact]
    public void A_child_pulls_a_bottle_out_and_a_tap_leaves_it_there()
    {
        Visit(bottles: 2);
        Tap(BottlePlace);
        Assert.Equal((2, 0), (Machine.activeFoodItems, House.foodItems.Count));
        Carry(BottlePlace, BottlePlace - new Vector2(60, 200));
        Assert.Equal((1, 1, 1), (Machine.activeFoodItems, House.foodItems.Count, SavedData.GetInt(Bottles)));
        Assert.True(TouchControls.Instance!.IsDraggingObject(House.foodItems[0]));
        Input.Ended(1, BottlePlace - new Vector2(60, 200));
        Wait(2);
        Vector3 place = House.foodItems[0].Transform.Position;
        Assert.Equal(Floor.HeightAt(place.Z), place.Y, 0.01f);
    }

    [Fact]
    public void A_press_that_is_broken_off_takes_no_bottle()
    {
        Visit(bottles: 2);
        Input.Began(1, BottlePlace);
        Wait(0.1f);
        TouchControls.Instance!.EnableTouches(false);
        Wait(0.1f);
        Assert.Equal((2, 0), (Machine.activeFoodItems, House.foodItems.Count));
    }

    [Fact]
    public void The_first_play_fills_the_machine_in_its_box()
    {
        Enter();
        Assert.True(Machine.IsLocked());
        Assert.Equal((3, 3), (Machine.activeFoodItems, SavedData.GetInt(Bottles)));
        Restart();
        Assert.Equal(3, Machine.activeFoodItems);
    }

    [Fact]
    public void More_bottles_than_there_are_places_count_as_three()
    {
        Visit(bottles: 9);
        for (int i = 0; i < 4; i++) Drag(BottlePlace, BottlePlace - new Vector2(60, 200 + (i * 10)));
        Assert.Equal((0, 3), (Machine.activeFoodItems, House.foodItems.Count));
    }

    [Fact]
    public void Who_is_dropped_into_the_wheel_runs_until_all_places_are_full()
    {
        Visit(bottles: 1);
        Adult cat = DropIntoWheel();
        Assert.Equal("cat|" + Machine.MachineKey, SavedData.GetString(Runners));
        Wait(10);
        Assert.Equal(1, Machine.activeFoodItems);
        Wait(7);
        Assert.Equal(2, Machine.activeFoodItems);
        Wait(20);
        Assert.Equal((3, null, ""), (Machine.activeFoodItems, Machine.MPMSlot.activeAnimal, SavedData.GetString(Runners)));
        Assert.NotEqual(Machine, cat.interactingItem);
        Assert.False(Machine.CheckAvailability(cat, nameof(Machine.ActivateMPM), checkIntent: false));
        Assert.Null(TimerManager.Instance!.GetTimer(TimerKey));
    }

    [Fact]
    public void Bottles_that_nobody_drinks_do_not_pile_up()
    {
        Visit(bottles: 3);
        for (int i = 0; i < 3; i++) Drag(BottlePlace, BottlePlace - new Vector2(60, 200 + (i * 10)));
        Assert.False(Machine.CheckAvailability(Creature("cat"), nameof(Machine.ActivateMPM), checkIntent: false));
        AnimalManager.Instance!.UnlockAnimal("owl", AnimalStage.Kid);
        Assert.True(Machine.CheckAvailability(Creature("cat"), nameof(Machine.ActivateMPM), checkIntent: false));
    }

    [Fact]
    public void A_bottle_in_the_making_is_finished_without_its_runner()
    {
        Visit(bottles: 0);
        Adult cat = DropIntoWheel();
        Wait(14);
        Assert.Equal(0, Machine.activeFoodItems);
        cat.GetInterrupted(instant: true, null);
        Wait(20);
        Assert.Equal(1, Machine.activeFoodItems);
        Assert.DoesNotContain(Machine.MachineKey, SavedData.GetString(Runners));
        Assert.NotEqual(ANIMAL_BEHAVIOUR_STATE.Manual, cat.behaviourState);
    }

    [Fact]
    public void A_game_that_is_closed_while_a_bottle_is_made_loses_neither_bottle_nor_runner()
    {
        Visit(bottles: 0);
        DropIntoWheel();
        Wait(14);
        Assert.Equal(0, Machine.activeFoodItems);
        Restart();
        Assert.Equal((1, Creature("cat")), (Machine.activeFoodItems, Machine.MPMSlot.activeAnimal));
    }

    [Fact]
    public void A_story_that_locks_the_machine_lets_its_runner_jump_out()
    {
        Visit(bottles: 0);
        Adult cat = DropIntoWheel();
        Machine.Get<ObjectOfInterest>()!.LockAction(null);
        Wait(0.5f);
        Machine.Get<ObjectOfInterest>()!.LockAction(null);
        Wait(3);
        Assert.Null(Machine.MPMSlot.activeAnimal);
        Assert.NotEqual(Machine, cat.interactingItem);
        Assert.Equal(Floor.HeightAt(cat.Transform.Position.Z), cat.Transform.Position.Y, 0.01f);
        Assert.Empty(Errors);
    }

    /// <summary>A story needs its cast before whoever ran in the machine has landed.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Only_a_runner_that_is_taken_from_its_jump_without_a_word_is_an_error(bool isTaken, int errors)
    {
        Visit(bottles: 0);
        Adult cat = DropIntoWheel();
        Machine.Get<ObjectOfInterest>()!.LockAction(null);
        Wait(0.5f);
        if (isTaken) cat.interactingItem = null;
        cat.GetReadyForStoryTime(StoryTimeManager.Instance!.emptyAction!, null);
        Assert.Equal(errors, Errors.Count());
    }

    [Theory]
    [InlineData(-5, 0, true)]
    [InlineData(0, 1, true)]
    [InlineData(15, 1, true)]
    [InlineData(16, 2, true)]
    [InlineData(31, 3, false)]
    [InlineData(7 * 24 * 3600, 3, false)]
    public void The_closed_game_goes_on_making_bottles(long secondsPastTarget, int bottles, bool runsOn)
    {
        LeaveCatIn("baby food machine", TimerKey, period: 13, -secondsPastTarget);
        Visit(bottles: 0);
        Assert.Equal(bottles, Machine.activeFoodItems);
        Assert.Equal(runsOn, Machine.MPMSlot.activeAnimal is not null);
        Wait(5);
        Assert.Equal(runsOn ? "cat|" + Machine.MachineKey : "", SavedData.GetString(Runners));
    }

    [Fact]
    public void A_record_of_an_unknown_machine_harms_nobody()
    {
        SavedData.SetString(Runners, "cat|time machine;x;owl|a|b");
        Visit(bottles: 0);
        Assert.NotNull(House.GetAnimalObject("cat"));
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(2, 3)]
    public void In_a_story_it_makes_at_least_one_bottle(int before, int after)
    {
        Visit(before);
        GrownAnimal cat = Creature("cat");
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        bool? success = null;
        Machine.Get<ObjectOfInterest>()!.StartStorytimeObjectInteraction(cat, result => success = result);
        Wait(15);
        Assert.Equal((after, true), (Machine.activeFoodItems, success));
        Assert.Null(Machine.MPMSlot.activeAnimal);
    }

    [Fact]
    public void A_story_takes_the_wheel_from_whoever_runs_in_it_and_keeps_it()
    {
        SavedData.SetInt("Unlocked_Animal_owl", (int)AnimalStage.Adult);
        Visit(bottles: 0);
        Adult cat = DropIntoWheel();
        GrownAnimal owl = Creature("owl");
        owl.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Machine.Get<ObjectOfInterest>()!.StartStorytimeObjectInteraction(owl, null);
        Assert.Null(cat.interactingItem);
        Machine.ActivateMPM(cat, null);
        Assert.Equal(owl, Machine.MPMSlot.activeAnimal);
        Wait(15);
        Assert.Equal((2, null), (Machine.activeFoodItems, Machine.MPMSlot.activeAnimal));
    }

    [Fact]
    public void After_a_story_it_works_at_its_own_pace()
    {
        Visit(bottles: 2);
        Machine.Get<ObjectOfInterest>()!.StartStorytimeObjectInteraction(Creature("cat"), null);
        Wait(10);
        Drag(BottlePlace, BottlePlace - new Vector2(60, 200));
        House.foodItems[0].Owner.Destroy();
        DropIntoWheel();
        Wait(10);
        Assert.Equal(2, Machine.activeFoodItems);
        Wait(8);
        Assert.Equal((3, null), (Machine.activeFoodItems, Machine.MPMSlot.activeAnimal));
    }

    [Fact]
    public void Without_food_and_adults_a_first_player_gets_new_bottles()
    {
        Own(3, ("cat", AnimalStage.Kid));
        SavedData.SetString("nursery_milk_machine_unlocked", "1");
        Enter();
        Wait(9);
        Assert.Equal(0, Machine.activeFoodItems);
        Wait(2);
        Assert.Equal(3, Machine.activeFoodItems);
    }

    [Fact]
    public void A_hungry_kid_waits_beside_the_machine()
    {
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Kid));
        SavedData.SetString("nursery_milk_machine_unlocked", "1");
        Enter();
        GrownAnimal kid = Creature("bunny");
        kid.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        WaitFor(() => kid.interactingItem == Machine);
        WaitFor(() => kid.bodyState == ANIMAL_BODY_STATE.Idle);
        Assert.True(kid.IsBubbleShowing());
        Wait(2.5f);

        // After a story it comes back and waits anew, whatever has become of its first wait.
        kid.GetReadyForStoryTime(StoryTimeManager.Instance!.emptyAction!, null);
        kid.EndStoryTime();
        WaitFor(() => kid.interactingItem == Machine);
        WaitFor(() => kid.bodyState == ANIMAL_BODY_STATE.Idle || kid.interactingItem != Machine);
        Assert.Equal(Machine, kid.interactingItem);
    }

    static void Visit(int bottles)
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString("nursery_milk_machine_unlocked", "1");
        SavedData.SetInt(Bottles, bottles);
        Enter();
        LookAt(-49);
    }

    static Adult DropIntoWheel() => DropCatInto(Machine, new Vector3(-1.5f, 1.5f, 0));
}
