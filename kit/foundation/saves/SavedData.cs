using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Quillotar.Logging;
using Quillotar.Utils;

namespace Quillotar;

/// <summary>
/// All that the game remembers, as texts by key. A change is in memory and in the preferences at once, and in the file about a
/// second later. The preferences are a mirror: they serve when no file can be read.
/// </summary>
public static partial class SavedData
{
    const string DATA_PATH = "android_persistentDataPath";
    const string HAS_MIRROR = "PlayerPref_has_backup";

    /// <summary>How long a write that failed, as on a full disk, waits for its next chance.</summary>
    const double RETRY_TIMEOUT = 10;

    /// <summary>So often in a row before the player is told: a single write may fail for any reason.</summary>
    const int FAILURES_BEFORE_WORD = 2;

    static Dictionary<string, string>? pairs;
    static bool has_modifications;
    static double time_since_first_modification;
    static double autosave_timeout = 1;
    static bool autosave_enabled = true;

    /// <summary>Writes that have failed in a row.</summary>
    static volatile int failures;

    /// <summary>All is about to be written: whoever keeps something in memory adds it now.</summary>
    public static event Action? Saving;

    /// <summary>The disk refuses everything: it is full, or the folder may not be written to. Comes again only after a good save.</summary>
    public static event Action? Refused;

    /// <summary>Nothing has been kept since <see cref="Refused"/>.</summary>
    public static bool is_refused => failures >= FAILURES_BEFORE_WORD;

    public static bool initialized { get; private set; }

    /// <summary>16 characters that stay with this installation.</summary>
    public static string player_id { get; private set; } = "";

    /// <summary>True only during the launch that made the store.</summary>
    public static bool first_run { get; private set; }

    /// <summary>1 in the first launch.</summary>
    public static int session_num { get; private set; }

    /// <summary>Seconds of play since the first launch.</summary>
    public static double total_play_time { get; private set; }

    /// <summary>Unix seconds of the first launch.</summary>
    public static double first_launch_timestamp { get; private set; }

    public static int first_launch_version_code { get; private set; }

    /// <summary>The version of the launch before this one.</summary>
    public static int last_launch_version_code { get; private set; }

    static Dictionary<string, string> Pairs =>
        pairs ?? throw new InvalidOperationException("The saved data is read before it has been initialised.");

    /// <summary>Reads the store as at a start; once only, unless forced.</summary>
    public static void Init(bool force = false)
    {
        if (initialized && !force) return;
        FileQueue.Wait(WriteLimit);
        session_num = 1;
        total_play_time = first_launch_timestamp = 0;
        error_counter = failures = 0;
        has_modifications = write_failed = false;

        int version = SystemUtils.ConvertVersionStringToCode(App.Version);
        ReadStore();
        first_run = pairs.Count == 0;
        if (first_run)
        {
            VexaLogger.Log("SavedData doesn't exist, creating new.");
            first_launch_timestamp = (Time.UtcNow - DateTime.UnixEpoch).TotalSeconds;
            first_launch_version_code = last_launch_version_code = version;
            player_id = NewPlayerId();
        }
        else
        {
            player_id = GetString("player_id") ?? NewPlayerId();
            session_num = ReadInt("session_num") + 1;
            total_play_time = ReadInt("total_play_time");
            first_launch_timestamp = GetDouble("first_launch_timestamp", 0);
            first_launch_version_code = ReadInt("first_launch_version_code");
            last_launch_version_code = ReadInt("last_launch_version_code");
        }

        Preferences.Set(HAS_MIRROR, "1");
        SetInt("last_launch_version_code", version);
        Save();
        initialized = true;
    }

    public static bool HasKey(string key)
    {
        if (!initialized) Init();
        return Pairs.ContainsKey(key) || Preferences.Has(key);
    }

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? GetString(string key, string? fallback = null) =>
        Pairs.TryGetValue(key, out string? value) ? value : Preferences.Get(key, fallback);

    /// <exception cref="FormatException">The key holds something else than a whole number.</exception>
    public static int GetInt(string key, int fallback = 0) =>
        GetString(key) is { } text ? int.Parse(ForeignText.Plain(text), NumberStyles.Integer, CultureInfo.InvariantCulture) : fallback;

    /// <summary>As <see cref="GetInt"/>, but a damaged value counts as none: it must not stop everything that is read after it.</summary>
    public static int ReadInt(string key, int fallback = 0)
    {
        try
        {
            return GetInt(key, fallback);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            VexaLogger.LogWarning($"The saved \"{key}\" cannot be read and begins anew: {e.Message}");
            return fallback;
        }
    }

    public static double GetDouble(string key, double fallback = 0) =>
        GetString(key) is { } text ? MathUtils.ParseDouble(text, fallback) : fallback;

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? GetJSON(string key, string? fallback = null) => GetString(key, fallback)?.Replace("\\\"", "\"");

    /// <summary>Before the store is initialised, nothing is kept.</summary>
    public static void SetString(string key, string value)
    {
        if (pairs is null) return;
        SetInPassing(key, value);
        MarkModified();
    }

