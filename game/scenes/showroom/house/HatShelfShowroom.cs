using Mollips.HatDecoration;
using Quillotar;

namespace Mollips.Showroom;

/// <summary>A family beside its hats. The saved value "Showroom_Hats" says how many there are.</summary>
static class HatShelfShowroom
{
    static readonly string[] family = ["cat", "bunny", "owl"];

    public static void Build()
    {
        SavedData.Init();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", 6);
        SavedData.SetString("Unlocked_Minigames", "||1;0");
        foreach (string creature in family) SavedData.SetInt("Unlocked_Animal_" + creature, (int)AnimalManager.AnimalStage.Adult);
        int count = SavedData.ReadInt("Showroom_Hats", HatBox.Hats.Count);
        CraftedHat[] hats = [.. Enumerable.Range(0, count).Select(static i => HatShowroom.Make(HatBox.Hats[i % HatBox.Hats.Count]))];
        HouseScene.Build();
        new SceneObject("hat maker").Add(new HatMaker(hats));
    }

    sealed class HatMaker(CraftedHat[] hats) : Component
    {
        protected override void Start()
        {
            foreach (CraftedHat hat in hats) CraftedItemsManager.Instance!.AddCraftedItem(hat, save: true);
            Run(Gather());
        }

        static IEnumerator<Wait> Gather()
        {
            const float Apart = 3.2f, Front = -4;
            yield return Wait.NextFrame;
            Vector3 place = new(HousePlan.HatLedge.X - Apart, Floor.HeightAt(Front), Front);
            CameraController.Instance!.InstantMoveCamera(CameraController.Instance.lastCameraPos with { X = HousePlan.HatLedge.X });
            foreach (string creature in family)
            {
                HouseController.Instance!.GetAnimalObject(creature)!.Transform.Position = place;
                place.X += Apart;
            }
        }
    }
}
