using System.Text.Json;
using Quillotar.Logging;
using Quillotar.Utils.Debug;

namespace Quillotar.Ads;

/// <summary>
/// The maker's own ad network. It is a library for Android, which calls back by the name of this component's object. As long as it is not
/// connected, nothing is asked.
/// </summary>
public sealed class VexaAds(IAndroid android) : Component, IAndroidMessages
{
    const string ANDROID_NATIVE_BRIDGE_CLASS = "com.quillotar.ads.AdsBridge";
    const string JAVA_CLASS_AD_OFFSET = "com.quillotar.ads.models.AdOffset";
    const string METHOD_NAME_CONVERSION_MODEL_UPDATE = "OnConversionModelUpdateCallback";
    const string METHOD_NAME_LOGGED_MESSAGE_EVENT = "OnLoggedNativeMessageCallback";

    /// <summary>All that it calls back for its ads, in the order in which it wants to be told.</summary>
    static readonly (string Method, string Type, AdEvent What)[] callbacks =
    [
        ("OnInterstitialLoadedCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Loaded),
        ("OnInterstitialOpenedCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Opened),
        ("OnInterstitialClickedCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Clicked),
        ("OnInterstitialClosedCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Closed),
        ("OnInterstitialNoFillCallback", AdData.TYPE_INTERSTITIAL, AdEvent.NoFill),
        ("OnInterstitialErrorCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Error),
        ("OnInterstitialCachedCallback", AdData.TYPE_INTERSTITIAL, AdEvent.Cached),
        .. GetVideoCallbacks("InterstitialVideo", AdData.TYPE_INTERSTITIAL_VIDEO),
        .. GetVideoCallbacks("RewardedVideo", AdData.TYPE_VIDEO),
        .. GetVideoCallbacks("Playable", AdData.TYPE_PLAYABLE),
        ("OnPanelLoadedCallback", AdData.TYPE_PANEL, AdEvent.Loaded),
        ("OnPanelShowCallback", AdData.TYPE_PANEL, AdEvent.Opened),
        ("OnPanelClickCallback", AdData.TYPE_PANEL, AdEvent.Clicked),
        ("OnPanelNoFillCallback", AdData.TYPE_PANEL, AdEvent.NoFill),
        ("OnPanelErrorCallback", AdData.TYPE_PANEL, AdEvent.Error),
    ];

    IAndroidObject? activity, context, nativeBridge;

    public event Action<AdReport>? Reported;

    public event Action<ConversionModel>? ConversionModelUpdatedEvent;

    /// <summary>From now on it loads and shows.</summary>
    public event Action? Initialized;

    public static VexaAds? instance { get => field.Living(); private set; }

    public void InitNativeBridge()
    {
        activity = Android.FindActivity(android);
        context = activity?.Call<IAndroidObject>("getApplicationContext");
        using IAndroidObject library = android.Open(ANDROID_NATIVE_BRIDGE_CLASS);
        nativeBridge = library.CallStatic<IAndroidObject>("getInstance", activity);
        Register("setStaticEvents", GetMethods(AdData.TYPE_INTERSTITIAL));
        Register("setVideoInterstitialEvents", GetMethods(AdData.TYPE_INTERSTITIAL_VIDEO));
        Register("setVideoEvents", GetMethods(AdData.TYPE_VIDEO));
        Register("setPlayableEvents", GetMethods(AdData.TYPE_PLAYABLE));
        Register("setPanelEvents", GetMethods(AdData.TYPE_PANEL));
        Register("setProductionAppIdRequest", "RequestProductionAppId");
        Register("setConversionModelUpdate", METHOD_NAME_CONVERSION_MODEL_UPDATE);
        Register("setLoggedMessageEvent", METHOD_NAME_LOGGED_MESSAGE_EVENT);
    }

    public void Init()
    {
        CallWithContext("init");
        Initialized?.Invoke();
    }

    /// <param name="setting">The library's own method for it.</param>
    public void Set(string setting, object? value) => nativeBridge?.CallStatic(setting, value);

    public void Load(string type)
    {
        if (type != AdData.TYPE_PANEL) CallWithContext("load" + GetJavaName(type));
        else if (context is not null) nativeBridge?.CallStatic("loadPanel", activity, context);
    }

    public void Show(string type) => CallWithContext("show" + GetJavaName(type));

    /// <summary>Shows what it has at hand, without loading.</summary>
    public void ShowCached(string type) => CallWithContext("showCached" + GetJavaName(type));

    public void ShowPanel(bool animated)
    {
        if (nativeBridge is null || context is null) return;
        AdOffset offset = AdServices.GetPanelAdOffset();
        using IAndroidObject java_offset = android.Create(JAVA_CLASS_AD_OFFSET);
        java_offset.Set("x", offset.x);
        java_offset.Set("y", offset.y);
        nativeBridge.CallStatic("showPanel", activity, context, animated, java_offset);
    }

    public void HidePanel(bool animated)
    {
        if (context is not null) nativeBridge?.CallStatic("hidePanel", activity, context, animated);
    }

    /// <summary>Filters choose among the ads, for whoever tests them.</summary>
    public void AddFilter(string filter) => nativeBridge?.CallStatic("addFilter", filter);

    public void RemoveFilter(string filter) => nativeBridge?.CallStatic("removeFilter", filter);

    public string[] GetFilters() => nativeBridge?.CallStatic<string[]>("getFilters") ?? [];

    /// <summary>Only ads of this campaign are shown; empty is all.</summary>
    public void SetTargetAdCampaign(string campaign) => nativeBridge?.CallStatic("setTargetAdCampaign", campaign);

    public string GetTargetAdCampaign() => nativeBridge?.CallStatic<string>("getTargetAdCampaign") ?? "";

    public ConversionModel? GetConversionModel()
    {
        try
        {
            return nativeBridge?.CallStatic<string>("getConversionModelJson") is { } text ? Json.Read<ConversionModel>(text) : null;
        }
        catch (JsonException e)
        {
            VexaLogger.LogWarning($"The ad network's conversion model cannot be read: {e.Message}");
            return null;
        }
    }

    public void OnMessage(string method, string text)
    {
        switch (method)
        {
            case METHOD_NAME_LOGGED_MESSAGE_EVENT:
                SDKDebug.Log(SDKDebug.ServiceName.VexaAds, $"VexaAds (native): {text}");
                break;
            case METHOD_NAME_CONVERSION_MODEL_UPDATE:
                SDKDebug.Log(SDKDebug.ServiceName.VexaAds, "VexaAds: Conversion model updated");
                if (GetConversionModel() is { } model) ConversionModelUpdatedEvent?.Invoke(model);
                break;
            default:
                int index = Array.FindIndex(callbacks, callback => callback.Method == method);
                if (index >= 0) Reported?.Invoke(new AdReport(callbacks[index].Type, callbacks[index].What, text));
                break;
        }
    }

    protected override void Wake()
    {
        if (this.StaysAsOnlyOne(instance)) instance = this;
    }

    static (string Method, string Type, AdEvent What)[] GetVideoCallbacks(string name, string type) =>
    [
        ($"On{name}LoadedCallback", type, AdEvent.Loaded),
        ($"On{name}OpenedCallback", type, AdEvent.Opened),
        ($"On{name}ClosedCallback", type, AdEvent.Closed),
        ($"On{name}CompletedCallback", type, AdEvent.Completed),
        ($"On{name}ClickedCallback", type, AdEvent.Clicked),
        ($"On{name}NoFillCallback", type, AdEvent.NoFill),
        ($"On{name}ErrorCallback", type, AdEvent.Error),
        ($"On{name}CachedCallback", type, AdEvent.Cached),
    ];

    static string[] GetMethods(string type) =>
        [.. callbacks.Where(callback => callback.Type == type).Select(static callback => callback.Method)];

    static string GetJavaName(string type) => type switch
    {
        AdData.TYPE_INTERSTITIAL => "Interstitial",
        AdData.TYPE_INTERSTITIAL_VIDEO => "InterstitialVideo",
        AdData.TYPE_VIDEO => "RewardedVideo",
        _ => "Playable",
    };

    void Register(string list, params string[] methods)
    {
        if (activity is not null) nativeBridge?.CallStatic(list, [Owner.Name, .. methods]);
    }

    void CallWithContext(string method)
    {
        if (context is not null) nativeBridge?.CallStatic(method, context);
    }
}
