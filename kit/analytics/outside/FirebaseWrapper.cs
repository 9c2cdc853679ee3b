using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>
/// Starts Firebase once the configuration says whether anything may be collected, and reports the ads to it. Events that come before
/// wait; where Firebase can't start, they are dropped.
/// </summary>
public sealed class FirebaseWrapper : Component, IOnTrackAdImpressionEvent, IOnTrackAdDayImpressionEvents
{
    const string CUSTOM_EVENT_NAME = "custom_event";
    const string DEFAULT_CURRENCY = "USD";

    /// <summary>What comes when so many wait already is lost.</summary>
    const int MostWaiting = 500;

    /// <summary>Those that Firebase can count with.</summary>
    const string ACCEPTED_CURRENCIES =
        "AED ANG ARS AUD AZN BAM BBD BDT BGN BHD BND BOB BRL BWP CAD CHF CLP CNY COP CZK DKK DOP DZD EGP EUR FJD GBP GHS GTQ HKD HNL " +
        "HRK HUF IDR ILS INR ISK JMD JOD JPY KES KRW KWD KYD KZT LBP LKR LTL MAD MDL MKD MMK MRO MUR MVR MXN MYR NAD NGN NIO NOK NPR " +
        "NZD OMR PEN PGK PHP PKR PLN PYG QAR RON RSD RUB SAR SCR SEK SGD SLL SRD THB TND TRY TTD TWD TZS UAH UGX USD UYU UZS VEF VND " +
        "XAF XOF YER ZAR ZMW";

    readonly Queue<(string Name, (string Name, object Value)[] Parameters)> waiting = new();
    bool firebase_initialized, analytics_enabled, has_failed;

    public static FirebaseWrapper? instance { get => field.Living(); private set; }

    public static bool is_initialized => instance is { firebase_initialized: true };

    public void LogEvent(string name, params (string Name, object Value)[] parameters)
    {
        if (!firebase_initialized && !has_failed && waiting.Count < MostWaiting) waiting.Enqueue((name, parameters));
        if (firebase_initialized && analytics_enabled) FirebaseAnalytics.LogEvent(name, parameters);
    }

    public void TrackEvent(string category, string action, string label, double value) =>
        LogEvent(CUSTOM_EVENT_NAME, ("category", category), ("action", action), ("label", label), ("value", value));

    /// <summary>Only once Firebase has started.</summary>
    public void TrackGenericEvent(string name)
    {
        if (firebase_initialized) LogEvent(name);
    }

    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.firebase;

    public void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data)
    {
        (string, object)[] ad = [("ad_network", network), ("ad_type", adType), ("finished_count", impressionCount)];
        (string, object)[] source = data is null
            ? []
            :
            [
                ("ad_platform", data.ad_platform ?? ""), ("ad_source", data.ad_source ?? ""), ("ad_unit_name", data.ad_unit_name ?? ""),
                ("ad_format", data.ad_format ?? ""),
            ];
        LogEvent("ad_finished", data is null ? ad : [.. ad, .. source, ("currency", DEFAULT_CURRENCY), ("revenue", data.value)]);
        if (AdMilestones.InLife(impressionCount) is { } milestone) LogEvent(milestone);
        if (data is null) return;
        FirebaseAnalytics.LogEvent("ad_impression", [.. source, ("currency", GetFirebaseCurrency(data.currency)), ("value", data.value)]);
    }

    public void TrackAdDayImpressionEvents(int daysSinceInstall, string network, string adType, string impressionCount)
    {
        LogEvent("ad_impression_day", ("day", daysSinceInstall.ToString(CultureInfo.InvariantCulture)));
        if (AdMilestones.OnFirstDay(daysSinceInstall, impressionCount) is { } milestone) LogEvent(milestone);
    }

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(instance)) instance = this;
    }

    protected override void Start()
    {
        if (FirebaseAnalytics.Client is not { } client)
        {
            VexaLogger.Log("Firebase has no client here: its events are dropped.");
            Fail();
            return;
        }

        VexaLogger.Log("Initializing Firebase Analytics");
        client.CheckDependencies(status => MainThreadExecutor.Instance?.Execute(() =>
        {
            if (status == "Available")
            {
                Run(Initialize(client));
                return;
            }

            VexaLogger.LogError("Could not resolve all Firebase dependencies: " + status);
            Fail();
        }));
    }

    static string GetFirebaseCurrency(string? currency)
    {
        string code = currency?.ToUpperInvariant() ?? "";
        return ACCEPTED_CURRENCIES.Split(' ').Contains(code) ? code : DEFAULT_CURRENCY;
    }

    IEnumerator<Wait> Initialize(IFirebaseClient client)
    {
        yield return Wait.Until(static () => AppConfig.state == AppConfig.STATE_LOADED);
        analytics_enabled = GoogleAnalytics.CanSendEvent();
        client.SetAnalyticsCollectionEnabled(analytics_enabled);
        VexaLogger.Log("Firebase Analytics initialized");
        firebase_initialized = true;
        while (waiting.TryDequeue(out (string Name, (string, object)[] Parameters) early)) LogEvent(early.Name, early.Parameters);
    }

    void Fail()
    {
        has_failed = true;
        waiting.Clear();
    }
}
