namespace Quillotar;

/// <summary>The small advert at the edge of the title screen.</summary>
public sealed class PanelAdController : Component
{
    /// <summary>It leaves with an animation instead of at once.</summary>
    public bool animationOnClose;

    public void Show()
    {
        if (AdServices.CanShowAd(AdLocation.KEYWORD_START_PANEL, skipNoFill: true)) AdServices.ShowAd(AdLocation.KEYWORD_START_PANEL);
    }

    public void Hide() => AdServices.HidePanelAd(animationOnClose);
}
