using Mollips.DecorateMode;
using Mollips.StickerBook;

namespace Mollips;

/// <summary>Builds the buttons and the star bar of the house, and the windows that they open.</summary>
public static class HouseUITemplate
{
    /// <summary>From the edges of the screen to the first button.</summary>
    public const float Margin = 60;

    /// <summary>From one button to the next.</summary>
    const float Step = 112;

    /// <summary>Pops out on the shop's button, and hops to call the player.</summary>
    static readonly StateMachine jarHint = new StateMachine()
        .State("away", new Motion(0.1f).Scale("", (0, 0, 0))).To("there").If("Show").Blend(0.3f)
        .State("there", new Motion(0.1f).Scale("", (0, 1, 1))).To("away").IfNot("Show").Blend(0.2f).To("calls").If("Call").Blend(0.2f)
        .State("calls", new Motion(2.4f, loops: true)
            .Move("", (0, 0, 0), (0.15f, 0, 32), (0.3f, 0, 0), (0.42f, 0, 14), (0.54f, 0, 0), (2.4f, 0, 0))
            .Scale("", (0, 1.08f, 0.92f), (0.15f, 0.95f, 1.06f), (0.32f, 1.06f, 0.94f), (0.54f, 1, 1), (2.3f, 1, 1), (2.4f, 1.08f, 0.92f)))
        .To("away").IfNot("Show").Blend(0.2f).To("there").IfNot("Call").Blend(0.2f);

    static readonly Vector2 upperLeft = new(0, 1), upperRight = Vector2.One, lowerLeft = Vector2.Zero;

    /// <param name="screen">What buttons and windows stand on.</param>
    public static HouseUI Build(SceneObject screen)
    {
        // The house answers for itself while it takes touches.
        screen.Get<TouchEcho>()!.IsAnswered = static _ => TouchControls.Instance is { touchesEnabled: true };
        SceneObject hud = Controls.Element("house buttons", screen, Vector2.Zero);
        hud.RectTransform.Stretch();
        SceneObject left = Corner("left buttons", hud, upperLeft), right = Corner("right buttons", hud, upperRight);
        SceneObject stars = Corner("stars", hud, upperLeft);
        SceneObject stickers = Place("stickers", left, Margin + Step, -Margin);
        SceneObject windows = Controls.Element("windows", screen, Vector2.Zero);
        windows.RectTransform.Stretch();
        WindowVeil.Add(windows);
        SceneObject below = Corner("way out", windows, lowerLeft), pause = Corner("pause", screen.Transform.Parent!.Owner, upperRight);
        SceneObject smallPanels = WindowEnlarger.AddPlace(windows, 840);
        SettingsPopUpUI settings = SettingsTemplate.Build(smallPanels);
        SceneObject panels = WindowEnlarger.AddPlace(windows, 1300);
        DecorateModePopUp decorating = DecorateTemplate.BuildWindow(windows);
        CurrencySlider starBar = BuildStarBar(stars);
        starBar.houseWatchAdUI = WatchAdTemplate.Build(smallPanels);
        HouseUI house = hud.Add(new HouseUI
        {
            corners = [left.RectTransform, stars.RectTransform, right.RectTransform, below.RectTransform, pause.RectTransform],
            eggsButton = Place("eggs", left, Margin, -Margin, OpenCreatures),
            minigamesButton = Place("minigames", right, -Margin - (2 * Step), -Margin, OpenMinigames),
            decorateButton = Place("decorate", right, -Margin - (3 * Step), -Margin, decorating.Open),
            shopButton = Place("shop", right, -Margin - Step, -Margin, static () => ShopUI.Instance?.Open()),
            settingsButton = Place("settings", right, -Margin, -Margin, settings.Open),
            backToStartButton = Place("home", below, Margin, Margin),
            stickerBookButton = stickers,
            currencySlider = starBar,
            uiClickSound = Sounds.Effect("ui_button"),
            iconFliesSound = Sounds.Effect("star_fly"),
        });
        PetsHintTemplate.AddTo(house.eggsButton);
        starBar.shopFreeRewardHint = AddJar(house.shopButton);
        house.backToStartButton.Get<Button>()!.Clicked = house.StartScene;
        stickers.Get<Button>()!.Clicked = StickerBookTemplate.Build(WindowEnlarger.AddPlace(windows, 1560), stickers).Open;
        PetsCollectionTemplate.Build(panels);
        ShopTemplate.Build(hud, stars.RectTransform);
        EggSkipTemplate.Build(panels);
        StoryPauseTemplate.Build(pause, smallPanels);
        MinigameWindowTemplate.Build(panels);
        PurchaseTemplate.Build(windows, screen);
        StoryPaymentTemplate.Build(windows, screen, DrawingsSelectionTemplate.Build(windows, screen), Currencies.Token, Currencies.Star);
        HatShelfTemplate.BuildShelf(windows);
        HatchingTemplate.Build(windows, stickers.RectTransform);
        return house;

        static void OpenCreatures()
        {
            HouseUI.Instance?.PlayUIClickSound();
            PetsCollectionUI.Instance?.Open();
        }

        static void OpenMinigames()
        {
            HouseUI.Instance?.PlayUIClickSound();
            Scenes.Find<MinigamePopUpUI>()?.Open();
        }

        static SceneObject Corner(string name, SceneObject parent, Vector2 corner) =>
            Controls.Element(name, parent, Vector2.Zero).At(0, 0, corner: corner);

        static SceneObject Place(string button, SceneObject corner, float x, float y, Action? clicked = null) =>
            Controls.RoundButton(corner, "ui/button-" + button, clicked).Owner.At(x, y);
    }

