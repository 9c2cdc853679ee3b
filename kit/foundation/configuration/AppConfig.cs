using System.Security;
using Quillotar.Logging;
using Quillotar.Utils;

namespace Quillotar;

/// <summary>
/// The configuration that the maker can change from outside: from a server, else the last one received, else the one that came
/// with the game. Once parsed, it is released for use by <see cref="ISAdsQualitySdkWrapper"/>.
/// </summary>
public static class AppConfig
{
    public const int STATE_LOADING = 0;
    public const int STATE_LOADED = 1;
    public const int STATE_FAILED = 2;
    public const int STATE_DISABLED = 3;

    public const int ACCOUNT_QUILLOTAR = 0;
    public const int ACCOUNT_FERNWHISTLE = 1;
    public const int ACCOUNT_HARROWMERE = 2;
    public const int ACCOUNT_COBALTINE = 3;

    public const string BUNDLE_ID_QUILLOTAR = "com.quillotar.";
    public const string BUNDLE_ID_FERNWHISTLE = "com.fernwhistle.";
    public const string BUNDLE_ID_HARROWMERE = "com.harrowmere.";
    public const string BUNDLE_ID_COBALTINE = "com.cobaltine.";

    public const string PACKAGE_VERSION = "2021-02-25";

    const double CONFIG_LOAD_TIMEOUT = 30;
    const double RETRY_TIMEOUT = 30;
    const string CONFIG_FILE_NAME_JSON = "app_config.json";
    const string CONFIG_FILE_NAME_XML = "app_config.xml";
    const string CONFIG_FILE_NAME_ANDROID = "app_config.android";

    static readonly List<string> config_urls = [];
    static int url_index;
    static WebRequest? config_loader;
    static double load_time, retry_timeout, load_config_start_time;

    /// <summary>Raised with the new state.</summary>
    public static event Action<int>? OnStateChanged;

    /// <summary>A configuration has been parsed, and is not yet released.</summary>
    public static event Action? OnConfigInitialized;

