namespace Mollips;

/// <summary>Builds the window of an egg that is not ready: as it is on the left, as it could be on the right.</summary>
public static class EggSkipTemplate
{
    public static EggSkipUI Build(SceneObject parent)
    {
        Vector2 size = new(860, 560);
        SceneObject panel = Controls.Panel(parent, "egg wait", size, out _);
        Artwork? parts = Resources.Drawing("ui/egg-wait");
        (SkeletonGraphic egg, Text time, Transform bar) now = AddHalf(-190, "card", "night", "egg/idle01", Controls.Ink);
        (SkeletonGraphic egg, Text time, Transform bar) later = AddHalf(190, "card.soon", "morning", "egg/ready01", Controls.HoneyDeep);
        Image.Draw(panel, parts?.Sprite("arrow")).At(0, 20);
        DrawSign("night", panel, 0, (size.Y / 2) + 2, 1.2f);
        EggSkipUI window = panel.Add(new EggSkipUI
        {
            beforeEgg = now.egg,
            beforeText = now.time,
            beforeFillBar = now.bar,
            afterEgg = later.egg,
            afterText = later.time,
            afterFillBar = later.bar,
            uiClickSound = Sounds.Effect("ui_button"),
        });
        Controls.RoundButton(panel, "ui/button-advert", window.OnClickWatchAd).At(0, -240, scale: 1.3f);
        Controls.CloseButton(panel, window.Close);
        return window;

        (SkeletonGraphic, Text, Transform) AddHalf(float x, string card, string hour, string animation, Colour ink)
        {
            SceneObject half = Controls.Element(card, panel, Vector2.Zero).At(x, 10);
            Image.Draw(half, parts?.Sprite("groove"));
            Vector2 empty = (parts?.Mark("empty") ?? default) * 100, way = ((parts?.Mark("full") ?? default) * 100) - empty;
            SceneObject bar = Controls.Element("bar", half, Vector2.Zero).At(empty.X, empty.Y);
            Image.Draw(bar, parts?.Sprite("tip")).At(way.X, 0);
            Image fill = Image.Draw(bar, parts?.Sprite("fill")).At(way.X / 2, 0);
            fill.RectTransform.Size = fill.RectTransform.Size with { X = way.X };
            Image.Draw(half, parts?.Sprite(card));
            SceneObject figure = Controls.Element("egg", half, Vector2.Zero).At(0, -40, scale: 0.8f);
            Image.Draw(figure, Resources.Sprite("creatures/shadow/shadow"));
            SkeletonGraphic egg = Controls.Element("figure", figure, Vector2.Zero).Add(new SkeletonGraphic("egg", "eggs/hamster egg"));
            egg.Skeleton.State.Set(0, animation, loop: true);
            Text time = Controls.Write(half, new Vector2(0, -0.92f), "00:00", 42, ink);
            time.MostWidth = 210;
            DrawSign(hour, half, -100, 128, 1);
            return (egg, time, bar.Transform);
        }

        void DrawSign(string hour, SceneObject on, float x, float y, float scale) =>
            Image.Draw(Controls.Element(hour, on, Vector2.Zero).At(x, y, scale), parts?.Sprite(hour));
    }
}
