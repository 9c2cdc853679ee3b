using Mollips.PetsRacing;

namespace Mollips;

/// <summary>Opens when the runner has fallen into the water, and offers to go on.</summary>
public sealed class PetsRacingLoseUI : RaceWindow
{
    /// <summary>Two looks of the same button: one tells of an advert.</summary>
    public required SceneObject RetryWatchAdButton, RetryNoAdButton;

    public override void Open()
    {
        base.Open();
        UpdateRetryButton();
    }

    void UpdateRetryButton()
    {
        bool showsAd = PetsRacing.GameManager.Instance!.FurtherTryTakesShow;
        RetryWatchAdButton.SetActive(showsAd);
        RetryNoAdButton.SetActive(!showsAd);
    }
}