    public static int state
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            OnStateChanged?.Invoke(value);
        }
    }

    public static AppConfigInfo? info { get; internal set; }

    public static List<AppConfigLocation> ads { get; internal set; } = [];

    public static AppConfigSettings? settings { get; internal set; }

    public static List<AppConfigAdNetwork> ad_networks { get; internal set; } = [];

    public static string platform_name { get; private set; } = "android";

    /// <summary>"0" is none.</summary>
    public static string production_app_id { get; private set; } = GeneratorConstants.PRODUCTION_APP_ID;

    public static string app_id => GeneratorConstants.APP_ID;

    /// <summary>The bundle id from its last point on.</summary>
    public static string bundle_id_postfix { get; private set; } = ".free";

    /// <summary>The brand under which this build is published.</summary>
    public static int account { get; private set; }

    public static bool using_embedded_config { get; private set; }

    /// <summary>A configuration is parsed and waits for its release.</summary>
    internal static bool initializing_app_config_data { get; set; }

    public static void Init()
    {
        platform_name = PlatformUtils.GetCurrentPlatformName();
        string bundle = SystemUtils.GetBundleID();
        account = Array.FindIndex(
            [BUNDLE_ID_QUILLOTAR, BUNDLE_ID_FERNWHISTLE, BUNDLE_ID_HARROWMERE, BUNDLE_ID_COBALTINE],
            prefix => bundle.StartsWith(prefix, StringComparison.Ordinal));
        if (account < 0) account = ACCOUNT_QUILLOTAR;
        if (bundle.LastIndexOf('.') is >= 0 and int dot)
        {
            bundle_id_postfix = bundle[dot..];
            VexaLogger.Log("Bundle ID postfix: " + bundle_id_postfix);
        }

        config_urls.Clear();
        foreach (string mirror in Servers.ConfigMirrors)
        {
            string url = Servers.AddressOf(mirror, $"{bundle}.{platform_name}.json?lang={SystemUtils.GetSystemLanguageISOCode()}");
            if (production_app_id != "0") url += "&production_app_id=" + Uri.EscapeDataString(production_app_id);
            config_urls.Add(url);
        }

        initializing_app_config_data = using_embedded_config = false;
        load_config_start_time = Time.RealNow;
        url_index = 0;
        LoadConfig();
    }

    public static void Update()
    {
        double passed = TimeUtils.capped_unscaled_delta_time;
        if (state == STATE_FAILED && (retry_timeout -= passed) <= 0) LoadConfig();
        if (state != STATE_LOADING || initializing_app_config_data || config_loader is null) return;

        load_time += passed;
        if (config_loader.Result == WebResult.Running && load_time < CONFIG_LOAD_TIMEOUT) return;
        if (config_loader.Result == WebResult.Done && InitData(config_loader.Text))
        {
            WriteConfigToFile(config_loader.Text);
            LogConfigInitData(config_urls[url_index]);
        }
        else
        {
            FailedToLoad();
        }
    }

    static void LoadConfig()
    {
        state = STATE_LOADING;
        load_time = 0;
        VexaLogger.Log("Loading config: " + config_urls[url_index]);
        config_loader = WebRequest.Get(config_urls[url_index], TimeSpan.FromSeconds(CONFIG_LOAD_TIMEOUT));
    }

    /// <summary>Goes on to the next server, then to what lies on this machine.</summary>
    static void FailedToLoad()
    {
        VexaLogger.Log("Config failed to load");
        if (++url_index < config_urls.Count)
        {
            LoadConfig();
            return;
        }

        if (InitData(ReadCached()))
        {
            LogConfigInitData("cached");
        }
        else if (InitData(Resources.Text(CONFIG_FILE_NAME_ANDROID)))
        {
            using_embedded_config = true;
            info!.country = "XX";
            LogConfigInitData("embedded");
        }
        else
        {
            state = STATE_FAILED;
            url_index = 0;
            retry_timeout = RETRY_TIMEOUT;
        }
    }

    static string? ReadCached()
    {
        string path = Path.Combine(Folders.Data, CONFIG_FILE_NAME_JSON);
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VexaLogger.LogException(e);
            return null;
        }
    }

    /// <summary>Takes a configuration over when it is whole.</summary>
    static bool InitData(string? text)
    {
        if (text is null || !text.StartsWith('{')) return false;
        try
        {
            AppConfigData? data = Json.Read<AppConfigData>(text);
            if (data is not { info: not null, settings: not null }) throw new FormatException("It lacks its info or its settings.");
            initializing_app_config_data = true;
            info = data.info;
            ads = [.. (data.ads ?? []).OfType<AppConfigLocation>()];
            foreach (AppConfigLocation place in ads) place.ad?.RemoveAll(static ad => ad is null);
            settings = data.settings;
            ad_networks = [.. (data.ad_networks ?? []).OfType<AppConfigAdNetwork>()];
            production_app_id = info.production_app_id ?? "0";
            ABTesting.AssignTest();
            PrivacySettings.Init();
            OnConfigInitialized?.Invoke();
        }
        catch (Exception e)
        {
            initializing_app_config_data = false;
            VexaLogger.Log("AppConfig: Failed to initialize AppConfig with error: " + e.Message);
            return false;
        }

        VexaLogger.Log("Config loaded: " + info.bundle_id);
        VexaLogger.Log("App config rewarded_ads_enabled: " + settings.rewarded_ads_enabled);
        VexaLogger.Log("App config interstitial_ads_enabled: " + settings.interstitial_ads_enabled);
        return true;
    }

    /// <summary>Keeps a download that has proved good, for starts without a network.</summary>
    static void WriteConfigToFile(string text)
    {
        FileWrapper.WriteFileAsync(Path.Combine(Folders.Data, CONFIG_FILE_NAME_JSON), text);
        FileWrapper.WriteFileAsync(Path.Combine(Folders.Data, CONFIG_FILE_NAME_XML), GenerateAppConfigXML(production_app_id));
    }

    static string GenerateAppConfigXML(string production_app_id) =>
        "<?xml version=\"1.0\" encoding=\"utf-8\"?>" +
        $"<data><settings><production_app_id>{SecurityElement.Escape(production_app_id)}</production_app_id></settings></data>";

    static void LogConfigInitData(string source)
    {
        VexaLogger.Log("Config loaded from: " + source);
        VexaPulseListener.TrackConfigLoaded(source, (int)((Time.RealNow - load_config_start_time) * 1000));
    }
}
