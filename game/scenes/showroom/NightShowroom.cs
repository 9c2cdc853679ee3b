using Engine;

namespace Mollips.Showroom;

/// <summary>The bedroom by night: two asleep, one not yet.</summary>
static class NightShowroom
{
    public static void Build()
    {
        Stage.Camera(x: -9, y: 1.3f);
        const string bedroom = "house/rooms/bedroom";
        SceneObject shell = RoomShell.Build(bedroom, -18, 0, new Vector2(2.8f, 3.8f));
        Night.FallOn(shell, bedroom);
        SceneObject floor = new("floor");
        RoomShell.BuildPost(-18, floor);
        RoomShell.BuildPost(0, floor);
        Night.FallOn(floor, Night.Rooms);

        SceneObject things = new("things");
        RoomShell.LayRug("rug-lilac", -10.4f, -3.3f, things);
        SceneObject bed = DrawnPiece.OnFloor("house/furniture/bed", -11, 0.8f, things);
        DrawnPiece.OnFloor("house/furniture/door-hats", -5.6f, 4.9f, things);
        DrawnPiece.OnFloor("house/furniture/bear-toy", -2.6f, -0.6f, things);
        DrawnPiece.OnFloor("house/furniture/piggy-bank", -3.4f, -4.6f, things);
        SceneObject lamp = DrawnPiece.OnFloor("house/furniture/lamp", -16.3f, 2.8f, things);
        Night.FallOn(things, Night.Things);
        Shine(lamp, "hood.lit", -0.01f);
        Shine(lamp, "glow", -0.02f);

        Sleep(bed, "sleep-1", "animals/cat");
        Sleep(bed, "sleep-2", "animals/bunny");
        Creature("animals/dragon", "idle/bodyLeftIdle03", new Vector3(-6.8f, Floor.HeightAt(-4.2f), -4.2f));
    }

    static void Shine(SceneObject lamp, string part, float z)
    {
        SceneObject light = new(part, lamp);
        light.Transform.LocalPosition = new Vector3(0, 0, z);
        light.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/lamp/" + part) });
    }

    static void Sleep(SceneObject bed, string place, string skin)
    {
        Vector2 pillow = Resources.Drawing("house/furniture/bed")?.Mark(place) ?? default;
        Creature(skin, "sleep/bodyRightSleep01", bed.Transform.Position + pillow.At(-0.00175f));
    }

    static void Creature(string skin, string animation, Vector3 place)
    {
        SceneObject creature = new(skin);
        creature.Transform.Position = place;
        creature.Transform.LocalScale = new Vector3(Size.Adult);
        creature.Add(new SkeletonRenderer("creature", skin)).Skeleton.State.Set(0, animation, loop: true);
        Night.FallOn(creature, Night.Creatures);
    }
}
