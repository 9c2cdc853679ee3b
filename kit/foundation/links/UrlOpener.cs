using Quillotar.IABrowser;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Shows one web page at a time. Where it cannot be reached, a page that came with the game says so.</summary>
public static class UrlOpener
{
    static readonly string[] networkErrors =
    [
        "net::ERR_INTERNET_DISCONNECTED", "net::ERR_NAME_NOT_RESOLVED", "net::ERR_CONNECTION_TIMED_OUT", "net::ERR_CONNECTION_ABORTED",
    ];

    /// <summary>A page is shown.</summary>
    static bool state;

    /// <summary>No page has come yet.</summary>
    static bool isLoading;

    static VexaInAppBrowser Browser => VexaInAppBrowser.instance;

    /// <summary>No page is shown yet.</summary>
    public static void Init() => state = isLoading = false;

    /// <summary>Does nothing while a page is shown.</summary>
    /// <param name="url">A web address; nothing else is opened.</param>
    public static void Show(string url)
    {
        if (state) return;
        if (!Links.IsWebAddress(url, out _))
        {
            VexaLogger.LogWarning($"Not shown, since it is no web address: \"{url}\"");
            return;
        }

        state = isLoading = true;
        Browser.BrowserFinishedLoadingWithErrorEvent -= OnBrowserFinishedLoadingWithError;
        Browser.BrowserFinishedLoadingWithErrorEvent += OnBrowserFinishedLoadingWithError;
        Browser.BrowserFinishedLoadingEvent -= OnBrowserFinishedLoading;
        Browser.BrowserFinishedLoadingEvent += OnBrowserFinishedLoading;
        Browser.BrowserClosedEvent -= OnBrowserClosed;
        Browser.BrowserClosedEvent += OnBrowserClosed;
        if (WebRequest.IsNetworkReachable) Browser.OpenURL(url);
        else ShowNoWifi(url);
    }

    /// <summary>The page that says so, and leads on to the wanted one.</summary>
    internal static string GetNoWifiUrl(string redirectUrl) =>
        "PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=" + Uri.EscapeDataString(redirectUrl);

    static void ShowNoWifi(string url) => Browser.OpenLocalFile(GetNoWifiUrl(url), new DisplayOptions(navigation_enabled: true));

    static void OnBrowserFinishedLoadingWithError(string url, string error)
    {
        if (!isLoading || !networkErrors.Contains(error)) return;
        Browser.CloseBrowser();
        VexaLogger.Log($"URL: {url}\n{error}");
        ShowNoWifi(url);
    }

    static void OnBrowserFinishedLoading(string url)
    {
        if (!isLoading || url.Contains("file:///", StringComparison.Ordinal)) return;
        isLoading = false;
        Browser.SetDisplayOptions(DisplayOptions.GetDefaultOptions());
    }

    static void OnBrowserClosed() => state = false;
}
