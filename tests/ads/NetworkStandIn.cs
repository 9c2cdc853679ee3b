using Quillotar;

namespace Tests;

/// <summary>Plays the client library of any outside network: notes what it is asked, and reports what a test wants it to.</summary>
sealed class NetworkStandIn : IIronSourceClient, IKidozClient, ISuperAwesomeClient
{
    public event Action<AdReport>? Reported;

    public event Action<IronSourceImpressionData>? ImpressionReady;

    public event Action<string>? SegmentReceived;

    public event Action? Initialized;

    public List<string> Calls { get; } = [];

    /// <summary>Types and placements of which it has an ad.</summary>
    public HashSet<(string Type, int Placement)> Ready { get; } = [];

    /// <summary>It breaks whenever it is to load or show.</summary>
    public bool IsBroken { get; set; }

    public void Tell(AdReport report)
    {
        if (report.what == AdEvent.Loaded) Ready.Add((report.type, report.code));
        Reported?.Invoke(report);
    }

    public void TellWorth(string source, double revenue) =>
        ImpressionReady?.Invoke(new IronSourceImpressionData("1", "reward_coins", source, "2", "two", "rewarded", revenue));

    public void Init(string app_key)
    {
        Calls.Add($"Init {app_key}");
        SegmentReceived?.Invoke("everybody");
        Initialized?.Invoke();
    }

    public void Init(string developer_id, string security_token) => Calls.Add($"Init {developer_id} {security_token}");

    public void Init(bool writesLog) => Calls.Add("Init");

    public void Load(string ad_type) => Load(ad_type, 0);

    public void Load(string ad_type, int placement) => Do($"Load {ad_type} {placement}");

    public bool IsReady(string ad_type) => HasAdAvailable(ad_type, 0);

    public bool IsLoaded(string ad_type) => HasAdAvailable(ad_type, 0);

    public bool HasAdAvailable(string ad_type, int placement) => Ready.Contains((ad_type, placement));

    public void Show(string ad_type, string placement) => Play(ad_type, 0);

    public void Show(string ad_type) => Play(ad_type, 0);

    public void Play(string ad_type, int placement)
    {
        Do($"Show {ad_type} {placement}");
        Ready.Remove((ad_type, placement));
    }

    public void OnApplicationPause(bool paused) => Calls.Add($"Pause {paused}");

    public void SetMetaData(string key, string value) => Calls.Add($"{key} {value}");

    public void SetConsent(bool consent) => Calls.Add($"Consent {consent}");

    public void SetSegment(long userCreationDate, IReadOnlyDictionary<string, string> custom) =>
        Calls.Add($"Segment {string.Join(' ', custom.Select(static pair => $"{pair.Key} {pair.Value}"))}");

    public void ValidateIntegration() => Calls.Add("Validate");

    public void LaunchTestSuite() => Calls.Add("Test suite");

    public void LoadBanner(AdPreferences.BannerSize size, AdPreferences.BannerPosition position) =>
        Calls.Add($"Load banner {size} {position}");

    public void DisplayBanner() => Calls.Add("Display banner");

    public void HideBanner() => Calls.Add("Hide banner");

    public void SetOrientation(bool isPortrait) => Calls.Add($"Portrait {isPortrait}");

    public void UseProduction() => Calls.Add("Production");

    public void SetCloseButton(bool hasCloseButton) => Calls.Add($"Close button {hasCloseButton}");

    void Do(string what)
    {
        Calls.Add(what);
        if (IsBroken) throw new InvalidOperationException("No.");
    }
}
