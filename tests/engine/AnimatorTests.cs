namespace Tests;

public sealed class AnimatorTests : FreshWorld
{
    readonly SceneObject box, lid;
    readonly Listener listener;

    public AnimatorTests()
    {
        box = new SceneObject("box");
        lid = new SceneObject("lid", box);
        lid.Transform.LocalPosition = new Vector3(0, 2, 0);
        listener = box.Add(new Listener());
    }

    [Fact]
    public void A_click_plays_the_hop_once_and_everything_is_back_at_rest()
    {
        Motion hop = new Motion(0.5f).Move("lid", y: Curve.Hops((0, 0.5f, 1))).Call(0, "begins").Call(0.5f, "lands");
        Animator animator = Play(new StateMachine()
            .State("rest").To("hop").On("Click")
            .State("hop", hop).To("rest").AtEnd());
        Wait(0.2f);
        animator.SetTrigger("Click");
        Wait(0.27f);
        Assert.Equal(3, lid.Transform.LocalPosition.Y, 0.1f);
        Wait(1);
        Assert.Equal("rest", animator.State);
        Assert.Equal(new Vector3(0, 2, 0), lid.Transform.LocalPosition);
        Assert.Equal(["begins", "lands"], listener.Calls);

        // A trigger serves once; a cleared one not at all.
        animator.SetTrigger("Click");
        animator.ClearTrigger("Click");
        Wait(0.2f);
        Assert.Equal("rest", animator.State);
    }

    [Fact]
    public void A_loop_calls_once_a_pass_however_long_the_frames_are_and_its_listener_may_end_it()
    {
        Motion roll = new Motion(0.5f, loops: true).Turn("", (0, 0), (0.25f, 10), (0.5f, 0)).Call(0.5f, "rolled");
        Animator animator = Play(new StateMachine()
            .State("rest").To("roll").If("Loops")
            .State("roll", roll).To("rest").IfNot("Loops").Blend(0.2f));
        listener.OnCall = _ => animator.Set("Loops", animator.GetInt("Loops") - 1);
        animator.Set("Loops", 5);
        World.Step(0.01f);
        Time.Scale = 3;
        World.Step(0.1f);
        World.Step(0.1f);
        Time.Scale = 1;
        Assert.Equal(4, animator.GetInt("Loops"));
        Wait(1.8f);
        Assert.Equal("roll", animator.State);
        Wait(1);
        Assert.Equal("rest", animator.State);
        Assert.Equal(5, listener.Calls.Count);
        Assert.Equal(0, box.Transform.LocalAngle);
    }

    [Theory]
    [InlineData(false, "closed", 2)]
    [InlineData(true, "open", 5)]
    public void Deactivation_starts_afresh_unless_the_state_is_kept(bool keeps, string state, float height)
    {
        Animator animator = Play(new StateMachine()
            .State("closed").To("open").If("Open")
            .State("open", new Motion(0.2f).Move("lid", (0, 0, 0), (0.2f, 0, 3))).To("closed").IfNot("Open"));
        animator.KeepsState = keeps;
        animator.Set("Open", true);
        Wait(0.5f);
        Assert.Equal(5, lid.Transform.LocalPosition.Y);
        box.SetActive(false);
        box.SetActive(true);
        Wait(0.5f);
        Assert.Equal(state, animator.State);
        Assert.Equal(height, lid.Transform.LocalPosition.Y);

        // What is set while the object is off counts as soon as it is on again.
        box.SetActive(false);
        animator.Set("Open", true);
        box.SetActive(true);
        Wait(0.5f);
        Assert.Equal("open", animator.State);
    }

    [Fact]
    public void Sets_of_states_run_side_by_side_and_switch_pictures_and_objects()
    {
        Sprite closed = Picture("closed"), open = Picture("open");
        SpriteRenderer renderer = box.Add(new SpriteRenderer { Sprite = closed });
        Animator animator = Play(new StateMachine()
            .State("dark").To("bright").If("Light")
            .State("bright", new Motion(1).Show("", (0, open))).To("dark").IfNot("Light")
            .Beside()
            .State("shut").To("gone").If("Gone")
            .State("gone", new Motion(1).Activate("lid", (0, true), (0.5f, false))).To("shut").IfNot("Gone"));
        animator.Set("Light", true);
        animator.Set("Gone", true);
        Wait(0.3f);
        Assert.Equal((open, true), (renderer.Sprite, lid.IsActive));
        Wait(0.5f);
        Assert.False(lid.IsActive);
        animator.Set("Light", false);
        animator.Set("Gone", false);
        Wait(0.1f);
        Assert.Equal((closed, true), (renderer.Sprite, lid.IsActive));
    }

    /// <summary>It would show for a frame in full size before it grows, or at rest before it dances.</summary>
    [Fact]
    public void What_comes_in_the_middle_of_a_frame_moves_before_it_is_seen()
    {
        SkeletonRenderer cat = new("creature", "animals/cat");
        listener.Run(Come());
        World.Step(0.01f);
        Assert.InRange(box.Transform.LocalScale.X, 0, 0.1f);
        Assert.True(cat.Skeleton.State.Current(0)!.TrackTime > 0);

        IEnumerator<Wait> Come()
        {
            yield return Engine.Wait.NextFrame;
            Play(new StateMachine().State("appears", new Motion(0.3f).Scale("", (0, 0, 0), (0.3f, 1, 1))));
            new SceneObject("cat").Add(cat).Skeleton.State.Set(0, "reactions/bodyFrontWin04", loop: true);
        }
    }

    static Sprite Picture(string name) => new(name, new Texture(10, 10));

    Animator Play(StateMachine machine) => box.Add(new Animator(machine) { Receiver = listener });

    sealed class Listener : Component
    {
        public readonly List<string> Calls = [];

        public Action<string>? OnCall { get; set; }

        public override void Call(string method)
        {
            Calls.Add(method);
            OnCall?.Invoke(method);
        }
    }
}
