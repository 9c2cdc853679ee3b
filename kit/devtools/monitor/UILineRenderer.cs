namespace Quillotar.PerformanceMonitor.Graph;

/// <summary>
/// The line of a graph, and which band its lowest and its highest point lie in. It takes a value as often as it has points for, and
/// drops those between.
/// </summary>
/// <param name="sections">Lowest first.</param>
/// <param name="startValue">Where the line lies before there are values, as a share of the height.</param>
public sealed class UILineRenderer(GraphVerticalSection[] sections, float secondsToSave, float startValue) : Component
{
    const int dataLength = 120;

    /// <summary>Heights as shares of the graph's, oldest first.</summary>
    readonly float[] data = [.. Enumerable.Repeat(startValue, dataLength)];

    readonly float totalSectionsSize = sections.Sum(static section => section.size);
    readonly double minTimeForElement = secondsToSave / dataLength;
    double lastUpdated;

    public required Lines Line { get; init; }

    public Colour MinValueColor { get; private set; } = Colour.White;

    public Colour MaxValueColor { get; private set; } = Colour.White;

    public void AddValue(float value)
    {
        int count = (int)Math.Min((Time.RealNow - lastUpdated) / minTimeForElement, dataLength - 1);
        if (count == 0) return;
        data.AsSpan(count).CopyTo(data);
        data.AsSpan(dataLength - count).Fill(RecalculateValue(value));
        lastUpdated = Time.RealNow;
        MinValueColor = GetColorForGraphValue(data.Min());
        MaxValueColor = GetColorForGraphValue(data.Max());
        Draw();
    }

    /// <summary>How high a value lies, as a share of the graph's height.</summary>
    internal float RecalculateValue(float value)
    {
        float passed = 0, from = 0;
        foreach (GraphVerticalSection section in sections)
        {
            if (value <= section.value)
            {
                return (passed + ((Math.Max(value, 0) - from) / (section.value - from) * section.size)) / totalSectionsSize;
            }

            passed += section.size;
            from = section.value;
        }

        return 1;
    }

    Colour GetColorForGraphValue(float height)
    {
        float sum = 0;
        foreach (GraphVerticalSection section in sections)
        {
            sum += section.size;
            if (sum / totalSectionsSize >= height) return section.color;
        }

        return Colour.White;
    }

    void Draw()
    {
        Vector2 size = Line.RectTransform.Size, step = new(size.X / (dataLength - 1), 0);
        Line.Clear();
        for (int i = 1; i < dataLength; i++) Line.Add(Point(i - 1), Point(i));

        Vector2 Point(int i) => new(i * step.X, data[i] * size.Y);
    }
}
