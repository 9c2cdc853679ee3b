namespace Mollips;

/// <summary>When a room of the house opens.</summary>
public sealed class RoomUnlockScriptableObject : DataAsset
{
    public required string roomKey;

    /// <summary>The story that opens it, or <see cref="StoryTimeItem.Beginning"/> or <see cref="StoryTimeItem.End"/>.</summary>
    public required StoryTimeItem activeAfterStorytime;
}
