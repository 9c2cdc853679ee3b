namespace Mollips.PetsRacing;

/// <summary>Builds what lies over the river: buttons, counters, and the way to the finish.</summary>
sealed class RaceScreenTemplate
{
    /// <summary>Where the portrait's feet are in its boat.</summary>
    const float Seat = -17, PortraitSize = 0.36f;

    static readonly Vector2 upperLeft = new(0, 1), upperMiddle = new(0.5f, 1), lowerRight = new(1, 0);

    /// <summary>The part of the HUD with the buttons.</summary>
    readonly SceneObject edges;

    public RaceScreenTemplate(SceneObject screen)
    {
        // Behind the buttons: in a narrow window it reaches them, and a prize flies to one.
        BoosterRewardUI wheel = RewardWheelTemplate.Build(CloseUp.Of(screen), static wheel => new BoosterRewardUI { wheel = wheel });
        Hud = Controls.Element("hud", screen, Vector2.Zero);
        Hud.RectTransform.Stretch();
        Hud.Add<FullWidth>();
        SceneObject areas = AddAreas();
        edges = CloseUp.OfEdges(Hud);
        Controls.RoundButton(edges, "ui/button-home", static () => GameManager.Instance!.ExitMiniGame()).At(80, -78, corner: upperLeft);
        Way = AddWay();
        (SceneObject counter, Stars, Star) = AddCounter(Hud);
        counter.At(0, 0, corner: Vector2.One);
        Tokens = AddTokenMeter();
        Buttons = Hud.Add(new PetsRacingUI
        {
            clickableArea = areas,
            way = Way.Transform.Parent!.Owner.RectTransform,
            counter = counter.RectTransform,
            buttonUp = AddArrow("UpArrow", "race/button-up", -88, 174, room: new Vector2(230)),
            buttonDown = AddArrow("DownArrow", "race/button-down", -218, 90, room: new Vector2(72, 150)),
            boosters =
            [
                AddBooster("paddle", 222, static boosters => boosters.UsePaddleBooster()),
                AddBooster("spring", 340, static boosters => boosters.UseSpringBooster()),
                AddBooster("stars", 458, static boosters => boosters.UseCoinGeneratorBooster()),
            ],
            boosterRewardUI = wheel,
            visualItemCollectedToBarSound = Sounds.Effect("star_land"),
        });
        Sign = AddSign(screen);
        (Hand, Arrows) = AddHint();
    }

    /// <summary>A rival on the way to the finish.</summary>
    public static Template RivalBoat { get; } = new("rival boat", () =>
    {
        SceneObject boat = new("", rect: true);
        FillBoat(boat, "rival", "picture", 0.92f);
        return boat;
    });

    public SceneObject Hud { get; }

    public PetsRacingUI Buttons { get; }

    public Slider Way { get; }

    public Text Stars { get; }

    public Image Star { get; }

    public Image Tokens { get; }

    /// <summary>Shows until the race is set up.</summary>
    public SceneObject Sign { get; }

    /// <summary>Presses the two buttons of the leaps, one after the other.</summary>
    public SceneObject Hand { get; }

    /// <summary>Above and below the runner.</summary>
    public SceneObject Arrows { get; }

    /// <summary>A star with a number beside it.</summary>
    public static (SceneObject Counter, Text Number, Image Icon) AddCounter(SceneObject parent)
    {
        Artwork? parts = Resources.Drawing("ui/counter-bar");
        SceneObject counter = Controls.Element("counter", parent, Vector2.Zero);
        Image.Draw(counter, parts?.Sprite("bar"));
        Image.Draw(counter, parts?.Sprite("socket"));
        Image icon = Image.Draw(counter, Resources.Sprite("ui/currencies/star"));
        return (counter, Controls.Write(counter, parts?.Mark("number") ?? default, "0", 42, Controls.Milk), icon);
    }

    /// <summary>A creature that looks out of a boat.</summary>
    static void FillBoat(SceneObject boat, string drawing, string portraitName, float scale)
    {
        Artwork? parts = Resources.Drawing("race/progress");
        boat.Transform.LocalScale = new Vector3(scale);
        Image.Draw(boat, parts?.Sprite(drawing + "-back"));
        Controls.Element(portraitName, boat, Vector2.Zero).At(0, Seat, PortraitSize).Add(new Image());
        Image.Draw(boat, parts?.Sprite(drawing));
    }

    /// <summary>Large areas that nobody sees, above and below the runner.</summary>
    SceneObject AddAreas()
    {
        SceneObject areas = Controls.Element("areas", Hud, Vector2.Zero);
        AddArea("UpClickableArea", lowerEnd: 0);
        AddArea("DownClickableArea", lowerEnd: 1);
        return areas;

        void AddArea(string name, float lowerEnd)
        {
            SceneObject area = Controls.Element(name, areas, new Vector2(8000, 2000));
            area.RectTransform.Pivot = new Vector2(0.5f, lowerEnd);
            area.Add(new Image { Colour = Colour.Clear });
            area.Add(new Button());
        }
    }

