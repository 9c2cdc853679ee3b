namespace Mollips.Showroom;

/// <summary>Every sign of our hand, in all sizes, on light and on colour.</summary>
static class LetterShowroom
{
    public static void Build()
    {
        Stage.Camera();
        SceneObject canvas = new("canvas", rect: true);
        canvas.Add(new Canvas { ReferenceSize = new Vector2(1600, 1330) });
        SceneObject sheet = new("sheet", canvas, rect: true);
        sheet.RectTransform.AnchoredPosition = new Vector2(-800, 665);
        foreach (Sprite panel in Resources.Drawing("showroom/letters")!.Sprites) Image.Draw(sheet, panel);

        Colour ink = Controls.Ink, coralDeep = Colour.Parse("#B9435A");
        Write(800, 160, 120, Controls.Milk, "Good morning, Mollips!").Shadow = coralDeep;
        string[] signs =
        [
            "ABCDEFGHIJKLMN", "OPQRSTUVWXYZ", "abcdefghijklmnopq", "rstuvwxyz 0123456789", ". , ! ? ' \" - + : / ( ) % & # *",
            "; < = > @ [ \\ ] ^ _ ` { | } ~ $",
        ];
        for (int i = 0; i < signs.Length; i++) Write(800, 332 + (i * 103), 92, ink, signs[i]);

        Write(66, 969, 24, ink, "The kettle sings: 7 stars, 3 eggs & 1 sleepy owl!", 0);
        Write(66, 1014, 24, Controls.TealDeep, "THE QUICK FOX JUMPS OVER A LAZY DOG + 100%", 0);
        Write(66, 1060, 24, ink, "Sphinx of black quartz, judge my vow (#24)?", 0);
        Write(66, 1104, 32, ink, "Who's hungry? Mix, wash & bake!", 0);
        Write(66, 1157, 42, coralDeep, "Bunny zips up his jacket.", 0);
        Write(66, 1223, 52, Colour.Parse("#6E4FB4"), "Quiet, please!", 0);
        Write(66, 1276, 32, ink, "Größe, Łódź, façon, niño, tűž, İğ, åæœøþđ", 0);

        Write(1000, 1066, 122, Colour.Parse("#55B3AE"), "Wash");
        Write(1388, 1066, 122, Colour.Parse("#E5606F"), "Play");
        Write(1000, 1236, 122, Colour.Parse("#8A69D2"), "Sleep");
        Write(1373, 1236, 122, Colour.Parse("#F7A944"), "Eat");

        // By its base line, counted from the upper left corner.
        Text Write(float x, float y, float size, Colour colour, string value, float alignment = 0.5f)
        {
            Text line = Controls.Write(sheet, new Vector2(x, -y) / 100, value, size, colour);
            line.Alignment = new Vector2(alignment, 0.5f);
            return line;
        }
    }
}
