namespace Quillotar.Utils.Debug.Console;

/// <summary>A row of text. It shows its first line; a click shows all of it, and another button copies it.</summary>
public sealed class LogEntry : Component, IPointerClick
{
    const int ShortLength = 100;

    static readonly List<LogEntry> instances = [];

    string short_text = "";
    int counter;
    bool show_full;

    /// <summary>Every row there is, oldest first.</summary>
    public static IReadOnlyList<LogEntry> Instances
    {
        get
        {
            instances.RemoveAll(static row => row == null);
            return instances;
        }
    }

    public required Text Label { get; init; }

    /// <summary>How many times the text came in a row.</summary>
    public required Text Counter { get; init; }

    public required PushButton CopyButton { get; init; }

    public string full_text { get; private set; } = "";

    /// <summary>A service said it, not the game.</summary>
    public bool is_debug_log { get; set; }

    /// <summary>Adds a row to a list.</summary>
    public static LogEntry Add(SceneObject list)
    {
        SceneObject line = ConsoleControls.Line(list, isRow: true);
        Text label = ConsoleControls.Label(line), counter = ConsoleControls.Label(line, colour: ConsoleControls.Accent);
        PushButton copy = ConsoleControls.Button(line, "Copy");

        // Services write in a grey of their own, which needs a darker plate.
        line.Get<Image>()!.Colour = ConsoleControls.Sunk;
        line.Get<StackLayout>()!.Padding = new Vector2(10, 3);
        label.Size = counter.Size = copy.Label.Size = 17;
        LogEntry row = line.Add(new LogEntry { Label = label, Counter = counter, CopyButton = copy });
        copy.Clicked = row.CopyToClipboard;
        return row;
    }

    public void Init(string text) => Init(text, Colour.White);

    /// <summary>Also makes an old row a new one.</summary>
    public void Init(string text, Colour colour)
    {
        instances.Remove(this);
        instances.Add(this);
        (show_full, counter) = (false, 1);
        Counter.Value = "";
        Label.Colour = colour;
        CopyButton.Value = "Copy";
        int cut = text.IndexOf('\n');
        if (cut <= 0) cut = text.Length;
        short_text = text[..Math.Min(cut, ShortLength)] + (cut >= ShortLength ? "..." : "");
        UpdateText(text);
    }

    public void IncreaseCounter() => Counter.Value = $"x{++counter}";

    public void UpdateText(string text)
    {
        full_text = text;
        Label.Value = show_full ? full_text.TrimEnd() : short_text;
    }

    /// <summary>Also where only errors show.</summary>
    public void ShowAll()
    {
        Owner.SetActive(true);
        show_full = true;
        UpdateText(full_text);
    }

    public void CopyToClipboard() => CopyButton.Copy(full_text, "Coppied!");

    public void OnPointerClick(PointerEvent pointer)
    {
        show_full = !show_full;
        UpdateText(full_text);
    }

    /// <summary>Low rows, since a fault is found among many, but not where all is small already.</summary>
    protected override void OnEnabled()
    {
        RectTransform button = CopyButton.Owner.RectTransform;
        button.Size = button.Size with { Y = Screen.Aspect < 1 ? ConsoleControls.LineHeight : 26 };
    }
}
