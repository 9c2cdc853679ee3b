using static Mollips.Drawing.ColoringController;

namespace Mollips.Drawing;

/// <summary>Builds the screen of the colouring book. Places are pixels of a 1600 x 900 screen from its upper left corner.</summary>
static class DrawingScreenTemplate
{
    const string PaintBox = "colouring/paint-box/", Sheets = "colouring/sheets/";

    /// <summary>Paint in its pan.</summary>
    static readonly Template paint = new("paint", static () =>
    {
        SceneObject button = new("paint", rect: true);
        MakePressable(button, null);
        Image.Draw(button, Resources.Sprite(PaintBox + "paint"));
        Image.Draw(button, Resources.Sprite(PaintBox + "pan"));
        return button;
    });

    static readonly Template advert = new("advert", static () => DrawAdvert(parent: null));

    static readonly Template sheet = new("sheet", static () =>
    {
        // Where the peg holds the sheet, from its middle.
        const float Peg = 118;
        SceneObject button = new("sheet", rect: true), paper = Controls.Element("paper", button, Vector2.Zero).At(0, Peg);
        Image.Draw(paper, Resources.Sprite(Sheets + "paper")).Transform.LocalPosition -= new Vector3(0, Peg, 0);
        Image picture = Controls.Element("picture", paper, new Vector2(768)).At(0, -16 - Peg, scale: 0.3f).Add(new Image { KeepsAspect = true });
        SceneObject badge = DrawAdvert(paper).At(111, -126 - Peg);
        Image peg = Image.Draw(button, Resources.Sprite(Sheets + "peg-1"));
        button.Add(new Button());
        button.Add(new SheetOnLine { paper = paper.Transform, picture = picture, peg = peg, advert = badge });
        return button;
    });

    public static DrawingUI Build(SceneObject screen)
    {
        SceneObject window = Controls.Element("colouring", screen, Vector2.Zero);
        window.RectTransform.Stretch();
        window.Add<FullWidth>();
        SceneObject selection = Controls.Element("pictures", window, new Vector2(1600, 900));
        SceneObject game = Controls.Element("tools", window, new Vector2(1600, 900));
        SceneObject place = Controls.Element("place", window, new Vector2(800, 800)).At(632 - 800, 0);
        Controls.RoundButton(CloseUp.OfEdges(window), "ui/button-home", static () => Instance!.Back()).At(80, -78, corner: new Vector2(0, 1));
        SceneObject rack = Controls.Element("rack", game, Vector2.Zero), box = Controls.Element("paint box", game, Vector2.Zero);
        SceneObject[] brushes = [.. BuildRack(rack)];
        Image[] tabs = [.. BuildTabs(box)];
        Tray(box, 1315, 443, 458, 650);
        return window.Add(new DrawingUI
        {
            SelectionUI = selection,
            GameUI = game,
            rack = rack.Transform,
            paintBox = box.Transform,
            PicturePlace = place.RectTransform,
            colorButtonTemplate = paint,
            adCoverTemplate = advert,
            templateButtonTemplate = sheet,
            gridLayoutGroup = BuildLines(selection),
            PaletteButtons = tabs,
            OnButton = Resources.Sprite(PaintBox + "tab.now"),
            OffButton = Resources.Sprite(PaintBox + "tab"),
            ButtonsHolder =
            [
                Grid(box, "colours", columns: 4, rows: 6, first: new(1162, 186), step: new(102, 102), scale: 1),
                Grid(box, "patterns", columns: 2, rows: 4, first: new(1219, 211), step: new(192, 154), scale: 1.5f),
                Grid(box, "frames", columns: 2, rows: 4, first: new(1217, 211), step: new(196, 154), scale: 0.47f),
            ],
            paletteMark = Mark(box, PaintBox + "mark"),
            brushButtonGO = brushes,
            brushMark = Mark(rack, "colouring/tools/mark"),
            ButtonClick = Sounds.Effect("ui_button"),
        });
    }

    /// <summary>Keeps the picture and goes home.</summary>
    public static SceneObject BuildDone(DrawingUI window) =>
        Put(Controls.RoundButton(window.paintBox.Owner, "ui/button-done", static () => Instance!.Done()).Owner, 1315, 826);

