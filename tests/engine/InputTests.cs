namespace Tests;

public sealed class InputTests : FreshWorld
{
    readonly List<string> seen = [];

    [Fact]
    public void A_tap_shorter_than_a_frame_is_seen_going_down_and_then_up()
    {
        Input.Began(7, new Vector2(10, 20));
        Input.Moved(7, new Vector2(12, 20));
        Input.Ended(7, new Vector2(13, 20));
        Input.Began(7, new Vector2(50, 50));
        Input.Ended(7, new Vector2(50, 50));
        Look(6);
        Assert.Equal(["0 Began 10", "0 Ended 13", "0 Began 50", "0 Ended 50", "", ""], seen);
    }

    [Fact]
    public void Each_finger_begins_once_and_ends_once_whatever_the_device_reports()
    {
        Input.Ended(3, Vector2.Zero);
        Input.Began(1, Vector2.Zero);
        Input.Began(2, Vector2.Zero);
        Look();
        Input.Began(1, new Vector2(5, 0));
        Input.Canceled(2, Vector2.Zero);
        Look(3);
        Assert.Equal(["0 Began 0, 1 Began 0", "0 Canceled 0, 1 Canceled 0", "0 Began 5", "0 Stationary 5"], seen);
    }

    [Fact]
    public void What_is_held_is_let_go_when_the_window_is_hidden()
    {
        Input.Began(1, Vector2.Zero);
        Input.MousePressed(MouseButton.Left, Vector2.Zero);
        Look();
        Input.Began(2, new Vector2(9, 0));
        World.Pause(true);
        World.Pause(false);
        Look(3);
        Assert.Equal(["0 Began 0", "0 Canceled 0, 1 Began 9", "1 Canceled 9", ""], seen);
        Assert.False(Input.IsHeld(MouseButton.Left));
    }

    [Fact]
    public void Quick_clicks_of_the_mouse_all_count()
    {
        for (int i = 0; i < 3; i++)
        {
            Input.MousePressed(MouseButton.Left, new Vector2(i, 0));
            Input.MouseReleased(MouseButton.Left, new Vector2(i, 0));
        }

        int pressed = 0, released = 0;
        for (int frame = 0; frame < 8; frame++)
        {
            World.Step(1f / 30);
            if (Input.IsPressed(MouseButton.Left)) pressed++;
            if (Input.IsReleased(MouseButton.Left)) released++;
            Assert.False(Input.IsPressed(MouseButton.Left) && Input.IsReleased(MouseButton.Left));
        }

        Assert.Equal((3, 3), (pressed, released));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_taps_faster_than_the_frames_come_is_not_answered_long_afterwards(bool isMouse)
    {
        for (int frame = 0; frame < 100; frame++)
        {
            if (isMouse) Input.MousePressed(MouseButton.Left, Vector2.One);
            else Input.Began(0, Vector2.One);
            if (isMouse) Input.MouseReleased(MouseButton.Left, Vector2.One);
            else Input.Ended(0, Vector2.One);
            World.Step(1f / 12);
        }

        for (int frame = 0; frame < 7; frame++) World.Step(1f / 12);
        Assert.True(Input.IsAtRest);
    }

    [Fact]
    public void The_pointer_is_the_first_finger_or_else_the_mouse()
    {
        Input.MousePressed(MouseButton.Left, new Vector2(1, 0));
        World.Step(1f / 30);
        Assert.Equal(new PrimaryPointer(new Vector2(1, 0), true, true, false), Input.Pointer);
        Input.MouseReleased(MouseButton.Left, new Vector2(1, 0));
        Input.Began(4, new Vector2(2, 0));
        Input.Began(5, new Vector2(3, 0));
        World.Step(1f / 30);
        Assert.Equal(new PrimaryPointer(new Vector2(2, 0), true, true, false), Input.Pointer);
        Input.Ended(4, new Vector2(2, 0));
        World.Step(1f / 30);
        Assert.Equal(new PrimaryPointer(new Vector2(2, 0), false, false, true), Input.Pointer);
        World.Step(1f / 30);
        Assert.False(Input.Pointer.IsHeld);
    }

    [Fact]
    public void A_hand_that_lies_on_the_screen_leaves_the_lead_to_the_finger_that_plays()
    {
        Input.IsMultiTouch = false;
        foreach (Action report in (Action[])
        [
            static () => Input.Began(1, new Vector2(5, 0)),
            static () => Input.Began(2, new Vector2(100, 0)),
            static () => Input.Began(3, new Vector2(300, 0)),
            static () => Input.Moved(2, new Vector2(200, 0)),
            static () => Input.Began(4, new Vector2(400, 0)),
            static () => Input.Ended(2, new Vector2(250, 0)),
        ])
        {
            report();
            Look();
        }

        Look();
        Assert.Equal(
            [
                "0 Began 5", "0 Canceled 5, 1 Began 100", "1 Canceled 100, 2 Began 300", "2 Canceled 300, 1 Began 100",
                "1 Stationary 200", "1 Ended 250", "",
            ],
            seen);
    }

    /// <summary>On a slow machine a stroke may end in the frame in which it first moves.</summary>
    [Fact]
    public void A_quick_stroke_begins_where_it_does_and_not_where_the_last_one_did()
    {
        Input.Began(1, new Vector2(5, 0));
        Look();
        Input.Moved(1, new Vector2(100, 0));
        Input.Ended(1, new Vector2(100, 0));
        Look();
        Input.Began(1, new Vector2(300, 0));
        Look();
        Assert.Equal(new PrimaryPointer(new Vector2(300, 0), true, true, false), Input.Pointer);
    }

    void Look(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            World.Step(1f / 30);
            seen.Add(string.Join(", ", Input.Touches.ToArray().Select(touch => $"{touch.FingerId} {touch.Phase} {touch.Position.X}")));
        }
    }
}
