using Mollips;
using Quillotar;
using static Mollips.AnimalManager;
using static Tests.ConsoleHand;

namespace Tests;

public sealed class CheatTests : HouseVisit
{
    /// <summary>Somebody presses whatever there is, in the house and in the minigames, and then gives the game back to a child.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_any_order_of_cheats_the_house_opens_and_a_child_plays_on(int seed)
    {
        Random random = new(seed);
        Session.Begin();
        Open("Mollips");
        List<string> pressed = [];
        for (int i = 0; i < 60; i++)
        {
            pressed.Add(PressAny(random));
            Wait(random.NextSingle() * 3);
        }

        try
        {
            Input.KeyPressed(Key.Escape);
            Wait(0.1f);
            Session.ComeBack(hours: 1);
            new Child(seed).Play(minutes: 3);
        }
        catch (TimeoutException e)
        {
            Assert.Fail($"{e.Message}\nafter {string.Join(", ", pressed)}");
        }

        Assert.True(Errors.Count == 0, $"{string.Join('\n', Errors.Distinct())}\nafter {string.Join(", ", pressed)}");
    }

    [Fact]
    public void A_creature_changes_into_any_stage_and_takes_no_place_that_it_has_left()
    {
        // High enough for all of them.
        Screen.Resize(800, 1200);
        Own(6, ("cat", AnimalStage.Adult));
        Enter();
        Open("Mollips");
        Press("Pets");
        NurseryBed bed = House.nurseryBed!;
        foreach (string key in (string[])["bunny", "owl", "dragon", "dog", "bear", "fox", "hamster", "mouse", "frog", "penguin", "chick"])
        {
            Press("Baby", key);
            Press("Egg", key);
        }

        Assert.Equal(11, bed.bedSlots.Concat(bed.extraBedSlots).Count(static slot => slot.activeBabyAnimal is Egg));
        Press("Locked", "owl");
        Assert.Null(House.GetAnimalObject("owl"));
        Assert.DoesNotContain("owl", SavedData.GetString(NurseryBed.KEY_SAVEDATA_SLOT_ANIMALS));
        Press("Kid", "owl");
        Assert.Equal(12, AnimalManager.Instance!.GetAnimalNumber("owl"));
        Press("Adult", "owl");
        Assert.Equal(StickerState.Collected, ItemManager.Instance!.GetStickerParameter(UnlockRequirement.Animal, "owl")!.state);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_jar_is_filled_from_the_title_screen_too()
    {
        Own(tutorialStage: 6);
        Enter();
        World.Quit();
        World.Reset();
        Time.SetWallClock(Morning);
        StartStore();
        Scenes.Load("_StartScene");
        Wait(2);
        Open("Mollips");
        Press("Fill the jar of stars");
        Enter();
        Assert.True(CurrencySlider.Instance!.HasGift);
    }

    [Theory]
    [InlineData("-5", 1)]
    [InlineData("100000", 9999)]
    [InlineData("12a", 4)]
    public void A_climb_begins_at_the_level_that_somebody_types(string typed, int level)
    {
        SavedData.SetInt(Mollips.JumperV3.GameManager.CompletedLevelsDataString, 3);
        Scenes.Load("JumperV3");
        Wait(2);
        Open("Mollips");
        Press("Jumper");
        Fill(0, typed);
        Wait(3);
        Assert.Equal(level, Mollips.JumperV3.GameManager.Instance!.loadedLevel + 1);
    }
}
