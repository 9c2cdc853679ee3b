using Quillotar;

namespace Mollips.Showroom;

/// <summary>The bedroom by night: two asleep, one not yet.</summary>
static class NightShowroom
{
    public static void Build()
    {
        SavedData.Init();
        Stage.Camera(x: -9, y: 1.3f);
        const string Bedroom = "house/rooms/bedroom";
        SceneObject shell = RoomShell.Build(Bedroom, -18, 0);
        Night.FallOn(shell, Bedroom);
        SceneObject floor = new("floor");
        RoomShell.BuildPost(-18, floor);
        RoomShell.BuildPost(0, floor);
        Night.FallOn(floor, Night.Rooms);

        SceneObject things = new("things");
        RoomShell.LayRug("rug-lilac", -10.4f, -3.3f, things);
        DrawnPiece.OnFloor("house/furniture/door-hats", -5.6f, 4.9f, things);
        DrawnPiece.OnFloor("house/furniture/bear-toy", -2.6f, -0.6f, things);
        DrawnPiece.OnFloor("house/furniture/piggy-bank", -3.4f, -4.6f, things);
        Night.FallOn(things, Night.Things);
        Night.FallOn(LampTemplate.Build("lamp", -16.3f, 2.8f, "Night").Owner, Night.Things);
        Bed bed = BedTemplate.Build(-11, 0.8f);
        Night.FallOn(bed.Owner, Night.Things);
        Sleep(bed, 0, "animals/cat");
        Sleep(bed, 1, "animals/bunny");
        Creature("animals/dragon", "idle/bodyLeftIdle03", new Vector3(-6.8f, HouseController.GetFloorYFromZStatic(-4.2f), -4.2f));
    }

    static void Sleep(Bed bed, int place, string skin)
    {
        SkeletonRenderer figure = bed.Get<SkeletonRenderer>()!;
        SleepSlot slot = bed.sleepSlots[place];
        figure.Skeleton.State.Set(place, slot.animationName, loop: true);
        Creature(skin, "sleep/bodyRightSleep01", slot.PlaceOn(bed.Transform, figure));
    }

    static void Creature(string skin, string animation, Vector3 place)
    {
        SceneObject creature = new(skin);
        creature.Transform.Position = place;
        creature.Transform.LocalScale = new Vector3(CreatureParts.AdultSize);
        creature.Add(new SkeletonRenderer("creature", skin)).Skeleton.State.Set(0, animation, loop: true);
        Night.FallOn(creature, Night.Creatures);
    }
}
