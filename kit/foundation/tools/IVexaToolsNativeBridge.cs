namespace Quillotar;

/// <summary>What the kit asks of the device. Answers that take their time come back as events of <see cref="VexaTools"/>.</summary>
public interface IVexaToolsNativeBridge
{
    /// <param name="event_object_name">The object that stands for the kit.</param>
    void Init(string event_object_name);

    void SetDebugMode(bool enabled);

    void SetValue(string key, string value);

    string GetValue(string key, string default_value);

    void RemoveValue(string key);

    /// <summary>Whether the app declares it, as it does with permissions.</summary>
    bool ContainsDataInPackage(string data);

    void RequestDeviceId();

    void RequestInstallReferer();

    void SetProductionAppId(string production_app_id);

    void SetPlatformName(string platform_name);

    void GetValueAsync(string key, string default_value);

    void SetValueAsync(string key, string value);

    void RemoveValueAsync(string key);

    /// <summary>In megabytes; -1 when nobody knows.</summary>
    int GetCurrentlyUsedMemory();

    /// <summary>In megabytes; -1 when nobody knows.</summary>
    int GetTotalAvailableMemory();

    string? GetSharedPrefsValue(string key);

    /// <returns>A list of <see cref="InstallTrackerData"/>, or nothing.</returns>
    string? GetInstallTrackerByTarget(string target);

    void SaveInstallTracker(InstallTrackerData data);

    void RemoveInstallTackerByTarget(string target);

    void RemoveInstallTackerBySource(string source);

    /// <param name="time">Unix seconds.</param>
    void RemoveInstallTackerOlderThan(long time);
}
