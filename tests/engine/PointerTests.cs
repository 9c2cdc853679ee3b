namespace Tests;

public sealed class PointerTests : FreshWorld
{
    readonly SceneObject canvas;
    readonly RayCaster rayCaster;
    readonly EventSystem events;
    readonly List<string> heard = [];

    public PointerTests()
    {
        new SceneObject("camera").Add<Camera>();
        canvas = new SceneObject("canvas", rect: true);
        canvas.Add<Canvas>();
        rayCaster = canvas.Add<RayCaster>();
        events = new SceneObject("events").Add<EventSystem>();
    }

    [Fact]
    public void Only_the_topmost_element_answers_and_only_where_the_finger_lifts_on_it()
    {
        Add("below", Vector2.Zero);
        SceneObject top = Add("top", new Vector2(50, 0));
        Tap(830, 450);
        Tap(730 + 30, 450);
        Assert.Equal(["top down", "top up", "top click", "below down", "below up", "below click"], heard);

        heard.Clear();
        Input.Began(0, new Vector2(830, 450));
        World.Step(1f / 30);
        Input.Ended(0, new Vector2(200, 200));
        World.Step(1f / 30);
        Assert.Equal(["top down", "top up"], heard);

        // Small hands slip.
        heard.Clear();
        Flick(new Vector2(890, 450), new Vector2(920, 450));
        Assert.Equal(["top down", "top up", "top click"], heard);

        // Some press with two fingertips.
        heard.Clear();
        TapBoth(new Vector2(830, 450), new Vector2(870, 450));
        Assert.Single(heard, "top click");

        // With a mouse, they press both buttons.
        heard.Clear();
        Input.MousePressed(MouseButton.Right, new Vector2(830, 450));
        World.Step(1f / 30);
        Input.MousePressed(MouseButton.Left, new Vector2(830, 450));
        World.Step(1f / 30);
        Input.MouseReleased(MouseButton.Left, new Vector2(830, 450));
        World.Step(1f / 30);
        Assert.Single(heard, "top click");
        Input.MouseReleased(MouseButton.Right, new Vector2(830, 450));
        World.Step(1f / 30);

        heard.Clear();
        top.Get<Image>()!.TakesPointer = false;
        Tap(830, 450);
        Assert.Equal(["below down", "below up", "below click"], heard);
    }

    /// <summary>A slow machine sees the second one as late as that, or only when the first one lifts.</summary>
    [Theory]
    [InlineData(0.15f, false)]
    [InlineData(0.08f, true)]
    public void Two_fingertips_are_one_press_however_long_a_frame_is(float frame, bool isQuick)
    {
        Vector2 one = new(780, 450), other = new(820, 450);
        Add("button", Vector2.Zero);
        Input.Began(1, one);
        World.Step(frame);
        Input.Began(2, other);
        if (isQuick) Input.Ended(1, one);
        World.Step(frame);
        if (!isQuick) Input.Ended(1, one);
        Input.Ended(2, other);
        World.Step(frame);
        World.Step(frame);
        Assert.Single(heard, "button click");
    }

    [Fact]
    public void The_frontmost_thing_in_the_world_is_pressed_where_no_element_covers_it()
    {
        foreach ((string name, float z) in ((string, float)[])[("wall", 5), ("bubble", 1), ("cat", 3)])
        {
            SceneObject thing = new(name);
            thing.Transform.Position = new Vector3(0, 0, z);
            if (name == "bubble") thing.Add<CircleCollider2D>();
            else thing.Add(new BoxCollider { Size = new Vector3(name == "wall" ? 9 : 3, 2, 0.1f) });
            thing.Add(new Pressable { Heard = heard });
        }

        Tap(800, 450);
        Tap(920, 450);
        Flick(new Vector2(1100, 450), new Vector2(920, 450));
        Add("button", Vector2.Zero);
        Tap(800, 450);
        Assert.Equal(["bubble down", "bubble tap", "cat down", "cat tap", "wall down", "button down", "button up", "button click"], heard);
    }

