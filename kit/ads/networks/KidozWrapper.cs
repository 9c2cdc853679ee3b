using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>Interstitials and rewarded videos of the Kidoz network.</summary>
public sealed class KidozWrapper(IKidozClient client) : PartnerService(SERVICE_KIDOZ, "Kidoz", SDKDebug.ServiceName.Kidoz)
{
    string dev_id = "", token = "";

    /// <summary>A desktop has none.</summary>
    public static IKidozClient? Client { get; set; }

    public override void SetData(AppConfigAdNetwork data)
    {
        base.SetData(data);
        dev_id = ChooseKey(data.settings?.key1, data.settings?.key1_no_comp);
        token = ChooseKey(data.settings?.key2, data.settings?.key2_no_comp);
    }

    public override void Init()
    {
        base.Init();
        if (dev_id == "" || token == "") return;
        client.Reported += Receive;
        client.Init(dev_id, token);
        Log("Init");
        state = STATE_ENABLED;
    }

    protected override bool Load(AdData ad, AdPreferences? preferences)
    {
        if (ad.type is not (AdData.TYPE_INTERSTITIAL or AdData.TYPE_VIDEO)) return false;
        Log($"Load {ad.type} ad");
        client.Load(ad.type);
        return true;
    }

    protected override bool Show(AdData ad)
    {
        if (!client.IsLoaded(ad.type)) return false;
        Log($"Show {ad.type} ad");
        client.Show(ad.type);
        return true;
    }

    protected override void Hear(AdReport report)
    {
        Log(Describe(report));
        if (report.what == AdEvent.FailedToLoad)
        {
            // It tells how many attempts had failed before.
            TrackLoad(report, "failedToLoad");
            SetAdFailedToLoad(null, report.type);
        }
        else
        {
            base.Hear(report);
        }
    }

    static string Describe(AdReport report)
    {
        bool isVideo = report.type == AdData.TYPE_VIDEO;
        string ad = isVideo ? "Rewarded video ad" : "Interstitial ad", video = isVideo ? "Rewarded video" : ad;
        return report.what switch
        {
            AdEvent.Loaded => $"{video} loaded {report.text}",
            AdEvent.FailedToLoad => $"{video} failed to load {report.text}",
            AdEvent.FailedToShow => $"{ad} failed to show {report.text}",
            AdEvent.Opened => $"{video} impression {report.text}",
            AdEvent.Completed => $"{ad} reward received {report.text}",
            _ => $"{ad} {report.what.ToString().ToLowerInvariant()} {report.text}",
        };
    }
}
