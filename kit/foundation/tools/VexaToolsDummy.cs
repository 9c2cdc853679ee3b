using Quillotar.Logging;

namespace Quillotar;

/// <summary>A device with fixed answers and no memory.</summary>
public class VexaToolsDummy : IVexaToolsNativeBridge
{
    const int Megabyte = 1 << 20;

    public void Init(string event_object_name) { }

    public void SetDebugMode(bool enabled) { }

    public virtual void SetValue(string key, string value) { }

    public virtual string GetValue(string key, string default_value) => "";

    public virtual void RemoveValue(string key) { }

    public bool ContainsDataInPackage(string data) => false;

    public virtual void RequestDeviceId() =>
        VexaTools.TryInvokeEvent(VexaTools.EVENT_ON_RECEIVED_DEVICE_APP_SET_ID, "DummyDeviceId");

    public void RequestInstallReferer() => VexaTools.TryInvokeEvent(VexaTools.EVENT_ON_RECEIVED_INSTALL_REFERER, null);

    public void SetProductionAppId(string production_app_id) { }

    public void SetPlatformName(string platform_name) { }

    public virtual void GetValueAsync(string key, string default_value) { }

    public virtual void SetValueAsync(string key, string value) { }

    public virtual void RemoveValueAsync(string key) { }

    public int GetCurrentlyUsedMemory() => (int)(Device.UsedMemory / Megabyte);

    public int GetTotalAvailableMemory() => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    public string? GetSharedPrefsValue(string key) => null;

    public string? GetInstallTrackerByTarget(string target) => null;

    public void SaveInstallTracker(InstallTrackerData data) => VexaLogger.Log("Saving Install tracker data:\n" + data.ToJson());

    public void RemoveInstallTackerByTarget(string target) { }

    public void RemoveInstallTackerBySource(string source) { }

    public void RemoveInstallTackerOlderThan(long time) { }
}
