namespace Tests;

public sealed class InterfaceTests : FreshWorld
{
    readonly SceneObject element;

    public InterfaceTests()
    {
        new SceneObject("camera").Add<Camera>();
        SceneObject canvas = new("canvas", rect: true);
        canvas.Add<Canvas>();
        canvas.Add<RayCaster>();
        new SceneObject("events").Add<EventSystem>();
        element = new SceneObject("element", canvas, rect: true);
        element.RectTransform.Size = new Vector2(100);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 3)]
    [InlineData(0.5f, 6)]
    [InlineData(0.75f, 9)]
    [InlineData(1, 12)]
    public void A_picture_fills_like_a_clock(float amount, int hours)
    {
        element.Add(new Image { Sprite = Sprite.Plain, FillsRound = true, FillAmount = amount });
        World.Step(1f / 60, draw: true);
        Assert.Equal(Enumerable.Range(0, hours), Enumerable.Range(0, 12).Where(Shows));
    }

    [Fact]
    public void An_upright_slider_follows_a_finger_up_and_down()
    {
        Slider slider = element.Add(new Slider { IsUpright = true, Max = 10 });
        element.Add(new Image());
        List<float> told = [];
        slider.Changed = told.Add;
        Carry(new Vector2(800, 450), new Vector2(830, 475));
        Assert.Equal(5, told[0]);
        Assert.Equal(7.5f, slider.Value, 0.001f);
        Carry(new Vector2(830, 475), new Vector2(700, 100), isDown: true);
        Assert.Equal(0, slider.Value);
    }

    [Fact]
    public void Pictures_of_a_closed_window_are_fetched_before_it_opens()
    {
        Texture picture = new(64, 64);
        element.Add(new Image { Sprite = new Sprite("picture", picture, new Rect(0, 0, 1, 1), new Rect(0, 0, 1, 1)) });
        World.Step(1f / 60, draw: true);
        element.SetActive(false);
        bool isFetched = false;
        for (int frame = 0; frame < 30; frame++)
        {
            World.Step(1f / 60, draw: true);
            Assert.DoesNotContain(DrawList.Main.Batches.ToArray(), batch => batch.Texture == picture);
            isFetched |= DrawList.Main.BatchesAhead.ToArray().Any(batch => batch.Texture == picture);
        }

        Assert.True(isFetched);
    }

    /// <summary>True when something is drawn in the middle of this hour of the clock.</summary>
    bool Shows(int hour)
    {
        Rect clock = element.RectTransform.WorldRect;
        (float x, float y) = MathF.SinCos((hour + 0.5f) / 12 * MathF.Tau);
        Vector2 point = clock.Centre + (new Vector2(x, y) * clock.Size * 0.3f);
        return DrawList.Main.Vertices.ToArray().Chunk(4).Any(
            quad => IsRightOf(quad[0], quad[1]) && IsRightOf(quad[1], quad[2]) && IsRightOf(quad[2], quad[0]));

        bool IsRightOf(Vertex from, Vertex to) => ((to.X - from.X) * (point.Y - from.Y)) - ((to.Y - from.Y) * (point.X - from.X)) <= 0;
    }
}
