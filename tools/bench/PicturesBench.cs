using Engine;
using Look;
using Mollips;
using Mollips.StickerBook;

namespace Bench;

/// <summary>Small computers must have room for the pictures of any scene, and may not stop to fetch them.</summary>
static class PicturesBench
{
    const int Limit = 280;

    public static Measurement Size()
    {
        using Stage stage = new(1920, 1080);
        long most = 0;
        string where = "";
        foreach (string scene in Scenes.Names)
        {
            if (scene == "House")
            {
                HouseBench.Enter();
                WalkThroughHouse();
                OpenWindows();
            }
            else
            {
                FreshGame.Begin();
                Scenes.Load(scene);
                Show(0.2f);
            }

            if (stage.PictureBytes <= most) continue;
            most = stage.PictureBytes;
            where = scene;
        }

        most >>= 20;
        return new Measurement($"{most} MB on the graphics card in {where}", $"{Limit} MB", most <= Limit);

        void WalkThroughHouse()
        {
            foreach (HousePlan.Room room in HousePlan.Rooms)
            {
                RoomUnlockManager.Instance!.CheckForSceneUnlockDuringStorytime(room.Story);
                RoomUnlockManager.Instance.CheckForSceneUnlockAfterStorytime(room.Story);
            }

            Transform view = CameraController.Instance!.currentActiveCam.Transform;
            for (float x = HousePlan.Rooms[0].Left; x < HousePlan.Rooms[^1].Right; x += 0.5f)
            {
                view.Position = view.Position with { X = x };
                stage.Show();
            }
        }

        void OpenWindows()
        {
            foreach (UserInterfaceBase window in (UserInterfaceBase[])[
                PetsCollectionUI.Instance!, StickerBookPopUp.Instance!, ShopUI.Instance!, Scenes.Find<MinigamePopUpUI>()!])
            {
                window.Open();
                Show(1);
                window.Close();
                Show(1);
            }
        }

        void Show(float seconds)
        {
            for (; seconds > 0; seconds -= Stage.FrameTime) stage.Show();
        }
    }
}
