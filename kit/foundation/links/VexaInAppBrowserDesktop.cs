namespace Quillotar.IABrowser;

/// <summary>A desktop has a browser of its own, which gets every address. Whatever needs one within the game does nothing.</summary>
public sealed class VexaInAppBrowserDesktop(IVexaInAppBrowserListener listener) : IVexaInAppBrowser
{
    /// <summary>So many seconds a browser may take to come. Who asks again after that wants the page again.</summary>
    const double Patience = 2;

    /// <summary>A page that came with the game is wanted: the game has a window for it.</summary>
    public static event Action<string>? LocalFileWanted;

    /// <summary>The system shows no pages: the game has a window for that, too.</summary>
    public static event Action? BrowserMissing;

    public void OpenURL(string url, DisplayOptions options)
    {
        listener.OnBrowserStartedLoading(url);
        if (Links.Open(url))
        {
            listener.OnBrowserFinishedLoading(url);
            MainThreadExecutor.Instance?.Run(CloseLater());
        }
        else
        {
            BrowserMissing?.Invoke();
            listener.OnBrowserFinishedLoadingWithError(url, "The system has not opened it.");
            listener.OnBrowserClosed();
        }
    }

    public void OpenLocalFile(string file_name, DisplayOptions options)
    {
        LocalFileWanted?.Invoke(file_name);
        listener.OnBrowserFinishedLoading("file:///" + file_name);
        listener.OnBrowserClosed();
    }

    public void LoadHTML(string html, DisplayOptions options) { }

    public void CloseBrowser() { }

    public void ExecuteJS(string js_command) { }

    public void ClearCache() { }

    public void SetDisplayOptions(DisplayOptions options) { }

    public bool IsInAppBrowserOpened() => false;

    public void ShowSubview(int top, int bottom, int left, int right) { }

    public void OpenSubviewUrl(string url) { }

    public void OpenSubviewHtml(string html) { }

    public void ResizeSubview(int top, int bottom, int left, int right) { }

    public void HideSubView(bool clearCache) { }

    /// <summary>Once the browser has the focus, nobody can press anything here until the page has been left.</summary>
    IEnumerator<Wait> CloseLater()
    {
        double limit = Time.RealNow + Patience;
        yield return Wait.Until(() => !Device.HasFocus || Time.RealNow >= limit);
        listener.OnBrowserClosed();
    }
}
