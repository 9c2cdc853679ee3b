using Quillotar.Logging;

namespace Quillotar.IABrowser;

/// <summary>A web page within the interface: the browser's subview lies exactly over this element. There is one at a time.</summary>
public sealed class UIWebView : Component
{
    /// <summary>Hears what scripts of the page have to say.</summary>
    public Action<string>? OnJsValueReceived;

    (int Top, int Bottom, int Left, int Right) margins;

    static UIWebView? currentInstance { get => field.Living(); set; }

    static VexaInAppBrowser Browser => VexaInAppBrowser.instance;

    public void SetLink(string url) => Browser.OpenSubviewUrl(url);

    public void SetHtml(string html) => Browser.OpenSubviewHtml(html);

    protected override void OnEnabled()
    {
        if (currentInstance is not null)
        {
            VexaLogger.LogWarning("Only one instance can be active at the time. Disabling latest...");
            Owner.SetActive(false);
            return;
        }

        currentInstance = this;
        margins = RecalculatePoints();
        Browser.Show(margins.Top, margins.Bottom, margins.Left, margins.Right);
        Browser.BrowserJSCallbackEvent += OnJsValue;
    }

    protected override void LateUpdate()
    {
        (int Top, int Bottom, int Left, int Right) now = RecalculatePoints();
        if (currentInstance != this || now == margins) return;
        margins = now;
        Browser.Resize(now.Top, now.Bottom, now.Left, now.Right);
    }

    protected override void OnDisabled()
    {
        if (currentInstance != this) return;
        Browser.BrowserJSCallbackEvent -= OnJsValue;
        Browser.Hide();
        currentInstance = null;
    }

    void OnJsValue(string value) => OnJsValueReceived?.Invoke(value);

    /// <summary>How far it is from the edges of the window, in whole pixels. It lies on a canvas above all cameras.</summary>
    (int Top, int Bottom, int Left, int Right) RecalculatePoints()
    {
        Rect place = Owner.RectTransform.WorldRect;
        Vector2 minCorner = place.Min * Screen.PixelsPerPoint;
        Vector2 maxCorner = (new Vector2(Screen.Width, Screen.Height) - place.Max) * Screen.PixelsPerPoint;
        return ((int)maxCorner.Y, (int)minCorner.Y, (int)minCorner.X, (int)maxCorner.X);
    }
}
