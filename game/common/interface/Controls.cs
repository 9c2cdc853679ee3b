namespace Mollips;

/// <summary>Builds the controls of our windows from their drawings in assets/art/ui.</summary>
public static class Controls
{
    public static readonly Colour Milk = Colour.Parse("#FFFDF8"), Ink = Colour.Parse("#4A2A55");

    /// <summary>Lie below milk letters on teal and on honey.</summary>
    public static readonly Colour TealDeep = Colour.Parse("#2A8E8C"), HoneyDeep = Colour.Parse("#D9752E");

    /// <summary>For presses that more than one thing answers: it is heard once.</summary>
    public static SoundItem Click { get; } = Sounds.Effect("ui_button", minDelay: 0.1f);

    /// <summary>A canvas that fingers reach, in front of the main camera and above the house.</summary>
    public static SceneObject Canvas()
    {
        SceneObject holder = new("canvas", rect: true) { Layer = Layers.UI };
        Canvas canvas = holder.Add(new Canvas { SortingLayer = SortingLayers.ForeGround });
        holder.Add<RayCaster>();
        holder.Add(new UIScaler { scaler = canvas });
        return holder;
    }

    /// <summary>A round button with a picture on it; <paramref name="drawing"/> such as "ui/button-home".</summary>
    public static Button RoundButton(SceneObject parent, string drawing, Action? clicked = null)
    {
        SceneObject button = Element(drawing[(drawing.LastIndexOf('/') + 1)..], parent, new Vector2(96));
        return Assemble(button, Resources.Drawing(drawing), clicked);
    }

    /// <summary>A long button with a word on it, wide enough for the word.</summary>
    public static Button PillButton(SceneObject parent, string label, Action? clicked = null)
    {
        const float Size = 42, Width = 216, Ends = 84;
        Artwork? parts = Resources.Drawing("ui/button-pill");
        Button button = Assemble(Element(label, parent, new Vector2(Width, 96)), parts, clicked);
        Vector2 baseLine = parts?.Mark("label") ?? default;
        Text text = Write(button.Face!.Owner, baseLine, label, Size, Milk, TealDeep);
        Write(button.Pale!, baseLine, label, Size, Colour.Parse("#E9B892"));
        float more = MathF.Max(0, text.PreferredSize.X + Ends - Width);
        foreach (Image image in button.Owner.GetAllInChildren<Image>(includeInactive: true))
        {
            image.Edge = 40;
            image.RectTransform.Size += new Vector2(more, 0);
        }

        button.Owner.RectTransform.Size += new Vector2(more, 0);
        return button;
    }

    /// <summary>A sheet of any size with its title on a ribbon; content keeps 40 from its rim.</summary>
    public static SceneObject Panel(SceneObject parent, string title, Vector2 size)
    {
        SceneObject panel = Panel(parent, title, size, out Image ribbon);
        Text text = Write(ribbon.Owner, new Vector2(0, -0.08f), title, 42, Milk, HoneyDeep);
        ribbon.RectTransform.Size = ribbon.RectTransform.Size with { X = text.PreferredSize.X + (2 * ribbon.Edge) };
        return panel;
    }

    /// <summary>The same with the sign of the button that opens it, so that nobody has to read.</summary>
    /// <param name="sign">A button's drawing, such as "ui/button-advert".</param>
    public static SceneObject SignPanel(SceneObject parent, string sign, Vector2 size)
    {
        const float Height = 2;
        SceneObject panel = Panel(parent, sign[(sign.LastIndexOf('/') + 1)..], size, out _);
        SceneObject place = Element("sign", panel, Vector2.Zero).At(0, (size.Y / 2) + Height);
        foreach (string part in (string[])["base", "face", "icon"])
        {
            Image.Draw(place, Resources.Sprite($"{sign}/{part}")).TakesPointer = false;
        }

        return panel;
    }

    /// <summary>The same with a ribbon that is still empty.</summary>
    public static SceneObject Panel(SceneObject parent, string name, Vector2 size, out Image ribbon)
    {
        // The drawing's sheet and ribbon, which stretch between their ends.
        const float SheetWidth = 520, SheetHeight = 352, RibbonTop = 36, RibbonEdge = 76;
        SceneObject panel = Element(name, parent, size);
        Artwork? parts = Resources.Drawing("ui/panel");
        foreach (string part in (string[])["base", "sheet"])
        {
            Image image = Image.Draw(panel, parts?.Sprite(part));
            image.Edge = 66;
            image.RectTransform.Size += size - new Vector2(SheetWidth, SheetHeight);
            image.RectTransform.AnchoredPosition = new Vector2(0, part == "base" ? -14 : 0);
        }

        ribbon = Image.Draw(panel, parts?.Sprite("title"));
        ribbon.Edge = RibbonEdge;
        ribbon.RectTransform.AnchoredPosition = new Vector2(0, (size.Y / 2) + RibbonTop - (ribbon.RectTransform.Size.Y / 2));
        return panel;
    }

    /// <summary>The cross on a panel's corner.</summary>
    public static void CloseButton(SceneObject panel, Action close)
    {
        Button button = RoundButton(panel, "ui/button-close", () =>
        {
            SoundManager.Play(Click);
            close();
        });
        button.Owner.RectTransform.Anchor = Vector2.One;
        button.Owner.RectTransform.AnchoredPosition = new Vector2(-12, -12);
    }

