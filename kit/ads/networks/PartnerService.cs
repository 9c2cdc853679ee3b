using Quillotar.Logging;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>
/// What all outside networks have in common: a library is asked for ads by their type, and reports later, from whatever thread it likes,
/// what has become of them.
/// </summary>
/// <param name="platform">Its name in what is told of its shows.</param>
/// <param name="logName">Its name in its own log, where that is another.</param>
public abstract class PartnerService(int service_id, string platform, SDKDebug.ServiceName debugService, string? logName = null)
    : AdService(service_id)
{
    /// <summary>What was asked for last, by type.</summary>
    readonly Dictionary<string, AdData> lastLoads = [];

    /// <summary>The ad on the screen has earned its reward.</summary>
    protected bool completed;

    /// <summary>What the ad on the screen is worth, once that is known.</summary>
    protected ImpressionData? current_impression_data;

    public override void Init() => SDKDebug.InitDebugService(debugService);

    /// <summary>What cannot be loaded is asked for again later, not in every frame.</summary>
    public sealed override bool LoadAd(AdData ad, AdPreferences? preferences)
    {
        if (ad.state != AdData.STATE_EMPTY) return false;
        lastLoads[ad.type] = ad;
        ad.SetStartedLoading();
        try
        {
            if (Load(ad, preferences)) return true;
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"{platform} LoadAd exception: {e.Message}");
        }

        ad.SetFailedToLoad();
        return false;
    }

    public sealed override bool ShowAd(AdData ad)
    {
        base.ShowAd(ad);
        completed = false;
        current_impression_data = null;
        bool isShown = false;
        try
        {
            isShown = Show(ad);
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"{platform} ShowAd exception: {e.Message}");
        }

        if (!AnalyticsHelper.CheckAdType(ad.type)) return isShown;

        // Whether it is on the screen or was not there after all: the network needs a new one.
        if (ad.state == AdData.STATE_LOADED) SetAdEmpty(null, ad.type);
        if (isShown) state = STATE_SHOWING_AD;
        return isShown;
    }

    /// <returns>False for a type that this network does not have.</returns>
    protected abstract bool Load(AdData ad, AdPreferences? preferences);

    /// <returns>False when the network has none after all.</returns>
    protected abstract bool Show(AdData ad);

    /// <summary>Networks have one key for children and one for everybody else.</summary>
    protected static string ChooseKey(string? key, string? key_no_comp) =>
        (AdServices.age_over_kids_protection_limit ? key_no_comp : key) ?? "";

    /// <summary>Libraries speak from threads of their own.</summary>
    protected static void OnMainThread(Action action) => MainThreadExecutor.Instance?.Execute(action);

    protected void Receive(AdReport report) => OnMainThread(() => Hear(report));

    /// <summary>Does what follows from a report, whichever network it comes from.</summary>
    protected virtual void Hear(AdReport report)
    {
        string type = report.type;

        // An ad of another type may well be on the screen.
        bool isShowing = state == STATE_SHOWING_AD && ad_showing?.type == type;
        switch (report.what)
        {
            case AdEvent.Loaded:
                SetAdLoaded(null, type);
                TrackEvent(EVENT_LOADED, location_showing, type, null, to_third_parties: true);
                TrackLoad(report, null);
                break;
            case AdEvent.AlreadyLoaded:
                SetAdLoaded(null, type);
                break;
            case AdEvent.Cached:
                SetAdCached(null, type);
                break;
            case AdEvent.NoFill:
                SetAdEmpty(null, type);
                TrackLoad(report, "nofill");
                break;
            case AdEvent.FailedToLoad:
                SetAdFailedToLoad(null, type);
                TrackLoad(report, "failedToLoad");
                break;
            case AdEvent.Opened:
                if (isShowing)
                {
                    AdStarted();
                    completed = type == AdData.TYPE_INTERSTITIAL;
                }

                TrackShow(type);
                break;
            case AdEvent.FailedToShow when isShowing:
                SetAdFailedToLoad(null, type);
                AdCompleted(false);
                break;
            case AdEvent.Clicked:
                TrackEvent(EVENT_CLICK, location_showing, type, current_impression_data, to_third_parties: true);
                break;
            case AdEvent.Completed when isShowing:
                completed = true;
                break;
            case AdEvent.Closed:
                if (isShowing) AdCompleted(completed);
                TrackEvent(EVENT_FINISHED, location_showing, type, current_impression_data, to_third_parties: true);
                break;
            case AdEvent.Error:
                if (isShowing) AdCompleted(false);
                TrackLoad(report, report.text);
                break;
        }
    }

    protected virtual void TrackShow(string type)
    {
        if (TryGetImpressionRate(type, out double rate))
        {
            current_impression_data = new ImpressionData { ad_platform = platform, ad_format = type, currency = "USD", value = rate };
        }

        TrackEvent(EVENT_SHOW, location_showing, type, current_impression_data, to_third_parties: true);
    }

    /// <param name="reason">Why there is no ad; none when there is one.</param>
    protected void TrackLoad(AdReport report, string? reason)
    {
        if (FindLoad(report) is not { } ad) return;
        VexaPulseListener.TrackAdLoaded(ad.LoadTimeInMS, ad.state == AdData.STATE_LOADED, reason, ad.attempt, title, ad.type);
    }

    /// <summary>The ad that a report on a load speaks of.</summary>
    protected virtual AdData? FindLoad(AdReport report) => lastLoads.GetValueOrDefault(report.type);

    protected void Log(string text) => SDKDebug.Log(debugService, $"{logName ?? platform}: {text}");
}
