using Engine;

namespace Mollips;

/// <summary>Every room of the house by its key.</summary>
public sealed class RoomUnlockManagerData : DataAsset
{
    public List<DisplayKVP<RoomUnlockScriptableObject>> itemDict = [];

    public static RoomUnlockManagerData? Instance { get => field == null ? null : field; private set; }

    /// <summary>None for an unknown room.</summary>
    public static RoomUnlockScriptableObject? GetRoomUnlockData(string name) => Instance?.itemDict.Find(entry => entry.Key == name)?.Value;

    protected override void OnEnabled()
    {
        if (Instance is null)
        {
            Instance = this;
            return;
        }

        Log.Error("Can't have multiple Scene Unlock managers!");
        DestroyNow();
    }
}
