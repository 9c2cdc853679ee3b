namespace Mollips;

/// <summary>Builds the shop: a stall in the hills with an owl behind the counter and a jar on it.</summary>
public static class ShopTemplate
{
    /// <param name="parent">Also holds the star bar, which is lifted above the shop.</param>
    public static ShopUI Build(SceneObject parent, RectTransform starBar)
    {
        const float KeeperSize = 1.12f;
        SceneObject window = Controls.Element("shop", parent, Vector2.Zero);
        window.RectTransform.Stretch();
        Image hills = Image.Draw(window, Resources.Sprite("start/hills/hills"));
        SceneObject stall = Controls.Element("stall", window, Vector2.Zero).At(0, -50);
        Artwork? parts = Resources.Drawing("ui/shop");
        foreach (string part in (string[])["shadow", "back"]) Image.Draw(stall, parts?.Sprite(part));
        Artwork? glass = Resources.Drawing("ui/star-jar");
        SceneObject glow = Image.Draw(At("jar"), glass?.Sprite("glow")).Owner;

        // Between the posts: a wing that is lifted high does not come out behind them.
        SceneObject inside = Controls.Element("inside", stall, new Vector2(660, 760));
        inside.RectTransform.ClipsContent = true;
        SceneObject owl = Controls.Element("owl", At("figure", KeeperSize, inside), new Vector2(200, 250));
        owl.RectTransform.Pivot = new Vector2(0.5f, 0);
        foreach (string part in (string[])["post-l", "post-r", "counter"]) Image.Draw(stall, parts?.Sprite(part));

        SceneObject jar = At("jar");
        SceneObject full = Controls.Element("full", jar, Vector2.Zero), few = Controls.Element("few", jar, Vector2.Zero);
        foreach (string part in (string[])["shadow", "stars.full"]) Image.Draw(full, glass?.Sprite(part));
        foreach (string part in (string[])["shadow", "stars"]) Image.Draw(few, glass?.Sprite(part));
        Image.Draw(jar, glass?.Sprite("jar"));
        Image.Draw(stall, parts?.Sprite("awning"));

        const float HalfBar = 80, Field = 120;
        SceneObject clock = At("time", 1.1f).At(-HalfBar, 0);
        Artwork? bar = Resources.Drawing("ui/counter-bar");
        foreach (Sprite part in bar?.Shown ?? []) Image.Draw(clock, part);
        Vector2 socket = (bar?.Mark("token") ?? default) * 100;
        Image.Draw(clock, parts?.Sprite("clock")).At(socket.X, socket.Y);
        Text time = Controls.Write(clock, bar?.Mark("number") ?? default, "00:00", 38, Controls.Milk);
        time.MostWidth = Field;

        ShopUI shop = window.Add(new ShopUI
        {
            ground = hills.RectTransform,
            stall = stall.RectTransform,
            currencySlider = starBar,
            freeRewardStar = full,
            fewStars = few,
            glow = glow,
            freeRewardButton = Controls.RoundButton(At("button"), "ui/button-stars").At(0, 0, scale: 1.5f),
            clock = clock,
            freeRewardTimerText = time,
            shopkeeper = owl.Add(new ShopPetAnimator
            {
                skeletonAnimation = owl.Add(new SkeletonGraphic("creature", "birds/owl")),
                idleAnimation = ShopUI.Calm,
                activeAnimation = new AnimationReference("creature", "reactions/bodyFrontShop01"),
                timerBaseDuration = 9,
                timerVariance = 4,
                touchedSound = Sounds.Effect("pet_happy"),
            }),
            uiClickSound = Sounds.Effect("ui_button"),
        });
        shop.freeRewardButton.Clicked = shop.OnClickFreeReward;
        jar.Add(new Button { Clicked = shop.OnClickFreeReward });
        jar.Add(new Rattle
        {
            IsClosed = () => clock.IsActive,
            Lock = jar.Transform,
            Degrees = 5,
            Sound = Sounds.Effect("ui_refuse"),
            Lead = () => Rattle.Shake(clock.Transform, degrees: 5),
        });
        shop.freeRewardButton.Owner.Child("body/glow")?.SetActive(true);
        Controls.RoundButton(window, "ui/button-close", shop.OnClickClose).At(-74, -74, corner: Vector2.One);
        hills.Owner.Add(new Button { Clicked = shop.Open });
        return shop;

        SceneObject At(string mark, float scale = 1, SceneObject? on = null)
        {
            Vector2 place = (parts?.Mark(mark) ?? default) * 100;
            return Controls.Element(mark, Controls.Element("place", on ?? stall, Vector2.Zero).At(place.X, place.Y), Vector2.Zero).At(0, 0, scale);
        }
    }
}
