namespace Tests;

public sealed class RectTransformTests : FreshWorld
{
    readonly Camera camera;
    readonly SceneObject canvas;

    public RectTransformTests()
    {
        camera = new SceneObject("camera").Add<Camera>();
        canvas = new SceneObject("canvas", rect: true);
        canvas.Add<Canvas>();
    }

    [Fact]
    public void An_element_keeps_its_place_at_the_edge_whatever_the_window_and_the_camera_do()
    {
        RectTransform button = Element("button", canvas);
        button.Anchor = button.Pivot = Vector2.One;
        button.AnchoredPosition = new Vector2(-20, -10);
        Assert.Equal(new Vector2(7.8f, 4.4f), button.Position.XY(), Near);

        camera.Transform.Position = new Vector3(10, 0, 0);
        Assert.Equal(new Vector2(17.8f, 4.4f), button.Position.XY(), Near);
        camera.Size = 9;
        Assert.Equal(new Vector2(25.6f, 8.8f), button.Position.XY(), Near);
        Screen.Resize(1800, 1800);
        Assert.Equal(new Vector2(18.6f, 8.8f), button.Position.XY(), Near);
    }

    [Fact]
    public void Stretched_elements_follow_their_parents_size_and_things_of_the_world_stand_among_them()
    {
        RectTransform panel = Element("panel", canvas);
        RectTransform sheet = Element("sheet", panel.Owner).Stretch(left: 10, bottom: 20, right: 30, top: 40);
        Transform ball = new SceneObject("ball", sheet.Owner).Transform;
        RectTransform label = Element("label", ball.Owner);
        panel.Size = new Vector2(400, 300);
        Assert.Equal(new Rect(-180, -120, 360, 240), sheet.Rect);
        Assert.Equal(new Vector2(-0.1f, -0.1f), ball.Position.XY(), Near);
        panel.Pivot = Vector2.Zero;
        panel.AnchoredPosition = new Vector2(100, 0);
        Assert.Equal(new Vector2(2.9f, 1.4f), label.Position.XY(), Near);

        label.Position = Vector3.Zero;
        Assert.Equal(new Vector2(-290, -140), label.AnchoredPosition, Near);
        sheet.OffsetMax = Vector2.Zero;
        Assert.Equal(new Vector2(390, 280), sheet.Size);
        Span<Vector3> corners = stackalloc Vector3[4];
        sheet.GetWorldCorners(corners);
        Assert.Equal(new Vector2(1.1f, 0.2f), corners[0].XY(), Near);
        Assert.Equal(new Vector2(5, 3), corners[2].XY(), Near);
    }

    [Fact]
    public void An_element_that_changes_its_parent_may_stay_where_it_is()
    {
        RectTransform left = Element("left", canvas), right = Element("right", canvas);
        left.AnchoredPosition = new Vector2(-200, 0);
        right.AnchoredPosition = new Vector2(200, 0);
        RectTransform light = Element("light", left.Owner);
        light.AnchoredPosition = new Vector2(0, 50);
        light.SetParent(right);
        Assert.Equal(new Vector2(-400, 50), light.AnchoredPosition, Near);
        light.AnchoredPosition = Vector2.Zero;
        Assert.Equal(new Vector2(2, 0), light.Position.XY(), Near);
        light.SetParent(left, keepWorld: false);
        Assert.Equal(new Vector2(-2, 0), light.Position.XY(), Near);
    }

    [Fact]
    public void A_row_makes_room_for_what_appears_and_stays_as_it_is_once_it_is_switched_off()
    {
        RectTransform row = Element("row", canvas);
        StackLayout layout = row.Owner.Add(new StackLayout { Spacing = 10, Padding = new Vector2(5) });
        row.Owner.Add<SizeFitter>();
        RectTransform[] cells = [Element("a", row.Owner), Element("b", row.Owner), Element("c", row.Owner)];
        cells[1].Size = new Vector2(50, 40);
        Assert.Equal(new Vector2(280, 110), row.Size);
        Assert.Equal(0, cells[1].Position.X, 1e-4f);
        cells[1].Owner.SetActive(false);
        Assert.Equal(new Vector2(220, 110), row.Size);
        Assert.Equal(0.55f, cells[2].Position.X, 1e-4f);
        cells[2].SetAsFirst();
        Assert.Equal(-0.55f, cells[2].Position.X, 1e-4f);
        layout.Enabled = false;
        cells[1].Owner.SetActive(true);
        Assert.Equal(-0.55f, cells[2].Position.X, 1e-4f);
    }

    [Fact]
    public void A_grid_breaks_its_rows_where_the_room_ends()
    {
        RectTransform grid = Element("grid", canvas);
        grid.Size = new Vector2(340, 100);
        grid.Owner.Add(new GridLayout { CellSize = new Vector2(100, 80), Spacing = 20, Alignment = Vector2.UnitY });
        grid.Owner.Add(new SizeFitter { Width = false });
        RectTransform[] cells = [.. Enumerable.Range(0, 5).Select(i => Element($"cell {i}", grid.Owner))];
        Assert.Equal(new Vector2(340, 180), grid.Size);
        Assert.Equal(new Vector2(-1.2f, 0.5f), cells[0].Position.XY(), Near);
        Assert.Equal(new Vector2(0, -0.5f), cells[4].Position.XY(), Near);
        Assert.Equal(new Vector2(100, 80), cells[4].Size);
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 1e-4f;

    static RectTransform Element(string name, SceneObject parent) => new SceneObject(name, parent, rect: true).RectTransform;
}
