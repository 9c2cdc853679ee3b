namespace Mollips;

/// <summary>Builds the bubble with ways to a token: games that pay stars, and an ad where there are any.</summary>
public static class PurchaseTemplate
{
    /// <param name="screen">What the bubble must stay on.</param>
    public static ItemPurchasePopUp Build(SceneObject parent, SceneObject screen)
    {
        const float MissingSize = 1.5f, MissingStep = 96;
        SceneObject bubble = Controls.Element("purchase", parent, Vector2.Zero);
        Vector2 starsSize = new(320, 140);
        (RectTransform body, RectTransform arrow, RectTransform shade) = BuildBubble(bubble, starsSize);
        SceneObject games = Controls.Element("games", body.Owner, Vector2.Zero).At(0, 0, corner: new Vector2(0, 0.5f));
        List<MinigamePanelUI> panels = [];
        foreach (Minigame minigame in Enum.GetValues<Minigame>())
        {
            MinigamePanelUI panel = MinigameWindowTemplate.BuildPanel(games, minigame);
            Image.Draw(panel.life, Resources.Sprite("ui/currencies/star")).At(137, -90, 1.2f).TakesPointer = false;
            panels.Add(panel);
        }

        SceneObject stars = Controls.Element("stars", body.Owner, starsSize).At(starsSize.X / 2, 0, corner: new Vector2(0, 0.5f));
        for (int i = -1; i <= 1; i++) Image.Draw(stars, Resources.Sprite("ui/currencies/star")).At(i * MissingStep, 0, MissingSize);

        // It sits a little inside the corner: over the first box of the house the bubble touches the edge of the screen.
        SceneObject missing = Controls.Element("missing", body.Owner, Vector2.Zero).At(10, 0, scale: 0.85f, corner: new Vector2(0, 1));
        Image.Draw(missing, Resources.Sprite("ui/star-bar/socket")).At(0, 0);
        Image.Draw(missing, Resources.Sprite("ui/currencies/reward.slot")).At(0, 0);
        SceneObject advert = Controls.Element("advert", body.Owner, Vector2.Zero).At(-66, 0, corner: new Vector2(1, 0.5f));
        ItemPurchasePopUp popUp = bubble.Add(new ItemPurchasePopUp
        {
            canvasRect = screen.RectTransform,
            background = body,
            arrow = arrow,
            arrowShade = shade,
            minigamePanels = panels,
            stars = stars,
            adButton = advert,
            newDrawingClickSound = Sounds.Effect("ui_button"),
            openCloseSound = Sounds.Effect("ui_open"),
        });
        SceneObject bag = Controls.Element("bag", advert, Vector2.Zero).At(0, 46, scale: 0.8f);
        foreach (Sprite part in Resources.Drawing("ui/star-bag")?.Shown ?? []) Image.Draw(bag, part);
        Controls.RoundButton(advert, "ui/button-advert", popUp.OnPressAdButton).At(0, -72);
        return popUp;
    }

    /// <summary>The body that holds the content, the pointer, whose tip is the bubble's own place, and its shade.</summary>
    public static (RectTransform Body, RectTransform Arrow, RectTransform Shade) BuildBubble(SceneObject bubble, Vector2 size)
    {
        const float Edge = 60, Side = 40, Depth = 14;
        Artwork? parts = Resources.Drawing("ui/popup");
        SceneObject body = Controls.Element("body", bubble, size);
        Stretch("base", Depth);
        RectTransform shade = Pointer("arrow.shade"), arrow = Pointer("arrow");
        Stretch("sheet", 0);
        return (body.RectTransform, arrow, shade);

        RectTransform Pointer(string part)
        {
            SceneObject pointer = Controls.Element(part, body, new Vector2(120, 84));
            Image.Draw(pointer, parts?.Sprite(part)).TakesPointer = false;
            return pointer.RectTransform;
        }

        void Stretch(string part, float below)
        {
            Image image = Image.Draw(body, parts?.Sprite(part));
            image.Edge = Edge;
            image.RectTransform.Stretch(left: -Side, right: -Side, bottom: -below);
        }
    }
}
