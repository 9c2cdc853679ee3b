namespace Mollips.DecorateMode;

/// <summary>Builds what decorate mode consists of: its controller, the buttons in the rooms, and the window with the list.</summary>
static class DecorateTemplate
{
    const float ListWidth = 577, ListHeight = 784, Beyond = 125;

    /// <summary>On a wall a pale pattern is large. In the list it would look as if it could not be had.</summary>
    static readonly Material fullColour = new(HouseShaders.Swatch);

    static readonly StateMachine pressing = new StateMachine()
        .State("rests").To("appears").On("Enable").To("goes down").If("Press").To("settles").On("Deselect")
        .State("appears", new Motion(0.3f).Scale("", (0, 0, 0), (0.2f, 1.1f, 1.1f), (0.3f, 1, 1))).To("rests").AtEnd()
        .State("goes down", new Motion(0.08f).Scale("", (0, 1, 1), (0.08f, 0.92f, 0.92f))).To("rests").IfNot("Press").Blend(0.1f)
        .State("settles", new Motion(0.15f).Scale("", (0, 1.08f, 1.08f), (0.15f, 1, 1))).To("rests").AtEnd();

    static readonly Template roomButton = new("decorate button", static () =>
    {
        const float Size = 1.1f;
        SceneObject button = new("decorate button");
        button.Transform.LocalScale = new Vector3(Size);
        button.Add(new CircleCollider2D { Radius = 0.55f, IsTrigger = true });
        button.Add(new DecoratableButton
        {
            renderer = button.Add(new SpriteRenderer { SortingLayer = SortingLayers.ForeGround, SortingOrder = -1 }),
            animator = button.Add(new Animator(pressing)),
        });
        return button;
    });

    static readonly Template tab = new("tab", static () =>
    {
        SceneObject button = new("tab", rect: true);
        button.RectTransform.Size = new Vector2(108, 92);
        Image.Draw(button, Resources.Sprite("ui/tabs/tab"));
        Controls.Element("icon", button, new Vector2(50)).At(30, 0).Add(new Image { KeepsAspect = true, TakesPointer = false });
        button.Add(new Button());
        return button;
    });

    public static void BuildController() => new SceneObject("decorating").Add(new DecorationController
    {
        wallButtonSprite = Resources.Sprite("ui/decorate/wall"),
        wallButtonSelectedSprite = Resources.Sprite("ui/decorate/wall.selected"),
        floorButtonSprite = Resources.Sprite("ui/decorate/floor"),
        floorButtonSelectedSprite = Resources.Sprite("ui/decorate/floor.selected"),
        decoratableButtonPrefab = roomButton,
        allParameters = DecorationOptions.All,
        transitionDuration = 2,
        clickSound = Sounds.Effect("ui_button"),
    });

    public static DecorateModePopUp BuildWindow(SceneObject parent)
    {
        SceneObject window = Controls.Element("decorating", parent, Vector2.Zero);
        window.RectTransform.Stretch();
        SceneObject list = Controls.Element("list", window, new Vector2(ListWidth, ListHeight));
        list.RectTransform.Pivot = new Vector2(0, 0.5f);
        list.At(0, 0, corner: new Vector2(0, 0.5f));
        SceneObject tabs = Controls.Element("tabs", list, new Vector2(108, 0)).At(4, 0, corner: new Vector2(1, 0.5f));
        tabs.Add(new StackLayout { IsVertical = true, Spacing = 20, Alignment = new Vector2(0.5f) });
        Image tray = Image.Draw(list, Resources.Sprite("ui/tray/tray"));
        tray.Edge = 60;
        tray.Owner.Tag = DecorationTouchController.SwipeTag;
        tray.RectTransform.Size = new Vector2(ListWidth, ListHeight + 18);
        tray.At(0, -9);
        Image sign = Controls.Element("sign", list, new Vector2(96)).At(Beyond / 2, ListHeight / 2).Add(new Image { TakesPointer = false });
        SceneObject light = Controls.Element("light", list, Vector2.Zero);
        Image.Draw(light, Resources.Sprite("ui/tabs/tab.now"));
        Button close = Controls.RoundButton(window, "ui/button-close").At(-74, -74, corner: Vector2.One);
        DecorateModePopUp popUp = window.Add(new DecorateModePopUp
        {
            categoryTabUIPrefab = tab,
            wallTabs = [.. DecorationOptions.Walls.Select(page => BuildPage(list, page, "roll"))],
            floorTabs = [.. DecorationOptions.Floors.Select(page => BuildPage(list, page, "slab"))],
            closeButtonRectTransform = close.Owner.RectTransform,
            mainWindow = list.RectTransform,
            tabRectTransform = tabs.RectTransform,
            tabLight = light.RectTransform,
            sign = sign,
            uiClickSound = Controls.Click,
        });
        close.Clicked = popUp.ButtonClose;
        return popUp;
    }

    /// <param name="frame">What the pattern hangs in.</param>
    static DecorateModePopUp.Tab BuildPage(SceneObject list, DecorationPage options, string frame)
    {
        const int Columns = 2;
        const float StepX = 206, StepY = 218;
        SceneObject page = Controls.Element("page", list, Vector2.Zero).At(Beyond / 2, 0);
        for (int i = 0; i < options.Options.Length; i++)
        {
            SceneObject button = BuildOption(page, options.Options[i], frame);
            button.At(((i % Columns) - 0.5f) * StepX, (1 - (i / Columns)) * StepY);
        }

        return new DecorateModePopUp.Tab(Resources.Sprite(options.Icon), page);
    }

    static SceneObject BuildOption(SceneObject page, DecorationParameterSO option, string frame)
    {
        SceneObject button = Controls.Element(option.Tag, page, new Vector2(190, 200));
        bool isRoll = frame == "roll";
        Image pattern = Controls.Element("pattern", button, new Vector2(150, isRoll ? 156 : 112))
            .Add(new Image { Material = isRoll ? fullColour : Material.Standard });
        Image.Draw(button, Resources.Sprite("ui/decorate/" + frame));
        SceneObject advert = Controls.Element("advert", button, Vector2.Zero).At(58, -70, scale: 0.6f);
        foreach (string part in (string[])["base", "face", "icon"]) Image.Draw(advert, Resources.Sprite("ui/button-advert/" + part));
        button.Add(new UIButtonScaler { ScaleMin = 0.94f });
        button.Add(new DecorationUIButton { parameterSet = option, textureImage = pattern, adLockImage = advert });
        return button;
    }
}
