using System.Globalization;
using System.Text;
using System.Text.Json;
using Quillotar.Logging;

namespace Quillotar;

/// <content>The file of the store: its text, how it is written without ever being half there, and how it is found again.</content>
public static partial class SavedData
{
    const string MAIN_FILE = "saved_data.json";
    const string TEMP_FILE = "saved_data_temp.json";
    const string BACKUP_FILE = "saved_data_backup.json";
    const int PADDED_LENGTH = 100000;
    const int ERROR_LIMIT = 5;

    static int error_counter;
    static volatile bool write_failed;

    /// <summary>Nobody waits longer for the disk, not even a game that closes.</summary>
    public static TimeSpan WriteLimit => TimeSpan.FromSeconds(10);

    /// <summary>Waits until all that has been saved so far is on the disk.</summary>
    /// <returns>False when the disk refused it or took too long.</returns>
    public static bool WaitForWrites() => FileQueue.Wait(WriteLimit) && !write_failed;

    /// <summary>Whether a start would find a store in the folder.</summary>
    public static bool IsIn(string folder) => GetSavedData(folder).ToDictionary().Count > 0;

    static string GenerateJSON(Dictionary<string, string> store)
    {
        StringBuilder text = new("{\n\t\"pairs\":[", PADDED_LENGTH);
        string separator = "";
        foreach ((string key, string value) in store)
        {
            text.Append(separator).Append("\n\t\t{\n\t\t\t\"k\":\"");
            AppendEscaped(text, key);
            text.Append("\",\n\t\t\t\"v\":\"");
            AppendEscaped(text, value);
            text.Append("\"\n\t\t}");
            separator = ",";
        }

        return text.Append("\n\t]\n}").ToString();
    }

    static void AppendEscaped(StringBuilder text, string content)
    {
        foreach (char c in content)
        {
            _ = c switch
            {
                '"' => text.Append("\\\""),
                '\\' => text.Append("\\\\"),
                '\n' => text.Append("\\n"),
                '\r' => text.Append("\\r"),
                '\t' => text.Append("\\t"),
                '\b' => text.Append("\\b"),
                '\f' => text.Append("\\f"),
                < ' ' => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}"),
                _ => text.Append(c),
            };
        }
    }

    static string AddPadding(string text) => text.Length < PADDED_LENGTH ? (text + "\n").PadRight(PADDED_LENGTH) : text;

    /// <summary>Writes beside the old file, reads that back, and only then lets it take the old one's place.</summary>
    static void SaveToFile(string text, string folder)
    {
        string main = Path.Combine(folder, MAIN_FILE), temp = Path.Combine(folder, TEMP_FILE), backup = Path.Combine(folder, BACKUP_FILE);
        FileQueue.Add(main, () =>
        {
            try
            {
                Directory.CreateDirectory(folder);
                Files.Write(temp, AddPadding(text));
                if (!IsJsonFileValid(temp))
                {
                    write_failed = true;
                    return;
                }

                Files.Replace(temp, main, backup);
                failures = 0;
            }
            catch (Exception e)
            {
                write_failed = true;
                VexaLogger.LogException(e);
            }
        });
    }

    static bool IsJsonFileValid(string path)
    {
        string message = "saved data doesn't exists";
        try
        {
            if (File.Exists(path) && Json.Read<SavedDataParserPairs>(Files.Read(path)) is not null) return true;
        }
        catch (Exception e)
        {
            message = Describe(e);
        }

        Report("SavedData::IsJsonFileValid: " + message);
        return false;
    }

    /// <summary>The first file that can be read: the newest, the one being written, the one before. It also replaces a damaged newest
    /// one, which would otherwise become the backup with the next write.</summary>
    static SavedDataParserPairs GetSavedData(string folder)
    {
        string main = Path.Combine(folder, MAIN_FILE);
        if (ReadSavedData(main) is { } newest) return newest;
        foreach (string name in (string[])[TEMP_FILE, BACKUP_FILE])
        {
            string path = Path.Combine(folder, name);
            if (ReadSavedData(path) is not { } found) continue;
            try { Files.Copy(path, main); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { VexaLogger.LogException(e); }
            return found;
        }

        return new SavedDataParserPairs();
    }

    static SavedDataParserPairs? ReadSavedData(string path)
    {
        try
        {
            return File.Exists(path) ? Json.Read<SavedDataParserPairs>(Files.Read(path)) : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Report($"SavedData::GetSavedData: Failed To read {Path.GetFileName(path)} {Describe(e)}");
            return null;
        }
    }

    /// <summary>Faults of the disk name the whole path, and with it the user: that stays on this machine.</summary>
    static string Describe(Exception fault) => fault is JsonException ? fault.Message : fault.GetType().Name;

    static void Report(string message)
    {
        VexaLogger.LogWarning(message);
        SendError(message);
    }

    /// <summary>Tells the maker, a few times a run at most.</summary>
    static void SendError(string message)
    {
        if (Interlocked.Increment(ref error_counter) > ERROR_LIMIT) return;
        string report = $"v3/insert/temp_event?title=test&bundle_id={SystemUtils.GetBundleID()}" +
            $"&param1=saved_data_error_v2&param2=error_message&event_data={Uri.EscapeDataString(message)}";
        WebRequest.Get(Servers.AddressOf(Servers.Reports, report), TimeSpan.FromSeconds(30));
    }
}
