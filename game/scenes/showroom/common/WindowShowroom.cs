namespace Mollips.Showroom;

/// <summary>Windows that open one at a time, with all buttons, a slider and a long list in them.</summary>
static class WindowShowroom
{
    static readonly string[] buttons =
    [
        "home", "close", "back", "next", "play", "pause", "settings", "eggs", "minigames", "decorate", "shop", "stickers", "advert",
        "information", "privacy",
    ];

    public static void Build()
    {
        Stage.Camera();
        new SceneObject("windows").Add<UIManager>();
        SceneObject canvas = InterfaceTemplate.Build();

        Image ground = Image.Draw(canvas, Resources.Sprite("showroom/cards/ground"));
        ground.RectTransform.AnchoredPosition = Vector2.Zero;

        Window levels = AddWindow(canvas, "Sounds", new Vector2(620, 420));
        Slider slider = Controls.Slider(levels.Owner, 380);
        slider.SetSilently(0.7f);
        slider.Owner.RectTransform.AnchoredPosition = new Vector2(0, 40);
        Controls.Switch(levels.Owner, on => slider.IsInteractable = on).Owner.RectTransform.AnchoredPosition = new Vector2(-90, -90);
        Controls.Switch(levels.Owner).Owner.RectTransform.AnchoredPosition = new Vector2(90, -90);

        Window all = AddWindow(canvas, "Everything", new Vector2(900, 560));
        SceneObject grid = Controls.Element("grid", all.Owner, new Vector2(800, 400));
        grid.RectTransform.AnchoredPosition = new Vector2(0, -20);
        grid.Add(new GridLayout { CellSize = new Vector2(120), Spacing = 10 });
        foreach (string name in buttons) Controls.RoundButton(Controls.Element(name, grid, new Vector2(120)), $"ui/button-{name}");

        Opener("settings", -120, levels);
        Opener("eggs", 0, all);
        Opener("information", 120, CreditsUI.Build(canvas));

        void Opener(string button, float x, UserInterfaceBase window) =>
            Controls.RoundButton(canvas, $"ui/button-{button}", window.Open).Owner.RectTransform.AnchoredPosition = new Vector2(x, -370);
    }

    static Window AddWindow(SceneObject canvas, string title, Vector2 size)
    {
        SceneObject panel = Controls.Panel(canvas, title, size);
        Window window = panel.Add<Window>();
        Controls.CloseButton(panel, window.Close);
        return window;
    }

    sealed class Window : UserInterfaceBase
    {
        protected override void Start()
        {
            Transform.LocalScale = new Vector3(0, 0, 1);
            Owner.SetActive(false);
        }
    }
}
