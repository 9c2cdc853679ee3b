namespace Mollips;

/// <summary>Every room of the house by its key.</summary>
public sealed class RoomUnlockManagerData()
    : Catalogue<RoomUnlockManagerData, RoomUnlockScriptableObject>("Can't have multiple Scene Unlock managers!")
{
    public List<DisplayKVP<RoomUnlockScriptableObject>> itemDict = [];

    protected override List<DisplayKVP<RoomUnlockScriptableObject>> Entries => itemDict;

    /// <summary>None for an unknown room.</summary>
    public static RoomUnlockScriptableObject? GetRoomUnlockData(string name) => Instance?.Find(name)?.Value;
}