    /// <summary>A bar from 0 to 1 with a knob to drag.</summary>
    public static Slider Slider(SceneObject parent, float width)
    {
        Artwork? parts = Resources.Drawing("ui/slider");
        SceneObject slider = Element("slider", parent, new Vector2(width, 96));
        slider.Add(new Image { Colour = Colour.Clear });
        Image track = Image.Draw(slider, parts?.Sprite("track"));
        track.Edge = 24;
        track.RectTransform.Size = track.RectTransform.Size with { X = width + 12 };
        Image fill = Image.Draw(slider, parts?.Sprite("fill"));
        fill.Edge = 17;
        fill.RectTransform.Anchor = fill.RectTransform.Pivot = new Vector2(0, 0.5f);
        fill.RectTransform.OwnSize = fill.RectTransform.OwnSize with { X = 0 };
        fill.RectTransform.AnchoredPosition = Vector2.Zero;
        Image knob = Image.Draw(slider, parts?.Sprite("knob"));
        return slider.Add(new Slider { Fill = fill.RectTransform, Handle = knob.RectTransform });
    }

    public static SliderToggle Switch(SceneObject parent, Action<bool>? changed = null)
    {
        Artwork? parts = Resources.Drawing("ui/switch");
        SceneObject holder = Element("switch", parent, new Vector2(132, 96));
        Image track = Image.Draw(holder, parts?.Sprite("track")), knob = Image.Draw(holder, parts?.Sprite("knob"));
        Image.Draw(knob.Owner, parts?.Sprite("rim"));
        return holder.Add(new SliderToggle
        {
            backgroundGraphic = track,
            movingGraphic = knob,
            OffColor = Colour.Parse("#FB8684"),
            OnColor = Colour.Parse("#7CCFC6"),
            offset = -10,
            clickSound = Sounds.Effect("ui_toggle"),
            onValueChanged = changed,
        });
    }

    /// <summary>Lets a button ask to be pressed: it glows and breathes.</summary>
    public static void Call(Component button, bool calls = true)
    {
        button.Get<Button>()?.Calls = calls;
        UIButtonScaler scaler = button.Get<UIButtonScaler>()!;
        scaler.idleAnimationTime = 1;
        scaler.idleScaleMin = 1.1f;
        if (scaler.idleAnimationEnabled = calls) scaler.StartIdleAnimation();
        else scaler.DisableIdleAnimation();
        if (button.Owner.Child("body/glow") is not { } glow) return;
        Tween.Cancel(glow);
        glow.SetActive(calls);
        if (calls) Tween.Alpha(glow.Get<Image>()!, 0.4f, 1).Ease(Ease.SineInOut).BackAndForth();
    }

    /// <summary>A word in the middle over a point of its base line, which is given in units as the marks of drawings are.</summary>
    public static Text Write(SceneObject parent, Vector2 baseLine, string value, float size, Colour colour, Colour? shadow = null)
    {
        SceneObject holder = Element(value, parent, Vector2.Zero);
        Text text = holder.Add(new Text { Value = value, Size = size, Colour = colour, Shadow = shadow, TakesPointer = false });
        holder.Transform.LocalPosition = new Vector3((baseLine * 100) + new Vector2(0, text.MiddleHeight), 0);
        return text;
    }

    /// <summary>Puts an effect on an element. It is drawn above the canvas, so it needs an order of its own there.</summary>
    public static Effect AddEffect(SceneObject parent, Template template, int order)
    {
        SceneObject effect = template.Copy(parent);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalScale = new Vector3(100);
        foreach (Effect part in effect.GetAllInChildren<Effect>(includeInactive: true))
        {
            (part.SortingLayer, part.SortingOrder) = (SortingLayers.ForeGround, order);
        }

        return effect.Get<Effect>()!;
    }

    public static SceneObject Element(string name, SceneObject parent, Vector2 size)
    {
        SceneObject element = new(name, parent, rect: true);
        element.RectTransform.Size = size;
        return element;
    }

    static Button Assemble(SceneObject button, Artwork? parts, Action? clicked)
    {
        // Whoever touches the rim still finds it there after the face has sunk under the finger.
        Element("touch", button, button.RectTransform.Size).Add(new Image());

        // What moves lies below the button itself, so that a scene may place and enlarge it at will.
        SceneObject body = Element("body", button, button.RectTransform.Size);
        if (parts?.Sprite("glow") is { } glow) Image.Draw(body, glow).Owner.SetActive(false);
        Image.Draw(body, parts?.Sprite("base"));
        SceneObject face = Element("face", body, button.RectTransform.Size);
        SceneObject pale = Element("pale", body, button.RectTransform.Size);
        pale.SetActive(false);
        Image.Draw(pale, parts?.Sprite("base.pale"));
        foreach (string part in (string[])["face", "icon"])
        {
            if (parts?.Sprite(part) is { } picture) Image.Draw(face, picture);
            if (parts?.Sprite(part + ".pale") is { } paleOne) Image.Draw(pale, paleOne);
        }

        button.Add(new UIButtonScaler { activeTransform = body.Transform, ScaleMin = 0.96f });
        return button.Add(new Button { Face = face.RectTransform, Pale = pale, Clicked = clicked });
    }
}
