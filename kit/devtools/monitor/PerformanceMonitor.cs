using System.Globalization;
using Quillotar.Utils;

namespace Quillotar.PerformanceMonitor;

/// <summary>
/// A bar for each frame, as high as it was long, and the frame rate of the last second. The first one stays for the whole run. A press
/// in the upper left corner of the window hides the bars, and the next one shows them.
/// </summary>
public sealed class PerformanceMonitor : Component
{
    const int maxMsCount = 300;

    /// <summary>The frame whose bar fills the chart.</summary>
    const float maxDeltaTime = 0.1f;

    const float Height = 90, Edge = 0.025f;

    /// <summary>Of the last frames; the next one takes the place of the oldest.</summary>
    readonly float[] seconds = new float[maxMsCount];

    int msCount, frameCount;
    float deltaTime;
    Lines bars = null!;
    Text label = null!;

    static PerformanceMonitor? Instance { get => field.Living(); set; }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        Owner.NeverRests = true;
        Vector2 screen = new(Screen.Width, Screen.Height);
        SceneObject canvas = new("PerformanceMonitorCanvas", Owner, rect: true);
        canvas.Add(new Canvas { Plane = CanvasPlane.Overlay, SortingOrder = 1002, ReferenceSize = screen });
        SceneObject chart = Add(canvas, Vector2.Zero, new Vector2(maxMsCount, Height));
        chart.RectTransform.AnchoredPosition = (screen * Edge) + new Vector2(0, Height / 3);
        chart.Add(new Image { Sprite = Sprite.Plain, Colour = new Colour(0, 0, 0, 0.2f), TakesPointer = false });
        bars = chart.Add(new Lines { Sprite = Sprite.Plain, Width = 1, Colour = new Colour(0, 1, 0), TakesPointer = false });
        label = Add(canvas, Vector2.UnitY, Vector2.Zero).Add(new Text
        {
            Size = screen.Y / 15,
            Alignment = Vector2.UnitY,
            Colour = new Colour(0, 0, 0.5f),
            HasEqualFigures = true,
            TakesPointer = false,
        });
    }

    protected override void Update()
    {
        UpdateRate();
        UpdateBars();
        if (IsCornerPressed()) bars.Owner.SetActive(!bars.Owner.IsActive);
    }

    static SceneObject Add(SceneObject canvas, Vector2 corner, Vector2 size)
    {
        SceneObject element = new("element", canvas, rect: true);
        element.RectTransform.Anchor = element.RectTransform.Pivot = corner;
        element.RectTransform.Size = size;
        return element;
    }

    static bool IsCornerPressed()
    {
        if (!Input.Pointer.IsPressed) return false;
        Vector2 place = Input.Pointer.Position / new Vector2(Screen.Width, Screen.Height);
        return place.X <= 0.12f && place.Y >= 0.935f;
    }

    void UpdateRate()
    {
        frameCount++;
        deltaTime += TimeUtils.capped_unscaled_delta_time;
        if (deltaTime <= 1) return;
        Span<char> text = stackalloc char[20];
        text.TryWrite(CultureInfo.InvariantCulture, $"{frameCount / deltaTime:0.0} fps", out int length);
        label.Set(text[..length]);
        deltaTime = frameCount = 0;
    }

    void UpdateBars()
    {
        seconds[msCount] = Time.UnscaledDelta;
        msCount = (msCount + 1) % maxMsCount;
        bars.Clear();
        for (int i = 0; i < maxMsCount; i++)
        {
            float x = i + 0.5f, height = Math.Min(seconds[(msCount + i) % maxMsCount] / maxDeltaTime, 1) * Height;
            bars.Add(new Vector2(x, 0), new Vector2(x, height));
        }
    }
}
