namespace Mollips;

/// <summary>Builds the bubble from which drawings are hung up.</summary>
static class DrawingsSelectionTemplate
{
    const float Height = 276, Reach = 40, Rim = 14, Spacing = 14;

    /// <summary>A sheet of paper, a little askew and held by a tape.</summary>
    static readonly Template cell = new("drawing", static () =>
    {
        Artwork? parts = Resources.Drawing("ui/cells");
        SceneObject button = new("drawing", rect: true);
        button.RectTransform.Size = new Vector2(220, 228);
        Add("drawing");
        SceneObject paper = Controls.Element("paper", button, Vector2.Zero).At(0, 4);
        paper.Transform.LocalAngle = 5;
        Image.Draw(paper, parts?.Sprite("paper")).At(0, 0);
        Image picture = Controls.Element("picture", paper, new Vector2(170)).Add(new Image { KeepsAspect = true });
        Add("tape").At(8, 91);
        button.Add(new UIButtonScaler { ScaleMin = 0.94f });
        button.Add(new Button());
        button.Add(new InventoryItemUI { itemImage = picture, Text = Controls.Write(button, Vector2.Zero, "", 42, Controls.Ink) });
        return button;

        Image Add(string part) => Image.Draw(button, parts?.Sprite(part)).At(0, 0);
    });

    /// <param name="screen">What the bubble must stay on.</param>
    public static DrawingsSelectionPopUp Build(SceneObject parent, SceneObject screen)
    {
        SceneObject bubble = Controls.Element("drawings", parent, Vector2.Zero);
        (RectTransform body, RectTransform arrow, RectTransform shade) = PurchaseTemplate.BuildBubble(bubble, new Vector2(400, Height));
        SceneObject view = Controls.Element("view", body.Owner, Vector2.Zero);
        view.RectTransform.Stretch(left: Rim - Reach, right: Rim - Reach);
        SceneObject row = Controls.Element("row", view, new Vector2(400, Height));
        row.RectTransform.Anchor = row.RectTransform.Pivot = new Vector2(0, 0.5f);
        StackLayout layout = row.Add(new StackLayout { Spacing = Spacing, Alignment = new Vector2(0, 0.5f) });
        view.Add(new ScrollView { Content = row.RectTransform, IsHorizontal = true, IsVertical = false });
        SceneObject painting = Controls.Element("new", row, new Vector2(200, 228));
        DrawingsSelectionPopUp window = bubble.Add(new DrawingsSelectionPopUp
        {
            canvasRect = screen.RectTransform,
            background = body,
            arrow = arrow,
            arrowShade = shade,
            itemsHolder = row.RectTransform,
            horizontalLayoutGroup = layout,
            newDrawingButton = painting.RectTransform,
            cellTemplate = cell,
            newDrawingClickSound = Sounds.Effect("ui_button"),
            openCloseSound = Sounds.Effect("ui_open"),
        });
        Controls.RoundButton(painting, "ui/button-drawing", () => window.OnPressNewDrawingButton(playSound: true));
        return window;
    }
}
