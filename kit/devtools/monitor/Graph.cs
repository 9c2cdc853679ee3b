using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.PerformanceMonitor.Graph;

/// <summary>The last minute of a figure, as a line over bands that say what is good.</summary>
public sealed class Graph : Component
{
    const float secondsToSave = 60;

    public required UILineRenderer lineRenderer { get; init; }

    /// <summary>The highest value of the minute is judged, not the lowest.</summary>
    public required bool useMaxValueForIndicator { get; init; }

    /// <param name="sections">Lowest first.</param>
    public static Graph Build(SceneObject parent, GraphVerticalSection[] sections, bool useMaxValueForIndicator)
    {
        const float Width = 420, BottomPadding = 24;
        float height = sections.Sum(static section => section.size);
        SceneObject graph = Element("graph", parent, new Vector2(Width, height + BottomPadding));
        SceneObject area = Element("area", graph, new Vector2(Width, height));
        area.RectTransform.Anchor = area.RectTransform.Pivot = Vector2.UnitY;
        BackgroundRenderer.Build(area, sections, secondsToSave);
        SceneObject line = new("line", area, rect: true);
        line.RectTransform.Pivot = Vector2.Zero;
        line.RectTransform.Stretch();
        return graph.Add(new Graph
        {
            useMaxValueForIndicator = useMaxValueForIndicator,
            lineRenderer = line.Add(new UILineRenderer(sections, secondsToSave, startValue: useMaxValueForIndicator ? 0 : 1)
            {
                Line = line.Add(new Lines { Sprite = Resources.Sprite("ui/console/line"), Width = 3, TakesPointer = false }),
            }),
        });
    }

    public void AddValue(float value) => lineRenderer.AddValue(value);

    public Colour GetColorForIndicator() => useMaxValueForIndicator ? lineRenderer.MaxValueColor : lineRenderer.MinValueColor;
}
