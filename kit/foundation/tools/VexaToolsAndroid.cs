namespace Quillotar;

/// <summary>Asks the maker's tools library for Android. As long as that is missing, nothing is asked.</summary>
public sealed class VexaToolsAndroid(IAndroid android) : IVexaToolsNativeBridge
{
    const string ANDROID_NATIVE_BRIDGE_CLASS = "com.quillotar.tools.ToolsBridge";
    const string LISTENER_INTERFACE = "com.quillotar.tools.ToolsBridgeListener";
    const int WATCHDOG_TIMEOUT = 3000;

    IAndroidObject? activity, context, nativeBridge;

    IAndroidObject? Bridge => activity is null ? null : nativeBridge;

    public void Init(string event_object_name)
    {
        if (nativeBridge is null) InitNativeBridge(event_object_name);
        Bridge?.CallStatic("init", activity, context);
        Bridge?.CallStatic("initAnrWatchdog", WATCHDOG_TIMEOUT);
    }

    public void SetDebugMode(bool enabled) => Bridge?.CallStatic("setDebugMode", enabled);

    public void SetValue(string key, string value) => Bridge?.CallStatic("setValue", key, value);

    public string GetValue(string key, string default_value) =>
        Bridge?.CallStatic<string>("getValue", key, default_value) is { Length: > 0 } value ? value : default_value;

    public void RemoveValue(string key) => Bridge?.CallStatic("removeValue", key);

    public bool ContainsDataInPackage(string data) => Bridge?.CallStatic<bool>("containsDataInPackage", data) ?? false;

    public void RequestDeviceId() => Bridge?.CallStatic("requestDeviceId");

    public void RequestInstallReferer() => Bridge?.CallStatic("requestInstallReferer");

    public void SetProductionAppId(string production_app_id) => Bridge?.CallStatic("setProductionAppId", production_app_id);

    public void SetPlatformName(string platform_name) => Bridge?.CallStatic("setPlatformName", platform_name);

    public void GetValueAsync(string key, string default_value) => Bridge?.CallStatic("getValueAsync", key, default_value);

    public void SetValueAsync(string key, string value) => Bridge?.CallStatic("setValueAsync", key, value);

    public void RemoveValueAsync(string key) => Bridge?.CallStatic("removeValueAsync", key);

    public int GetCurrentlyUsedMemory() => Bridge?.CallStatic<int>("getCurrentlyUsedMemory") ?? -1;

    public int GetTotalAvailableMemory() => Bridge?.CallStatic<int>("getTotalAvailableMemory") ?? -1;

    public string? GetSharedPrefsValue(string key) => Bridge?.CallStatic<string>("getSharedPrefsValue", key);

    public string? GetInstallTrackerByTarget(string target) => Bridge?.CallStatic<string>("getInstallTrackerByTarget", target);

    public void SaveInstallTracker(InstallTrackerData data) => Bridge?.CallStatic("saveInstallTrackerData", data.ToJson());

    public void RemoveInstallTackerByTarget(string target) => Bridge?.CallStatic("removeInstallTrackerByTarget", target);

    public void RemoveInstallTackerBySource(string source) => Bridge?.CallStatic("removeInstallTrackerBySource", source);

    public void RemoveInstallTackerOlderThan(long time) => Bridge?.CallStatic("removeInstallTrackerOlderThan", time);

    void InitNativeBridge(string event_object_name)
    {
        activity = Android.FindActivity(android);
        context = activity?.Call<IAndroidObject>("getApplicationContext");
        using IAndroidObject library = android.Open(ANDROID_NATIVE_BRIDGE_CLASS);
        nativeBridge = library.CallStatic<IAndroidObject>("getInstance", activity);
        library.CallStatic("setEventObjectName", event_object_name);
        library.CallStatic("setEventDispatcherListener", android.Listen(LISTENER_INTERFACE, static (method, arguments) =>
        {
            if (method != "sendToEngine" || arguments is not [string data]) return;
            MainThreadExecutor.Instance?.Execute(() => VexaTools.OnReceiveNativeEvent(data));
        }));
    }
}
