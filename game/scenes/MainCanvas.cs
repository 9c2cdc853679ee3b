using Engine;

namespace Mollips;

/// <summary>What every scene with an interface has: its canvas and touches, and what can cover them.</summary>
static class MainCanvas
{
    const float BarHeight = 110;

    /// <returns>The canvas, on which the scene builds its interface.</returns>
    public static SceneObject Build()
    {
        new SceneObject("events").Add<EventSystem>();
        new SceneObject("touches").Add<TouchControls>();
        SceneObject canvas = Controls.Canvas("canvas");
        SceneObject covers = new("covers", rect: true);
        covers.Add(new Canvas { SortingLayer = SortingLayers.ForeGround, SortingOrder = 100 });
        canvas.Add<CanvasSafeArea>();
        canvas.Add(new CanvasReferences
        {
            graphicRaycaster = canvas.Get<RayCaster>(),
            fadeBox = Cover(covers, "fade box", new Rect(0, 0, 1, 1), Colour.Parse("#FFF4E4")),
            letterboxTop = Cover(covers, "upper bar", new Rect(0, 1, 1, 0), Controls.Ink),
            letterboxBot = Cover(covers, "lower bar", new Rect(0, 0, 1, 0), Controls.Ink),
        });
        return canvas;
    }

    /// <param name="part">Of the screen; what has no height becomes a bar along that edge.</param>
    static Image Cover(SceneObject covers, string name, Rect part, Colour colour)
    {
        Image cover = Controls.Element(name, covers, Vector2.Zero).Add(new Image { Sprite = Sprite.Plain, Colour = colour with { A = 0 } });
        RectTransform place = cover.RectTransform;
        (place.AnchorMin, place.AnchorMax) = (part.Min, part.Max);
        place.Pivot = new Vector2(0.5f, part.Y);
        place.OwnSize = new Vector2(0, part.Height == 0 ? BarHeight : 0);
        return cover;
    }
}
