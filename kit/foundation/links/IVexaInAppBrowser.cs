namespace Quillotar.IABrowser;

/// <summary>A browser within the game, and a smaller one that lies over a part of the interface: the subview.</summary>
public interface IVexaInAppBrowser
{
    void OpenURL(string url, DisplayOptions options);

    /// <summary>Shows a page that came with the game.</summary>
    void OpenLocalFile(string file_name, DisplayOptions options);

    void LoadHTML(string html, DisplayOptions options);

    void CloseBrowser();

    void ExecuteJS(string js_command);

    void ClearCache();

    void SetDisplayOptions(DisplayOptions options);

    bool IsInAppBrowserOpened();

    /// <summary>The margins are whole screen pixels, here and in <see cref="ResizeSubview"/>.</summary>
    void ShowSubview(int top, int bottom, int left, int right);

    void OpenSubviewUrl(string url);

    void OpenSubviewHtml(string html);

    void ResizeSubview(int top, int bottom, int left, int right);

    void HideSubView(bool clearCache);
}