    /// <summary>It gives way under the finger, whatever its size.</summary>
    public static void MakePressable(SceneObject button, Action? clicked)
    {
        float size = button.Transform.LocalScale.X;
        button.Add(new UIButtonScaler { ScaleMin = 0.92f * size, ScaleMax = size });
        button.Add(new Button { Clicked = clicked });
    }

    static IEnumerable<SceneObject> BuildRack(SceneObject game)
    {
        Tray(game, 98, 496, 164, 640);
        string[] tools = ["crayon", "brush", "broad-brush", "rubber"];
        for (int i = 0; i < tools.Length; i++)
        {
            BrushType brush = (BrushType)i;
            SceneObject tool = Put(Controls.Element(tools[i], game, new Vector2(130)), 98, 262 + (i * 156));
            Image.Draw(tool, Resources.Sprite("colouring/tools/well"));
            Image.Draw(tool, Resources.Sprite("colouring/tools/" + tools[i]));
            MakePressable(tool, () =>
            {
                Instance!.drawingUI.OnClickBrush((int)brush);
                Instance.SetBrush(brush);
            });
            yield return tool;
        }
    }

    static IEnumerable<Image> BuildTabs(SceneObject game)
    {
        string[] pictures = ["colours", "patterns", "frames"];
        for (int i = 0; i < pictures.Length; i++)
        {
            PaletteType type = (PaletteType)i;
            SceneObject tab = Put(Controls.Element(pictures[i], game, new Vector2(124, 120)), 1175 + (i * 140), 92);
            Image image = tab.Add(new Image { Sprite = Resources.Sprite(PaintBox + "tab") });
            image.SetNativeSize();
            Image icon = Image.Draw(tab, Resources.Sprite(PaintBox + pictures[i]));
            icon.Transform.LocalPosition += new Vector3(0, 16, 0);
            MakePressable(tab, () => Instance!.drawingUI.OnClickTopButton(type));
            yield return image;
        }
    }

    /// <returns>What holds the sheets that hang on the lines.</returns>
    static SceneObject BuildLines(SceneObject selection)
    {
        SceneObject[] lines = [.. Enumerable.Range(0, SheetLines.Most).Select(_ =>
        {
            SceneObject line = Controls.Element("line", selection, Vector2.Zero);
            Image rope = Image.Draw(line, Resources.Sprite(Sheets + "rope"));
            rope.RectTransform.Size = rope.RectTransform.Size with { X = 4000 };
            rope.TakesPointer = false;
            return line;
        })];
        SceneObject sheets = Controls.Element("sheets", selection, Vector2.Zero);
        selection.Add(new SheetLines { lines = lines, sheets = sheets.Transform });
        return sheets;
    }

    /// <param name="first">Middle of the first cell.</param>
    /// <param name="step">From one cell to the next.</param>
    /// <param name="scale">Of what lies in the cells.</param>
    static SceneObject Grid(SceneObject parent, string name, int columns, int rows, Vector2 first, Vector2 step, float scale)
    {
        Vector2 size = step * new Vector2(columns, rows), middle = first + (step * new Vector2(columns - 1, rows - 1) / 2);
        SceneObject grid = Put(Controls.Element(name, parent, size / scale), middle.X, middle.Y, scale);
        grid.Add(new GridLayout { Columns = columns, CellSize = step / scale });
        return grid;
    }

    static void Tray(SceneObject parent, float x, float y, float width, float height)
    {
        const float Drawn = 160;
        Image tray = Image.Draw(parent, Resources.Sprite("ui/tray/tray"));
        tray.Edge = 60;
        tray.RectTransform.Size += new Vector2(width - Drawn, height - Drawn);
        tray.Transform.LocalPosition += new Vector3(x - 800, 450 - y, 0);
    }

    static Transform Mark(SceneObject parent, string sprite)
    {
        Image mark = Image.Draw(parent, Resources.Sprite(sprite));
        mark.TakesPointer = false;
        return mark.Transform;
    }

    static SceneObject Put(SceneObject element, float x, float y, float scale = 1) => element.At(x - 800, 450 - y, scale);

    static SceneObject DrawAdvert(SceneObject? parent)
    {
        SceneObject sign = new("advert", parent, rect: true);
        sign.RectTransform.Size = new Vector2(96);
        foreach (string part in (string[])["base", "face", "icon"]) Image.Draw(sign, Resources.Sprite("ui/button-advert/" + part));
        sign.Transform.LocalScale = new Vector3(0.62f);
        return sign;
    }
}
