namespace Mollips;

/// <summary>Builds the window of the settings: a slider for sounds, one for music, and on a second page the credits.</summary>
public static class SettingsTemplate
{
    public static SettingsPopUpUI Build(SceneObject parent)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-settings", new Vector2(720, 420));
        SceneObject tab = Controls.Element("levels", panel, Vector2.Zero);
        SettingsPopUpUI settings = panel.Add(new SettingsPopUpUI
        {
            tabs = [tab, CreditsTabUI.Build(panel, new Vector2(640, 326)).At(0, -15).Owner],
            tabButtons = [],
            activeTabButton = Resources.Sprite("ui/button-settings/face"),
            inactiveTabButton = Resources.Sprite("ui/button-settings/face.pale"),
            uiClickSound = Sounds.Effect("ui_button"),
        });
        foreach (string page in (string[])["settings", "information"]) AddTab(page);
        tab.Add(new SettingsTabUI { SoundsSlider = AddRow("sounds", 44), MusicSlider = AddRow("music", -96) });
        Controls.CloseButton(panel, settings.Close);
        return settings;

        void AddTab(string sign)
        {
            int page = settings.tabButtons.Count;
            SceneObject button = Controls.Element(sign, panel, new Vector2(96)).At(140 + (page * 116), -214);
            settings.tabButtons.Add(Image.Draw(button, settings.inactiveTabButton));
            Image.Draw(button, Resources.Sprite($"ui/button-{sign}/icon")).TakesPointer = false;
            button.Add(new Button { Clicked = () => settings.OnClickTab(page) });
        }

        Slider AddRow(string picture, float y)
        {
            Image.Draw(tab, Resources.Sprite("ui/settings/" + picture)).At(-240, y);
            return Controls.Slider(tab, 400).At(60, y);
        }
    }
}
