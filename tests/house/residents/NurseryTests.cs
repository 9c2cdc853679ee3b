using Mollips;
using Mollips.Showroom;
using Quillotar;
using static Mollips.BabyAnimal;
using Stage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>Eggs, babies and their bed, without the house around them.</summary>
public sealed class NurseryTests : FreshKit
{
    const string Layout = NurseryBed.KEY_SAVEDATA_SLOT_ANIMALS;

    DateTime now = new(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc);
    string? layout;

    static AnimalManager Creatures => AnimalManager.Instance!;

    static BabyFoodMachine Machine => HouseController.Instance!.babyFoodMachine!;

    static NurseryBed Bed => HouseController.Instance!.nurseryBed!;

    [Fact]
    public void A_hungry_baby_drinks_the_bottle_that_a_finger_brings_sleeps_and_grows()
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        WaitFor(() => cat.state == State.AskingForFood);
        Machine.GiveReward();
        Vector3 bottle = Machine.Transform.Position + new Vector3(1.7f, 2, 0);
        Drag(OnScreen(bottle), OnScreen(cat.Transform.Position + new Vector3(0, 0.5f, 0)));
        Assert.Equal((State.Eating, 0), (cat.state, Machine.activeFoodItems));
        WaitFor(() => cat.readyToGrowUp);
        Assert.Equal(1, SavedData.GetInt("Growth_Cycle_cat"));
        Tap(OnScreen(cat.Transform.Position + new Vector3(0, 0.5f, 0)));
        Assert.Equal(
            (Stage.Kid, ";;", 0), (Creatures.GetAnimalStage("cat"), SavedData.GetString(Layout), SavedData.GetInt("Growth_Cycle_cat")));
        Wait(3);
        Kid kid = Find<Kid>("cat");
        Assert.Equal(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI, kid.behaviourState);
        Assert.Equal(3, HouseController.Instance!.collectibleRewards.Count);
    }

    [Fact]
    public void Two_fingers_on_a_baby_that_wants_to_grow_make_it_a_kid_and_no_more()
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        cat.StartSleeping();
        WaitFor(() => cat.readyToGrowUp);
        Wait(1);
        Input.Began(1, OnScreen(cat.Transform.Position + new Vector3(0, 0.5f, 0)));
        Wait(0.1f);
        Input.Ended(1, OnScreen(cat.Transform.Position + new Vector3(0, 0.5f, 0)));
        Input.Began(2, OnScreen(cat.dialogController!.bubble!.image.WorldBounds.Centre));
        Wait(0.1f);
        Assert.Equal(Stage.Kid, Creatures.GetAnimalStage("cat"));
    }

    [Fact]
    public void Who_has_just_grown_is_not_a_giant_for_a_moment()
    {
        Visit(("cat", Stage.Baby));
        Creatures.GrowAnimal("cat");
        Transform kid = Find<Kid>("cat").Transform;
        float atFirst = kid.LocalScale.X;
        Wait(0.1f);
        Assert.Equal(atFirst, kid.LocalScale.X, 0.05f);
    }

    [Fact]
    public void A_baby_that_is_fed_as_soon_as_it_has_hatched_grows_like_any_other()
    {
        Visit(("cat", Stage.Egg));
        Creatures.GrowAnimal("cat");
        Wait(0.1f);
        Baby cat = Find<Baby>("cat");
        cat.StartEating(HouseController.Instance!.SpawnFood(new CollectibleData { key = Food.MILK_FOOD_KEY }));
        WaitFor(() => cat.readyToGrowUp);
    }

    [Theory]
    [InlineData(20, 450)]
    [InlineData(1580, 100)]
    [InlineData(800, 850)]
    public void A_thumb_that_rests_on_the_glass_is_not_in_the_way_of_a_bottle(float x, float y)
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        Machine.GiveReward();
        Input.Began(7, new Vector2(x, y));
        Wait(0.5f);
        Drag(OnScreen(Machine.Transform.Position + new Vector3(1.7f, 2, 0)), OnScreen(cat.Transform.Position + new Vector3(0, 0.5f, 0)));
        Assert.Equal(State.Eating, cat.state);
    }

    [Fact]
    public void Without_a_milk_machine_a_baby_waits_in_silence_and_can_still_be_fed()
    {
        Visit(("cat", Stage.Baby));
        Machine.Owner.SetActive(false);
        Baby cat = Find<Baby>("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        Wait(6);
        Assert.Equal((State.Idle, false), (cat.state, cat.IsBubbleShowing()));
        cat.StartEating(HouseController.Instance!.SpawnFood(new CollectibleData { type = CollectibleType.Food, key = Food.MILK_FOOD_KEY }));
        WaitFor(() => cat.GetNeedValue(ANIMAL_NEEDS.HUNGER) == 100);
    }

    [Theory]
    [InlineData(State.AskingForFood)]
    [InlineData(State.Eating)]
    [InlineData(State.Sleeping)]
    public void A_story_that_takes_a_baby_gets_it_still_and_gives_it_back(State busy)
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        WaitFor(() => cat.state == State.AskingForFood);
        if (busy == State.Sleeping) cat.StartSleeping();
        if (busy == State.Eating) cat.StartEating(HouseController.Instance!.SpawnFood(new CollectibleData { key = Food.MILK_FOOD_KEY }));
        bool isReady = false;
        cat.GetReadyForStoryTime(null!, () => isReady = true);
        WaitFor(() => isReady);
        Assert.Equal((State.Idle, 0), (cat.state, SavedData.GetInt("Growth_Cycle_cat")));
        TrackEntry idle = cat.skeletonAnimation.Skeleton.State.Current(0)!;
        Wait(15);
        Assert.Same(idle, cat.skeletonAnimation.Skeleton.State.Current(0));
        cat.ActivateShadow(false);
        cat.EndStoryTime();
        Assert.NotNull(SceneObject.Find("cat_BABY_Shadow"));
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        WaitFor(() => cat.state == State.AskingForFood);

        // Also one that is over before the baby has woken up.
        cat.StartSleeping();
        cat.GetReadyForStoryTime(null!, null);
        cat.EndStoryTime();
        cat.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        WaitFor(() => cat.state == State.AskingForFood);
    }

    [Fact]
    public void A_tired_baby_does_not_fall_asleep_in_a_story()
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        cat.StartEating(HouseController.Instance!.SpawnFood(new CollectibleData { key = Food.MILK_FOOD_KEY }));
        WaitFor(() => cat.state == State.Idle);
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(cat.IsBubbleShowing);
        cat.GetReadyForStoryTime(null!, null);
        Wait(5);
        Assert.Equal(State.Idle, cat.state);
        cat.EndStoryTime();
        WaitFor(() => cat.state == State.Sleeping);
    }

    [Fact]
    public void At_most_three_babies_cry_at_once_and_the_next_may_when_one_has_gone()
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        SoundItem[] cry = [Sounds.Effect("pet_hungry")];
        for (int i = 0; i < 5; i++) Creatures.TryToPlayHungrySound(cat, cry);
        Assert.Equal(3, Cries());
        HouseController.Instance!.SpawnBaby("cat", cat.Transform.Position);
        World.Step(0.01f);
        Baby next = Find<Baby>("cat");
        Creatures.TryToPlayHungrySound(next, cry);
        Assert.NotNull(next.Owner.GetInChildren<SoundObject>());

        int Cries() => cat.Owner.GetAllInChildren<SoundObject>().Count;
    }

    [Theory]
    [InlineData("", 0, 1)]
    [InlineData(";bunny;", 1, 0)]
    [InlineData("cat;dragon;bunny", 2, -1)]
    public void Everybody_lies_where_they_lay_and_newcomers_where_nobody_does(string saved, int bunny, int owl)
    {
        layout = saved;
        Visit(("bunny", Stage.Egg), ("owl", Stage.Egg));
        Assert.Equal(bunny, Bed.bedSlots.FindIndex(slot => slot.activeBabyAnimal?.GetAnimalKey() == "bunny"));
        Assert.Equal(owl, Bed.bedSlots.FindIndex(slot => slot.activeBabyAnimal?.GetAnimalKey() == "owl"));
        Assert.Equal(owl < 0, Bed.IsBabyAnimalInExtraSlot(Find<Egg>("owl")));
    }

    [Fact]
    public void The_fourth_egg_lies_in_a_basket_and_hatches_there()
    {
        Visit(("cat", Stage.Baby), ("bunny", Stage.Baby), ("owl", Stage.Baby));
        Creatures.UnlockAnimal("dragon", Stage.Egg);
        Assert.Equal("cat;bunny;owl;dragon", SavedData.GetString(Layout));
        Egg egg = Find<Egg>("dragon");
        Assert.Equal(15, egg.mainCollider.Size.Y);
        Creatures.GrowAnimal("dragon");
        World.Step(0.01f);
        Assert.Same(Find<Baby>("dragon"), Bed.extraBedSlots[0].activeBabyAnimal);
        Creatures.GrowAnimal("dragon");
        Assert.Equal("cat;bunny;owl", SavedData.GetString(Layout));
    }

    [Fact]
    public void An_egg_takes_its_time_also_while_the_game_is_closed()
    {
        Visit(("cat", Stage.Baby), ("bunny", Stage.Egg));
        Egg egg = Find<Egg>("bunny");
        Assert.InRange(egg.GetTimer()!.GetTimeLeft(), 5, 6);
        World.Quit();
        now = now.AddHours(1);
        Visit();
        Wait(0.5f);
        Assert.Equal("egg/ready01", Find<Egg>("bunny").skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void The_stars_of_an_egg_drop_at_the_next_visit_when_the_game_is_closed_before(float seconds)
    {
        Visit(("cat", Stage.Baby), ("bunny", Stage.Egg));
        Creatures.GrowAnimal("bunny");
        Wait(seconds);
        World.Quit();
        Visit();
        Assert.Equal(3, HouseController.Instance!.collectibleRewards.Count);
        World.Quit();
        Visit();
        Assert.Equal(3, HouseController.Instance!.collectibleRewards.Count);
    }

    [Fact]
    public void The_hand_points_only_at_the_stars_that_the_first_creature_brings_as_an_adult()
    {
        Visit(("cat", Stage.Baby), ("bunny", Stage.Kid));
        foreach (string grows in (string[])["cat", "bunny", "cat"]) Creatures.GrowAnimal(grows);
        Assert.Equal(
            [false, false, false, false, false, false, true, true, true],
            HouseController.Instance!.collectibleRewards.Select(static star => star.data.showHintIfNotPickedUp));
    }

    [Fact]
    public void A_story_can_take_a_kid_that_jumps_out_of_the_bed_and_afterwards_it_waits_to_grow_up()
    {
        Visit(("cat", Stage.Baby));
        Creatures.GrowAnimal("cat");
        Wait(0.6f);
        Kid kid = Find<Kid>("cat");
        bool isReady = false;
        kid.GetReadyForStoryTime(new SceneObject("nothing").Add<EmptyAction>(), () => isReady = true);
        Assert.True(isReady);
        Vector3 place = kid.Transform.Position;
        Wait(5);
        Assert.Equal(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual, kid.behaviourState);
        Assert.Equal(0, Vector3.Distance(place, kid.Transform.Position), 0.01f);
        kid.EndStoryTime();
        WaitFor(() => kid is { readyToGrowUp: true, bodyState: GrownAnimal.ANIMAL_BODY_STATE.Idle });
        Wait(60);
        Assert.Equal(0, Vector3.Distance(place, kid.Transform.Position), 0.01f);
    }

    [Fact]
    public void A_baby_that_wants_to_grow_shows_it_after_stories_too_and_calls_no_more_often()
    {
        Visit(("cat", Stage.Baby));
        Baby cat = Find<Baby>("cat");
        cat.GrowUpStart();
        int before = CountSounds(cat, seconds: 30);
        for (int story = 0; story < 4; story++)
        {
            cat.GetReadyForStoryTime(null!, null);
            Wait(1);
            cat.EndStoryTime();
            cat.GrowUpStart();
            Wait(1);
        }

        for (int second = 0; second < 8; second++)
        {
            Wait(1);
            Assert.True(cat.IsBubbleShowing());
        }

        Assert.InRange(CountSounds(cat, seconds: 30), before - 1, before + 1);
    }

    [Fact]
    public void A_kid_sleeps_in_a_free_place_and_an_adult_comes_to_look_at_it()
    {
        Visit(("cat", Stage.Kid), ("bunny", Stage.Adult));
        Kid kid = Find<Kid>("cat");
        Adult bunny = Find<Adult>("bunny");
        Assert.False(Bed.CheckAvailability(bunny, nameof(NurseryBed.ActivateWatch), checkIntent: false));
        kid.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => kid.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping, atMost: 60);
        Assert.Equal("sleep/bodyFrontSleepStart01", kid.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
        Assert.True(Bed.CheckAvailability(bunny, nameof(NurseryBed.ActivateWatch), checkIntent: false));
        Assert.Equal(-1, SavedData.GetString(Layout, "")!.IndexOf("cat", StringComparison.Ordinal));
        WaitFor(() => kid.interactingItem is null && kid.GetNeedValue(ANIMAL_NEEDS.ENERGY) > 50, atMost: 60);
        Assert.Equal(0, Bed.GetAvailableBedSlotIndex());
    }

    [Fact]
    public void Two_adults_that_look_at_one_baby_do_not_hide_each_other()
    {
        Visit(("cat", Stage.Baby), ("bunny", Stage.Adult), ("owl", Stage.Adult));
        Adult[] watchers = [Find<Adult>("bunny"), Find<Adult>("owl")];
        ObjectOfInterest watching = Bed.Owner.GetAll<ObjectOfInterest>().Find(static use => use.objectType == OOI_TYPE.GENERIC)!;
        foreach (Adult watcher in watchers)
        {
            watcher.GetInterrupted(instant: true, null);
            watcher.Transform.Position = new Vector3(Bed.Transform.Position.X + 3, Floor.HeightAt(-4), -4);
            watcher.animalAI.SelectAction(watching);
        }

        WaitFor(() => Array.TrueForAll(watchers, static watcher => watcher.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Animating));
        Assert.InRange(MathF.Abs(watchers[0].Transform.Position.X - watchers[1].Transform.Position.X), 2, 4);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void A_kid_that_grows_up_in_the_middle_of_a_jump_lands_on_the_floor(float height)
    {
        Visit(("cat", Stage.Kid));
        Kid kid = Find<Kid>("cat");
        Vector3 floor = kid.Transform.Position;
        kid.Transform.Position = floor with { Y = floor.Y + height };
        Creatures.GrowAnimal("cat");
        Vector3 place = Find<Adult>("cat").Transform.Position;
        Assert.Equal(Floor.HeightAt(place.Z), place.Y, 0.01);
    }

    [Fact]
    public void A_kid_that_grows_up_in_its_sleep_stands_in_front_of_the_cloud()
    {
        Visit(("cat", Stage.Kid));
        Kid kid = Find<Kid>("cat");
        kid.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(() => kid.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping);
        Creatures.GrowAnimal("cat");
        Assert.True(Walking.Nearest(Find<Adult>("cat").Transform.Position, 0.05f, out _));
    }

    static T Find<T>(string key) where T : Animal => HouseController.Instance!.GetAnimalObject(key)!.Get<T>()!;

    /// <summary>Enters the nursery with these creatures.</summary>
    void Visit(params (string Key, Stage Stage)[] family)
    {
        World.Reset();
        StartStore();
        Time.SetWallClock(now);
        if (layout is not null) SavedData.SetString(Layout, layout);
        foreach ((string key, Stage stage) in family) SavedData.SetInt("Unlocked_Animal_" + key, (int)stage);
        World.Build(NurseryShowroom.BuildNursery);
        Wait(0.2f);
    }
}
