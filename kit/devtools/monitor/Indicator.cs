namespace Quillotar.PerformanceMonitor;

/// <summary>A figure in words, a swatch that says how good it is, and its last minute as a graph.</summary>
public sealed class Indicator : Component
{
    public required Text Text { get; init; }

    public required Image image { get; init; }

    public required Graph.Graph graph { get; init; }

    public void SetValue(ReadOnlySpan<char> text, float value)
    {
        Text.Set(text);
        graph.AddValue(value);
        image.Colour = graph.GetColorForIndicator();
    }

    public void SetValue(Colour colour, string text)
    {
        Text.Value = text;
        image.Colour = colour;
    }

    public void Expand() => graph.Owner.SetActive(true);

    public void Collapse() => graph.Owner.SetActive(false);
}
