using System.Text.Json;
using Quillotar.Logging;

namespace Quillotar;

/// <content>Notes that games of the maker leave for each other, when one leads to the installation of another.</content>
public sealed partial class VexaTools
{
    /// <summary>Whoever installs a game later than that does so for another reason.</summary>
    const int HoursThatCount = 72;

    /// <summary>The notes that led to this game, the first one first.</summary>
    public static List<InstallTrackerData> GetInstallTrackerByTarget(string target)
    {
        if (vexaTools?.GetInstallTrackerByTarget(target) is not { Length: > 0 } text) return [];
        try
        {
            return Json.Read<List<InstallTrackerData>>(text) ?? [];
        }
        catch (JsonException e)
        {
            VexaLogger.LogError($"The notes of other games cannot be read: {e.Message}");
            return [];
        }
    }

    /// <summary>Leaves a note for a game that the player is about to install.</summary>
    public static void SaveInstallTracker(InstallTrackerData data) => vexaTools?.SaveInstallTracker(data);

    public static void RemoveInstallTackerByTarget(string target) => vexaTools?.RemoveInstallTackerByTarget(target);

    public static void RemoveInstallTackerBySource(string source) => vexaTools?.RemoveInstallTackerBySource(source);

    /// <param name="time">Unix seconds.</param>
    public static void RemoveInstallTackerOlderThan(long time) => vexaTools?.RemoveInstallTackerOlderThan(time);

    /// <summary>At the very first launch: tells which other game has led here.</summary>
    static void InitInstallTracker()
    {
        if (!SavedData.first_run) return;
        RemoveInstallTackerOlderThan(Time.UnixNow - (HoursThatCount * 3600));
        string bundle = SystemUtils.GetBundleID();
        if (GetInstallTrackerByTarget(bundle) is [{ } first, ..]) VexaPulseListener.TrackInstall(first);
        RemoveInstallTackerByTarget(bundle);
    }
}
