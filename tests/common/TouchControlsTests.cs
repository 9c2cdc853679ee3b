using Mollips;
using static Mollips.TouchInput;

namespace Tests;

public sealed class TouchControlsTests : FreshWorld
{
    readonly TouchControls controls;
    readonly Router router = new();

    public TouchControlsTests()
    {
        TouchControls.canMoveCamera = true;
        controls = new SceneObject("touches").Add<TouchControls>();
        controls.SetInterface(router);
        controls.TouchBeganEvent += touch => router.Heard.Add($"began {touch.touch.FingerId}");
        controls.TouchEndedEvent += touch => router.Heard.Add($"ended {touch.touch.FingerId}");
    }

    [Fact]
    public void A_finger_reaches_the_scene_from_its_first_to_its_last_frame()
    {
        Input.Began(0, new Vector2(100, 100));
        Wait(0.1f);
        Input.Ended(0, new Vector2(130, 100));
        Wait(0.1f);
        Assert.Equal(["TouchBegin 0", "began 0", "Stationary 0", "Stationary 0", "Moved 0", "ended 0", "TouchEnd 0"], router.Heard);
        Assert.Equal(30, router.Last!.clickDistanceMoved);
        Assert.Empty(controls.activeTouches);
    }

    [Fact]
    public void A_finger_that_hardly_moves_comes_to_rest_after_a_moment()
    {
        Input.Began(0, Vector2.Zero);
        for (int frame = 1; frame <= 12; frame++)
        {
            World.Step(1f / 30);
            Input.Moved(0, new Vector2(frame * 0.5f, 0));
        }

        World.Step(1f / 30);
        Assert.Equal(6, router.Heard.Count(static line => line == "Moved 0"));
        Assert.Equal("Stationary 0", router.Heard[^1]);
        Input.Moved(0, new Vector2(40, 0));
        World.Step(1f / 30);
        Assert.Equal("Moved 0", router.Heard[^1]);
    }

    [Fact]
    public void The_mouse_is_a_finger_until_a_real_one_touches()
    {
        Input.MousePressed(MouseButton.Left, new Vector2(5, 5));
        World.Step(1f / 30);
        Input.MouseMoved(new Vector2(8, 9));
        World.Step(1f / 30);
        Input.Began(0, Vector2.Zero);
        World.Step(1f / 30);
        Assert.Equal(["TouchBegin 99", "began 99", "Moved 99", "ended 99", "TouchEnd 99", "TouchBegin 0", "began 0"], router.Heard);
    }

    [Theory]
    [InlineData(true, "99")]
    [InlineData(false, "0")]
    public void Switching_touches_off_cancels_what_is_held_and_the_mouse_too(bool isMouse, string id)
    {
        if (isMouse) Input.MousePressed(MouseButton.Left, Vector2.Zero);
        else Input.Began(0, Vector2.Zero);
        World.Step(1f / 30);
        router.Heard.Clear();
        controls.EnableTouches(false);
        World.Step(1f / 30);
        Assert.Equal([$"TouchCancel {id}", $"ended {id}"], router.Heard);
    }

    [Fact]
    public void Stopping_the_camera_ends_only_the_fingers_that_scroll_it()
    {
        Input.Began(0, Vector2.Zero);
        Input.Began(1, Vector2.Zero);
        World.Step(1f / 30);
        controls.activeTouches[0].type = TOUCH_TYPE.CAMERA_SCROLL;
        router.Heard.Clear();
        controls.ToggleCameraDrag(false);
        Assert.Equal(["TouchEnd 0"], router.Heard);
        Assert.Equal([1], controls.activeTouches.Keys);
        Assert.False(TouchControls.canMoveCamera);
    }

    [Fact]
    public void A_tap_that_switches_touches_off_leaves_no_finger_behind()
    {
        router.OnEnd = () => controls.EnableTouches(false);
        Input.Began(0, Vector2.Zero);
        Input.Began(1, Vector2.Zero);
        World.Step(1f / 30);
        router.Heard.Clear();
        Input.Ended(0, Vector2.Zero);
        World.Step(1f / 30);
        Assert.Equal(["ended 0", "TouchEnd 0", "TouchCancel 1", "ended 1"], router.Heard);
        Assert.Empty(controls.activeTouches);
        router.Heard.Clear();

        // The finger that is still down counts as new; the end of one that was forgotten counts for nothing.
        controls.EnableTouches(true);
        World.Step(1f / 30);
        Assert.Equal("TouchBegin 1", router.Heard[0]);
        controls.ClearAllTouches("House");
        Input.Ended(1, Vector2.Zero);
        World.Step(1f / 30);
        Assert.Empty(controls.activeTouches);
    }

    /// <summary>A show covers the game, whoever has switched touches on meanwhile.</summary>
    [Fact]
    public void A_game_that_rests_lets_go_and_does_not_wait_for_fingers_that_lift()
    {
        Input.Began(0, Vector2.Zero);
        World.Step(1f / 30);
        router.Heard.Clear();
        World.IsResting = true;
        World.Step(1f / 30);
        Input.Ended(0, Vector2.Zero);
        World.Step(1f / 30);
        World.IsResting = false;
        World.Step(1f / 30);
        Assert.Equal(["TouchCancel 0", "ended 0"], router.Heard);
    }

    [Fact]
    public void The_mouse_goes_on_after_a_click_that_went_wrong()
    {
        router.OnEnd = static () => throw new InvalidOperationException("a fault in the scene");
        for (int click = 0; click < 2; click++)
        {
            router.Heard.Clear();
            Input.MousePressed(MouseButton.Left, Vector2.Zero);
            World.Step(1f / 30);
            Input.MouseReleased(MouseButton.Left, Vector2.Zero);
            World.Step(1f / 30);
            World.Step(1f / 30);
            Assert.Equal(["TouchBegin 99", "began 99", "ended 99", "TouchEnd 99"], router.Heard);
        }
    }

    [Fact]
    public void The_closest_finger_is_found()
    {
        Assert.Null(controls.GetClosestTouch(Vector2.Zero));
        Input.Began(0, new Vector2(100, 0));
        Input.Began(1, new Vector2(20, 0));
        World.Step(1f / 30);
        Assert.Equal(1, controls.GetClosestFingerId(Vector2.Zero));
        Assert.Equal(0, controls.GetClosestFingerId(new Vector2(60, 0)));
    }

    sealed class Router : ISceneTouchController
    {
        public List<string> Heard { get; } = [];

        public TouchInput? Last { get; private set; }

        public Action? OnEnd { get; set; }

        public void TouchBegin(TouchInput touch) => Note("TouchBegin", touch);

        public void TouchContinue(TouchInput touch, TouchPhase phase) => Note(phase.ToString(), touch);

        public void TouchEnd(TouchInput touch)
        {
            Note("TouchEnd", touch);
            OnEnd?.Invoke();
        }

        public void TouchCancel(TouchInput touch) => Note("TouchCancel", touch);

        public void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject) { }

        public void ChangeTouchToCameraScroll(TouchInput touchInput) { }

        void Note(string what, TouchInput touch)
        {
            Last = touch;
            Heard.Add($"{what} {touch.touch.FingerId}");
        }
    }
}
