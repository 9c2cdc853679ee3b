using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>
/// Starts Singular, which finds out where installations come from, with the settings that a game for children needs, and reports the ads
/// to it. Without keys in the configuration it tracks nothing.
/// </summary>
public sealed class SingularWrapper : Component, IOnTrackAdImpressionEvent, IOnTrackAdDayImpressionEvents
{
    const int SESSION_TIMEOUT = 43200;

    /// <summary>Seconds of play after which the first start counts as one.</summary>
    const float FIRST_OPEN_TIMEOUT = 5;

    bool initialized;

    /// <summary>A desktop has none.</summary>
    public static ISingularClient? Client { get; set; }

    public static SingularWrapper? instance { get => field.Living(); private set; }

    public static bool is_initialized => instance is { initialized: true };

    public void TrackEvent(string name, params (string Name, string Value)[] attributes)
    {
        if (initialized) Client?.Event(name, attributes);
    }

    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.singular;

    public void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data)
    {
        TrackEvent("ad_finished", ("ad_network", network), ("ad_type", adType), ("finished_count", impressionCount));
        if (AdMilestones.InLife(impressionCount) is { } milestone) TrackEvent(milestone);
        if (data is null) return;
        (string Name, string? Value)[] known =
        [
            ("ad_unit_id", data.ad_unit_id), ("ad_unit_name", data.ad_unit_name), ("impression_id", data.impression_id),
            ("network_name", data.ad_source), ("placement_name", data.ad_placement), ("ad_type", data.ad_format),
        ];
        Client?.AdRevenue(
            data.ad_platform ?? "", data.currency ?? "", data.value,
            [.. known.Where(static entry => !string.IsNullOrEmpty(entry.Value)).Select(static entry => (entry.Name, entry.Value!))]);
    }

    public void TrackAdDayImpressionEvents(int daysSinceInstall, string network, string adType, string impressionCount)
    {
        if (AdMilestones.OnFirstDay(daysSinceInstall, impressionCount) is { } milestone) TrackEvent(milestone);
    }

    /// <summary>In whole gigabytes, and never less than one.</summary>
    internal static string DescribeMemory(int megabytes) =>
        Math.Max(1, (int)Math.Round(megabytes / 1024.0)).ToString(CultureInfo.InvariantCulture);

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(instance)) return;
        instance = this;
        AppConfig.OnConfigInitialized += AppConfig_OnConfigInitialized;
    }

    protected override void OnDestroyed() => AppConfig.OnConfigInitialized -= AppConfig_OnConfigInitialized;

    void AppConfig_OnConfigInitialized()
    {
        AppConfig.OnConfigInitialized -= AppConfig_OnConfigInitialized;
        Init(AppConfig.settings?.singular_api_key, AppConfig.settings?.singular_api_secret);
    }

    void Init(string? key, string? secret)
    {
        if (Client is not { } client)
        {
            VexaLogger.Log("Singular has no client here: its events are dropped.");
            return;
        }

        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(secret))
        {
            client.StopAllTracking();
            return;
        }

        if (client.IsAllTrackingStopped) client.ResumeAllTracking();
        client.ConversionValueUpdated += static value => VexaLogger.Log($"Singular updated conversion value to {value}");
        client.SetGlobalProperty("ram", DescribeMemory(VexaTools.GetTotalAvailableMemory()), overrideExisting: true);
        client.LimitDataSharing(true);
        client.TrackingUnder13();
        client.Initialize(key, secret, SESSION_TIMEOUT);
        initialized = true;
        VexaLogger.Log("Singular initialized");
        TrackEvent("app_open");
        if (SavedData.first_run) Run(TellOfFirstStart());
    }

    IEnumerator<Wait> TellOfFirstStart()
    {
        yield return Wait.Seconds(FIRST_OPEN_TIMEOUT);
        TrackEvent("first_open");
    }
}
