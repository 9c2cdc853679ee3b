namespace Mollips;

/// <content>The floor, which rises towards the wall, and who may walk where.</content>
public sealed partial class HouseController
{
    /// <summary>Degrees by which the floor climbs towards the wall.</summary>
    public const float ROTATION_FLOOR = 20;

    /// <summary>Height for a unit of depth, and depth for a unit of height.</summary>
    public const float Y_POS_MULTIPLIER_VALUE = 0.36397022f, Z_POS_MULTIPLIER_VALUE = 2.7474775f;

    /// <summary>Depths between which creatures and foods are carried.</summary>
    public const float LIMIT_DRAG_FRONT_Z = -7.75f, LIMIT_DRAG_BACK_Z = 0.95f;

    /// <summary>Depths between which creatures and boxes stand.</summary>
    public const float LIMIT_BOUNDS_FRONT_Z = -7.75f, LIMIT_BOUNDS_BACK_Z = 4.9f;

    /// <summary>Height for a unit of depth in this house.</summary>
    public float Y_POS_MULTIPLIER = 0.36397025f;

    /// <summary>Height of the floor at a depth.</summary>
    public static float GetFloorYFromZStatic(float zPos) => zPos * Y_POS_MULTIPLIER_VALUE;

    public static float GetFloorZFromYStatic(float yPos)
    {
        const float Lowest = -2.8f, Front = -7.692937f, Highest = 2.1f;
        return yPos < Lowest ? Front : MathF.Min(yPos, Highest) * Z_POS_MULTIPLIER_VALUE;
    }

    /// <summary>Somewhere near a point and inside the house, one unit above the floor.</summary>
    public static Vector3 GetRandomPosFromPoint(Vector3 rewardPos)
    {
        float x = Math.Clamp(rewardPos.X + Chance.Range(-5f, 5f), HousePlan.Rooms[0].Left + 1, HousePlan.Rooms[^1].Right - 1);
        float z = Math.Clamp(rewardPos.Z + Chance.Range(-3f, 3f), LIMIT_BOUNDS_FRONT_Z, LIMIT_BOUNDS_BACK_Z);
        return new Vector3(x, GetFloorYFromZStatic(z) + 1, z);
    }

    /// <summary>The speed at which a thing must leave one place to land on another.</summary>
    public static Vector3 CalculateVelocityTowardsPoint(Vector3 start, Vector3 target)
    {
        // Right at the front edge of the floor the rule gives no rise at all, and then there is no way to fly.
        const float LeastRise = 0.1f;
        float gravity = Bodies.Gravity.Length() + 0.5f;
        float rise = MathF.Max(MathF.Max(target.Y + 0.8f, start.Y) + 2, LeastRise);
        float time = MathF.Sqrt(2 * rise / gravity) + MathF.Sqrt(MathF.Max(0, 2 * (rise - (target.Y - start.Y)) / gravity));
        float push = (1 + (time * time / 4)) / time;
        return new Vector3((target.X - start.X) * push, MathF.Sqrt(2 * gravity * rise), (target.Z - start.Z) * push);
    }

    public float GetFloorYFromZ(float zPos) => Y_POS_MULTIPLIER * zPos;

    /// <summary>Whether a creature may walk somewhere. One that somebody drives may go anywhere and sends idlers out of its way.</summary>
    public bool CheckHouseAreaAccessibility(GrownAnimal animal, Vector3 target)
    {
        if (animal.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Tutorial) return true;
        if (animal.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual)
        {
            SendIdlersAway(animal, target);
            return true;
        }

        const float Edge = 1;
        Bounds area = activeAreaConfiner.WorldBounds;
        if (target.X <= area.Min.X + Edge || target.X >= area.Max.X - Edge) return false;
        foreach (RoomData room in rooms)
        {
            if (!room.isActive || !room.Spans(target.X)) continue;
            bool isOpen = animal is not Kid || room.GetRoomKey() == "Nursery" || room.GetRoomKey().Contains("LivingRoom");
            return isOpen && !IsSomebodyBusyAt(target);
        }

        return false;
    }

    static void SendIdlersAway(GrownAnimal animal, Vector3 target)
    {
        if (animal.Get<BoxCollider>() is not { } box) return;
        Bounds room = box.WorldBounds;
        Span<Collider?> found = new Collider?[5];
        int count = Query.Box(room.Centre + target - animal.Transform.Position, room.Size / 2, 1 << GameLayers.Animal, triggers: true, found);
        foreach (Collider? collider in found[..count])
        {
            if (collider!.Object.Get<GrownAnimal>() is not { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Idle } other) continue;
            if (other != animal && other.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI)
            {
                other.GetInterrupted(instant: false, null);
            }
        }
    }

    /// <summary>A creature that the player, a machine or a story drives stands there.</summary>
    static bool IsSomebodyBusyAt(Vector3 target)
    {
        Span<Hit> hits = new Hit[3];
        int count = Query.Ray(target with { Y = 50 }, -Vector3.UnitY, float.PositiveInfinity, 1 << GameLayers.Animal, triggers: true, hits);
        foreach (Hit hit in hits[..count])
        {
            if (hit.Object.Get<GrownAnimal>() is { behaviourState: GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual }) return true;
        }

        return false;
    }
}
