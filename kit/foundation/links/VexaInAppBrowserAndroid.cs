namespace Quillotar.IABrowser;

/// <summary>The browser of the maker's library for Android.</summary>
public sealed class VexaInAppBrowserAndroid : IVexaInAppBrowser
{
    const string ANDROID_BRIDGE_CLASS = "com.quillotar.browser.BrowserBridge";
    const string LISTENER_INTERFACE = "com.quillotar.browser.BrowserListener";
    const string OPTIONS_CLASS = "com.quillotar.browser.DisplayOptions";

    readonly IAndroid android;
    readonly IAndroidObject bridge_class;

    public VexaInAppBrowserAndroid(IAndroid android, IVexaInAppBrowserListener listener)
    {
        this.android = android;
        bridge_class = android.Open(ANDROID_BRIDGE_CLASS);
        bridge_class.CallStatic("setDelegate", android.Listen(LISTENER_INTERFACE, (method, arguments) => Tell(listener, method, arguments)));
        bridge_class.CallStatic("setActivity", Android.FindActivity(android));
    }

    public void OpenURL(string url, DisplayOptions options) => CallWith(options, "openURL", url);

    public void OpenLocalFile(string file_name, DisplayOptions options) => OpenURL("file:///android_asset/" + file_name, options);

    public void LoadHTML(string html, DisplayOptions options) => CallWith(options, "loadHTML", html);

    public void CloseBrowser() => bridge_class.CallStatic("closeBrowser");

    public void ExecuteJS(string js_command) => bridge_class.CallStatic("executeJS", js_command);

    public void ClearCache() => bridge_class.CallStatic("clearCache");

    public void SetDisplayOptions(DisplayOptions options) => CallWith(options, "setDisplayOptions");

    public bool IsInAppBrowserOpened() => bridge_class.CallStatic<bool>("isInAppBrowserOpened");

    public void ShowSubview(int top, int bottom, int left, int right) =>
        bridge_class.CallStatic("showSubview", top, bottom, left, right);

    public void OpenSubviewUrl(string url) => bridge_class.CallStatic("loadSubviewUrl", url);

    public void OpenSubviewHtml(string html) => bridge_class.CallStatic("loadSubviewHtml", html);

    public void ResizeSubview(int top, int bottom, int left, int right) =>
        bridge_class.CallStatic("resizeSubview", top, bottom, left, right);

    public void HideSubView(bool clearCache) => bridge_class.CallStatic("hideSubview", clearCache);

    static void Tell(IVexaInAppBrowserListener listener, string method, string[] arguments)
    {
        switch (method, arguments)
        {
            case ("onBrowserJSCallback", [string callback]):
                listener.OnBrowserJSCallback(callback);
                break;
            case ("onBrowserFinishedLoading", [string url]):
                listener.OnBrowserFinishedLoading(url);
                break;
            case ("onBrowserStartedLoading", [string url]):
                listener.OnBrowserStartedLoading(url);
                break;
            case ("onBrowserHttpResponse", [string url, string status]):
                listener.OnBrowserHttpResponse(url, status);
                break;
            case ("onBrowserFinishedLoadingWithError", [string url, string error]):
                listener.OnBrowserFinishedLoadingWithError(url, error);
                break;
            case ("onBrowserClosed", []):
                listener.OnBrowserClosed();
                break;
        }
    }

    void CallWith(DisplayOptions options, string method, params object?[] arguments)
    {
        using IAndroidObject settings = android.Create(OPTIONS_CLASS);
        settings.Set("navigation_enabled", options.navigation_enabled);
        settings.Set("input_html_tags_enabled", options.input_html_tags_enabled);
        bridge_class.CallStatic(method, [.. arguments, settings]);
    }
}
