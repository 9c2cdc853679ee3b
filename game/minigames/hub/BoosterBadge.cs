namespace Mollips;

/// <summary>Shows on the button of a booster how often it can be used.</summary>
static class BoosterBadge
{
    /// <summary>A hundred uses and more are written smaller.</summary>
    const float MostWidth = 29;

    /// <param name="parts">The drawing of the button.</param>
    public static Text AddTo(Button button, Artwork? parts)
    {
        SceneObject face = button.Face!.Owner;
        Image.Draw(face, parts?.Sprite("badge"));
        Text uses = Controls.Write(face, parts?.Mark("number") ?? default, "0", 24, Controls.Milk);
        uses.MostWidth = MostWidth;
        return uses;
    }
}
