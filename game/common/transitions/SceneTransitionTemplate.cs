namespace Mollips;

/// <summary>The iris: a sheet with a hole, as large as the window at first, and four bars round it.</summary>
public static class SceneTransitionTemplate
{
    /// <summary>How far the bars reach below the sheet, so that no seam shows.</summary>
    const float Overlap = 6;

    static readonly Colour ground = Colour.Parse("#A98BEA");

    public static SceneTransitionManager Build()
    {
        SceneObject canvas = new("scene transition", rect: true);

        // Above the game, but an ad must show while the screen is covered.
        canvas.Add(new Canvas { Plane = CanvasPlane.UnscaledOverlay, SortingOrder = -1 });
        return canvas.Add(new SceneTransitionManager
        {
            // The bars come first: the sheet lies on top of them.
            left = Bar(canvas, "left", new Vector2(0, 0), new Vector2(0, 1)),
            right = Bar(canvas, "right", new Vector2(1, 0), new Vector2(1, 1)),
            top = Bar(canvas, "top", new Vector2(0, 1), new Vector2(1, 1)),
            bottom = Bar(canvas, "bottom", new Vector2(0, 0), new Vector2(1, 0)),
            logo = Logo(canvas),
            v2 = Resources.Sprite("ui/iris/iris"),
            transitionEndSound = Sounds.Effect("screen_close"),
            transitionStartSound = Sounds.Effect("screen_open"),
            gotAdEventSO = JumperFunnel.GotAd,
            didNotGetAdEventSO = JumperFunnel.DidNotGetAd,
            finishedAdEventSO = JumperFunnel.FinishedAd,
            startScale = new Vector3(5),
            animationTime = 1,

            // Quickly to the size of a creature, a moment to look through, then shut.
            curve = Curve.Through([(0, 0), (0.45f, 0.8f), (0.7f, 0.85f), (1, 1)]),
        });
    }

    static RectTransform Logo(SceneObject canvas)
    {
        SceneObject logo = new("logo", canvas, active: false, rect: true);
        logo.Add(new Image());
        return logo.RectTransform;
    }

    /// <summary>A bar along one edge: as long as the window; the manager sets how far it reaches into it.</summary>
    static RectTransform Bar(SceneObject canvas, string name, Vector2 from, Vector2 to)
    {
        SceneObject bar = new(name, canvas, active: false, rect: true);
        bar.RectTransform.AnchorMin = from;
        bar.RectTransform.AnchorMax = to;
        bar.RectTransform.Pivot = (from + to) / 2;
        bar.RectTransform.OwnSize = Vector2.Zero;
        SceneObject cover = new("cover", bar, rect: true);
        cover.RectTransform.Stretch(-Overlap, -Overlap, -Overlap, -Overlap);
        cover.Add(new Image { Sprite = Sprite.Plain, Colour = ground });
        return bar.RectTransform;
    }
}
