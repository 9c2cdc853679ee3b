using Quillotar.Logging;

namespace Quillotar.IABrowser;

/// <summary>The browser that this device has. Its events come in the game's own frames.</summary>
public sealed class VexaInAppBrowser : IVexaInAppBrowserListener
{
    VexaInAppBrowser() =>
        browser = Android.Side is { } android ? new VexaInAppBrowserAndroid(android, this) : new VexaInAppBrowserDesktop(this);

    public event Action<string>? BrowserStartedLoadingEvent;

    public event Action<string>? BrowserFinishedLoadingEvent;

    /// <summary>Address and error.</summary>
    public event Action<string, string>? BrowserFinishedLoadingWithErrorEvent;

    /// <summary>Address and status.</summary>
    public event Action<string, string>? BrowserHttpResponseEvent;

    public event Action<string>? BrowserJSCallbackEvent;

    public event Action? BrowserClosedEvent;

    public static VexaInAppBrowser instance => field ??= new VexaInAppBrowser();

    /// <summary>Tests put their own in its place.</summary>
    internal IVexaInAppBrowser browser { get; set; }

    public void OpenURL(string url, DisplayOptions? options = null) =>
        browser.OpenURL(url, options ?? DisplayOptions.GetDefaultOptions());

    /// <summary>Shows a page that came with the game.</summary>
    public void OpenLocalFile(string file_name, DisplayOptions? options = null) =>
        browser.OpenLocalFile(file_name, options ?? DisplayOptions.GetDefaultOptions());

    public void LoadHTML(string html, DisplayOptions? options = null) =>
        browser.LoadHTML(html, options ?? DisplayOptions.GetDefaultOptions());

    public void CloseBrowser() => browser.CloseBrowser();

    public void ExecuteJS(string js_command) => browser.ExecuteJS(js_command);

    public void ClearCache() => browser.ClearCache();

    public void SetDisplayOptions(DisplayOptions options) => browser.SetDisplayOptions(options);

    public bool IsInAppBrowserOpened() => browser.IsInAppBrowserOpened();

    public void OpenSubviewUrl(string url)
    {
        VexaLogger.Log(url);
        browser.OpenSubviewUrl(url);
    }

    public void OpenSubviewHtml(string html) => browser.OpenSubviewHtml(html);

    /// <summary>Shows the subview within these margins, in screen pixels.</summary>
    public void Show(int top, int bottom, int left, int right) => browser.ShowSubview(top, bottom, left, right);

    public void Resize(int top, int bottom, int left, int right) => browser.ResizeSubview(top, bottom, left, right);

    public void Hide() => browser.HideSubView(clearCache: false);

    void IVexaInAppBrowserListener.OnBrowserJSCallback(string callback) => Tell(() => BrowserJSCallbackEvent?.Invoke(callback));

    void IVexaInAppBrowserListener.OnBrowserFinishedLoading(string url) => Tell(() => BrowserFinishedLoadingEvent?.Invoke(url));

    void IVexaInAppBrowserListener.OnBrowserStartedLoading(string url) => Tell(() => BrowserStartedLoadingEvent?.Invoke(url));

    void IVexaInAppBrowserListener.OnBrowserHttpResponse(string url, string status_code) =>
        Tell(() => BrowserHttpResponseEvent?.Invoke(url, status_code));

    void IVexaInAppBrowserListener.OnBrowserFinishedLoadingWithError(string url, string error) =>
        Tell(() => BrowserFinishedLoadingWithErrorEvent?.Invoke(url, error));

    void IVexaInAppBrowserListener.OnBrowserClosed() => Tell(() => BrowserClosedEvent?.Invoke());

    static void Tell(Action action) => MainThreadExecutor.Instance?.Execute(action);
}
