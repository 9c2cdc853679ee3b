namespace Mollips;

/// <summary>Builds the window with the bag of stars, on the stage of the little theatre that gives it.</summary>
public static class WatchAdTemplate
{
    public static HouseWatchAdUI Build(SceneObject parent)
    {
        SceneObject panel = Controls.SignPanel(parent, "ui/button-stars", new Vector2(560, 540)).At(0, -50);
        Image.Draw(panel, Resources.Sprite("ui/little-stage/stage")).At(0, -14);
        SceneObject place = Controls.Element("place", panel, Vector2.Zero).At(0, -58, scale: 0.78f);
        SceneObject bag = Controls.Element("bag", place, Vector2.Zero);
        foreach (Sprite part in Resources.Drawing("ui/star-bag")?.Shown ?? []) Image.Draw(bag, part);
        HouseWatchAdUI window = panel.Add(new HouseWatchAdUI
        {
            bagTransform = bag.RectTransform,
            watchAdButton = Controls.RoundButton(panel, "ui/button-advert").At(0, -270, scale: 1.25f),
            uiClickSound = Controls.Click,
        });
        Controls.CloseButton(panel, window.Close);
        return window;
    }
}
