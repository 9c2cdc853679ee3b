namespace Quillotar;

/// <summary>
/// What the kit asks of the client library of IronSource, which asks many networks at once and shows the ad of the one that pays most.
/// </summary>
public interface IIronSourceClient
{
    /// <summary>From any thread, like the others.</summary>
    event Action<AdReport>? Reported;

    /// <summary>What a show is worth. It comes soon after the ad has opened, or not at all.</summary>
    event Action<IronSourceImpressionData>? ImpressionReady;

    /// <summary>The name of the group to which it counts the player.</summary>
    event Action<string>? SegmentReceived;

    event Action? Initialized;

    void OnApplicationPause(bool paused);

    /// <summary>Only what is set before <see cref="Init"/> counts.</summary>
    void SetMetaData(string key, string value);

    void SetConsent(bool consent);

    /// <param name="userCreationDate">Unix seconds.</param>
    void SetSegment(long userCreationDate, IReadOnlyDictionary<string, string> custom);

    void Init(string app_key);

    /// <summary>Writes into the log whether all networks are built in as they should be.</summary>
    void ValidateIntegration();

    void LaunchTestSuite();

    /// <summary>One can be shown right now.</summary>
    bool IsReady(string ad_type);

    void Load(string ad_type);

    void Show(string ad_type, string placement);

    /// <summary>Also shows it, as soon as it is there.</summary>
    void LoadBanner(AdPreferences.BannerSize size, AdPreferences.BannerPosition position);

    void DisplayBanner();

    void HideBanner();
}
