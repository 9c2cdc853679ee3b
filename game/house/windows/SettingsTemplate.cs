namespace Mollips;

/// <summary>Builds the window of the settings: a slider for sounds, one for music.</summary>
public static class SettingsTemplate
{
    public static SettingsPopUpUI Build(SceneObject parent)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-settings", new Vector2(720, 420));
        SceneObject tab = Controls.Element("levels", panel, Vector2.Zero);
        SettingsPopUpUI settings = panel.Add(new SettingsPopUpUI { tabs = [tab], uiClickSound = Sounds.Effect("ui_button") });
        tab.Add(new SettingsTabUI { SoundsSlider = AddRow("sounds", 44), MusicSlider = AddRow("music", -96) });
        Controls.CloseButton(panel, settings.Close);
        return settings;

        Slider AddRow(string picture, float y)
        {
            Image.Draw(tab, Resources.Sprite("ui/settings/" + picture)).At(-240, y);
            return Controls.Slider(tab, 400).At(60, y);
        }
    }
}
