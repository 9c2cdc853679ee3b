using Engine;

namespace Mollips;

/// <content>The floor that rises towards the wall, and how far the house is open.</content>
public sealed partial class HouseController
{
    public const float ROTATION_FLOOR = 20;

    /// <summary>Height for a unit of depth, and depth for a unit of height.</summary>
    public const float Y_POS_MULTIPLIER_VALUE = 0.36397022f, Z_POS_MULTIPLIER_VALUE = 2.7474775f;

    /// <summary>Depths between which creatures and foods are carried.</summary>
    public const float LIMIT_DRAG_FRONT_Z = -7.75f, LIMIT_DRAG_BACK_Z = 0.95f;

    /// <summary>Depths between which creatures and boxes stand.</summary>
    public const float LIMIT_BOUNDS_FRONT_Z = -7.75f, LIMIT_BOUNDS_BACK_Z = 4.9f;

    /// <summary>Room beside the outermost things, and beside the sign of a story.</summary>
    public const float CAMERA_CONFINER_BUFFER_X = 2, CAMERA_CONFINER_ST_HINT_BUFFER_X = 2.5f;

    /// <summary>So many closed boxes, the nearest to the nursery bed, still lie in the light.</summary>
    public const int BOX_COUNT_AFFECTING_CONFINER = 2;

    public float Y_POS_MULTIPLIER = 0.36397025f;

    /// <summary>Keeps the lit part of the house: it limits creatures, boxes and drawings, and shadows mark its edges.</summary>
    public required ActiveAreaConfinerController activeAreaConfinerController;

    /// <summary>Keeps the whole house, through which the player looks round.</summary>
    public required ConfinerController totalAreaConfinerController;

    public PolygonCollider2D activeAreaConfiner => activeAreaConfinerController.confiner;

    public PolygonCollider2D houseTotalConfiner => totalAreaConfinerController.confiner;

    public List<DoorLoadMinigame> minigameDoors { get; } = [];

    public static float GetFloorYFromZStatic(float zPos) => zPos * Y_POS_MULTIPLIER_VALUE;

    public static float GetFloorZFromYStatic(float yPos)
    {
        const float Lowest = -2.8f, Front = -7.692937f, Highest = 2.1f;
        return yPos < Lowest ? Front : MathF.Min(yPos, Highest) * Z_POS_MULTIPLIER_VALUE;
    }

