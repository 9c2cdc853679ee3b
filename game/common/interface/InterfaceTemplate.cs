namespace Mollips;

/// <summary>Builds what the interface of every scene begins with: its events, its canvas, and the veils over it.</summary>
public static class InterfaceTemplate
{
    /// <param name="touchSound">Heard where a finger meets nothing.</param>
    /// <returns>The screen: what buttons and windows stand on.</returns>
    public static SceneObject Build(string touchSound = "knock")
    {
        new SceneObject("events").Add<EventSystem>();
        SceneObject canvas = Controls.Canvas();
        SceneObject screen = Controls.Element("screen", canvas, Vector2.Zero);
        screen.RectTransform.Stretch();
        screen.Add(new TouchEcho { pops = Sounds.AllTakes(touchSound) });
        canvas.Add(new CanvasSafeArea { SafeAreaRect = screen.RectTransform });
        canvas.Add(new CanvasReferences
        {
            letterboxTop = Veil("letterbox top", new Vector2(0, 0.89f), Vector2.One, "#3F2349"),
            letterboxBot = Veil("letterbox bottom", Vector2.Zero, new Vector2(1, 0.11f), "#3F2349"),
            fadeBox = Veil("fade", Vector2.Zero, Vector2.One, "#FFF4E4"),
            graphicRaycaster = canvas.Get<RayCaster>(),
        });
        return screen;

        Image Veil(string name, Vector2 from, Vector2 to, string colour)
        {
            SceneObject veil = Controls.Element(name, canvas, Vector2.Zero);
            veil.RectTransform.AnchorMin = from;
            veil.RectTransform.AnchorMax = to;
            veil.RectTransform.OwnSize = Vector2.Zero;
            return veil.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse(colour) with { A = 0 }, TakesPointer = false });
        }
    }
}
