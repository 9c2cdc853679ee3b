namespace Mollips;

/// <summary>Everything that stories leave in the house, by name.</summary>
public sealed class UnlockableItemManagerData()
    : Catalogue<UnlockableItemManagerData, UnlockableItemScriptableObject>("Can't have multiple unlockable item managers!")
{
    public List<DisplayKVP<UnlockableItemScriptableObject>> itemDict = [];

    protected override List<DisplayKVP<UnlockableItemScriptableObject>> Entries => itemDict;

    public UnlockableItemScriptableObject? GetUnlockableItem(string name) => Find(name)?.Value;

    public bool ItemExists(string name) => Find(name) is not null;
}
