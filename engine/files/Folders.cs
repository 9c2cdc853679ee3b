using static System.Environment;

namespace Engine;

/// <summary>Where the game keeps its files: per user, by the platform's custom. Tests set places of their own.</summary>
public static class Folders
{
    /// <summary>All that the player has made.</summary>
    public static string Data
    {
        get => field ??= Made(Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), App.Name, "data"));
        set => field = Made(value);
    }

    /// <summary>The preferences, in another place, so that what takes one folder leaves the other.</summary>
    public static string Preferences
    {
        get => field ??= Made(Path.Combine(GetFolderPath(SpecialFolder.ApplicationData, SpecialFolderOption.DoNotVerify), App.Name));
        set => field = Made(value);
    }

    static string Made(string folder)
    {
        try { Directory.CreateDirectory(folder); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Exception(e, folder, "making the folder"); }
        return folder;
    }
}
