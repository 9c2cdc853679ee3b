using Quillotar.Logging;
using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>The small advert at the edge of the title screen. It keeps asking until there is one.</summary>
public sealed class PanelAdController : Component
{
    public const int STATE_DISABLED = 0;
    public const int STATE_WAITING = 1;
    public const int STATE_SHOWING = 2;

    /// <summary>It leaves with an animation instead of at once.</summary>
    public bool animationOnClose;

    /// <summary>It comes and goes with this component.</summary>
    public bool autoShow = true, autoClose = true;

    bool printLogs;

    public int state { get; private set; }

    public void Show()
    {
        if (printLogs) VexaLogger.Log("PanelAdController.Show");
        if (state == STATE_SHOWING) return;
        bool canShow = AdServices.CanShowAd(AdLocation.KEYWORD_START_PANEL, skipNoFill: true);
        if (canShow) AdServices.ShowAd(AdLocation.KEYWORD_START_PANEL);
        state = canShow ? STATE_SHOWING : STATE_WAITING;
    }

    public void Hide()
    {
        if (printLogs) VexaLogger.Log("PanelAdController.Hide");
        AdServices.HidePanelAd(animationOnClose);
        state = STATE_DISABLED;
    }

    protected override void Start()
    {
        if (autoShow && state == STATE_DISABLED) Show();
        printLogs = SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.VexaAds);
    }

    protected override void Update()
    {
        if (state == STATE_WAITING) Show();
    }

    protected override void OnDestroyed()
    {
        if (autoClose) Hide();
    }
}
