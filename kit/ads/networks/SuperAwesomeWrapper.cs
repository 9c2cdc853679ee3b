using System.Globalization;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>
/// Interstitials and rewarded videos of the SuperAwesome network. The key of an ad lists its placements: one by chance is loaded, and the
/// first that has something is shown.
/// </summary>
public sealed class SuperAwesomeWrapper(ISuperAwesomeClient client)
    : PartnerService(SERVICE_SUPER_AWESOME, "SuperAwesome", SDKDebug.ServiceName.SuperAwesome)
{
    bool hasKey;

    /// <summary>A desktop has none.</summary>
    public static ISuperAwesomeClient? Client { get; set; }

    public override void SetData(AppConfigAdNetwork data)
    {
        base.SetData(data);
        hasKey = ChooseKey(data.settings?.key1, data.settings?.key1_no_comp) != "";
    }

    public override void Init()
    {
        base.Init();
        Log("Init");
        if (!hasKey) return;
        client.Init(writesLog: true);
        client.SetOrientation(isPortrait: Screen.Aspect < 1);
        client.UseProduction();
        client.SetCloseButton(AppConfig.settings is { super_awesome_skipable_ads: true });
        client.Reported += Receive;
        state = STATE_ENABLED;
    }

    protected override bool Load(AdData ad, AdPreferences? preferences)
    {
        if (ad.type is not (AdData.TYPE_INTERSTITIAL or AdData.TYPE_VIDEO)) return false;
        int[] placements = GetPlacements(ad);
        if (placements.Length == 0) throw new InvalidOperationException("The ad has no key.");
        int placement = Chance.Pick(placements);
        Log($"Load {Name(ad.type)} ad with key: {placement}");
        client.Load(ad.type, placement);
        return true;
    }

    protected override bool Show(AdData ad)
    {
        foreach (int placement in GetPlacements(ad))
        {
            if (!client.HasAdAvailable(ad.type, placement)) continue;
            Log($"Show {Name(ad.type)} ad with key: {placement}");
            client.Play(ad.type, placement);
            return true;
        }

        return false;
    }

    protected override void Hear(AdReport report)
    {
        if (state != STATE_SHOWING_AD && report.what is AdEvent.FailedToShow or AdEvent.Completed or AdEvent.Closed) return;
        string what = report.what switch
        {
            AdEvent.AlreadyLoaded => "already loaded",
            AdEvent.NoFill => "empty",
            AdEvent.FailedToLoad => "failed to load",
            AdEvent.Opened => "shown",
            AdEvent.FailedToShow => "failed to show",
            AdEvent.Completed => "ended",
            _ => report.what.ToString().ToLowerInvariant(),
        };
        Log($"Event {Name(report.type)} ad {what} with placement id: {report.code}");
        base.Hear(report);
    }

    protected override AdData? FindLoad(AdReport report) =>
        ads.Find(ad => ad.type == report.type && GetPlacements(ad).Contains(report.code));

    static string Name(string type) => type == AdData.TYPE_VIDEO ? "Video" : "Interstitial";

    /// <summary>0 for what is no number.</summary>
    static int[] GetPlacements(AdData ad)
    {
        string key = ChooseKey(ad.key, ad.key_no_comp);
        return key == "" ? [] : [.. key.Split(';').Select(Read)];

        static int Read(string part) => int.TryParse(part, CultureInfo.InvariantCulture, out int placement) ? placement : 0;
    }
}
