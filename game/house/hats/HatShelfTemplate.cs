namespace Mollips;

/// <summary>Builds the shelf with the player's hats, and the ledge on the wall that brings it down.</summary>
static class HatShelfTemplate
{
    const float CellSize = 0.76f, Height = 196, Beyond = 60;

    static readonly Template cell = new("hat", static () =>
    {
        const float Above = 29;
        SceneObject cell = new("hat", rect: true);
        cell.RectTransform.Size = new Vector2(204, 212) * CellSize;
        Image.Draw(cell, Resources.Sprite("ui/cells/hat")?.Centred).At(0, 0, CellSize);
        Controls.Element("picture", cell, new Vector2(124)).At(0, Above).Add(new Image { KeepsAspect = true, TakesPointer = false });
        return cell;
    });

    static readonly Template grip = new("grip", static () =>
    {
        SceneObject grip = new("grip", rect: true);
        grip.RectTransform.Size = new Vector2(130);
        grip.Add(new HatGrip { area = grip.Add(new Image { Colour = default }) });
        return grip;
    });

    public static HatShelfUI BuildShelf(SceneObject parent)
    {
        const float Spacing = 14, Side = 24;
        SceneObject window = Controls.Element("hats", parent, Vector2.Zero);
        window.RectTransform.Stretch();
        SceneObject grips = Controls.Element("heads", window, Vector2.Zero);
        SceneObject shelf = Controls.Element("shelf", window, Vector2.Zero);
        RectTransform place = shelf.RectTransform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));
        place.OwnSize = new Vector2(0, Height);
        Image tray = Image.Draw(shelf, Resources.Sprite("ui/tray/tray"));
        tray.Edge = 60;
        tray.RectTransform.Stretch(left: -Beyond, right: -Beyond, top: -Beyond, bottom: -18);
        SceneObject view = Controls.Element("view", shelf, Vector2.Zero);
        view.RectTransform.Stretch();
        SceneObject row = Controls.Element("row", view, new Vector2(0, Height));
        row.RectTransform.Anchor = row.RectTransform.Pivot = new Vector2(0, 0.5f);
        row.Add(new StackLayout { Spacing = Spacing, Padding = new Vector2(Side, 0), Alignment = new Vector2(0, 0.5f) });
        row.Add(new SizeFitter { Height = false });
        ScrollView scroll = view.Add(new ScrollView { Content = row.RectTransform, IsHorizontal = true, IsVertical = false });
        Button another = Controls.RoundButton(Controls.Element("new", row, new Vector2(150)), "ui/button-hat").At(0, 0, scale: 0.76f);
        RectTransform hand = Controls.Element("in hand", window, Vector2.Zero).RectTransform.Stretch();
        HatShelfUI shelves = window.Add(new HatShelfUI
        {
            cellTemplate = cell,
            gripTemplate = grip,
            shelf = place,
            itemsHolder = row.RectTransform,
            scrollRect = scroll,
            hand = hand,
            grips = grips.RectTransform,
            openCloseSound = Sounds.Effect("ui_open"),
            newHatClickSound = Sounds.Effect("ui_button"),
        });
        another.Clicked = shelves.OnPressNewHatButton;
        Controls.RoundButton(shelf, "ui/button-close", shelves.Close).At(-66, -26, corner: Vector2.UnitX);
        return shelves;
    }

    public static void BuildLedge(Vector2 place, HatShelfUI shelf)
    {
        const float Wall = 4.85f, InFront = -0.01f;
        SceneObject ledge = DrawnPiece.At("house/furniture/hat-ledge", place.At(Wall));
        ledge.Add(new BoxCollider { Centre = new Vector3(0, 0.6f, 0), Size = new Vector3(2.2f, 1.8f, 0.2f), IsTrigger = true });
        Artwork? drawing = Resources.Drawing("house/furniture/hat-ledge");
        ledge.Add(new HatLedge { shelf = shelf, places = [Place("hat-l"), Place("hat-r")] });

        SpriteRenderer Place(string mark)
        {
            SceneObject hat = new(mark, ledge);
            hat.Transform.LocalPosition = (drawing?.Mark(mark) ?? default).At(InFront);
            return hat.Add<SpriteRenderer>();
        }
    }
}