    [Fact]
    public void A_wobbling_tap_clicks_a_button_but_scrolls_a_list()
    {
        SceneObject view = new("view", canvas, rect: true);
        view.RectTransform.Size = new Vector2(200, 200);
        SceneObject content = new("content", view, rect: true);
        content.RectTransform.Size = new Vector2(200, 600);
        ScrollView list = view.Add(new ScrollView { Content = content.RectTransform });
        list.NormalizedPosition = Vector2.One;
        Add("inside", new Vector2(0, 250), content);
        Add("outside", new Vector2(300, 0));

        Flick(new Vector2(1100, 450), new Vector2(1115, 450));
        Assert.Equal(["outside down", "outside up", "outside click"], heard);
        heard.Clear();
        Flick(new Vector2(800, 500), new Vector2(800, 515));
        Assert.Equal(["inside down", "inside up", "inside click"], heard);
        heard.Clear();
        Flick(new Vector2(800, 500), new Vector2(800, 540));
        Assert.Equal(["inside down", "inside up"], heard);
        Assert.InRange(list.NormalizedPosition.Y, 0.5f, 0.95f);

        // It follows one finger at a time.
        list.NormalizedPosition = Vector2.One;
        Vector2 low = new(800, 380), high = new(800, 520);
        Input.Began(0, low);
        Input.Began(1, high);
        for (int i = 1; i <= 4; i++)
        {
            World.Step(1f / 30);
            Input.Moved(0, low + new Vector2(0, 10 * i));
            Input.Moved(1, high + new Vector2(0, 10 * i));
        }

        Input.Ended(1, high + new Vector2(0, 40));
        World.Step(1f / 30);
        Input.Moved(0, low + new Vector2(0, 50));
        World.Step(1f / 30);
        Input.Ended(0, low + new Vector2(0, 50));
        Wait(2);
        Assert.InRange(list.NormalizedPosition.Y, 0.5f, 0.95f);

        // One that shows all it has need not scroll.
        heard.Clear();
        view.RectTransform.Size = new Vector2(200, 600);
        list.NormalizedPosition = Vector2.One;
        Vector2 button = OnScreen(content.Transform[0].Position);
        Flick(button, button - new Vector2(0, 30));
        Assert.Equal(["inside down", "inside up", "inside click"], heard);
        view.RectTransform.Size = new Vector2(200, 200);

        // What has scrolled out of the view is out of reach, and the list springs back from beyond its end.
        heard.Clear();
        list.NormalizedPosition = Vector2.Zero;
        Tap(800, 900);
        Flick(new Vector2(800, 450), new Vector2(800, 520));
        Wait(2);
        Assert.Equal(0, list.NormalizedPosition.Y, 1e-4f);

        // Nothing lies under this finger but the list itself.
        Flick(new Vector2(800, 500), new Vector2(800, 450));
        Assert.InRange(list.NormalizedPosition.Y, 0.05f, 0.5f);
        Assert.Empty(heard);
    }

    [Fact]
    public void With_either_switch_off_the_interface_is_dead_and_nothing_stays_pressed()
    {
        Add("button", Vector2.Zero);
        Input.MousePressed(MouseButton.Left, new Vector2(800, 450));
        World.Step(1f / 30);
        events.Enabled = false;
        Input.MouseReleased(MouseButton.Left, new Vector2(800, 450));
        World.Step(1f / 30);
        Tap(800, 450);
        Assert.Equal(["button down", "button up"], heard);
        events.Enabled = true;
        rayCaster.Enabled = false;
        Tap(800, 450);
        Assert.Equal(2, heard.Count);
        rayCaster.Enabled = true;
        Tap(800, 450);
        Assert.Equal(5, heard.Count);
    }

    [Fact]
    public void A_slider_follows_the_finger_and_tells_its_value_only_when_it_changes()
    {
        SceneObject track = new("track", canvas, rect: true);
        track.RectTransform.Size = new Vector2(200, 40);
        track.Add<Image>();
        Slider slider = track.Add(new Slider { Max = 10, Changed = value => heard.Add($"{value:0.#}") });
        slider.SetSilently(3);
        Flick(new Vector2(800, 450), new Vector2(850, 450));
        Flick(new Vector2(850, 450), new Vector2(2000, 450));
        slider.IsInteractable = false;
        Tap(720, 450);
        Assert.Equal(["5", "7.5", "10"], heard);
    }

    static void Tap(float x, float y) => Flick(new Vector2(x, y), new Vector2(x, y));

    static void Flick(Vector2 from, Vector2 to)
    {
        Input.Began(0, from);
        World.Step(1f / 30);
        Input.Moved(0, to);
        World.Step(1f / 30);
        Input.Ended(0, to);
        World.Step(1f / 30);
    }

    SceneObject Add(string name, Vector2 position, SceneObject? parent = null)
    {
        SceneObject element = new(name, parent ?? canvas, rect: true);
        element.RectTransform.AnchoredPosition = position;
        element.Add<Image>();
        element.Add(new Ear(heard));
        return element;
    }

    sealed class Ear(List<string> heard) : Component, IPointerPress, IPointerClick
    {
        public void OnPointerDown(PointerEvent pointer) => heard.Add($"{Name} down");

        public void OnPointerUp(PointerEvent pointer) => heard.Add($"{Name} up");

        public void OnPointerClick(PointerEvent pointer) => heard.Add($"{Name} click");
    }

    sealed class Pressable : Component
    {
        public required List<string> Heard { get; init; }

        protected override void OnPressed() => Heard.Add($"{Name} down");

        protected override void OnTapped() => Heard.Add($"{Name} tap");
    }
}
