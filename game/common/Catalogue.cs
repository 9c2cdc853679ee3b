namespace Mollips;

/// <summary>A list of things by key, of which the game has one; a second one complains and goes.</summary>
/// <typeparam name="TSelf">The list's own class.</typeparam>
public abstract class Catalogue<TSelf, TValue>(string complaint) : DataAsset
    where TSelf : Catalogue<TSelf, TValue>
{
    public delegate void UpdateAction();

    /// <summary>The list is there, or has changed.</summary>
    public static event UpdateAction? ValuesUpdated;

    public static TSelf? Instance { get => field.Living(); private set; }

    /// <summary>Made anew each time.</summary>
    public virtual string[] Keys => [.. Entries.Select(static entry => entry.Key)];

    protected abstract List<DisplayKVP<TValue>> Entries { get; }

    protected DisplayKVP<TValue>? Find(string key)
    {
        foreach (DisplayKVP<TValue> entry in Entries)
        {
            if (entry.Key == key) return entry;
        }

        return null;
    }

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = (TSelf)this;
            Update();
            return;
        }

        Log.Error(complaint);
        DestroyNow();
    }

    /// <summary>To be called when the list has changed.</summary>
    void Update() => ValuesUpdated?.Invoke();
}
