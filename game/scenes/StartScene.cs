using Quillotar;

namespace Mollips;

/// <summary>The title screen: a house that looks like a Mollip, and four Mollips in front of it who cannot wait.</summary>
static class StartScene
{
    public static void Build()
    {
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(0, 0, -20);
        camera.Add(new Camera { Size = 4.5f });
        camera.Add<SoundSource>();

        new SceneObject("touches").Add<TouchControls>();
        SceneObject screen = InterfaceTemplate.Build();
        Image picture = AddPicture(screen);
        AddFigure(screen, new(new(-622, -250), new(-610, -165), 1.2f), "creature", "animals/bunny", "idle/bodyFrontIdle03", "idle/bodyFrontLoveQA");
        AddFigure(screen, new(new(-328, -330), new(-420, -325), 1.45f), "creature", "animals/cat", "idle/bodyFrontIdle01", "reactions/bodyFrontShop01");
        AddFigure(screen, new(new(664, -215), new(605, -150), 1.15f), "creature", "birds/owl", "idle/bodyFrontIdle02", "reactions/bodyFrontWin02");
        AddFigure(screen, new(new(385, -300), new(450, -300), 1.35f), "creature", "animals/dragon", "idle/bodyFrontIdle03", "reactions/bodyFrontWin03");
        AddFigure(screen, new(new(190, -385), new(265, -405), 0.66f), "egg", "eggs/cat egg", "egg/idle01", "egg/ready01");

        StartUI start = screen.Add(new StartUI
        {
            panelAd = new SceneObject("panel advert").Add(new PanelAdController { autoShow = false }),
            backGround = picture.RectTransform,
            backgroundImage = picture,
            logo = AddName(screen),
            uiClickSound = Sounds.Effect("ui_button_big"),
            introSoundtrackIntro = Sounds.Music("music_start_intro"),
            introSoundtrackLoop = Sounds.Music("music_start"),
        });
        Button play = Controls.RoundButton(screen, "ui/button-play", start.Play);
        play.Owner.Add(new TitlePlace(new(0, -300), new(0, -355), 1.8f));
        Controls.Call(play);
        Button information = Controls.RoundButton(screen, "ui/button-information", start.Privo);
        information.Clicked += start.ShowCredits;
        PlaceInCorner(information, new Vector2(-90, 80));
        Button privacy = Controls.RoundButton(screen, "ui/button-privacy", start.PrivacyPolicy);
        PlaceInCorner(privacy, new Vector2(-210, 80));
        start.privacyButton = privacy.Owner;
        WindowVeil.Add(screen);
    }

    static SceneObject AddName(SceneObject screen)
    {
        SceneObject name = Controls.Element("logo", screen, Vector2.Zero);
        name.Add(new TitlePlace(new(0, 232), new(0, 290), 0.86f));
        SkeletonGraphic letters = name.Add(new SkeletonGraphic("title", "title") { TakesPointer = false });
        letters.Skeleton.State.Set(0, "in01", loop: false);
        letters.Skeleton.State.Queue(0, "idle01", loop: true);
        return name;
    }

    static void PlaceInCorner(Button button, Vector2 position)
    {
        button.Owner.RectTransform.Anchor = new Vector2(1, 0);
        button.Owner.RectTransform.AnchoredPosition = position;
    }

    /// <summary>The house stands on its hill however large the picture becomes.</summary>
    static Image AddPicture(SceneObject screen)
    {
        Image hills = Image.Draw(screen, Resources.Sprite("start/hills/hills"));
        Image home = Image.Draw(hills.Owner, Resources.Sprite("start/home/home"));
        home.TakesPointer = false;
        const float Shrink = 0.66f;
        Rect place = home.Sprite?.Rect ?? default, ground = hills.Sprite?.Rect ?? new Rect(0, 0, 1, 1);
        Vector2 corner = (place.Min * Shrink) + new Vector2(0, -1.56f) - ground.Min, size = new(ground.Width, ground.Height);
        home.RectTransform.AnchorMin = corner / size;
        home.RectTransform.AnchorMax = (corner + (new Vector2(place.Width, place.Height) * Shrink)) / size;
        home.RectTransform.OffsetMin = home.RectTransform.OffsetMax = Vector2.Zero;
        return hills;
    }

    /// <summary>Somebody on the grass who rests, and every now and then does something nice.</summary>
    static void AddFigure(SceneObject screen, TitlePlace feet, string skeleton, string skin, string rest, string trick)
    {
        SceneObject place = Controls.Element(skin, screen, Vector2.Zero);
        place.Add(feet);
        Image shadow = Image.Draw(place, Resources.Sprite("creatures/shadow/shadow.white"));
        (shadow.Colour, shadow.TakesPointer) = (Colour.Parse("#2F8677"), false);
        Vector2 body = new(240, 300);
        Controls.Element("body", place, body).At(0, body.Y / 2).Add(new Image { Colour = Colour.Clear });
        SceneObject holder = Controls.Element("figure", place, Vector2.Zero);
        SkeletonGraphic figure = holder.Add(new SkeletonGraphic(skeleton, skin) { TakesPointer = false });
        figure.Skeleton.State.Set(0, rest, loop: true);
        place.Add(new ShopPetAnimator
        {
            skeletonAnimation = figure,
            idleAnimation = new AnimationReference(skeleton, rest),
            activeAnimation = new AnimationReference(skeleton, trick),
            timerBaseDuration = 9,
            timerVariance = 4,
            timer = Chance.Range(2f, 8f),
            touchedSound = Sounds.Effect(skeleton == "egg" ? "egg_wiggle" : "pet_happy"),
        });
    }
}
