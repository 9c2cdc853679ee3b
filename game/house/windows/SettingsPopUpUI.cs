using Quillotar;

namespace Mollips;

/// <summary>The settings, one page at a time. While they are open the house shows the way back to the title screen.</summary>
public sealed class SettingsPopUpUI : UserInterfaceBase
{
    public required List<SceneObject> tabs;

    /// <summary>One for each page, in the same order.</summary>
    public required List<Image> tabButtons;

    public Sprite? activeTabButton, inactiveTabButton;
    public SoundItem? uiClickSound;

    public override void Open()
    {
        PlayUIClickSound();
        if (IsBusy) return;
        if (!isOpen)
        {
            GoogleAnalytics.TrackPageview("Settings");
            AnalyticsWrapper.TrackEventOnce("Opened Settings", "Opened Settings");
        }

        HouseUI.Instance?.OnOpenSettingsMenu(!isOpen);
        base.Open();
    }

    public override void Close()
    {
        base.Close();
        HouseUI.Instance?.OnOpenSettingsMenu(false);
    }

    public void OnClickTab(int tabIndex)
    {
        PlayUIClickSound();
        ClickTab(tabIndex);
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        ClickTab(0);
        Owner.SetActive(false);
    }

    void ClickTab(int index)
    {
        for (int i = 0; i < tabButtons.Count; i++) tabButtons[i].Sprite = i == index ? activeTabButton : inactiveTabButton;
        for (int i = 0; i < tabs.Count; i++) tabs[i].SetActive(i == index);
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);
}
