namespace Mollips;

/// <summary>The registry of all sounds, by name.</summary>
public sealed class SoundManagerData() : Catalogue<SoundManagerData, Clip>("Can't have multiple sound managers!")
{
    public List<DisplayKVP<Clip>> soundDict = [];

    protected override List<DisplayKVP<Clip>> Entries => soundDict;

    public static bool ClipExists(string name) => Instance?.Find(name) is not null;

    public static Clip? GetClip(string name) => Instance?.Find(name)?.Value;

    public static int GetIndex(string key) => Instance?.soundDict.FindIndex(entry => entry.Key == key) ?? -1;

    /// <summary>The key of the entry with this identity, or an empty text.</summary>
    public static string GetName(string guid) =>
        guid == "" ? "" : Instance?.soundDict.Find(entry => entry.Guid == guid)?.Key ?? "";

    public static string GetGuid(string name) => name == "" ? "" : Instance?.Find(name)?.Guid ?? "";
}
