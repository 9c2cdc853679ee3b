namespace Mollips;

/// <content>How far the house is lit. Where nothing is to be done yet, it sleeps in its dusk.</content>
public sealed partial class HouseController
{
    /// <summary>Room beside the outermost things, and beside the sign of a story.</summary>
    const float CAMERA_CONFINER_BUFFER_X = 2, CAMERA_CONFINER_ST_HINT_BUFFER_X = 2.5f;

    /// <summary>So many closed boxes, the nearest to the nursery bed, still lie in the light.</summary>
    const int BOX_COUNT_AFFECTING_CONFINER = 2;

    /// <summary>Keeps the lit part of the house: it limits creatures, boxes and drawings, and shadows mark its edges.</summary>
    public required ActiveAreaConfinerController activeAreaConfinerController;

    /// <summary>Keeps the whole house, through which the player looks round.</summary>
    public required ConfinerController totalAreaConfinerController;

    public PolygonCollider2D activeAreaConfiner => activeAreaConfinerController.confiner;

    public PolygonCollider2D houseTotalConfiner => totalAreaConfinerController.confiner;

    public List<DoorLoadMinigame> minigameDoors { get; } = [];

    /// <summary>Half its height, however near the camera is right now.</summary>
    static float WidestView => CameraController.Instance?.maxZoomOut ?? Camera.Main!.Size;

    public float GetRoomHeigthMiddle() => activeAreaConfiner.WorldBounds.Centre.Y;

    public void RegisterMinigameDoor(DoorLoadMinigame door)
    {
        if (!minigameDoors.Contains(door)) minigameDoors.Add(door);
    }

    /// <summary>Works out how far the house is lit: as far as there is something to do. A story that plays has its own light.</summary>
    public void RecalculateActiveArea()
    {
        if (nurseryBed == null || StoryTimeManager.Instance is not { isStoryTimePlaying: false } stories) return;
        if (Camera.Main is not { } camera) return;
        Stretch light = new();
        IncludeThings(light);
        IncludeStories(light, stories);
        light.Include(nurseryBed.Transform.Position.X, margin: WidestView * camera.Aspect);
        light.Left -= CAMERA_CONFINER_BUFFER_X;
        light.Right += CAMERA_CONFINER_BUFFER_X;

        // A wide view must not light up a room that sleeps.
        Stretch awake = new();
        foreach (RoomData room in rooms)
        {
            if (room.isActive) awake.Include(room.HouseBounds.WorldBounds);
        }

        if (!awake.IsEmpty) (light.Left, light.Right) = (MathF.Max(light.Left, awake.Left), MathF.Min(light.Right, awake.Right));
        activeAreaConfinerController.RebuildConfiner(AreaOf(light, activeAreaConfiner));
    }

    /// <summary>Works out the whole house: all rooms, also those that sleep.</summary>
    public void RecalculateTotalArea()
    {
        if (rooms.Count == 0 || Camera.Main is null) return;
        Stretch house = new();
        foreach (RoomData room in rooms) house.Include(room.HouseBounds.WorldBounds);
        totalAreaConfinerController.RebuildConfiner(AreaOf(house, houseTotalConfiner));
        CameraController.Instance?.InvalidateConfinerCaches();
    }

    /// <summary>The light of a story: all open rooms, and those that it needs.</summary>
    public void CalculateSTBounds(string storyKey)
    {
        StoryTimeScriptableObject? story = StoryTimeManager.Instance?.Manager.GetStoryTime(storyKey);
        Stretch light = new();
        foreach (RoomData room in rooms)
        {
            bool isNeeded = story is not null && (room.Spans(story.hintPos.X) || room.GetRequiredSTKey() == storyKey);
            if (room.isActive || isNeeded) light.Include(room.HouseBounds.WorldBounds);
        }

        if (light.IsEmpty || Camera.Main is null) return;
        activeAreaConfinerController.RebuildConfiner(AreaOf(light, activeAreaConfiner));
        CameraController.Instance?.InvalidateConfinerCaches();
    }

    /// <summary>The window has another shape.</summary>
    public void FitAreas()
    {
        RecalculateTotalArea();
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true } stories) CalculateSTBounds(stories.currentStoryTimePlayingName);
        else RecalculateActiveArea();
    }

    /// <summary>What is out of its box, the next boxes, eggs and babies beside the nursery bed, and open doors.</summary>
    void IncludeThings(Stretch light)
    {
        if (ItemManager.Instance is { } items)
        {
            foreach (ItemBase item in items.activeItemDict.Values)
            {
                if (item == null || item.itemTag == "" || !item.Owner.IsActiveInHierarchy) continue;
                if (item.renderer is { } picture) light.Include(picture.WorldBounds);
            }

            IncludeBoxes(light, items);
        }

        foreach (GenericBabySlot slot in nurseryBed!.extraBedSlots)
        {
            if (slot.activeBabyAnimal is not null) light.Include(nurseryBed.Transform.Position.X + slot.positionOffset.X);
        }

        foreach (DoorLoadMinigame door in minigameDoors)
        {
            bool isOpen = MinigameManager.Instance?.GetMinigameState(door.minigame) == MinigameState.Unlocked;
            if (isOpen && door.renderer is { } picture) light.Include(picture.WorldBounds);
        }
    }

    void IncludeBoxes(Stretch light, ItemManager items)
    {
        int count = 0;
        foreach (HatchableBox box in items.activeHatchableBoxList)
        {
            if (box == null || box.spriteRenderer is not { } picture) continue;
            foreach (RoomData room in rooms)
            {
                if (!room.isActive || !room.Spans(box.Transform.Position.X)) continue;
                count++;
                light.Include(picture.WorldBounds);
            }

            if (count >= BOX_COUNT_AFFECTING_CONFINER) return;
        }
    }

    /// <summary>Their signs; and the light ends where a room waits for a story that can be played now.</summary>
    void IncludeStories(Stretch light, StoryTimeManager stories)
    {
        foreach (string story in stories.ActiveStoryTimes)
        {
            if (stories.Manager.GetStoryTime(story) is { } data) light.Include(data.hintPos.X, CAMERA_CONFINER_ST_HINT_BUFFER_X);
        }

        foreach (RoomData room in rooms)
        {
            string key = room.GetRequiredSTKey();
            if (stories.Manager.GetStoryTime(key) is not { } story || stories.IsStoryTimeFinished(key)) continue;
            if (!stories.EvaluateStoryTime(story.requirements, key, null, null, null)) continue;
            Bounds bounds = room.HouseBounds.WorldBounds;
            if (story.hintPos.X < bounds.Centre.X) light.Right = bounds.Min.X - CAMERA_CONFINER_BUFFER_X;
            else light.Left = bounds.Max.X + CAMERA_CONFINER_BUFFER_X;
        }
    }

    /// <summary>A little higher than the widest view, and never lower than the house.</summary>
    Bounds AreaOf(Stretch stretch, PolygonCollider2D current)
    {
        const float MoreThanView = 1.01f;
        Bounds now = current.WorldBounds;
        float half = MathF.Max(HouseGround.HalfHeight, MoreThanView * WidestView), middle = now.Centre.Y;
        return new Bounds(new Vector3(stretch.Left, middle - half, now.Min.Z), new Vector3(stretch.Right, middle + half, now.Max.Z));
    }
}
