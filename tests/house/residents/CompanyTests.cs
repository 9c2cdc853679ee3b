using Mollips;
using Quillotar;
using AnimalStage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>A child that has raised one cat wants to see it.</summary>
public sealed class CompanyTests : HouseVisit
{
    static bool IsCatInSight => MathF.Abs(Creature("cat").Transform.Position.X - Camera.Main!.Transform.Position.X) < 8;

    [Theory]
    [InlineData(-52)]
    [InlineData(-27)]
    [InlineData(-9)]
    public void An_only_cat_spends_much_of_its_time_where_the_player_looks(float x)
    {
        const int Minutes = 40;
        Own(4, ("cat", AnimalStage.Adult));
        foreach (string tag in (string[])[GlobalConstants.MILK_MACHINE_TAG, GlobalConstants.NURSERY_LAMP_TAG])
        {
            SavedData.SetString(tag + "_unlocked", "1");
        }

        Enter();
        LookAt(x);
        int seen = 0;
        for (int second = 0; second < 60 * Minutes; second++)
        {
            Wait(1);
            if (IsCatInSight) seen++;
        }

        Assert.InRange(seen, 60 * Minutes * 2 / 5, 60 * Minutes);
    }

    [Theory]
    [InlineData(-27)]
    [InlineData(-9)]
    public void Whoever_looks_where_nobody_is_has_company_soon(float x)
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        Creature("cat").GetInterrupted(instant: true, null);
        Creature("cat").IdleInPlace(loop: false, idlingDuration: 60, callback: null);
        LookAt(x);
        WaitFor(static () => IsCatInSight, atMost: 15);
    }

    /// <summary>Half of it is still in the picture.</summary>
    [Fact]
    public void Whoever_is_called_from_the_piano_gets_off_the_stool_before_it_comes()
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString("Story_Played", "1|1|1|1");
        SavedData.SetString("living_room_piano_unlocked", "1");
        Enter();
        Piano piano = SceneObject.Find("piano")!.Get<Piano>()!;
        LookAt(piano.Transform.Position.X);
        GrownAnimal cat = Creature("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.FUN, 0);
        WaitFor(() => cat.interactingItem == piano && cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Animating, atMost: 120);
        Vector3 place = cat.Transform.Position;
        LookAt(place.X + HouseController.SightRange + 0.5f);
        WaitFor(() =>
        {
            Assert.InRange(Vector3.Distance(place, cat.Transform.Position), 0, 0.55f);
            place = cat.Transform.Position;
            return HouseController.IsInSight(place.X);
        });
    }

    [Fact]
    public void Whoever_is_called_while_it_jumps_off_a_wheel_lands_before_it_comes()
    {
        Own(4, ("cat", AnimalStage.Adult));
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        Enter();
        BabyFoodMachine machine = House.babyFoodMachine!;
        LookAt(machine.Transform.Position.X);
        GrownAnimal cat = Creature("cat");
        cat.SetNeedValue(ANIMAL_NEEDS.FUN, 0);
        WaitFor(() => cat.interactingItem == machine && cat.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Animating, atMost: 120);

        // The call comes after eight seconds.
        LookAt(-27);
        Wait(7);
        machine.Interrupt(cat, instant: false, null);
        JumpingController jump = cat.jumpingController;
        float progress = 0;
        WaitFor(() =>
        {
            if (!jump.isJumping) return true;
            Assert.InRange(jump.GetProgress(), progress, 1);
            progress = jump.GetProgress();
            return false;
        });
        WaitFor(static () => IsCatInSight, atMost: 15);
    }

    /// <summary>They play on with empty bellies, and ask one at a time.</summary>
    [Fact]
    public void Whoever_feeds_nobody_is_asked_for_food_only_now_and_then()
    {
        const int Minutes = 20;
        string[] family = ["cat", "dog", "owl", "bear"];
        Own(6, [.. family.Select(static key => (key, AnimalStage.Adult))]);
        SavedData.SetString("Kitchen_Fridge_Slots", "apple;bread;carrot;fish;cheese;apple");
        Enter();
        LookAt(-27);
        int asking = 0, playing = 0;
        for (int second = 0; second < 60 * Minutes; second++)
        {
            foreach (string key in family) Creature(key).SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
            Wait(1);
            if (family.Any(static key => Creature(key).IsBubbleShowing() && Creature(key).GetNeedValue(ANIMAL_NEEDS.ENERGY) > 0)) asking++;
            playing += family.Count(static key => Creature(key).interactingItem is not null);
        }

        Assert.InRange(asking, 15, 60 * Minutes / 10);
        Assert.InRange(playing, 60 * Minutes / 4, int.MaxValue);
    }

    [Fact]
    public void Nobody_strolls_to_and_fro_without_a_rest()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        GrownAnimal cat = Creature("cat");
        WalkAgent way = cat.Get<WalkAgent>()!;
        float goal = 0, came = 0;
        int strolls = 0, turns = 0;
        for (int i = 0; i < 30 * 60 * 10; i++)
        {
            Step();
            if (cat.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Moving || cat.interactingItem is not null) came = 0;
            else if (way.Destination.X != goal)
            {
                float goes = way.Destination.X - cat.Transform.Position.X;
                if (goes * came < 0) turns++;
                (goal, came) = (way.Destination.X, goes);
                strolls++;
            }
        }

        Assert.InRange(strolls, 10, 1000);
        Assert.InRange(turns, 0, 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_home_from_a_game_is_met_by_somebody_who_stays(bool wasAtWork)
    {
        Own(6, ("cat", AnimalStage.Adult));
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        Enter();
        if (wasAtWork)
        {
            House.babyFoodMachine!.SetAnimalIntoMachine("cat");
            Wait(3);
        }

        LookAt(-9);
        VisitGame();
        Assert.Equal(!wasAtWork, MathF.Abs(Camera.Main!.Transform.Position.X + 9) < 0.1f);
        Assert.Equal(wasAtWork, House.babyFoodMachine!.MPMSlot.activeAnimal is not null);
        for (int second = 0; second < 30; second++)
        {
            Assert.True(IsCatInSight, $"It has left after {second} seconds.");
            Wait(1);
        }
    }

    /// <summary>The living room beside the nursery still sleeps, and it is dark there.</summary>
    [Fact]
    public void Whoever_comes_home_to_a_crowd_stands_in_a_room_that_is_awake()
    {
        const float Nursery = -64, Crowd = -62;
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Adult), ("owl", AnimalStage.Adult));
        Enter();
        foreach ((string animal, float z) in ((string, float)[])[("bunny", Floor.FreeSpot.Y), ("owl", -6.3f)])
        {
            Creature(animal).GetInterrupted(instant: true, null);
            Creature(animal).Transform.Position = new Vector3(Crowd, Floor.HeightAt(z), z);
            Creature(animal).IdleInPlace(loop: false, idlingDuration: 60, callback: null);
        }

        LookAt(Crowd);
        VisitGame();
        Assert.InRange(Creature("cat").Transform.Position.X, Nursery, Crowd + 8);
        Vector3 place = Creature("cat").Transform.Position;
        Wait(4);
        Assert.Equal(place, Creature("cat").Transform.Position);
    }

    [Fact]
    public void The_first_look_of_a_day_falls_on_somebody()
    {
        Own(4, ("cat", AnimalStage.Adult));
        Enter();
        LookAt(-8);
        Drop("cat", new Vector3(-6, 0, -5));
        Restart();
        Assert.True(IsCatInSight);
    }

    /// <summary>There and back home.</summary>
    static void VisitGame()
    {
        MinigameManager.Instance!.LoadMinigame(Minigame.Jumper, "", didMinigameRestart: false);
        WaitFor(static () => Scenes.ActiveName == "JumperV3");
        Wait(3);
        GameManager.Instance!.ChangeScene("House");
        WaitFor(static () => Scenes.ActiveName == "House");
        Wait(0.1f);
    }
}
