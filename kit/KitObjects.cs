using Quillotar.Ads;
using Quillotar.Utils.Debug.Console;
using Quillotar.VexaPulsePackage;

namespace Quillotar;

/// <summary>Builds what the kit keeps in the world for the whole run. Scenes that can be entered first call it.</summary>
public static class KitObjects
{
    /// <summary>What the makers' console shows, in the order of its buttons.</summary>
    static readonly (string Name, Template Template)[] consoleTabs =
    [
        ("Ads", ContentAds.Template),
        ("Versions", ContentText.Versions),
        ("Logs", ContentText.Logs),
        ("SDK Debugging", ContentSDKDebugging.Template),
        ("SDK Debugging Logs", ContentText.ServiceLogs),
        ("General", ContentGeneral.Template),
        ("A/B", ContentAB.Template),
    ];

    public static void Build()
    {
        if (Quillotar.instance != null) return;
        DebugConsole.RegisterLogs();
        ISAdsQualitySdkWrapper.Init();
        UrlOpener.Init();
        MainThreadExecutor.Init();
        SceneObject root = new("Quillotar");
        AddNetworks(root);
        SceneObject overlay = new(Quillotar.AD_OVERLAY_NAME, root, rect: true);
        overlay.Add(new Canvas { Plane = CanvasPlane.Overlay });
        overlay.Add<RayCaster>();
        SceneObject cover = new("cover", overlay, rect: true);
        cover.RectTransform.Stretch();

        // What shows instead of an ad draws its own curtain over the game; this only keeps fingers from it.
        cover.Add(new Image { Colour = Colour.Clear });
        root.Add<Quillotar>();
        ConsoleTemplate.Build(root, consoleTabs);
        new SceneObject("files").Add<FileWrapper>();
        new SceneObject("tools").Add<VexaTools>();
        BuildAnalytics();
    }

    /// <summary>Whoever is told of events, and of ads in this order.</summary>
    static void BuildAnalytics()
    {
        DefaultEvents events = new();
        VexaPulseListener.SetListener(events);
        new SceneObject("event service").Add<VexaPulseWrapper>();
        new SceneObject("[VEXAPULSE DEFAULT EVENTS]").Add<DefaultEventsTracker>().Owner.KeepAcrossScenes();
        FirebaseWrapper firebase = new SceneObject("firebase").Add<FirebaseWrapper>();
        SingularWrapper singular = new SceneObject("singular").Add<SingularWrapper>();
        AnalyticsHelper.onTrackAdImpressionEvents.Clear();
        AnalyticsHelper.onTrackAdImpressionEvents.AddRange([firebase, singular, events]);
        AnalyticsHelper.onTrackAdDayImpressionEvents.Clear();
        AnalyticsHelper.onTrackAdDayImpressionEvents.AddRange([firebase, singular]);
    }

    /// <summary>All that can show ads. Those whose client library is missing, as on a desktop, are left out.</summary>
    static void AddNetworks(SceneObject root)
    {
        AdServices.Reset();
        List<AdService> networks = AdServices.unintialized_ad_services;
        if (IronSourceWrapper.Client is { } ironSource) networks.Add(new IronSourceWrapper(ironSource));
        if (KidozWrapper.Client is { } kidoz) networks.Add(new KidozWrapper(kidoz));
        if (SuperAwesomeWrapper.Client is { } superAwesome) networks.Add(new SuperAwesomeWrapper(superAwesome));
        if (Android.Side is { } android)
        {
            VexaAds network = root.Add(new VexaAds(android));
            network.Initialized += static () => DebugConsole.AddTab("VexaAds", ContentVexaAds.Template);
            networks.Add(new VexaAdsWrapper(network));
        }

        networks.Add(new TestAdsWrapper());
    }
}