    Slider AddWay()
    {
        Artwork? parts = Resources.Drawing("race/progress");
        Vector2 start = (parts?.Mark("start") ?? default) * 100, end = (parts?.Mark("end") ?? default) * 100;
        SceneObject bar = Controls.Element("way", Hud, Vector2.Zero).At(0, 0, corner: upperMiddle);
        Image.Draw(bar, parts?.Sprite("track"));
        SceneObject stream = AddRange("stream");
        Image fill = Image.Draw(stream, parts?.Sprite("fill"));
        float hidden = (fill.RectTransform.Size.X - (end.X - start.X)) / 2;
        fill.Edge = 16;
        fill.RectTransform.AnchorMin = Vector2.Zero;
        fill.RectTransform.AnchorMax = Vector2.UnitY;
        fill.RectTransform.OffsetMin = new Vector2(-hidden, 0);
        fill.RectTransform.OffsetMax = Vector2.Zero;
        Image.Draw(bar, parts?.Sprite("goal"));
        SceneObject boats = AddRange("boats"), boat = Controls.Element("boat", boats, Vector2.Zero);
        FillBoat(boat, "boat", "HandlePlayer", 1.06f);
        return boats.Add(new Slider { Fill = fill.RectTransform, Handle = boat.RectTransform, IsInteractable = false });

        SceneObject AddRange(string name)
        {
            SceneObject range = Controls.Element(name, bar, new Vector2(end.X - start.X, 32));
            range.RectTransform.AnchoredPosition = (start + end) / 2;
            return range;
        }
    }

    /// <summary>Each quarter that fills is a sail of the pinwheel.</summary>
    Image AddTokenMeter()
    {
        Artwork? parts = Resources.Drawing("race/token-meter");
        SceneObject meter = Controls.Element("tokens", edges, Vector2.Zero).At(92, 94, corner: Vector2.Zero);
        Image.Draw(meter, parts?.Sprite("socket"));
        Image fill = Image.Draw(meter, parts?.Sprite("fill"));
        fill.FillsRound = true;
        Image.Draw(meter, parts?.Sprite("hub"));
        return fill;
    }

    /// <summary>The button itself pulses, so its size on the screen is that of a holder.</summary>
    /// <param name="room">In so much around it a finger means the button, not the water below the runner.</param>
    SceneObject AddArrow(string name, string drawing, float x, float y, Vector2 room)
    {
        SceneObject holder = Controls.Element(name + " holder", edges, Vector2.Zero).At(x, y, scale: 1.36f, corner: lowerRight);
        SceneObject button = Controls.RoundButton(holder, drawing).Owner;
        button.Name = name;
        Controls.Element("room", button, room).Add(new Image { Colour = Colour.Clear });
        return button;
    }

    (SceneObject, Text) AddBooster(string name, float x, Action<BoosterController> use)
    {
        string drawing = "race/button-" + name;
        Button button = Controls.RoundButton(edges, drawing, () => use(GameManager.Instance!.boosterController));
        button.At(x, 92, corner: Vector2.Zero);
        return (button.Owner, BoosterBadge.AddTo(button, Resources.Drawing(drawing)));
    }

    (SceneObject Hand, SceneObject Arrows) AddHint()
    {
        SceneObject arrows = Controls.Element("arrows", Hud, Vector2.Zero);
        AddArrow("up", 152);
        AddArrow("down", -78);
        SceneObject hint = Controls.Element("hint", edges, Vector2.Zero).At(0, 0, corner: lowerRight);
        SceneObject hand = Controls.Element("hand", hint, Vector2.Zero);
        Image.Draw(hand, Resources.Sprite("ui/hand/hand")).TakesPointer = false;
        hand.Add(new ScriptedAnimation
        {
            hintHand = hand.RectTransform,
            hintArrows = arrows,
            hintTopPos = AddPlace("top", -76, 160),
            hintMidPos = AddPlace("middle", -196, 190),
            hintBottomPos = AddPlace("bottom", -206, 96),
        });
        hand.SetActive(false);
        arrows.SetActive(false);
        return (hand, arrows);

        RectTransform AddPlace(string name, float x, float y) => Controls.Element(name, hint, Vector2.Zero).At(x, y).RectTransform;

        void AddArrow(string way, float y)
        {
            SceneObject arrow = Controls.Element(way, arrows, Vector2.Zero).At(0, y);
            Image.Draw(arrow, Resources.Sprite($"race/button-{way}/icon")).TakesPointer = false;
        }
    }

    static SceneObject AddSign(SceneObject screen)
    {
        Artwork? parts = Resources.Drawing("race/tap");
        SceneObject sign = Controls.Element("tap", screen, Vector2.Zero).At(286, 50, scale: 1.1f);
        foreach (Sprite part in parts?.Shown ?? []) Image.Draw(sign, part).TakesPointer = false;
        SceneObject tip = Controls.Element("tip", sign, Vector2.Zero);
        tip.RectTransform.AnchoredPosition = (parts?.Mark("tip") ?? default) * 100;
        Image.Draw(tip, Resources.Sprite("ui/hand/hand")).TakesPointer = false;
        return sign;
    }
}
