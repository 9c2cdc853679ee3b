namespace Quillotar.IABrowser;

/// <param name="navigation_enabled">The player may leave the page for others.</param>
/// <param name="input_html_tags_enabled">The page may ask for text.</param>
public readonly record struct DisplayOptions(bool navigation_enabled, bool input_html_tags_enabled = false)
{
    /// <summary>As the configuration says; without one nobody leaves the page.</summary>
    public static DisplayOptions GetDefaultOptions() => new(AppConfig.settings?.allow_webview_navigation ?? false);
}