    /// <summary>For what creatures change all day long by themselves: it is worth no save of its own, and goes along with the next.</summary>
    public static void SetInPassing(string key, string value)
    {
        if (pairs is null) return;
        pairs[key] = value;
        Preferences.Set(key, value);
    }

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetDouble(string key, double value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetJSON(string key, string value) => SetString(key, value.Replace("\"", "\\\""));

    public static void DeleteKey(string key)
    {
        if (pairs is null) return;
        pairs.Remove(key);
        Preferences.Delete(key);
        MarkModified();
    }

    /// <summary>Hands the whole store, or the one given, to the background for writing.</summary>
    /// <returns>False when the given one lacks its header.</returns>
    public static bool Save(Dictionary<string, string>? other = null)
    {
        if (pairs is null || (other is not null && !TakeHeader(other)))
        {
            VexaLogger.LogError("Failed saving data.");
            return false;
        }

        try { Saving?.Invoke(); }
        catch (Exception e) { VexaLogger.LogException(e); }

        SetString("player_id", player_id);
        SetInt("session_num", session_num);
        SetInt("total_play_time", (int)Math.Round(total_play_time));
        SetDouble("first_launch_timestamp", first_launch_timestamp);
        SetInt("first_launch_version_code", first_launch_version_code);
        SaveToFile(GenerateJSON(other ?? pairs), Folders.Data);
        Preferences.Flush();
        has_modifications = false;
        return true;
    }

    /// <summary>Every frame: counts the play time and saves what has changed.</summary>
    public static void Update()
    {
        double passed = TimeUtils.capped_unscaled_delta_time;
        total_play_time += passed;
        if (write_failed)
        {
            write_failed = false;
            if (++failures == FAILURES_BEFORE_WORD) Refused?.Invoke();
            MarkModified();
            time_since_first_modification = autosave_timeout - RETRY_TIMEOUT;
        }

        if (!has_modifications) return;
        time_since_first_modification += passed;
        if (autosave_enabled && time_since_first_modification >= autosave_timeout) Save();
    }

    /// <summary>Forgets everything, on the disk too.</summary>
    public static void Clear()
    {
        FileQueue.Wait(WriteLimit);
        foreach (string name in (string[])[MAIN_FILE, TEMP_FILE, BACKUP_FILE])
        {
            string path = Path.Combine(Folders.Data, name);
            if (!File.Exists(path)) continue;
            VexaLogger.Log("Data cleared from " + name);
            File.Delete(path);
        }

        Preferences.DeleteAll();
        Preferences.Flush();
        pairs?.Clear();
    }

    /// <summary>Writes the store into a folder of its own below the data folder.</summary>
    public static void Export(string folder) => SaveToFile(GenerateJSON(Pairs), Path.Combine(Folders.Data, folder));

    public static void SetAutosaveTimeout(double seconds) => autosave_timeout = seconds;

    public static void SetAutosaveState(bool enabled) => autosave_enabled = enabled;

    /// <summary>
    /// Fills the store from one source alone, since file and mirror may stand one save apart after a crash, and brings the other
    /// in line with it. Only a file from another folder may lack what the mirror has.
    /// </summary>
    [MemberNotNull(nameof(pairs))]
    static void ReadStore()
    {
        string current = Folders.Data, recorded = Preferences.Get(DATA_PATH, current)!;
        bool has_mirror = Preferences.Get(HAS_MIRROR, "0") != "0";
        string folder = File.Exists(Path.Combine(current, MAIN_FILE)) ? current : recorded;
        bool has_file = File.Exists(Path.Combine(folder, MAIN_FILE));
        pairs = has_file || !has_mirror ? GetSavedData(folder).ToDictionary() : [];

        if (recorded != current) FirebaseAnalytics.LogEvent("saved_data_recovered", ("error_cause", "data_path_changed"));
        if (pairs.Count == 0 && has_mirror)
        {
            FirebaseAnalytics.LogEvent("saved_data_recovered", ("error_cause", has_file ? "file_parse_failed" : "file_does_not_exist"));
        }

        if (has_mirror && (pairs.Count == 0 || recorded != current))
        {
            foreach ((string key, string value) in Preferences.All)
            {
                if (key is not (DATA_PATH or HAS_MIRROR)) pairs.TryAdd(key, value);
            }
        }

        Preferences.DeleteAll();
        foreach ((string key, string value) in pairs) Preferences.Set(key, value);
        Preferences.Set(DATA_PATH, current);
    }

    static bool TakeHeader(Dictionary<string, string> other)
    {
        try
        {
            // All of them or none.
            (player_id, session_num, total_play_time, first_launch_timestamp, first_launch_version_code) = (
                other["player_id"],
                int.Parse(other["session_num"], CultureInfo.InvariantCulture),
                int.Parse(other["total_play_time"], CultureInfo.InvariantCulture),
                double.Parse(other["first_launch_timestamp"], CultureInfo.InvariantCulture),
                int.Parse(other["first_launch_version_code"], CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception e) when (e is KeyNotFoundException or FormatException or OverflowException)
        {
            VexaLogger.LogError("Failed parsing save parameters");
            return false;
        }
    }

    static void MarkModified()
    {
        if (has_modifications) return;
        has_modifications = true;
        time_since_first_modification = 0;
    }

    /// <summary>The millisecond of the moment, then 13 characters by chance.</summary>
    static string NewPlayerId() =>
        Time.UtcNow.Millisecond.ToString("000", CultureInfo.InvariantCulture) + Chance.Text(13);
}
