using Mollips;
using Quillotar;
using Stage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

public sealed class RosterTests : FreshKit
{
    readonly List<string> unlocked = [];

    public RosterTests() => StartStore();

    [Fact]
    public void The_first_creature_comes_first_whatever_is_unlocked()
    {
        AnimalManager roster = Load();
        roster.UnlockAnimal("owl", Stage.Egg);
        Assert.Equal(["cat", "owl"], unlocked);
        Assert.Equal((1, 2), (roster.GetAnimalNumber("cat"), roster.GetAnimalNumber("owl")));
        Assert.Equal("eggs/owl egg", roster.GetFullSkinName("owl"));
        roster.SetAnimalStage("owl", Stage.Kid);
        Assert.Equal("birds/owl baby", roster.GetFullSkinName("owl"));
        Assert.Equal((1, 1), (roster.AnimalCountOfStage(Stage.Locked), roster.AnimalCountOfStage(Stage.Kid)));
    }

    [Fact]
    public void An_owned_egg_is_laid_again_but_never_listed_twice()
    {
        AnimalManager roster = Load();
        roster.UnlockAnimal("cat", Stage.Egg);
        roster.UnlockAnimal("cat", Stage.Egg);
        roster.SetAnimalStage("cat", Stage.Baby);
        roster.UnlockAnimal("cat", Stage.Egg);
        Assert.Equal(["cat", "cat"], unlocked);
        Assert.Equal(["cat"], roster.GetUnlockedAnimals());
        Assert.Equal(Stage.Baby, roster.GetAnimalStage("cat"));
    }

    /// <summary>Else a shadow without a body goes about.</summary>
    [Theory]
    [InlineData(7, Stage.Adult)]
    [InlineData(-1, Stage.Locked)]
    public void A_stage_that_does_not_exist_counts_as_the_nearest(int saved, Stage stage)
    {
        SavedData.SetInt(AnimalManager.AnimalPrefix + "owl", saved);
        Assert.Equal(stage, Load().GetAnimalStage("owl"));
    }

    [Fact]
    public void Creatures_come_back_in_the_order_of_the_list_and_live_at_the_pace_of_their_number()
    {
        AnimalManager first = Load();
        first.UnlockAnimal("owl", Stage.Egg);
        first.SetAnimalStage("owl", Stage.Adult);
        first.Owner.DestroyNow();
        AnimalManager roster = Load();
        Assert.Equal(["cat", "owl"], roster.GetUnlockedAnimals());
        Assert.Equal((TimeSpan.Zero, TimeSpan.FromSeconds(5)),
            (roster.animalParameters.GetEggTimerTime("cat"), roster.animalParameters.GetEggTimerTime("owl")));
        Assert.Equal((30, 600, 3), (roster.animalParameters.GetSleepTime("owl"), roster.animalParameters.GetActiveTime("cat"),
            roster.animalParameters.GetEatSleepIterations("bunny")));
    }

    AnimalManager Load()
    {
        AnimalManager.OnUnlockAnimal -= unlocked.Add;
        AnimalManager.OnUnlockAnimal += unlocked.Add;
        return new SceneObject("roster").Add(new AnimalManager
        {
            data = new AnimalManagerData
            {
                animalDict =
                [
                    new("cat", new AnimalData()),
                    new("bunny", new AnimalData()),
                    new("owl", new AnimalData { type = AnimalData.AnimalType.Bird }),
                ],
            },
        });
    }
}
