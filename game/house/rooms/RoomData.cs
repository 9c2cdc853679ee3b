namespace Mollips;

/// <summary>A room of the house; its collider spans it.</summary>
public sealed class RoomData : Component
{
    public required RoomUnlockScriptableObject roomUnlockData;

    /// <summary>The player has opened it.</summary>
    public bool isActive;

    /// <summary>The light on its floor and round its window.</summary>
    public List<SceneObject> sunlight { get; } = [];

    public Collider2D HouseBounds => field ??= Get<Collider2D>()!;

    /// <summary>It opens with all that is in it.</summary>
    public bool unlockEntireRoom { get; private set; }

    public string GetRoomKey() => roomUnlockData.roomKey;

    /// <summary>The story that wakes it.</summary>
    public string GetRequiredSTKey() => roomUnlockData.activeAfterStorytime.name;

    public void SetUnlockEntireRoom() => unlockEntireRoom = true;

    /// <summary>Whether this x lies between its walls.</summary>
    public bool Spans(float x) => HouseBounds.WorldBounds is var bounds && x > bounds.Min.X && x < bounds.Max.X;

    public void LetSunIn(bool shines)
    {
        foreach (SceneObject light in sunlight) light.SetActive(shines);
    }

    protected override void Wake() => HouseController.Instance?.rooms.Add(this);
}
