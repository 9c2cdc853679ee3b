namespace Mollips;

/// <summary>Names something that stories leave in the house.</summary>
public sealed class UnlockableItemReference(string name)
{
    public string name = name;

    /// <summary>None for an unknown name.</summary>
    public UnlockableItemScriptableObject? Item => field ??= UnlockableItemManager.Instance?.Manager.GetUnlockableItem(name);
}
