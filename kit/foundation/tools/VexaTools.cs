using System.Text.Json;
using Quillotar.Logging;
using Quillotar.Tools.Utils;
using Quillotar.Utils;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>What the kit wants to know of the device, and what the device keeps for it.</summary>
public sealed partial class VexaTools : Component
{
    internal const string EVENT_ON_RECEIVED_DEVICE_APP_SET_ID = "receivedDeviceAppSetId";
    internal const string EVENT_ON_RECEIVED_INSTALL_REFERER = "receivedInstallReferer";
    internal const string EVENT_ON_RECEIVED_VALUE_ASYNC = "receivedAsyncValue";
    const string EVENT_ON_RECEIVED_ANR = "receivedANR";

    static IVexaToolsNativeBridge? vexaTools;

    /// <summary>Empty on a device that has none.</summary>
    public static event Action<string>? onReceivedDeviceAppSetId;

    public static event Action<InstallRefererData>? onReceivedInstallReferer;

    /// <summary>The game has not moved for seconds.</summary>
    public static event Action<string>? onReceivedANR;

    public static VexaTools? instance { get => field.Living(); private set; }

    /// <summary>A desktop answers at once.</summary>
    public static void RequestDeviceId() => vexaTools?.RequestDeviceId();

    /// <summary>Answers at once when the store has told it before.</summary>
    public static void RequestInstallReferer()
    {
        if (InstallRefererData.TryGetFromSavedData(out InstallRefererData? known)) onReceivedInstallReferer?.Invoke(known);
        else vexaTools?.RequestInstallReferer();
    }

    public static void SetDebugMode(bool enabled) => vexaTools?.SetDebugMode(enabled);

    /// <summary>Whether the app declares it, as it does with permissions.</summary>
    public static bool ContainsDataInPackage(string data) => vexaTools?.ContainsDataInPackage(data) ?? false;

    /// <summary>In megabytes; -1 when nobody knows.</summary>
    public static int GetCurrentlyUsedMemory() => vexaTools?.GetCurrentlyUsedMemory() ?? -1;

    /// <summary>In megabytes; -1 when nobody knows.</summary>
    public static int GetTotalAvailableMemory() => vexaTools?.GetTotalAvailableMemory() ?? -1;

    public static string? GetSharedPrefValue(string key) => vexaTools?.GetSharedPrefsValue(key);

    /// <summary>Takes what the device has to say: an event and its value.</summary>
    public static void OnReceiveNativeEvent(string? key_value_pair)
    {
        if (string.IsNullOrEmpty(key_value_pair)) return;
        try
        {
            if (Json.Read<VexaToolsEventData>(key_value_pair) is { key: { Length: > 0 } key } data) TryInvokeEvent(key, data.value);
        }
        catch (JsonException e)
        {
            VexaLogger.LogError($"The device has said something that cannot be read: {e.Message}");
        }
    }

    /// <summary>Tells everybody who waits for it. Whatever fails ends this event alone.</summary>
    public static void TryInvokeEvent(string event_key, string? event_value)
    {
        try
        {
            switch (event_key)
            {
                case EVENT_ON_RECEIVED_DEVICE_APP_SET_ID:
                    onReceivedDeviceAppSetId?.Invoke(event_value ?? "");
                    break;
                case EVENT_ON_RECEIVED_INSTALL_REFERER:
                    onReceivedInstallReferer?.Invoke(new InstallRefererData(event_value));
                    break;
                case EVENT_ON_RECEIVED_VALUE_ASYNC:
                    instance?.TakeAnswer(event_value ?? "");
                    break;
                case EVENT_ON_RECEIVED_ANR:
                    onReceivedANR?.Invoke(event_value ?? "");
                    break;
                default:
                    VexaLogger.LogWarning($"Event not registered. Received Key = {event_key}, Values = {event_value}.");
                    break;
            }
        }
        catch (ArgumentOutOfRangeException)
        {
            VexaLogger.LogError($"Failed invoking '{event_key}' event. Too few event arguments provided.");
        }
        catch (Exception e)
        {
            Log.Exception(e, "The device", event_key);
        }
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        vexaTools = Android.Side is { } android ? new VexaToolsAndroid(android) : new VexaToolsDesktop();
        vexaTools.Init(Owner.Name);
        vexaTools.SetPlatformName(PlatformUtils.GetCurrentPlatformName());
        vexaTools.SetProductionAppId(AppConfig.production_app_id);
        InitInstallTracker();
        SDKDebug.InitDebugService(SDKDebug.ServiceName.VexaTools);
        if (SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.VexaTools)) SetDebugMode(true);
    }
}
