namespace Mollips;

/// <summary>Names a room, for what belongs to it.</summary>
public sealed class RoomUnlockReference
{
    public string name = "";

    /// <summary>When it opens; none for an unknown room.</summary>
    public RoomUnlockScriptableObject? Item => field ??= RoomUnlockManagerData.GetRoomUnlockData(name);
}