    /// <summary>Stars fill it from the left towards the socket in which tokens are kept.</summary>
    static CurrencySlider BuildStarBar(SceneObject parent)
    {
        Artwork? parts = Resources.Drawing("ui/star-bar");
        SceneObject bar = Controls.Element("star bar", parent, new Vector2(322, 96)).At(308, -Margin);
        Image.Draw(bar, parts?.Sprite("track"));

        // The fill reaches from the star to the socket, and a little of it always shows under the star.
        const float Left = -145, Length = 215, Hidden = 12;
        SceneObject way = Controls.Element("way", bar, new Vector2(Length, 28)).At(Left + (Length / 2), 1);
        SceneObject range = Controls.Element("range", way, Vector2.Zero);
        range.RectTransform.Stretch(left: Hidden);
        Image fill = Image.Draw(range, parts?.Sprite("fill"));
        fill.Edge = 17;
        fill.TakesPointer = false;
        fill.RectTransform.AnchorMin = Vector2.Zero;
        fill.RectTransform.AnchorMax = Vector2.UnitY;
        fill.RectTransform.OffsetMin = new Vector2(-Hidden, 0);
        fill.RectTransform.OffsetMax = Vector2.Zero;
        Effect filling = Controls.AddEffect(range, Effects.Filling, 15);

        Image star = Image.Draw(bar, Resources.Sprite("ui/currencies/star"));
        star.RectTransform.AnchoredPosition = (parts?.Mark("star") ?? default) * 100;
        star.Transform.LocalScale = new Vector3(0.94f);

        SceneObject socket = Controls.Element("tokens", bar, new Vector2(94));
        Vector2 middle = (parts?.Mark("token") ?? default) * 100;
        socket.RectTransform.AnchoredPosition = middle;
        Image.Draw(socket, parts?.Sprite("socket")).RectTransform.AnchoredPosition -= middle;
        Image token = Image.Draw(socket, Resources.Sprite("ui/currencies/reward"));
        Image badge = Image.Draw(socket, parts?.Sprite("badge"));
        badge.RectTransform.AnchoredPosition -= middle;
        badge.Edge = 19;
        Text number = Controls.Write(badge.Owner, new Vector2(0, -0.08f), "0", 24, Controls.Milk);
        SceneObject advert = Controls.RoundButton(bar, "ui/button-advert", static () => HouseWatchAdUI.Instance?.Open()).At(-60, -88).Owner;
        advert.SetActive(false);
        return bar.Add(new CurrencySlider
        {
            GetCoinsButton = advert,
            currencySlider = range.Add(new Slider { Fill = fill.RectTransform, IsInteractable = false }),
            currencySlot = socket.Add(new InventoryItemUI { itemImage = token, itemCountImage = badge, Text = number }),
            fillRect = range.RectTransform,
            mainCurrencyRect = socket.RectTransform,
            sliderFillParticle = filling,
            rewardCurrencyEarnedParticle = Controls.AddEffect(socket, Effects.Earned, 15),
            currencyRewardIsGeneratedSound = Sounds.Effect("star_appear"),
            currencyFliesToBarSound = Sounds.Effect("star_fly"),
            refuseSound = Sounds.Effect("ui_refuse"),
        });
    }

    /// <summary>The shop has stars to give away: a full bag of them sits on its button.</summary>
    static Animator AddJar(SceneObject shopButton)
    {
        SceneObject jar = Controls.Element("free stars", Controls.Element("place", shopButton, Vector2.Zero).At(-30, -30, scale: 0.28f), Vector2.Zero);
        foreach (Sprite part in Resources.Drawing("ui/star-bag")?.Shown ?? []) Image.Draw(jar, part).TakesPointer = false;
        return jar.Add(new Animator(jarHint));
    }
}
