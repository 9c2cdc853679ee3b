using System.Text;

namespace Engine;

/// <summary>Writes whole files: a crash, a power cut or a full disk leaves the old one or the new one, never a part.</summary>
public static class Files
{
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

            File.Move(fresh, path, overwrite: true);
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
        if (!File.Exists(path))
        {
            Copy(fresh, path);
            return;
        }

        File.Replace(fresh, path, backup);
        FlushName(path);
    }

    /// <summary>After a change of name, flushing the file takes its entry in the folder to the disk as well.</summary>
    static void FlushName(string path)
    {
        using FileStream file = new(path, FileMode.Open, FileAccess.ReadWrite);
        file.Flush(flushToDisk: true);
    }
}
