using System.Text.Json;

namespace Engine;

/// <summary>Texts by key in a small file of their own. Only <see cref="Flush"/> touches the disk.</summary>
public static class Preferences
{
    static Dictionary<string, string> entries = [];
    static string? loadedFrom;
    static volatile bool isChanged;

    public static IReadOnlyDictionary<string, string> All => Entries;

    static string FilePath => Path.Combine(Folders.Preferences, "preferences.json");

    static string BackupPath => Path.Combine(Folders.Preferences, "preferences_backup.json");

    static Dictionary<string, string> Entries
    {
        get
        {
            if (loadedFrom != Folders.Preferences) Load();
            return entries;
        }
    }

    public static bool Has(string key) => Entries.ContainsKey(key);

    public static string? Get(string key, string? fallback = null) => Entries.GetValueOrDefault(key) ?? fallback;

    public static void Set(string key, string value)
    {
        if (Entries.TryGetValue(key, out string? old) && old == value) return;
        entries[key] = value;
        isChanged = true;
    }

    public static void Delete(string key) => isChanged |= Entries.Remove(key);

    public static void DeleteAll()
    {
        isChanged |= Entries.Count > 0;
        entries.Clear();
    }

    /// <summary>Forgets everything, on the disk first.</summary>
    public static void Erase()
    {
        File.Delete(BackupPath);
        File.Delete(FilePath);
        Load();
    }

    /// <summary>Writes what has changed, in the background.</summary>
    public static void Flush()
    {
        if (!isChanged) return;
        isChanged = false;
        string text = Json.Write(entries), path = FilePath, backup = BackupPath;
        FileQueue.Add(path, () =>
        {
            try
            {
                string fresh = path + ".next";
                Files.Write(fresh, text);
                Files.Replace(fresh, path, backup);
            }
            catch (Exception e)
            {
                isChanged = true;
                Log.Exception(e, path, "writing the preferences");
            }
        });
    }

    /// <summary>Reads the file again, as a new start would.</summary>
    public static void Load()
    {
        loadedFrom = Folders.Preferences;
        isChanged = false;
        entries = Read(FilePath) ?? Read(BackupPath) ?? [];
    }

    static Dictionary<string, string>? Read(string path)
    {
        try
        {
            return File.Exists(path) ? Json.Read<Dictionary<string, string>>(Files.Read(path)) : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, path, "reading the preferences");
            return null;
        }
    }
}
