namespace Mollips;

/// <summary>Builds the panel with which a story shows the player what to do.</summary>
public static class InstructionTemplate
{
    public static Template Template { get; } = new("instructions", () =>
    {
        const float Size = 560, Rim = 80;
        SceneObject canvas = Controls.Canvas();
        SceneObject veil = Controls.Element("veil", canvas, Vector2.Zero);
        veil.RectTransform.Stretch();
        Image bg = veil.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#3A2148") with { A = 0 }, TakesPointer = false });

        // Beside whoever has just finished, in the middle of the picture.
        SceneObject panel = Controls.Element("panel", canvas, new Vector2(Size)).At(0, 0, corner: new Vector2(0.8f, 0));
        panel.RectTransform.Pivot = new Vector2(0.5f, 1);
        Image sheet = Image.Draw(panel, Resources.Sprite("ui/panel/sheet"));
        sheet.Edge = 66;
        sheet.RectTransform.Size = new Vector2(Size);
        sheet.RectTransform.AnchoredPosition = Vector2.Zero;
        Image picture = Controls.Element("picture", panel, new Vector2(Size - (2 * Rim))).Add(new Image { TakesPointer = false });
        canvas.Add(new StoryTimeInstructionShower { bg = bg, image = picture, instructions = panel.RectTransform });
        return canvas;
    });
}
