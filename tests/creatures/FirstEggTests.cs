using Mollips;
using Quillotar;
using Stage = Mollips.AnimalManager.AnimalStage;

namespace Tests;

/// <summary>The first minutes of a new player, up to the baby in its bed.</summary>
public sealed class FirstEggTests : FreshKit
{
    static readonly Vector2 middle = new(800, 450);

    public FirstEggTests()
    {
        StartStore();
        Scenes.Load("House");
        Wait(1);
    }

    static Stage CatStage => AnimalManager.Instance!.GetAnimalStage("cat");

    [Fact]
    public void Five_taps_in_the_light_hatch_the_first_egg_and_stars_drop_before_the_bed()
    {
        for (int tap = 0; tap < 4; tap++) Tap();
        Assert.Equal(Stage.Egg, CatStage);
        Tap();
        Assert.Equal(Stage.Baby, CatStage);
        Baby baby = Cat<Baby>();
        Assert.Equal(0, baby.GetNeedValue(ANIMAL_NEEDS.HUNGER));
        Wait(8);
        Assert.Equal(3, HouseController.Instance!.collectibleRewards.Count);
        Assert.Equal(1, HouseController.Instance.nurseryBed!.GetBabyBedSlotCount());
        Assert.Equal(";cat;", SavedData.GetString(NurseryBed.KEY_SAVEDATA_SLOT_ANIMALS));
    }

    [Fact]
    public void Hasty_taps_make_one_crack()
    {
        for (int tap = 0; tap < 5; tap++) Tap(pause: 0.1f);
        Wait(2);
        Assert.Equal(Stage.Egg, CatStage);
    }

    [Fact]
    public void A_baby_that_is_left_alone_lies_in_its_place_again_with_its_needs()
    {
        for (int tap = 0; tap < 5; tap++) Tap();
        Wait(8);
        Cat<Baby>().SetNeedValue(ANIMAL_NEEDS.ENERGY, 40);
        Vector3 place = Cat<Baby>().Transform.Position;
        World.Quit();
        World.Reset();
        StartStore();
        Scenes.Load("House");
        Wait(0.5f);
        Assert.Equal(place, Cat<Baby>().Transform.Position);
        Assert.InRange(Cat<Baby>().GetNeedValue(ANIMAL_NEEDS.ENERGY), 0, 40);
    }

    static T Cat<T>() where T : Animal => HouseController.Instance!.GetAnimalObject("cat")!.Get<T>()!;

    static void Tap(float pause = 0.8f)
    {
        Input.Began(0, middle);
        Wait(0.07f);
        Input.Ended(0, middle);
        Wait(pause);
    }
}
