namespace Mollips.Showroom;

/// <summary>The kitchen with all that stands in it, and somebody running in the wheel.</summary>
static class KitchenShowroom
{
    public static void Build()
    {
        Stage.Camera(x: -27.8f, y: 1.3f);
        RoomShell.Build("house/rooms/kitchen", -36, -18);
        RoomShell.BuildPost(-36);
        RoomShell.BuildPost(-18);
        RoomShell.LayRug("rug-teal", -25.9f, -3.8f);
        DrawnPiece.OnFloor("house/furniture/sink", -29.5f, 3.2f);
        RunInWheel(MachineFigure.OnFloor("fridge", "door", -21, 1.6f));
        Figure.Stand("animals/cat", -31, -3.4f).Add(new Walker { Left = -31, Right = -23.5f });
        DrawnPiece.OnFloor("house/furniture/door-constructor", -34.2f, 4.9f);
        DrawnPiece.At("house/furniture/shelf", new Vector3(-26.5f, Floor.HeightAt(4.9f) + 2, 4.9f));
        HouseScene.SetTable();
    }

    /// <summary>An owl in the fridge's wheel, and the door that opens now and then.</summary>
    static void RunInWheel(SkeletonRenderer fridge)
    {
        SceneObject owl = new("owl", fridge.Owner);
        owl.Transform.Position = fridge.BonePosition("runner") + new Vector3(0, 0, DrawnPiece.Inside);
        owl.Transform.LocalScale = new Vector3(CreatureParts.AdultSize * 0.9f);
        owl.Add(new SkeletonRenderer("creature", "birds/owl")).Skeleton.State.Set(0, "movement/bodyRightRun01", loop: true);
        AnimationState state = fridge.Skeleton.State;
        state.Set(0, "track 0 timer up", loop: false);
        state.Set(7, "track 7 Mollip power 3", loop: false);
        state.Set(8, "track 8 wheel active", loop: true);
        state.Set(9, "track 9 door open", loop: false);
    }
}
