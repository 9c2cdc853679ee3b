using System.Text;

namespace Engine;

/// <summary>Writes whole files: a crash, a power cut or a full disk leaves the old one or the new one, never a part.</summary>
public static class Files
{
    /// <summary>The files of a folder, sorted. Hidden ones are none of ours: systems leave them wherever somebody has looked.</summary>
    public static string[] In(string folder, string pattern = "*", bool isDeep = false)
    {
        if (!Directory.Exists(folder)) return [];
        string[] found = Directory.GetFiles(folder, pattern, new EnumerationOptions { RecurseSubdirectories = isDeep });
        Array.Sort(found, StringComparer.Ordinal);
        return found;
    }

    public static string Read(string path)
    {
        string text = "";
        WhenFree(() => text = File.ReadAllText(path));
        return text;
    }

    /// <summary>UTF-8 without a byte-order mark.</summary>
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string fresh = path + ".new";
        try
        {
            using (FileStream file = new(fresh, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }

            WhenFree(() => File.Move(fresh, path, overwrite: true));
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }

        FlushName(path);
    }

    public static void Copy(string from, string to) => Write(to, File.ReadAllBytes(from));

    /// <summary>In one step the fresh file takes the place of the old one, which becomes the backup. The first of all is copied.</summary>
    public static void Replace(string fresh, string path, string backup)
    {
        // On Windows a try that fails may already have made the old file the backup.
        WhenFree(() =>
        {
            if (File.Exists(path)) File.Replace(fresh, path, backup);
        });
        if (File.Exists(path)) FlushName(path);
        else Copy(fresh, path);
    }

    /// <summary>On Windows a virus scanner looks at each new file and keeps others out meanwhile. That lasts a moment, and is no fault.</summary>
    public static void WhenFree(Action work)
    {
        const int Tries = 40, Moment = 25;
        for (int tries = 1; ; tries++)
        {
            try
            {
                work();
                return;
            }
            catch (Exception e) when (tries < Tries && e is UnauthorizedAccessException or IOException and not FileNotFoundException)
            {
                Thread.Sleep(Moment);
            }
        }
    }

    /// <summary>After a change of name, flushing the file takes its entry in the folder to the disk as well.</summary>
    static void FlushName(string path) => WhenFree(() =>
    {
        using FileStream file = new(path, FileMode.Open, FileAccess.ReadWrite);
        file.Flush(flushToDisk: true);
    });
}
