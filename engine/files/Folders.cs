using static System.Environment;

namespace Engine;

/// <summary>Where the game keeps its files: per user, by the platform's custom. Tests set places of their own.</summary>
public static class Folders
{
    /// <summary>All that the player has made.</summary>
    public static string Data
    {
        get => field ??= Made(
            Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), App.Name, "data"));
        set => field = Made(value);
    }

    /// <summary>The preferences, in another place, so that what takes one folder leaves the other.</summary>
    public static string Preferences
    {
        get => field ??= Made(Path.Combine(GetFolderPath(SpecialFolder.ApplicationData, SpecialFolderOption.DoNotVerify), App.Name));
        set => field = Made(value);
    }

    /// <summary>
    /// Claims the player's data for this process until the result is disposed: two games at once would write over each other's saves.
    /// False when another one has them. Where nothing can be claimed, the game plays all the same.
    /// </summary>
    public static bool TryClaim(out IDisposable? claim)
    {
        // How Windows, Linux and macOS say that somebody else holds the file.
        const int InUse = 32, InUseLinux = 11, InUseMac = 35;
        claim = null;
        try
        {
            claim = new FileStream(Path.Combine(Data, "in use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return (e.HResult & 0xFFFF) is not (InUse or InUseLinux or InUseMac);
        }
    }

    static string Made(string folder)
    {
        try { Directory.CreateDirectory(folder); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Exception(e, folder, "making the folder"); }
        return folder;
    }
}
