namespace Mollips;

/// <summary>Something that stands in the house between the ends of two stories.</summary>
public sealed class UnlockableItemScriptableObject : DataAsset
{
    /// <summary>Names its template.</summary>
    public string prefabName = "";

    public Vector3 pos;

    /// <summary>In degrees.</summary>
    public Vector3 rot;

    /// <summary>The object that it hangs on, as a path of names; the manager's own unless set.</summary>
    public string root = "";

    /// <summary>It comes when this story ends, or is there from the <see cref="StoryTimeItem.Beginning"/>.</summary>
    public StoryTimeItem activeAfterStorytime = new();

    /// <summary>It goes for good when this one ends.</summary>
    public StoryTimeItem inactiveAfterStorytime = new() { name = StoryTimeItem.End };

    public Template? UnlockableItemPrefab => ResourcesHelper.GetUnlockableItem(prefabName);
}
