namespace Quillotar;

/// <summary>An ad of a network that is loaded, shown and loaded again. Several places can share it.</summary>
public sealed class AdData(int ad_network_id, string? key, string? key_no_comp, string type, AdLocation location)
{
    public const int STATE_EMPTY = 0;
    public const int STATE_LOADING = 1;
    public const int STATE_LOADED = 2;

    public const string TYPE_INTERSTITIAL = "interstitial";
    public const string TYPE_INTERSTITIAL_VIDEO = "interstitial_video";
    public const string TYPE_STATIC = "static";

    /// <summary>Earns the player something.</summary>
    public const string TYPE_VIDEO = "video";

    public const string TYPE_BANNER = "banner";
    public const string TYPE_MORE_APPS = "more_apps";
    public const string TYPE_PANEL = "panel";
    public const string TYPE_PLAYABLE = "playable";
    public const string TYPE_IN_GAME = "in_game";

    /// <summary>Seconds to wait after the first failure; each further one doubles them.</summary>
    const int DEFAULT_TIMEOUT_LENGHT = 3;

    /// <summary>Seconds that a network has to load an ad.</summary>
    const double LoadTimeOut = 10;

    double load_start;

    public int ad_network_id { get; } = ad_network_id;

    public string key { get; } = key ?? "";

    /// <summary>The key for players who are no children.</summary>
    public string key_no_comp { get; } = key_no_comp ?? "";

    public string type { get; } = type;

    /// <summary>Where it was shown last, or can be shown.</summary>
    public AdLocation ad_location { get; private set; } = location;

    public AdService? ad_service { get; private set; }

    public int state { get; private set; }

    /// <summary>The network has it at hand, so it can be shown even when it is not loaded.</summary>
    public bool is_ad_cached { get; private set; }

    /// <summary>Seconds until it is loaded again, or until a load has taken too long.</summary>
    public double preload_timeout { get; internal set; }

    /// <summary>Loads that have failed since one succeeded; -1 right after a success.</summary>
    public int attempt { get; private set; }

    /// <summary>-1 is no limit.</summary>
    public int max_attempts { get; private set; } = -1;

    /// <summary>Milliseconds that the last load took.</summary>
    public int LoadTimeInMS { get; private set; }

    /// <summary>Loaded or cached.</summary>
    public bool CanBeShown => state == STATE_LOADED || is_ad_cached;

    public void SetAdService(AdService service)
    {
        ad_service = service;
        SetMaxAttempts();
    }

    public void SetMaxAttempts() => max_attempts = ad_service is null ? max_attempts : type switch
    {
        TYPE_INTERSTITIAL => ad_service.max_interstitial_attempts,
        TYPE_INTERSTITIAL_VIDEO => ad_service.max_interstitial_video_attempts,
        TYPE_VIDEO => ad_service.max_rewarded_video_attempts,
        TYPE_PANEL => ad_service.max_panel_attempts,
        TYPE_BANNER => ad_service.max_banner_attempts,
        TYPE_IN_GAME => ad_service.max_in_game_attempts,
        _ => max_attempts,
    };

    public void SetStartedLoading()
    {
        state = STATE_LOADING;
        preload_timeout = LoadTimeOut;
        load_start = Time.RealNow;
    }

    public void SetLoaded()
    {
        state = STATE_LOADED;
        attempt = -1;
        MeasureLoad();
    }

    public void SetCached() => is_ad_cached = true;

    /// <summary>What the network had at hand has been shown.</summary>
    public void SetNotCached() => is_ad_cached = false;

    public void SetEmpty()
    {
        state = STATE_EMPTY;
        preload_timeout = GetTimeoutLenght(++attempt);
        MeasureLoad();
    }

    public void SetFailedToLoad() => SetEmpty();

    public bool CanLoadAd() => max_attempts < 0 || attempt < max_attempts;

    public void UpdateAdLocation(AdLocation location) => ad_location = location;

    /// <summary>Seconds to wait after so many failures.</summary>
    internal static int GetTimeoutLenght(int iteration) => iteration <= 0 ? 0 : DEFAULT_TIMEOUT_LENGHT << (iteration - 1);

    void MeasureLoad() => LoadTimeInMS = (int)((Time.RealNow - load_start) * 1000);
}
