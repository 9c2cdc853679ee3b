namespace Quillotar.Utils.Debug.Console;

/// <summary>
/// What the console's tabs are made of. A tab and a <see cref="List"/> put things one below the other, a <see cref="Line"/> side by
/// side, where the first takes the room that the others leave, and a <see cref="Grid"/> into equal cells.
/// </summary>
public static class ConsoleControls
{
    public const float LineHeight = 42, TextSize = 20, Gap = 8;

    public static Colour Ink { get; } = Colour.Parse("#E3E8EF");

    public static Colour PaleInk { get; } = Colour.Parse("#94A1B3");

    public static Colour Back { get; } = Colour.Parse("#171B21");

    public static Colour Plate { get; } = Colour.Parse("#232A33");

    public static Colour Raised { get; } = Colour.Parse("#35404E");

    public static Colour Sunk { get; } = Colour.Parse("#0C0F13");

    public static Colour Accent { get; } = Colour.Parse("#7DB7E8");

    /// <summary>Ready, loaded, enabled, done.</summary>
    public static Colour Green { get; } = new(0, 1, 0);

    /// <summary>Disabled, refused, broken.</summary>
    public static Colour Red { get; } = new(1, 0, 0);

    /// <summary>Loading, or a warning.</summary>
    public static Colour Yellow { get; } = new(1, 235 / 255f, 4 / 255f);

    /// <summary>The contents of a tab. It sleeps until the tab is shown for the first time, so its component must work before it wakes.</summary>
    /// <param name="fill">Adds controls from above; the last of them gets all the height that is left.</param>
    public static Template Tab(string name, Action<SceneObject> fill) => new(name, () =>
    {
        SceneObject tab = Page(null, name);
        fill(tab);
        return tab;
    });

    /// <summary>A part of a tab with a layout like its own. It begins inactive: several can share one place by turns.</summary>
    public static SceneObject Page(SceneObject? parent, string name)
    {
        SceneObject page = new(name, parent, active: false, rect: true);
        page.Add(new StackLayout { IsVertical = true, FillsWidth = true, FillsHeight = true, Spacing = Gap, Alignment = Vector2.UnitY });
        return page;
    }

    /// <summary>A list that the wheel and a finger scroll. Its rows are added to what is returned.</summary>
    public static SceneObject List(SceneObject parent)
    {
        SceneObject view = Element("list", parent, new Vector2(100));
        view.Add(new Image { Colour = Colour.Clear });
        SceneObject rows = Column(view, "rows");
        (rows.RectTransform.AnchorMin, rows.RectTransform.AnchorMax) = (Vector2.UnitY, Vector2.One);
        rows.RectTransform.Pivot = Vector2.UnitY;
        (rows.RectTransform.OwnSize, rows.RectTransform.AnchoredPosition) = (new Vector2(-14, 0), Vector2.Zero);
        Image thumb = Element("thumb", view, new Vector2(6, 40)).Add(new Image { Sprite = Sprite.Plain, Colour = Raised, TakesPointer = false });
        ScrollView scroll = view.Add(new ScrollView { Content = rows.RectTransform });
        view.Add(new ScrollMark { View = scroll, Thumb = thumb.RectTransform });
        return rows;
    }

    /// <summary>Things one below the other, as high as they need.</summary>
    public static SceneObject Column(SceneObject parent, string name = "column")
    {
        SceneObject column = Element(name, parent, new Vector2(100));
        column.Add(new StackLayout { IsVertical = true, FillsWidth = true, Spacing = 4, Alignment = Vector2.UnitY });
        column.Add(new SizeFitter { Width = false });
        return column;
    }

    /// <summary>Things side by side; the first takes the room that the others leave.</summary>
    /// <param name="isRow">Lies on a plate, as the rows of lists do.</param>
    public static SceneObject Line(SceneObject parent, bool isRow = false)
    {
        SceneObject line = Element("line", parent, new Vector2(100, LineHeight));
        if (isRow) AddPlate(line, Plate);
        line.Add(new StackLayout
        {
            FillsWidth = true,
            Spacing = Gap,
            Padding = isRow ? new Vector2(10, 6) : Vector2.Zero,
            Alignment = new Vector2(0, 0.5f),
        });
        line.Add(new SizeFitter { Width = false });
        return line;
    }

    /// <summary>Buttons and fields in equal cells, as many in a row as there is room for.</summary>
    public static SceneObject Grid(SceneObject parent, float width = 200)
    {
        SceneObject grid = Element("grid", parent, new Vector2(100));
        grid.Add(new GridLayout { CellSize = new Vector2(width, LineHeight), Spacing = Gap, Alignment = Vector2.UnitY });
        grid.Add(new SizeFitter { Width = false });
        return grid;
    }

    /// <summary>Long lines go on below, except beside the first thing of a line, where it is as wide as its text.</summary>
    public static Text Label(SceneObject parent, string value = "", Colour? colour = null)
    {
        bool isBeside = IsLine(parent) && parent.Transform.ChildCount > 0;
        SceneObject label = Element("label", parent, new Vector2(100, LineHeight));
        Text text = label.Add(new Text
        {
            Value = value,
            Size = TextSize,
            Colour = colour ?? Ink,
            Alignment = new Vector2(0, 0.5f),
            HasEqualFigures = true,
            Wraps = !isBeside,
            TakesPointer = false,
        });
        label.Add(new SizeFitter { Width = isBeside });
        return text;
    }

