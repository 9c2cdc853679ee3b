using Quillotar;

namespace Mollips.Showroom;

/// <summary>The nursery with its bed and the milk machine: a hungry baby, an egg that is due soon, and one that takes its time.</summary>
public static class NurseryShowroom
{
    public static void Build()
    {
        BuildNursery();
        HouseUITemplate.Build(InterfaceTemplate.Build());
        new SceneObject("family").Add<Family>();
    }

    /// <summary>All that stands there, without creatures.</summary>
    public static void BuildNursery()
    {
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        new SceneObject("machines").Add<MPMManager>();
        Playground.BuildRooms();
        NurseryBedTemplate.Build(-49, 2).itemTag = GlobalConstants.BABY_BED_TAG;
        BabyFoodMachineTemplate.Build(-43.2f, 2.8f).itemTag = GlobalConstants.MILK_MACHINE_TAG;
    }

    /// <summary>The house lets in what the player owns; here that is decided before it does.</summary>
    sealed class Family : Component
    {
        protected override void Wake()
        {
            AnimalManager creatures = AnimalManager.Instance!;
            creatures.FakeUnlockAnimal("cat", AnimalManager.AnimalStage.Baby);
            foreach (string key in (string[])["bunny", "owl"]) creatures.FakeUnlockAnimal(key, AnimalManager.AnimalStage.Egg);
            HouseController.OnHouseControllerLoad += LayTheTable;
        }

        protected override void OnDestroyed() => HouseController.OnHouseControllerLoad -= LayTheTable;

        static void LayTheTable()
        {
            HouseController house = HouseController.Instance!;
            house.GetAnimalObject("cat")?.Get<Baby>()?.SetNeedValue(ANIMAL_NEEDS.HUNGER, 0);
            for (int bottle = 0; bottle < 3; bottle++) house.babyFoodMachine?.GiveReward();
        }
    }
}
