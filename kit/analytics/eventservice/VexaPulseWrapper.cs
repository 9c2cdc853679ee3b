using System.Globalization;
using Quillotar.Utils;
using Quillotar.Utils.Debug;

namespace Quillotar.VexaPulsePackage;

/// <summary>
/// The client of the maker's event service. Once a run it asks which events are wanted, and until it knows they wait. Without an address,
/// or when the service does not answer, nothing is sent and nothing is kept.
/// </summary>
public sealed partial class VexaPulseWrapper : Component
{
    /// <summary>Of the service's language that this client speaks.</summary>
    public const string PACKAGE_VERSION = "2.1.5";

    const string PSEUDO_ID_LONG_SAVE_KEY = "vexa_pulse_pseudo_id_long";
    const string PERCENTAGE_KEY = "vexa_pulse_percentage";

    /// <summary>Seconds after which the client goes on without what the device has not told.</summary>
    const float DEVICE_TIMEOUT = 10;

    static Action? initializedListeners;
    static double realtimeOffset, userEventsPercentage;
    static InstallRefererData? installSource;
    static string? deviceId;
    static bool installSourceLoaded, deviceIdLoaded;

    /// <summary>The rules are there, and events leave. Whoever comes later is told at once.</summary>
    public static event Action onInitialized
    {
        add
        {
            if (IsInitialized) value();
            else initializedListeners += value;
        }
        remove => initializedListeners -= value;
    }

    public static VexaPulseWrapper? instance { get => field.Living(); private set; }

    public static bool IsInitialized { get; private set; }

    public static VexaPulseConfig? Config { get; private set; }

    /// <summary>Stands for this installation and tells nothing of who plays. Made when it is first asked for.</summary>
    public static long UserID
    {
        get
        {
            string? saved = SavedData.GetString(PSEUDO_ID_LONG_SAVE_KEY);
            if (long.TryParse(saved, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long id)) return id;

            // The system draws it as well as any cipher could, and without a library for that. Each half has fixed bits, but not the same.
            ReadOnlySpan<byte> drawn = Guid.NewGuid().ToByteArray();
            id = BitConverter.ToInt64(drawn) ^ BitConverter.ToInt64(drawn[sizeof(long)..]);
            SavedData.SetString(PSEUDO_ID_LONG_SAVE_KEY, id.ToString(CultureInfo.InvariantCulture));
            return id;
        }
    }

    /// <summary>The player's place among all, from 0 to 1. An event that only a share of them sends comes from the lowest.</summary>
    public static double UserPercentage
    {
        get
        {
            if (!SavedData.HasKey(PERCENTAGE_KEY)) SavedData.SetDouble(PERCENTAGE_KEY, Chance.Share());
            return SavedData.GetDouble(PERCENTAGE_KEY);
        }
    }

    public static string UserPercentageString => DefaultEvents.Write(UserPercentage);

    /// <summary>Real seconds since the configuration came; before that, since the start.</summary>
    public static double RealtimeSinceStartup => Time.RealNow - realtimeOffset;

    public static void SetUserEventsPercentage(double value)
    {
        userEventsPercentage = Math.Clamp(value, 0, 1);
        SavedData.SetDouble(PERCENTAGE_KEY, userEventsPercentage);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        requests.Clear();
        World.Ended -= LetLastLeave;
        World.Ended += LetLastLeave;
        if (Servers.Events == "") return;
        IsAsking = true;
        string page = $"api/v1/config?app_id={AppConfig.app_id}&platform={PlatformUtils.GetCurrentPlatformName()}";
        Run(LoadConfig(Servers.AddressOf(Servers.Events, page)));
    }

    protected override void Start()
    {
        SDKDebug.InitDebugService(SDKDebug.ServiceName.VexaPulse);
        if (!IsAsking) return;
        VexaTools.onReceivedInstallReferer += OnReceivedInstallReferrer;
        VexaTools.RequestInstallReferer();
        VexaTools.onReceivedDeviceAppSetId += OnReceivedDeviceID;
        VexaTools.RequestDeviceId();
    }

    protected override void Update() => TakeAnswers();

    /// <summary>A new start within one process finds nothing of this run.</summary>
    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(instance, this)) return;
        VexaTools.onReceivedInstallReferer -= OnReceivedInstallReferrer;
        VexaTools.onReceivedDeviceAppSetId -= OnReceivedDeviceID;
        (Config, installSource, deviceId, initializedListeners) = (null, null, null, null);
        IsInitialized = installSourceLoaded = deviceIdLoaded = false;
        realtimeOffset = 0;
        GiveUp();
    }

    static void OnReceivedInstallReferrer(InstallRefererData data)
    {
        VexaTools.onReceivedInstallReferer -= OnReceivedInstallReferrer;
        if (!string.IsNullOrEmpty(data?.source)) installSource = data;
        installSourceLoaded = true;
    }

    static void OnReceivedDeviceID(string id)
    {
        VexaTools.onReceivedDeviceAppSetId -= OnReceivedDeviceID;
        if (id != "") deviceId = id;
        deviceIdLoaded = true;
    }

    static IEnumerator<Wait> LoadConfig(string link)
    {
        // The first picture comes before anything is asked.
        yield return Wait.NextFrame;
        float latest = Time.Now + DEVICE_TIMEOUT;
        Log("VexaPulseWrapper::LoadConfig(string) - Config Link\n" + link, REQUEST_COLOR);
        WebRequest request = WebRequest.Get(link, RequestLimit);
        yield return Wait.Until(() => request.Result != WebResult.Running);
        if (request.Result != WebResult.Done || !OnConfigLoaded(request.Text))
        {
            Log("VexaPulseWrapper::LoadConfig(string) - Could not download config\n" + request.Text, ERROR_COLOR);
            GiveUp();
            yield break;
        }

        DefaultEvents.TrackVexapulseConfigLoaded(link, (long)(realtimeOffset * 1000));
        yield return Wait.Until(static () => ABTesting.state != ABTesting.STATE_INITIALIZING);
        yield return Wait.Until(() => (installSourceLoaded && deviceIdLoaded) || Time.Now >= latest);
        Log("VexaPulseWrapper::OnConfigLoaded(VexaPulseConfig) - Package initialized");
        IsInitialized = true;
        try
        {
            initializedListeners?.Invoke();
        }
        catch (Exception e)
        {
            Log($"VexaPulseWrapper::OnConfigLoaded(VexaPulseConfig) - OnLoad Exception\n{e}", ERROR_COLOR);
        }

        TrySendCachedEvents();
    }

    /// <returns>False when the answer is damaged or lacks what every record needs.</returns>
    static bool OnConfigLoaded(string text)
    {
        try
        {
            VexaPulseConfig? config = Json.Read<VexaPulseConfig>(text);
            if (config is not { defaultEvents: not null, trackingEndpoint.Length: > 0 })
            {
                Log("VexaPulseWrapper::OnConfigLoaded(VexaPulseConfig) - Config is null", ERROR_COLOR);
                return false;
            }

            config.Prepare();
            Config = config;
            realtimeOffset = Time.RealNow;
            userEventsPercentage = UserPercentage;
            return true;
        }
        catch (Exception e)
        {
            Log("VexaPulseWrapper::LoadConfig(string) - " + e.Message, ERROR_COLOR);
            return false;
        }
    }
}
