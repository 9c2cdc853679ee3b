namespace Mollips.Golf;

/// <summary>The ball is lost; from here it can be put back.</summary>
public sealed class GolfLoseUI : UserInterfaceBase
{
    public void OnClickExitButton() => GameManager.Instance?.ExitMiniGame();

    public void OnClickWatchAd() => GameManager.Instance?.PartialRestart();

    protected override void Start()
    {
        Transform.LocalScale = Vector3.Zero;
        Owner.SetActive(false);
    }
}
