namespace Mollips;

/// <summary>Names a room, for what belongs to it.</summary>
public sealed class RoomUnlockReference(string name)
{
    public string name = name;

    /// <summary>When it opens; none for an unknown room.</summary>
    public RoomUnlockScriptableObject? Item => field ??= RoomUnlockManagerData.GetRoomUnlockData(name);
}
