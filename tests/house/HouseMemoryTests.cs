using System.Globalization;
using Mollips;
using Mollips.DecorateMode;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HouseMemoryTests : HouseVisit
{
    static SceneObject? Sign => NotSavedSign.Instance?.Owner.Child("not saved");

    [Fact]
    public void Creatures_stand_where_they_stood_and_feel_as_they_felt_also_in_another_language()
    {
        Own(4, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Kid));
        SavedData.SetString("Animal_House_Data", "cat;(1, 1);1;1;1;1|cat;(-57.250, -3.500);11;22;33;44|;(1, 2)|owl;(nonsense);5");
        CultureInfo former = CultureInfo.CurrentCulture, other = (CultureInfo)former.Clone();
        other.NumberFormat.NumberDecimalSeparator = ",";
        CultureInfo.CurrentCulture = other;
        Enter();
        World.Pause(true);
        World.Pause(false);
        Restart();
        CultureInfo.CurrentCulture = former;
        GrownAnimal cat = Creature("cat");
        Assert.Equal(new Vector3(-57.25f, Floor.HeightAt(-3.5f), -3.5f), cat.Transform.Position, new Near(0.5f));
        Assert.Equal([11, 22, 33, 44], Enum.GetValues<ANIMAL_NEEDS>().Select(cat.GetNeedValue));
        Assert.Equal(5, Creature("owl").GetNeedValue(ANIMAL_NEEDS.ENERGY));
    }

    [Fact]
    public void A_disk_that_keeps_nothing_is_told_once_while_the_child_plays_on()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        string data = Folders.Data, locked = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        File.WriteAllText(locked, "");

        // A single write may fail for any reason.
        for (int i = 0; i < 4; i++)
        {
            Folders.Data = i % 2 == 0 ? Path.Combine(locked, "data") : data;
            SavedData.Save();
            Assert.Equal(i % 2 != 0, SavedData.WaitForWrites());
            Wait(1);
        }

        Assert.Null(Sign);
        FailThrice();
        Assert.NotNull(Sign);

        // Somebody has made room, but not for long.
        Folders.Data = data;
        Save();
        Wait(1);
        Assert.Null(Sign);
        FailThrice();
        Tap(OnScreen(Creature("cat").Transform.Position + Vector3.UnitY));
        Wait(1);
        Assert.NotNull(Sign);
        Vector2 cross = Sign!.Child("sign/button-close")!.Transform.Position.XY();
        Assert.InRange(cross.Y, 0, Screen.Height);
        Tap(cross);
        Wait(40);
        Assert.Null(Sign);

        Folders.Data = data;
        File.Delete(locked);

        void FailThrice()
        {
            Folders.Data = Path.Combine(locked, "data");
            for (int i = 0; i < 3; i++)
            {
                SavedData.Save();
                Assert.False(SavedData.WaitForWrites());
                Wait(1);
            }
        }
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("killed")]
    [InlineData("left for the title screen")]
    public void A_creature_that_walked_away_is_found_where_it_was_seen_last(string ending)
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Vector3 start = Creature("cat").Transform.Position, place = start;
        for (int seconds = 0; seconds < 200; seconds++)
        {
            Wait(1);
            place = Creature("cat").Transform.Position;
            if (Vector3.Distance(place, start) >= 15 && Creature("cat").interactingItem is null) break;
        }

        if (ending == "closed")
        {
            Restart();
        }
        else if (ending == "killed")
        {
            Save();
            World.Reset();
            StartStore();
            Enter();
        }
        else
        {
            GameManager.Instance!.ChangeScene("_StartScene");
            Wait(4);
            Enter();
        }

        // It may go on a little while the screen closes.
        Assert.Equal(place, Creature("cat").Transform.Position, new Near(7));
    }

    [Fact]
    public void Who_sleeps_in_the_bedroom_is_found_beside_that_bed()
    {
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        cat.GetInterrupted(instant: true, null);
        WaitFor(() => cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping, atMost: 60);
        Vector3 bed = cat.interactingItem!.Transform.Position;
        Restart();
        Vector3 place = Creature("cat").Transform.Position;
        Assert.Equal(bed, place, new Near(5));
        Assert.True(place.Z < bed.Z);
    }

    /// <summary>The player goes through a door before the bottle is empty. Before the meal and after it somebody may set the clock.</summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(600, true)]
    [InlineData(600, true, 0, -26)]
    [InlineData(5, false, -26, 26)]
    public void A_baby_that_was_fed_sleeps_whether_the_player_stays_or_not(
        int secondsAway, bool hasSlept, int yearsBefore = 0, int yearsAfter = 0)
    {
        Own(6, ("cat", AnimalStage.Adult), ("dragon", AnimalStage.Baby));
        SavedData.SetString("nursery_milk_machine_unlocked", "1");
        Enter();
        Time.SetWallClock(Time.UtcNow.AddYears(yearsBefore));
        Dragon().SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        Dragon().SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        WaitFor(static () => Dragon().state == BabyAnimal.State.AskingForFood);
        Dragon().StartEating(House.SpawnFood(new CollectibleData { key = Food.MILK_FOOD_KEY }));
        Time.SetWallClock(Time.UtcNow.AddYears(yearsAfter));
        Wait(1);
        Time.SetWallClock(Time.UtcNow.AddSeconds(secondsAway));
        Enter();
        Assert.Equal(hasSlept, Dragon().readyToGrowUp);
        WaitFor(static () => Dragon().readyToGrowUp || Dragon().state != BabyAnimal.State.Idle);
        Assert.NotEqual(BabyAnimal.State.AskingForFood, Dragon().state);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kid_has_eaten_even_if_the_player_leaves_while_it_still_drinks(bool closesWindow)
    {
        Own(6, ("owl", AnimalStage.Kid));
        SavedData.SetInt("Growth_Cycle_owl", 9);
        Enter();
        Creature("owl").SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
        Creature("owl").GetInterrupted(instant: true, null);
        Creature("owl").EatFood("bottle", null);
        Wait(1);
        if (closesWindow) Restart();
        else Enter();
        Assert.InRange(Creature("owl").GetNeedValue(ANIMAL_NEEDS.HUNGER), 90, 100);
        Assert.True(((Kid)Creature("owl")).readyToGrowUp);
    }

    [Fact]
    public void A_baby_has_slept_even_if_the_player_leaves_while_it_still_stretches()
    {
        Own(6, ("dragon", AnimalStage.Baby));
        Enter();
        Dragon().StartSleeping();
        WaitFor(
            static () => Dragon().skeletonAnimation.Skeleton.State.Current(0)!.AnimationName == "sleep/bodyFrontSleepEnd01", atMost: 300);
        Enter();
        Assert.True(Dragon().readyToGrowUp);
    }

    [Fact]
    public void Who_grew_up_after_a_meal_does_not_come_back_hungry_from_it()
    {
        Own(6, ("owl", AnimalStage.Kid));
        Enter();
        Creature("owl").EatFood("bottle", null);
        Wait(20);
        AnimalManager.Instance!.GrowAnimal("owl");
        Wait(1);
        Time.SetWallClock(Time.UtcNow.AddHours(8));
        Enter();
        Assert.InRange(Creature("owl").GetNeedValue(ANIMAL_NEEDS.HUNGER), 50, 100);
    }

    [Fact]
    public void A_kid_that_asked_to_grow_up_still_asks_the_next_day()
    {
        Own(6, ("owl", AnimalStage.Kid));
        SavedData.SetInt("Growth_Cycle_owl", 9);
        Enter();
        Kid owl = (Kid)Creature("owl");
        owl.EatFood("bottle", null);
        WaitFor(() => owl.readyToGrowUp);
        bool hasSlept = false;
        owl.SetNeedValue(ANIMAL_NEEDS.ENERGY, 0);
        owl.GetInterrupted(instant: true, null);
        owl.Sleep(5, (success, _) => hasSlept = success);
        WaitFor(() => hasSlept);
        Time.SetWallClock(Time.UtcNow.AddHours(8));
        Enter();
        Assert.True(((Kid)Creature("owl")).readyToGrowUp);
    }

    [Fact]
    public void A_game_that_is_closed_at_once_loses_nothing()
    {
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Kid), ("dragon", AnimalStage.Baby));
        Enter();
        DropStar(new Vector3(-55, 0, -3), 2, id: "gift");
        HouseManager.Instance!.AddCollectable(House.SpawnFood(new CollectibleData
        {
            type = CollectibleType.Food,
            key = "bread",
            amount = 1,
            position = new Vector3(-60, 0, -7),
        }));
        ItemManager.Instance!.SpawnStickerBox(new Vector3(-40, 3, -5), UnlockRequirement.Animal, "cat")!.StartDropAnimation();
        Wait(5);
        Creature("cat").SetNeedValue(ANIMAL_NEEDS.HUNGER, 95);
        (string[] things, Vector3[] places) = (Things(), Places());
        Restart();
        Assert.Equal(things, Things());
        Assert.Equal(places, Places(), new Near(0.5f));

        static string[] Things() =>
        [
            Feelings(Creature("cat").GetAnimalParams()),
            Feelings(Creature("owl").GetAnimalParams()),
            Feelings(House.GetAnimalObject("dragon")!.Get<Baby>()!.GetAnimalParams()),
            .. House.collectibleRewards.Select(static star => $"{star.data.amount} {star.data.key}"),
            .. House.foodItems.Select(static food => food.GetData().key),
            .. ItemManager.Instance!.activeStickerBoxList.Select(static box => box.GetSticker().key),
        ];

        static string Feelings(AnimalParams animal) => string.Join(' ', animal.needs.Select(static need => need.value));

        static Vector3[] Places() =>
        [
            .. new[] { "cat", "owl" }.Select(static key => Creature(key).Transform.Position),
            .. House.collectibleRewards.Select(static star => star.Transform.Position),
            .. House.foodItems.Select(static food => food.Transform.Position),
            .. ItemManager.Instance!.activeStickerBoxList.Select(static box => box.Transform.Position),
        ];
    }

    [Fact]
    public void While_nobody_plays_a_gain_is_kept_within_a_second_and_no_lamp_costs_a_save()
    {
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Own(6, ("cat", AnimalStage.Adult), ("owl", AnimalStage.Adult), ("dog", AnimalStage.Adult));
        Enter();
        int saves = 0;
        void Count() => saves++;
        SavedData.Saving += Count;
        Wait(300);
        SavedData.Saving -= Count;
        Assert.InRange(saves, 1, 25);

        CurrencyManager.Instance!.SetCurrency("star", 7);
        Wait(1.1f);
        StartStore();
        Assert.Equal(7, SavedData.GetInt("Currency_star"));
    }

    [Fact]
    public void Who_has_lost_its_place_stands_on_free_floor()
    {
        Own(4, ("cat", AnimalStage.Adult));
        SavedData.SetString("Animal_House_Data", "cat;(-5");
        Enter();
        Assert.Equal(new Vector3(-48.56f, Floor.HeightAt(-2.22f), -2.22f), Creature("cat").Transform.Position, new Near(0.5f));
    }

    [Fact]
    public void A_food_that_is_in_the_hand_when_the_game_is_killed_lies_on_the_floor_then()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        FoodTemplate.Food.Copy().Get<Food>()!.Init(new Vector3(-50, 3, -2), "muffin");
        Save();
        World.Reset();
        StartStore();
        Enter();
        Assert.Equal("muffin", House.foodItems.Single().foodSlot.foodKey);
    }

    [Fact]
    public void A_star_that_rolled_lies_where_it_came_to_rest()
    {
        Own(4);
        Enter();
        DropStar(new Vector3(-55, 2, -3), 2, new Vector3(3, 3, 0), id: "gift");
        Wait(6);
        Vector3 rest = House.collectibleRewards.Single().Transform.Position;
        Assert.True(rest.X > -54.5f);
        Restart();
        CollectibleReward star = House.collectibleRewards.Single();
        Assert.Equal(rest, star.Transform.Position, new Near(0.2f));
        Assert.Equal(("star", 2, true), (star.data.key, star.data.amount, House.CheckIfCollectibleExists("gift")));
    }

    [Fact]
    public void What_cannot_be_read_costs_only_itself()
    {
        Own(4);
        SavedData.SetString(
            "GroundCollectables",
            "0;egg;3;(-55.000, 0.364, 1.000)|nonsense|0;star;1;(1, 2)|0;star;1;(NaN, 2, 3)"
                + "|5;thing;1;(1.000, 2.000, 3.000);False;;False;False|0;star;1;(-56,0,-2);true;x;TRUE;False");
        Enter();
        Assert.Equal([("egg", 3), ("star", 1)], House.collectibleRewards.Select(static reward => (reward.data.key, reward.data.amount)));
        Assert.True(House.collectibleRewards[1].data is { expires: true, showHintIfNotPickedUp: true, id: "x" });
        HouseManager.Instance!.SaveCollectableItems();
        Assert.Equal(
            "0;egg;3;(-55.000, 0.364, 1.000);False;;False;False|5;thing;1;(1.000, 2.000, 3.000);False;;False;False"
                + "|0;star;1;(-56.000, 0.000, -2.000);True;x;True;False",
            SavedData.GetString("GroundCollectables"));
    }

    [Fact]
    public void Sticker_boxes_come_back_from_a_device_that_writes_commas()
    {
        Own(4);
        SavedData.SetString("ActiveStickerBoxData", "3;-50,5;0;-2|nonsense|1;-50|99;-50;0;-2|2;-52.25;0;-1");
        Enter();
        Assert.Equal(
            [
                new Vector3(-50.5f, Floor.HeightAt(-2), -2),
                new Vector3(-52.25f, Floor.HeightAt(-1), -1),
            ],
            ItemManager.Instance!.activeStickerBoxList.Select(static box => box.Transform.Position));
    }

    [Fact]
    public void Stars_that_nobody_wants_collect_themselves_but_neither_during_a_story_nor_behind_a_window()
    {
        Own(4);
        Enter();
        DropStar(new Vector3(-55, 0, -3), expires: true);
        DropStar(new Vector3(-53, 0, -3));
        BeginStory("01");
        Wait(16);
        Assert.Equal(2, House.collectibleRewards.Count);
        StoryTimeManager.Instance!.EndStoryTime([]);
        Wait(0.1f);
        Assert.Single(House.collectibleRewards);
        Assert.Equal(1, CurrencyManager.Instance!.GetCurrencyAmount("star"));

        DropStar(new Vector3(-55, 0, -3), expires: true);
        DecorateModePopUp window = DecorationController.Instance!.popUpWindow!;
        window.Open();
        Wait(16);
        Assert.Equal(2, House.collectibleRewards.Count);
        window.Close();
        Wait(0.1f);
        Assert.Single(House.collectibleRewards);
    }

    static Baby Dragon() => House.GetAnimalObject("dragon")!.Get<Baby>()!;

    /// <summary>Compares places to within a distance.</summary>
    sealed class Near(float distance) : IEqualityComparer<Vector3>
    {
        public bool Equals(Vector3 a, Vector3 b) => Vector3.Distance(a, b) <= distance;

        public int GetHashCode(Vector3 place) => 0;
    }
}
