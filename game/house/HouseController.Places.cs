namespace Mollips;

/// <content>Who may walk where, and where there is room for one more.</content>
public sealed partial class HouseController
{
    /// <summary>
    /// Whether a creature that stands there would hide another one, a box, a sign or a small thing that fingers look for, or would be hidden.
    /// </summary>
    public bool IsTaken(Vector3 place, Animal newcomer)
    {
        return RoomAt(place, newcomer) < 1 || KeptInSight.IsHiddenFrom(place) || IsBehindFurniture(place)
            || HintManager.Instance?.StorySigns.Any(sign => IsNear(sign, 1.7f, 2.7f)) == true
            || ItemManager.Instance?.activeHatchableBoxList.Exists(box => IsNear(box.Transform.Position, 2, 4)) == true;

        bool IsNear(Vector3 other, float aside, float inDepth) =>
            MathF.Abs(other.X - place.X) < aside && MathF.Abs(other.Z - place.Z) < inDepth;
    }

    /// <summary>How far from all others one stands there, or from where they will stop: from 1 on neither hides the other.</summary>
    public float RoomAt(Vector3 place, Animal newcomer)
    {
        const float Aside = 1.9f, InDepth = 4;
        float room = float.PositiveInfinity;
        foreach (SceneObject other in animalList.Values)
        {
            if (other == newcomer.Owner) continue;
            Vector3 way = Vector3.Abs(GoalOf(other) - place);
            room = MathF.Min(room, MathF.Max(way.X / Aside, way.Z / InDepth));
        }

        return room;
    }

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

    /// <summary>A free spot for one that has no place of its own: in the middle of the nursery, or as near to it as there is one.</summary>
    public Vector3 FindSpot(Animal newcomer) => FindSpot(newcomer, Floor.FreeSpot.X);

    /// <summary>A free spot as near to a part of the house as there is one.</summary>
    Vector3 FindSpot(Animal newcomer, float x)
    {
        const float Aside = 2.5f, Front = -6.3f, Farthest = 12;

        // To the left at the back and to the right in front, and only then also the other way round.
        foreach ((float left, float right) in (ReadOnlySpan<(float, float)>)[(Floor.FreeSpot.Y, Front), (Front, Floor.FreeSpot.Y)])
        {
            for (float way = 0; way < Farthest; way += Aside)
            {
                if (IsFree(-way, left, out Vector3 spot) || IsFree(way, right, out spot)) return spot;
            }
        }

        return defaultAnimalSpawnPos;

        bool IsFree(float aside, float z, out Vector3 spot)
        {
            spot = new Vector3(x + aside, Floor.HeightAt(z), z);
            return IsAwake(spot.X) && Walking.Nearest(spot, 0.1f, out _) && !IsTaken(spot, newcomer);
        }

        bool IsAwake(float place) => rooms.Exists(room => room.isActive && room.Spans(place));
    }

    /// <summary>Somebody else walks, stands or sits there: nothing may close round them.</summary>
    public bool IsAnybodyNear(Animal one, float within)
    {
        foreach (SceneObject other in animalList.Values)
        {
            if (other == null || other == one.Owner) continue;
            if (Vector3.Distance(other.Transform.Position, one.Transform.Position) < within) return true;
        }

        return false;
    }

    /// <summary>Whether a creature or a present stands before something that is drawn there.</summary>
    public bool IsHidden(Rect area, float z)
    {
        return animalList.Values.Any(animal => IsBefore(animal, animal.Get<Animal>()?.skeletonAnimation))
            || ItemManager.Instance?.activeHatchableBoxList.Exists(box => IsBefore(box.Owner, box.spriteRenderer)) == true;

        bool IsBefore(SceneObject thing, Renderer? picture) => thing.Transform.Position.Z < z && picture is { WorldBounds: var drawn }
            && Rect.Between(drawn.Min.XY(), drawn.Max.XY()).Overlaps(area);
    }

    /// <summary>Who walks counts where it will stop.</summary>
    static Vector3 GoalOf(SceneObject animal) => animal.Get<WalkAgent>()?.Destination ?? animal.Transform.Position;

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

    static bool IsBehindFurniture(Vector3 feet)
    {
        const float Front = -10;
        Vector3 belly = feet with { Y = feet.Y + 1, Z = Front };
        return Query.Ray(belly, Vector3.UnitZ, feet.Z - Front, 1 << GameLayers.ObjectOfInterest, triggers: true, out _);
    }
}
