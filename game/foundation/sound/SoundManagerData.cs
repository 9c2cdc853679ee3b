using Engine;

namespace Mollips;

/// <summary>The registry of all sounds, by name.</summary>
public sealed class SoundManagerData : DataAsset
{
    public List<DisplayKVP<Clip>> soundDict = [];
    public string[] keys = [];

    /// <summary>There is a registry.</summary>
    public static event Action? ValuesUpdated;

    public static SoundManagerData? Instance { get => field == null ? null : field; private set; }

    static List<DisplayKVP<Clip>> Entries => Instance?.soundDict ?? [];

    public string[] Keys => keys = [.. soundDict.Select(entry => entry.Key)];

    public static bool ClipExists(string name) => GetIndex(name) >= 0;

    public static Clip? GetClip(string name) => Entries.Find(entry => entry.Key == name)?.Value;

    public static int GetIndex(string key) => Entries.FindIndex(entry => entry.Key == key);

    /// <summary>The key of the entry with this identity, or an empty text.</summary>
    public static string GetName(string guid) => guid == "" ? "" : Entries.Find(entry => entry.Guid == guid)?.Key ?? "";

    public static string GetGuid(string name) => name == "" ? "" : Entries.Find(entry => entry.Key == name)?.Guid ?? "";

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = this;
            ValuesUpdated?.Invoke();
        }
        else if (Instance != this)
        {
            Log.Error("Can't have multiple sound managers!");
            DestroyNow();
        }
    }
}
