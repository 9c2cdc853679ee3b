namespace Mollips.HatDecoration;

/// <summary>The screen of the hat maker's room: first the shelves, then the stickers.</summary>
public sealed class HatUI : UserInterfaceBase
{
    public required ScrollView hatScrollView, stickerScrollRect;

    /// <summary>The grid of hats.</summary>
    public required SceneObject hatSelectionContent;

    /// <summary>What belongs to decorating.</summary>
    public required SceneObject gameUI;

    public required SceneObject homeButton;
    public SoundItem? ButtonClick;

    bool isSent;

    public static HatUI? Instance { get => field.Living(); private set; }

    static GameController Controller => GameController.Instance!;

    public void HatSelectionStart()
    {
        Controller.Clear();
        Show(isSelection: true);
    }

    public void GameplayStart() => Show(isSelection: false);

    /// <summary>The hat is done.</summary>
    public void Send()
    {
        if (isSent || !Controller.CanSend()) return;
        isSent = true;
        SoundManager.Play(ButtonClick);
        homeButton.SetActive(false);
        hatSelectionContent.SetActive(false);
        gameUI.SetActive(false);
        Controller.Done();
        Run(GoHome());
    }

    public void ExitMinigame() => GameManager.Instance?.ChangeScene(SceneTransitionManager.HOUSE_SCENE_NAME);

    public void DisableScroll() => stickerScrollRect.Enabled = false;

    public void EnableScroll() => stickerScrollRect.Enabled = true;

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }

    /// <summary>The child sees what it has made. Whoever is very quick has to wait until the scene is fully open.</summary>
    IEnumerator<Wait> GoHome()
    {
        while (SceneTransitionManager.Instance is { IsTransitionActive: true }) yield return Wait.NextFrame;
        yield return Run(Controller.TryOn());
        ExitMinigame();
    }

    void Show(bool isSelection)
    {
        hatScrollView.Owner.SetActive(isSelection);
        gameUI.SetActive(!isSelection);
        Controller.DisplayHetSetActive(!isSelection);
    }
}
