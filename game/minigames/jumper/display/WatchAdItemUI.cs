using Quillotar;

namespace Mollips.JumperV3;

/// <summary>Offers boosters for watching an ad, over the paused game.</summary>
public sealed class WatchAdItemUI : UserInterfaceBase
{
    public required GameManager gameManager;

    /// <summary>The icons on the window: each is worth one use.</summary>
    public required Transform[] _magnetUITransforms, _jetPackUITransforms, _coinsUITransforms;

    public override void Open()
    {
        if (isOpen || isMoving) return;
        gameManager.PauseGame(true);
        base.Open();
    }

    public void OnCliCkWatchAd()
    {
        if (AdServices.RewardedAdsEnabled()) Adverts.Watch(AdLocation.KEYWORD_TOOL_UNLOCK, "get_jumper_booster", GiveBoosters, Close);
    }

    protected override void Wake()
    {
        base.Wake();
        onFinishClosing += () => gameManager.PauseGame(false);
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    void GiveBoosters()
    {
        HandleBoostersAnimation(_magnetUITransforms, Booster.Magnet);
        HandleBoostersAnimation(_jetPackUITransforms, Booster.JetPack);
        HandleBoostersAnimation(_coinsUITransforms, Booster.CoinsGenerator);
        Close();
    }

    void HandleBoostersAnimation(Transform[] icons, Booster booster)
    {
        JumperUI display = gameManager.display;
        foreach (Transform icon in icons)
        {
            display.VisualItemMove(
                gameManager.GetBoosterSprite(booster),
                icon.Position,
                display.GetBoosterUIElementPos(booster),
                () => gameManager.ChangeBoosterAmount(booster, 1));
        }
    }
}
