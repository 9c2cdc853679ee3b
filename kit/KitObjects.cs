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
        ("Stats", ContentStats.Template),
        ("SDK Debugging", ContentSDKDebugging.Template),
        ("SDK Debugging Logs", ContentText.ServiceLogs),
        ("Integration tests", ContentIntegrationTest.Template),
        ("Saved Data", ContentSavedData.Local),
        ("General", ContentGeneral.Template),
        ("A/B", ContentAB.Template),
        ("VexaPulse", VexaPulseTabController.Template),
    ];

    /// <summary>What the list of integration tests can name.</summary>
    static readonly (string Name, IntegrationTest Test)[] integrationTests =
    [
        ("Quillotar.QuillotarIntroTest", new PackageTest
        {
            name = "Quillotar Intro",
            CheckIfPackagesWereAdded = static () => Scenes.Names.First() == "Quillotar_Intro",
        }),
        ("Quillotar.VexaPulseTest", new PackageTest
        {
            name = "VexaPulse",
            CheckIfPackagesWereAdded = static () => VexaPulseWrapper.instance is not null,
            CheckIfPackagesInitialised = static () => VexaPulseWrapper.IsInitialized,
        }),
        ("Quillotar.FirebaseAnalyticsTest", new PackageTest
        {
            name = "Firebase Analytics",
            CheckIfPackagesWereAdded = static () => FirebaseAnalytics.Client is not null,
            CheckIfPackagesInitialised = static () => FirebaseWrapper.is_initialized,
        }),
        ("Quillotar.SingularTest", new SingularTest { name = "Singular" }),
        ("Quillotar.IronSourceTest", PackageTest.Network("Iron Source", AdService.SERVICE_IRONSOURCE, static keys =>
            keys.key1 is null or "" ? [] : [keys.key1, keys.key2, keys.key3, keys.key1_no_comp, keys.key2_no_comp, keys.key3_no_comp])),
        ("Quillotar.ISAdsQualitySdkTest", new PackageTest
        {
            name = "IS Ads Quality Sdk",
            CheckIfPackagesWereAdded = static () => ISAdsQualitySdkWrapper.Service is not null,
            CheckIfConfigsWereLoaded = static () => [AppConfig.settings?.soomla_app_key],
            CheckIfPackagesInitialised = static () => ISAdsQualitySdkWrapper.is_initialized,
        }),
        ("Quillotar.KidozTest", PackageTest.Network("Kidoz", AdService.SERVICE_KIDOZ, static keys => [keys.key1, keys.key1_no_comp])),
        ("Quillotar.SuperAwesomeTest", PackageTest.Network(
            "Super Awesome", AdService.SERVICE_SUPER_AWESOME, static keys => [keys.key1, keys.key1_no_comp])),
        ("Quillotar.VexaAdsTest", PackageTest.Network("Vexa Ads", AdService.SERVICE_VEXAADS)),

        // Shows what a failing test looks like: it breaks, then fails, and passes at the third attempt.
        ("Quillotar.DummyTest", new PackageTest
        {
            name = "Dummy Test",
            CheckIfPackagesWereAdded = static () => Time.Now >= 10 ? true : throw new InvalidOperationException("Test exception"),
            CheckIfConfigsWereLoaded = static () => ["DEBUG KEY!"],
            CheckIfPackagesInitialised = static () => Time.Now > 25,
        }),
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
        ConsoleTemplate.Build(root, Servers.Snapshots == "" ? consoleTabs : [.. consoleTabs, ("Saved Data Online", ContentSavedData.Online)]);
        root.Add(new IntegrationTestController { Known = integrationTests, List = Resources.Text("Quillotar/integration_tests") });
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
        new SceneObject("[VEXAPULSE DEFAULT EVENTS]") { NeverRests = true }.Add<DefaultEventsTracker>().Owner.KeepAcrossScenes();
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
