namespace Mollips;

/// <summary>Builds the dark screen in which eggs and boxes open.</summary>
public static class HatchingTemplate
{
    public static HatchingUI Build(SceneObject parent, RectTransform stickerBookButton)
    {
        Artwork? parts = Resources.Drawing("ui/hatching");
        Vector2 middle = (parts?.Mark("middle") ?? default) * 100;
        SceneObject screen = Controls.Element("hatching", parent, Vector2.Zero);
        screen.RectTransform.Stretch();

        // A little beyond the edges, so that no light comes in there.
        const float Beyond = -20;
        SceneObject veil = Controls.Element("dusk", screen, Vector2.Zero);
        veil.RectTransform.Stretch(Beyond, Beyond, Beyond, Beyond);
        Image dusk = veil.Add(new Image { Sprite = parts?.Sprite("dusk") });
        Image light = Image.Draw(screen, parts?.Sprite("spotlight"));
        Image shadow = Image.Draw(screen, parts?.Sprite("shadow"));
        light.TakesPointer = shadow.TakesPointer = false;

        SceneObject spot = Controls.Element("middle", screen, Vector2.Zero);
        spot.RectTransform.AnchoredPosition = middle;
        SceneObject box = Controls.Element("box", screen, Vector2.Zero);
        SkeletonGraphic skeleton = box.Add(new SkeletonGraphic("boxes", "square") { TakesPointer = false });
        box.SetActive(false);
        Image rays = Image.Draw(spot, Resources.Sprite("ui/particles/rays"));
        (rays.TakesPointer, rays.Colour) = (false, Colour.Clear);
        rays.RectTransform.AnchoredPosition = new Vector2(0, 120);
        Image egg = Controls.Element("egg", spot, Vector2.Zero).Add(new Image { TakesPointer = false });
        egg.RectTransform.Pivot = new Vector2(0.5f, 0);
        egg.Owner.SetActive(false);

        SceneObject flash = new("ending light", spot);
        flash.Transform.LocalPosition = new Vector3(0, 150, 0);
        SpriteRenderer ending = flash.Add(new SpriteRenderer
        {
            Sprite = parts?.Sprite("flash"),
            SortingLayer = SortingLayers.ForeGround,
            SortingOrder = 60,
            Colour = Colour.Clear,
        });
        HatchingUI hatching = screen.Add(new HatchingUI
        {
            backgroundImage = dusk,
            spotLightImage = light,
            shadowImage = shadow,
            spotlightRect = spot.RectTransform,
            endingLight = ending,
            idleParticles = Controls.AddEffect(spot, Effects.Spotlight, 20),
            boxSkeleton = skeleton,
            hatchedItemImage = egg,
            eggLight = rays,
            stickerBookButton = stickerBookButton,
            boxClickSounds = Sounds.AllTakes("box_tap"),
            eggBoxClickSounds = Sounds.AllTakes("box_tap"),
            boxOpenSound = Sounds.Effect("box_open"),
            hastyTapSound = Sounds.Effect("egg_tap"),
            lightTransitionSound = Sounds.Effect("light_sweep"),
            boxSlidesToCenterSound = Sounds.Effect("box_slide"),
            itemAppearSound = Sounds.Effect("item_appear"),
            eggHatchFinalSound = Sounds.Effect("egg_hatch"),
        });
        screen.Add(new Button { Clicked = hatching.OnClick, Calls = true });
        return hatching;
    }
}
