namespace Mollips.Golf;

/// <summary>The ball is lost; from here it can be put back.</summary>
public sealed class GolfLoseUI : UserInterfaceBase
{
    /// <summary>Lies on the button that goes on, where that takes an ad.</summary>
    public SceneObject? advert;

    public override void Open()
    {
        base.Open();
        advert?.SetActive(GameManager.Instance!.FurtherTryTakesShow);
    }

    public void OnClickExitButton() => GameManager.Instance?.ExitMiniGame();

    public void OnClickWatchAd() => GameManager.Instance?.PartialRestart();

    protected override void Start()
    {
        Transform.LocalScale = Vector3.Zero;
        Owner.SetActive(false);
    }
}
