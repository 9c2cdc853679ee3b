using System.Globalization;
using Quillotar.Utils.Debug.Console;

namespace Quillotar.PerformanceMonitor.Graph;

/// <summary>What stands still in a graph: its bands, where each ends, and how long ago it was.</summary>
static class BackgroundRenderer
{
    const float TextSize = 16;

    public static void Build(SceneObject area, GraphVerticalSection[] sections, float secondsToSave)
    {
        const int Times = 4;
        Vector2 size = area.RectTransform.Size;
        float y = 0;
        foreach (GraphVerticalSection section in sections)
        {
            SceneObject band = Add(area, new Vector2(0, y), new Vector2(size.X, section.size));
            band.Add(new Image { Sprite = Sprite.Plain, Colour = section.color with { A = 0.3f }, TakesPointer = false });
            y += section.size;
            Write(area, new Vector2(4, y - TextSize), $"{section.value}", 0);
        }

        for (int i = 0; i < Times; i++)
        {
            float share = i / (Times - 1f);
            int seconds = (int)(secondsToSave - (i * secondsToSave / (Times - 1)));
            Write(area, new Vector2(share * size.X, -TextSize - 4), string.Create(CultureInfo.InvariantCulture, $"-{seconds}s"), share);
        }
    }

    static SceneObject Add(SceneObject area, Vector2 corner, Vector2 size)
    {
        SceneObject element = ConsoleControls.Element("element", area, size);
        element.RectTransform.Anchor = element.RectTransform.Pivot = Vector2.Zero;
        element.RectTransform.AnchoredPosition = corner;
        return element;
    }

    /// <param name="alignment">0: it begins there, 1: it ends there.</param>
    static void Write(SceneObject area, Vector2 corner, string text, float alignment) =>
        Add(area, corner, new Vector2(0, TextSize)).Add(new Text
        {
            Value = text,
            Size = TextSize,
            Colour = ConsoleControls.Ink,
            Alignment = new Vector2(alignment, 0.5f),
            TakesPointer = false,
        });
}
