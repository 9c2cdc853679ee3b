namespace Mollips;

/// <summary>Builds the button that stops a story, and its window: an open book with the way on and the way out.</summary>
public static class StoryPauseTemplate
{
    /// <param name="corner">Where the button hangs: above all else, also above the bar over a story.</param>
    public static void Build(SceneObject corner, SceneObject windows)
    {
        SceneObject book = Controls.Element("story pause", windows, Vector2.Zero).At(0, -20);
        Artwork? parts = Resources.Drawing("ui/story-pause");
        foreach (string part in (string[])["cover", "pages"]) Image.Draw(book, parts?.Sprite(part));
        Image.Draw(book, parts?.Sprite("ribbon")).RectTransform.AnchoredPosition += (parts?.Mark("ribbon") ?? default) * 100;
        StoryTimePopUp window = book.Add(new StoryTimePopUp { clickSound = Sounds.Effect("ui_button") });
        Button play = AddButton("play", 1.6f, window.ClickResumeButton);
        AddButton("skip", 1.25f, window.ClickSkipButton);
        Controls.Call(play);

        StoryTimeUI story = windows.Add(new StoryTimeUI { pauseButton = null!, storyTimePopUp = window });
        story.pauseButton = Controls.RoundButton(corner, "ui/button-pause", () =>
        {
            window.ClickSound();
            story.OnPauseButtonClick();
        }).Owner.At(-HouseUITemplate.Margin, -HouseUITemplate.Margin);
        window.storyTimeUI = story;

        Button AddButton(string name, float scale, Action clicked)
        {
            Vector2 place = (parts?.Mark(name) ?? default) * 100;
            return Controls.RoundButton(book, "ui/button-" + name, () =>
            {
                window.ClickSound();
                clicked();
            }).At(place.X, place.Y, scale);
        }
    }
}