    /// <summary>Somewhere near a point, one unit above the floor.</summary>
    public static Vector3 GetRandomPosFromPoint(Vector3 rewardPos)
    {
        float x = rewardPos.X + Chance.Range(-5f, 5f), z = rewardPos.Z + Chance.Range(-3f, 3f);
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

    public float GetRoomHeigthMiddle() => activeAreaConfiner.WorldBounds.Centre.Y;

    public void RegisterMinigameDoor(DoorLoadMinigame door)
    {
        if (!minigameDoors.Contains(door)) minigameDoors.Add(door);
    }

    /// <summary>Works out how far the house is lit: as far as there is something to do. A story that plays has its own light.</summary>
    public void RecalculateActiveArea()
    {
        if (nurseryBed == null || StoryTimeManager.Instance is not { isStoryTimePlaying: false } stories || Camera.Main is not { } camera) return;
        float left = float.MaxValue, right = float.MinValue;
        if (ItemManager.Instance is { } items)
        {
            foreach (ItemBase item in items.activeItemDict.Values)
            {
                if (item != null && item.itemTag != "" && item.Owner.IsActiveInHierarchy && item.renderer is { } picture) Include(picture.WorldBounds);
            }

            IncludeBoxes(items);
        }

        foreach (GenericBabySlot slot in nurseryBed.extraBedSlots)
        {
            if (slot.activeBabyAnimal is not null) IncludeX(nurseryBed.Transform.Position.X + slot.positionOffset.X, 0);
        }

        foreach (DoorLoadMinigame door in minigameDoors)
        {
            bool isOpen = MinigameManager.Instance?.GetMinigameState(door.minigame) == MinigameState.Unlocked;
            if (isOpen && door.renderer is { } picture) Include(picture.WorldBounds);
        }

        foreach (string story in stories.ActiveStoryTimes)
        {
            if (stories.Manager.GetStoryTime(story) is { } data) IncludeX(data.hintPos.X, CAMERA_CONFINER_ST_HINT_BUFFER_X);
        }

        foreach (RoomData room in rooms)
        {
            if (stories.Manager.GetStoryTime(room.GetRequiredSTKey()) is not { } story || !IsPlayable(stories, room.GetRequiredSTKey(), story)) continue;
            Bounds bounds = room.HouseBounds.WorldBounds;
            if (story.hintPos.X < bounds.Centre.X) right = bounds.Min.X - CAMERA_CONFINER_BUFFER_X;
            else left = bounds.Max.X + CAMERA_CONFINER_BUFFER_X;
        }

        IncludeX(nurseryBed.Transform.Position.X, camera.Size * camera.Aspect);
        left -= CAMERA_CONFINER_BUFFER_X;
        right += CAMERA_CONFINER_BUFFER_X;

        // A wide view must not light up a room that sleeps.
        if (rooms.Find(static room => room.isActive) is not null)
        {
            left = MathF.Max(left, rooms.Where(static room => room.isActive).Min(static room => room.HouseBounds.WorldBounds.Min.X));
            right = MathF.Min(right, rooms.Where(static room => room.isActive).Max(static room => room.HouseBounds.WorldBounds.Max.X));
        }

        activeAreaConfinerController.RebuildConfiner(AreaBetween(left, right, activeAreaConfiner));

        void Include(in Bounds bounds)
        {
            left = MathF.Min(left, bounds.Min.X);
            right = MathF.Max(right, bounds.Max.X);
        }

        void IncludeX(float x, float margin)
        {
            left = MathF.Min(left, x - margin);
            right = MathF.Max(right, x + margin);
        }

        void IncludeBoxes(ItemManager items)
        {
            int count = 0;
            foreach (HatchableBox box in items.activeHatchableBoxList)
            {
                if (box == null || box.spriteRenderer is not { } picture) continue;
                foreach (RoomData room in rooms)
                {
                    if (!room.isActive || !room.Spans(box.Transform.Position.X)) continue;
                    count++;
                    Include(picture.WorldBounds);
                }

                if (count >= BOX_COUNT_AFFECTING_CONFINER) return;
            }
        }
    }

    /// <summary>Works out the whole house: all rooms, also those that sleep.</summary>
    public void RecalculateTotalArea()
    {
        if (rooms.Count == 0 || Camera.Main is null) return;
        float left = float.MaxValue, right = float.MinValue;
        foreach (RoomData room in rooms) Widen(room.HouseBounds.WorldBounds, ref left, ref right);
        totalAreaConfinerController.RebuildConfiner(AreaBetween(left, right, houseTotalConfiner));
        CameraController.Instance?.InvalidateConfinerCaches();
    }

    /// <summary>The light of a story: all open rooms, and those that it needs.</summary>
    public void CalculateSTBounds(string storyKey)
    {
        StoryTimeScriptableObject? story = StoryTimeManager.Instance?.Manager.GetStoryTime(storyKey);
        float left = float.MaxValue, right = float.MinValue;
        foreach (RoomData room in rooms)
        {
            bool isNeeded = story is not null && (room.Spans(story.hintPos.X) || room.GetRequiredSTKey() == storyKey);
            if (room.isActive || isNeeded) Widen(room.HouseBounds.WorldBounds, ref left, ref right);
        }

        if (left > right || Camera.Main is null) return;
        activeAreaConfinerController.RebuildConfiner(AreaBetween(left, right, activeAreaConfiner));
        CameraController.Instance?.InvalidateConfinerCaches();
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

    static bool IsPlayable(StoryTimeManager stories, string key, StoryTimeScriptableObject story) =>
        !stories.IsStoryTimeFinished(key) && stories.EvaluateStoryTime(story.requirements, key, null, null, null);

    static void Widen(in Bounds bounds, ref float left, ref float right)
    {
        left = MathF.Min(left, bounds.Min.X);
        right = MathF.Max(right, bounds.Max.X);
    }

    static void SendIdlersAway(GrownAnimal animal, Vector3 target)
    {
        if (animal.Get<BoxCollider>() is not { } box) return;
        Bounds room = box.WorldBounds;
        Span<Collider?> found = new Collider?[5];
        int count = Query.Box(room.Centre + target - animal.Transform.Position, room.Size / 2, 1 << Layers.Animal, triggers: true, found);
        foreach (Collider? collider in found[..count])
        {
            if (collider!.Object.Get<GrownAnimal>() is not { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Idle } other) continue;
            if (other != animal && other.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI) other.GetInterrupted(instant: false, null);
        }
    }

    /// <summary>A creature that the player, a machine or a story drives stands there.</summary>
    static bool IsSomebodyBusyAt(Vector3 target)
    {
        Span<Hit> hits = new Hit[3];
        int count = Query.Ray(target with { Y = 50 }, -Vector3.UnitY, float.PositiveInfinity, 1 << Layers.Animal, triggers: true, hits);
        foreach (Hit hit in hits[..count])
        {
            if (hit.Object.Get<GrownAnimal>() is { behaviourState: GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual }) return true;
        }

        return false;
    }

    /// <summary>An area a little higher than the view, or as high as the whole house where that is higher.</summary>
    Bounds AreaBetween(float left, float right, PolygonCollider2D current)
    {
        const float ShareOfView = 0.505f;
        Bounds house = totalAreaConfinerController.Bounds, now = current.WorldBounds;
        float half = ShareOfView * 2 * Camera.Main!.Size, middle = now.Centre.Y;
        if (house.Size.Y / 2 > half) (middle, half) = (house.Centre.Y, house.Size.Y / 2);
        return new Bounds(new Vector3(left, middle - half, now.Min.Z), new Vector3(right, middle + half, now.Max.Z));
    }
}
