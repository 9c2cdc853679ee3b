namespace Quillotar.IABrowser;

/// <summary>What a browser tells, on any thread.</summary>
public interface IVexaInAppBrowserListener
{
    /// <summary>A script of the page has something for the game.</summary>
    void OnBrowserJSCallback(string callback);

    void OnBrowserFinishedLoading(string url);

    void OnBrowserStartedLoading(string url);

    void OnBrowserHttpResponse(string url, string status_code);

    void OnBrowserFinishedLoadingWithError(string url, string error);

    void OnBrowserClosed();
}
