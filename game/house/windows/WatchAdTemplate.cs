namespace Mollips;

/// <summary>Builds the window with the bag of stars.</summary>
public static class WatchAdTemplate
{
    public static HouseWatchAdUI Build(SceneObject parent)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-stars", new Vector2(560, 540)).At(0, -50);
        SceneObject bag = Controls.Element("bag", panel, Vector2.Zero).At(0, -12);
        foreach (Sprite part in Resources.Drawing("ui/star-bag")?.Shown ?? []) Image.Draw(bag, part);
        HouseWatchAdUI window = panel.Add(new HouseWatchAdUI
        {
            bagTransform = bag.RectTransform,
            watchAdButton = Controls.RoundButton(panel, "ui/button-advert").At(0, -270, scale: 1.25f),
            uiClickSound = Sounds.Effect("ui_button"),
        });
        Controls.CloseButton(panel, window.Close);
        return window;
    }
}
