using Engine;

namespace Mollips;

/// <summary>When a room of the house opens.</summary>
public sealed class RoomUnlockScriptableObject : DataAsset
{
    public required string roomKey;

    /// <summary>"START" for a room that is open from the beginning, "END" for one whose story is not written yet.</summary>
    public required StoryTimeItem activeAfterStorytime;
}