    /// <summary>In a line it is as wide as its text, elsewhere as wide as the column or cell.</summary>
    public static PushButton Button(SceneObject parent, string value, Action? clicked = null)
    {
        SceneObject button = Element(value, parent, new Vector2(100, LineHeight));
        Image plate = AddPlate(button, Raised);
        button.Add(new StackLayout { Spacing = Gap, Padding = new Vector2(14, 0) });
        if (IsLine(parent)) button.Add(new SizeFitter { Height = false });
        Image lamp = Picture(button, "dot", Colour.White, new Vector2(14));
        lamp.TakesPointer = false;
        lamp.Owner.SetActive(false);
        SceneObject label = Element("label", button, Vector2.Zero);
        Text text = label.Add(new Text { Value = value, Size = TextSize, Colour = Ink, HasEqualFigures = true, TakesPointer = false });
        label.Add<SizeFitter>();
        return button.Add(new PushButton { Plate = plate, Lamp = lamp, Label = text, Clicked = clicked });
    }

    /// <summary>A line to write in; it tells its text when Enter or a press elsewhere ends the edit.</summary>
    /// <param name="hint">Stands there while it is empty.</param>
    public static TextField Field(SceneObject parent, string hint, Action<string>? ended = null, int maxLength = 200, float width = 200)
    {
        SceneObject field = Element("field", parent, new Vector2(width, LineHeight));
        AddPlate(field, Sunk);
        field.RectTransform.ClipsContent = true;
        SceneObject label = Element("label", field, Vector2.Zero);
        label.RectTransform.Stretch(left: 12, right: 12);
        Text text = label.Add(new Text { Size = TextSize, Colour = Ink, Alignment = new Vector2(0, 0.5f), TakesPointer = false });
        return field.Add(new TextField { Label = text, MaxLength = maxLength, Hint = $"<color=#94A1B3>{hint}</color>", Ended = ended });
    }

    /// <summary>Something that is on or off, with its name.</summary>
    public static Toggle Switch(SceneObject parent, string value, Action<bool>? changed = null)
    {
        SceneObject toggle = Element(value, parent, new Vector2(100, LineHeight));
        toggle.Add(new Image { Colour = Colour.Clear });
        toggle.Add(new StackLayout { Spacing = Gap + 2, Padding = new Vector2(Gap, 0), Alignment = new Vector2(0, 0.5f) });
        if (IsLine(parent)) toggle.Add(new SizeFitter { Height = false });
        SceneObject box = Picture(toggle, "plate", Raised, new Vector2(26)).Owner;
        SceneObject mark = Picture(box, "plate", Accent, new Vector2(16)).Owner;
        SceneObject label = Element("label", toggle, Vector2.Zero);
        label.Add(new Text { Value = value, Size = TextSize, Colour = Ink, TakesPointer = false });
        label.Add<SizeFitter>();
        return toggle.Add(new Toggle { Mark = mark, Changed = changed });
    }

    /// <summary>One of several choices.</summary>
    public static DropDown DropDown(SceneObject parent, IReadOnlyList<string> options, Action<int>? changed = null)
    {
        PushButton button = Button(parent, options[0]);
        Image arrow = Picture(button.Owner, "arrow", PaleInk, new Vector2(22, 14));
        arrow.TakesPointer = false;
        return button.Owner.Add(new DropDown { Button = button, Options = options, Changed = changed });
    }

    /// <summary>
    /// A small window in front of the whole console, which it covers while it is active. It begins inactive; its contents are added
    /// one below the other to what is returned with it.
    /// </summary>
    public static (SceneObject Popup, SceneObject Contents) Popup(SceneObject parent, string name)
    {
        SceneObject popup = new(name, parent, active: false, rect: true);
        popup.RectTransform.Stretch();
        popup.Add(new Image { Sprite = Sprite.Plain, Colour = new Colour(0, 0, 0, 0.6f) });
        SceneObject contents = Element("contents", popup, new Vector2(560, 100));
        AddPlate(contents, Plate);
        contents.Add(new StackLayout
        {
            IsVertical = true,
            FillsWidth = true,
            Spacing = 18,
            Padding = new Vector2(24),
            Alignment = Vector2.UnitY,
        });
        contents.Add(new SizeFitter { Width = false });
        return (popup, contents);
    }

    public static SceneObject Element(string name, SceneObject parent, Vector2 size)
    {
        SceneObject element = new(name, parent, rect: true);
        element.RectTransform.Size = size;
        return element;
    }

    /// <param name="name">One of those in <c>ui/console.svg</c>.</param>
    public static Image Picture(SceneObject parent, string name, Colour colour, Vector2 size) =>
        Element(name, parent, size).Add(new Image { Sprite = Resources.Sprite($"ui/console/{name}"), Colour = colour });

    public static Image AddPlate(SceneObject element, Colour colour) =>
        element.Add(new Image { Sprite = Resources.Sprite("ui/console/plate"), Edge = 10, Colour = colour });

    static bool IsLine(SceneObject parent) => parent.Get<StackLayout>() is { IsVertical: false };
}
