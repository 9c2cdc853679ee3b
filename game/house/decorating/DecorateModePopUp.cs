namespace Mollips.DecorateMode;

/// <summary>
/// Decorate mode, on from <see cref="Open"/> to <see cref="Close"/>: buttons stand in the rooms, and a list slides in from the left with
/// what the picked wall or floor can look like.
/// </summary>
public sealed class DecorateModePopUp : UserInterfaceBase
{
    /// <summary>Where the list begins when it is open; there the screen cuts it off.</summary>
    const float mainWindowOffset = -125;

    const float minTabHeight = 200, maxTabHeight = 650, extraHeigth = 20;

    public required Template categoryTabUIPrefab;

    /// <summary>Pages with the options of one kind each.</summary>
    public required List<Tab> wallTabs, floorTabs;

    public required RectTransform closeButtonRectTransform;

    /// <summary>The list that slides in.</summary>
    public required RectTransform mainWindow;

    /// <summary>The column of tabs.</summary>
    public required RectTransform tabRectTransform;

    /// <summary>Lies under the picture of the present tab.</summary>
    public required RectTransform tabLight;

    /// <summary>Says without words whether the list is for a wall or for a floor.</summary>
    public required Image sign;

    public SoundItem? uiClickSound;

    readonly List<SceneObject> categoryTabs = [];
    List<Tab>? currentTabList;
    int activeTab;
    bool isOn;

    float HiddenX => mainWindowOffset - (mainWindow.Size.X * mainWindow.LocalScale.X);

    public override void Open()
    {
        PlayUIClickSound();
        if (!MayOpen()) return;

        isOn = true;
        HouseUI.Instance?.EnableUI(false);
        ActionHintManager.Instance?.HideHints();
        HintManager.Instance?.HideAllHints();
        HouseDrawingsController.Instance?.ShowDrawingSlots(false, true);
        TweenOpen();
        DecorationController.Instance?.EnableDecoratableButtons(true);
        TouchControls.Instance?.SetInterface(new DecorationTouchController());
        TouchControls.Instance?.EnableTouches(true);
    }

    public void ButtonClose()
    {
        Close();
        PlayUIClickSound();
    }

    /// <summary>However the window closes, the house is as it was.</summary>
    public override void Close()
    {
        if (!isOn) return;
        isOn = false;
        if (!StoryTimeManager.IsPlaying)
        {
            HouseUI.Instance?.EnableUI(true);
            HintManager.Instance?.ShowAllHints();
        }

        if (MinigameManager.Instance?.GetMinigameState(Minigame.Drawing) == MinigameState.Unlocked)
        {
            HouseDrawingsController.Instance?.ShowDrawingSlots(true, true);
        }

        DecorationController.Instance?.EnableDecoratableButtons(false);
        TweenClose();
        TouchControls.Instance?.SetInterface(new HouseTouchController());
    }

    public override void TweenOpen()
    {
        BeginOpening();
        closeButtonRectTransform.LocalScale = Vector3.Zero;
        scaleTween = Tween.Scale(closeButtonRectTransform, 1, tweenSpeed).Ease(Ease.ExponentialOut).Then(FinishOpening);
    }

    public override void TweenClose()
    {
        scaleTween.Cancel();
        BeginClosing();
        closeButtonRectTransform.Get<UIButtonScaler>()?.CancelActiveTween(false);
        scaleTween = Tween.Scale(closeButtonRectTransform, 0, tweenSpeed).Ease(Ease.ExponentialOut);
        CloseMainWindow(FinishClosing);
    }

    public override void TweenCloseInMotion() => TweenClose();

    /// <param name="decorationParameterType">What is offered: looks for walls or for floors.</param>
    public void OpenMainWindow(Type decorationParameterType)
    {
        bool isWall = decorationParameterType == typeof(DecorationWallParameterSO);
        sign.Sprite = isWall ? DecorationController.Instance?.wallButtonSprite : DecorationController.Instance?.floorButtonSprite;
        SetUpTabs(isWall ? wallTabs : floorTabs);
        Tween.Cancel(mainWindow.Owner);
        mainWindow.Owner.SetActive(true);
        Tween.MoveAnchoredX(mainWindow, mainWindowOffset, tweenSpeed).Ease(Ease.ExponentialOut);
    }

    public void ClickArrowNext() => ClickTab((activeTab + 1) % currentTabList!.Count);

    public void ClickArrowPrev() => ClickTab((activeTab + currentTabList!.Count - 1) % currentTabList.Count);

    public void PlayUIClickSound() => SoundManager.Play(uiClickSound);

    protected override void Start()
    {
        DecorationController.Instance?.popUpWindow = this;
        mainWindow.AnchoredPosition = new Vector2(HiddenX, mainWindow.AnchoredPosition.Y);
        mainWindow.Owner.SetActive(false);
        Owner.SetActive(false);
    }

    /// <summary>In high windows the list lies on the lawn, where it hides nothing of the house.</summary>
    protected override void Update()
    {
        const float Middle = -16, Margin = 12;
        Vector2 screen = rectTransform.Size;
        float height = ViewShape.IsHigh(screen) ? ((mainWindow.Size.Y - screen.Y) / 2) + Margin : Middle;
        mainWindow.AnchoredPosition = mainWindow.AnchoredPosition with { Y = height };
    }

    void CloseMainWindow(Action? OnClose)
    {
        Tween.Cancel(mainWindow.Owner);
        Tween.MoveAnchoredX(mainWindow, HiddenX, tweenSpeed / 1.5f).Ease(Ease.ExponentialOut).Then(() =>
        {
            OnClose?.Invoke();
            mainWindow.Owner.SetActive(false);
        });
    }

    void ClickTab(int index)
    {
        for (int i = 0; i < currentTabList!.Count; i++) currentTabList[i].Page.SetActive(i == index);
        activeTab = index;
        tabLight.SetParent(categoryTabs[index].Transform);
        tabLight.SiblingIndex = 1;
        tabLight.AnchoredPosition = Vector2.Zero;
        PlayUIClickSound();
    }

    /// <summary>A kind that has its tabs already keeps the page that showed last.</summary>
    void SetUpTabs(List<Tab> tabList)
    {
        if (tabList == currentTabList) return;
        currentTabList = tabList;
        foreach (Tab tab in wallTabs.Concat(floorTabs)) tab.Page.SetActive(false);
        for (int i = categoryTabs.Count; i < tabList.Count; i++)
        {
            int index = i;
            SceneObject button = categoryTabUIPrefab.Copy(tabRectTransform.Owner);
            button.Get<Button>()!.Clicked = () => ClickTab(index);
            categoryTabs.Add(button);
        }

        for (int i = 0; i < categoryTabs.Count; i++)
        {
            categoryTabs[i].SetActive(i < tabList.Count);
            if (i < tabList.Count) categoryTabs[i].Child("icon")!.Get<Image>()!.Sprite = tabList[i].Icon;
        }

        float each = categoryTabs[0].RectTransform.Size.Y + tabRectTransform.Get<StackLayout>()!.Spacing + extraHeigth;
        tabRectTransform.Size = tabRectTransform.Size with { Y = Math.Clamp(each * tabList.Count, minTabHeight, maxTabHeight) };
        ClickTab(0);
    }

    /// <summary>A page of the list, and the picture on its tab.</summary>
    public readonly record struct Tab(Sprite? Icon, SceneObject Page);
}
