using Quillotar.PerformanceMonitor.Graph;
using Quillotar.Utils;
using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.PerformanceMonitor;

/// <summary>Frame rate and memory in the makers' sight while they play.</summary>
public sealed class PerformancePopUp : VexaDragableUI
{
    const float LineSize = 32;

    /// <summary>Where it begins: between the tabs of the console and its line for commands.</summary>
    static readonly Vector2 home = new(12, 50);

    readonly char[] frameData = "FPS: ___".ToCharArray();
    readonly char[] memoryData = "Memory: _____ MB / _____ MB (__._ %)".ToCharArray();
    int totalMemory;

    public required Indicator frameIndicator { get; init; }

    public required Indicator memoryIndicator { get; init; }

    public required Canvas canvas { get; init; }

    public static SceneObject Build(SceneObject parent)
    {
        SceneObject front = new("performance", parent, rect: true);
        Vector2 size = DebugConsole.instance!.canvas.ReferenceSize;
        Canvas canvas = front.Add(new Canvas { Plane = CanvasPlane.Overlay, SortingOrder = 1001, ReferenceSize = size });
        front.Add<RayCaster>();
        SceneObject panel = Element("panel", front, new Vector2(444, 100));
        panel.RectTransform.Anchor = panel.RectTransform.Pivot = Vector2.Zero;
        panel.RectTransform.AnchoredPosition = home;
        AddPlate(panel, Back with { A = 0.9f });
        panel.Add(new StackLayout { IsVertical = true, FillsWidth = true, Spacing = 4, Padding = new Vector2(12, 10) });
        panel.Add(new SizeFitter { Width = false });
        Indicator frames = AddLine(panel, 270, useMaxValueForIndicator: false, [new(30, 30, Red), new(50, 24, Yellow), new(70, 36, Green)]);
        Indicator memory = AddLine(panel, 390, useMaxValueForIndicator: true, [new(15, 36, Green), new(30, 24, Yellow), new(100, 30, Red)]);
        PushButton button = Button(frames.Owner, "");
        button.Owner.RectTransform.Size = new Vector2(0, LineSize);
        PerformancePopUp popUp = panel.Add(new PerformancePopUp
        {
            frameIndicator = frames,
            memoryIndicator = memory,
            canvas = canvas,
            expandCollapseButton = button,
        });
        button.Clicked = popUp.ExpandCollapse;
        return front;
    }

    protected override void Start()
    {
        base.Start();
        totalMemory = VexaTools.GetTotalAvailableMemory();
        Write(memoryData.AsSpan(19, 5), totalMemory, zeros: 1);
    }

    protected override void Update()
    {
        UpdateFPS();
        UpdateCurrentMemory();
    }

    /// <summary>Until somebody drags it away, the tabs make room for it.</summary>
    protected override void LateUpdate()
    {
        base.LateUpdate();
        DebugConsole console = DebugConsole.instance!;
        canvas.Match = console.canvas.Match;
        RectTransform place = Owner.RectTransform;
        console.console.Foot = place.AnchoredPosition == home ? place.Size.Y + Gap : 0;
    }

    protected override void OnDisabled() => DebugConsole.instance?.console.Foot = 0;

    protected override void OnExpand()
    {
        frameIndicator.Expand();
        memoryIndicator.Expand();
    }

    protected override void OnCollapse()
    {
        frameIndicator.Collapse();
        memoryIndicator.Collapse();
    }

    /// <summary>A text with its swatch, and below it the graph.</summary>
    static Indicator AddLine(SceneObject panel, float width, bool useMaxValueForIndicator, GraphVerticalSection[] sections)
    {
        SceneObject line = Element("line", panel, new Vector2(100, LineSize));
        line.Add(new StackLayout { Spacing = Gap, Alignment = new Vector2(0, 0.5f) });
        Image swatch = Picture(line, "dot", Colour.White, new Vector2(18));
        Text text = Element("text", line, new Vector2(width, LineSize)).Add(new Text
        {
            Size = TextSize,
            Colour = Ink,
            Alignment = new Vector2(0, 0.5f),
            HasEqualFigures = true,
            TakesPointer = false,
        });
        Graph.Graph graph = Graph.Graph.Build(panel, sections, useMaxValueForIndicator);
        graph.Owner.SetActive(false);
        return line.Add(new Indicator { Text = text, image = swatch, graph = graph });
    }

    /// <summary>Puts the last digits of a number into as many cells; zeros before it are blank, except for the last so many.</summary>
    static void Write(Span<char> cells, int value, int zeros)
    {
        for (int i = cells.Length - 1; i >= 0; i--)
        {
            cells[i] = value > 0 || cells.Length - i <= zeros ? (char)('0' + (value % 10)) : ' ';
            value /= 10;
        }
    }

    void UpdateFPS()
    {
        int fps = TimeUtils.frame_rate;
        Write(frameData.AsSpan(5), fps, zeros: 2);
        frameIndicator.SetValue(frameData, fps);
    }

    void UpdateCurrentMemory()
    {
        int used = VexaTools.GetCurrentlyUsedMemory();
        if (used < 0 || totalMemory <= 0)
        {
            memoryIndicator.SetValue(Colour.White, "Memory: not known here");
            return;
        }

        float percent = used * 100f / totalMemory;
        Write(memoryData.AsSpan(8, 5), used, zeros: 1);
        Write(memoryData.AsSpan(29, 2), (int)percent, zeros: 1);
        Write(memoryData.AsSpan(32, 1), (int)(percent * 10) % 10, zeros: 1);
        memoryIndicator.SetValue(memoryData, percent);
    }
}
