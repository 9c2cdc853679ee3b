using static Mollips.JumperV3.BackgroundObjectType;

namespace Mollips.JumperV3;

/// <summary>What grows, floats and shines behind the leaves, and where.</summary>
static class Scenery
{
    static readonly BackgroundTypeOffsets[] layout =
    [
        new(Stalk, (5, 3), new Vector2(-1.25f, 0)),
        new(Trunk, (20, 5), new Vector2(6.25f, 0)),
        new(BackgroundStalk1, (10, 5), new Vector2(3, -0.5f), new Vector2(0, 3)),
        new(BackgroundStalk2, (11, 6), new Vector2(4, 0.8f), ignoreLevelEnd: true),
        new(BackgroundHill, (20, 3), new Vector2(-9, 0), new Vector2(10, 0)),
        new(ForeGrondHill1, (10, 3), Vector2.Zero),
        // A planet stands beside a trunk or looks out from behind it: no mere tip of its ring does.
        new(ForeGrondHill2, (6, 5), new Vector2(3.25f, 2), ignoreLevelEnd: true),
        new(Ending, (20, 3), new Vector2(6.25f, 1), justLevelEnd: true),
        new(EndingLine, (10, 3), new Vector2(0, -0.2f), new Vector2(0, 3), justLevelEnd: true),
    ];

    /// <summary>The colours of some rows, at the upper and at the lower edge of the view; those between are mixed.</summary>
    static readonly (int Row, string Top, string Bottom)[] sky =
    [
        (0, "#9ED8F4", "#F3F8EA"), (6, "#8FD0F3", "#E8F6EE"), (14, "#80C0F1", "#DDEFFB"), (20, "#8CB6EF", "#F3E4F4"),
        (26, "#A9A8EA", "#FFD6CC"), (32, "#A58ADA", "#FFC0A8"), (38, "#7164C4", "#EE9DBE"), (46, "#4A46A4", "#A98BD6"),
        (56, "#35318A", "#7B6CC6"),
    ];

    public static BackgroundGeneration Build(GameManager game)
    {
        SceneObject backdrop = new("sky", game.camera.Owner);
        backdrop.Transform.LocalPosition = new Vector3(0, 0, 30);
        Material colours = new(new Shader("sky"));
        backdrop.Add(new SpriteRenderer { Sprite = Sprite.Plain, SharedMaterial = colours, SortingOrder = (int)JumperOrder.Sky });
        SceneObject light = new("light", game.camera.Owner);
        Place("light/glow", light, new Vector3(0, 0, 29), JumperOrder.Light);
        Place("light/disc", light, new Vector3(0, 0, 28), JumperOrder.Light);
        Place("start/home/home", null, new Vector3(-4.6f, -2, 0), JumperOrder.Home).Transform.LocalScale = new Vector3(0.3f);
        Place("garden/path", null, new Vector3(-4.6f, -2.02f, 0), JumperOrder.Path);
        return new SceneObject("background").Add(new BackgroundGeneration
        {
            gameManager = game,
            gameCamera = game.camera,
            backgroundTransform = backdrop.Transform,
            light = light.Transform,
            matSky = colours,
            skyGradients = [.. Enumerable.Range(0, sky[^1].Row + 1).Select(Mix)],
            backgroundElementPositions = [.. layout],
            backgroundElements =
            [
                .. Pictures(Stalk, JumperOrder.Vines, -3, null, "vine/vine-1", "vine/vine-1", "vine/vine-1", "vine/vine-2", "vine/vine-3"),
                new BackgroundTemplate(Trunk, new Template("trunk", () => MakeTrunk(colours)), -5),
                .. Pictures(BackgroundStalk1, JumperOrder.Treetops, 0, 0, "treetops/treetops-1", "treetops/treetops-2"),
                .. Pictures(
                    BackgroundStalk2, JumperOrder.Clouds, 12, 114,
                    "clouds/cloud-1", "clouds/cloud-2", "clouds/cloud-3", "clouds/cloud-4", "clouds/cloud-5"),
                .. Pictures(BackgroundHill, JumperOrder.Hills, -3, -3, "garden/hills"),
                .. Pictures(ForeGrondHill1, JumperOrder.Meadow, -3, -3, "garden/meadow-1", "garden/meadow-2"),
                .. Pictures(
                    ForeGrondHill2, JumperOrder.Stars, 108, null,
                    "stars/stars-1", "stars/stars-2", "stars/stars-1", "stars/stars-2", "stars/stars-3", "stars/stars-heart",
                    "stars/stars-1", "stars/stars-2", "stars/stars-3", "stars/planet", "stars/stars-3"),
                .. Pictures(Ending, JumperOrder.Castle, 0, null, "finish/castle"),
                .. Pictures(EndingLine, JumperOrder.Bank, 0, null, "finish/bank"),
            ],
        });
    }

    /// <summary>The same picture may be named more than once: then it comes more often.</summary>
    static IEnumerable<BackgroundTemplate> Pictures(
        BackgroundObjectType type, JumperOrder order, int lowest, int? highest, params string[] pictures) =>
        pictures.Select(picture => new BackgroundTemplate(
            type,
            new Template(picture, () =>
            {
                SceneObject element = Place(picture, null, Vector3.Zero, order).Owner;
                element.Add(new BackgroundElement());
                return element;
            }),
            lowest,
            highest));

    /// <summary>It is pale as the sky shines through, but not what hangs there: behind it lies its shape in the colours of the sky.</summary>
    static SceneObject MakeTrunk(Material sky)
    {
        SceneObject trunk = Place("trunk/trunk", null, Vector3.Zero, JumperOrder.Trunk).Owner;
        Place("trunk/back", trunk, Vector3.Zero, JumperOrder.TrunkBack).SharedMaterial = sky;
        trunk.Add(new BackgroundElement());
        return trunk;
    }

    static SpriteRenderer Place(string picture, SceneObject? parent, Vector3 at, JumperOrder order)
    {
        SceneObject thing = new(picture, parent);
        thing.Transform.LocalPosition = at;
        string path = picture.StartsWith("start/", StringComparison.Ordinal) ? picture : "jumper/" + picture;
        return thing.Add(new SpriteRenderer { Sprite = Resources.Sprite(path), SortingOrder = (int)order });
    }

    static SkyGradient Mix(int row)
    {
        int next = Math.Max(1, Array.FindIndex(sky, key => key.Row >= row));
        (int from, string top, string bottom) = sky[next - 1];
        float share = (row - from) / (float)(sky[next].Row - from);
        return new SkyGradient(
            Colour.Mix(Colour.Parse(bottom), Colour.Parse(sky[next].Bottom), share),
            Colour.Mix(Colour.Parse(top), Colour.Parse(sky[next].Top), share));
    }
}
