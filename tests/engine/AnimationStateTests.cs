namespace Tests;

public sealed class AnimationStateTests
{
    readonly Skeleton figure = new(SkeletonSketch.Read(SkeletonSketch.Arm));
    readonly List<string> said = [];

    AnimationState State => figure.State;

    float ArmX => figure.Place(figure.Data.FindBone("arm")).M31;

    [Fact]
    public void A_replaced_animation_fades_out_to_what_lower_tracks_show_and_else_to_rest()
    {
        State.Set(0, "hold", loop: true);
        figure.Advance(0.1f);
        Assert.Equal(110, ArmX, 0.01f);

        State.Set(0, "still", loop: true).MixDuration = 0.4f;
        figure.Advance(0.1f);
        Assert.Equal(85, ArmX, 0.01f);
        figure.Advance(0.3f);
        Assert.Equal(10, ArmX, 0.01f);

        State.Set(0, "raise", loop: false);
        State.Set(3, "hold", loop: true);
        figure.Advance(1);
        Assert.Equal(110, ArmX, 0.01f);
        State.SetEmpty(3, 0.2f);
        figure.Advance(0.1f);
        Assert.Equal(65, ArmX, 0.01f);
        figure.Advance(0.1f);
        Assert.Equal(20, ArmX, 0.01f);
        Assert.Null(State.Current(3));
    }

    [Fact]
    public void Limbs_fade_the_short_way_round()
    {
        State.Set(0, "spun", loop: true);
        figure.Advance(0.1f);
        State.Set(0, "still", loop: true).MixDuration = 0.2f;
        figure.Advance(0.1f);
        Matrix3x2 hand = figure.Place(figure.Data.FindBone("hand"));
        Assert.Equal(5, MathF.Atan2(hand.M12, hand.M11) * 180 / MathF.PI, 0.01f);
    }

    [Fact]
    public void A_queued_animation_has_taken_over_when_the_one_before_completes()
    {
        State.Set(0, "wave", loop: true);
        figure.Advance(1.2f);
        TrackEntry next = State.Queue(0, "hold", loop: true);
        next.MixDuration = 0.2f;
        figure.Advance(0.55f);
        Assert.Equal("wave", State.Current(0)!.AnimationName);
        figure.Advance(0.15f);
        Assert.Same(next, State.Current(0));
        Assert.Equal(60, ArmX, 0.1f);
        figure.Advance(0.1f);
        Assert.Equal(110, ArmX, 0.1f);

        // With a delay the track time of the one before decides; on a free track it begins at once.
        State.Set(1, "wave", loop: true);
        State.Queue(1, "still", loop: true, delay: 2.5f);
        figure.Advance(2.4f);
        Assert.Equal("wave", State.Current(1)!.AnimationName);
        figure.Advance(0.3f);
        Assert.Equal(0.2f, State.Current(1)!.TrackTime, 0.001f);
        Assert.Equal("wave", State.Queue(2, "wave", loop: false).AnimationName);
        Assert.NotNull(State.Current(2));
    }

    [Fact]
    public void Every_notice_comes_once_a_pass_and_in_order_however_long_the_frame()
    {
        Listen(State.Set(0, "raise", loop: false));
        Listen(State.Queue(0, "wave", loop: true));
        State.EventReached += (_, e) => said.Add(e is { WholeNumber: 0, Text: "" } ? e.Name : $"{e.Name} {e.WholeNumber}{e.Text}");
        figure.Advance(0.1f);
        Assert.Equal(["raise starts", "begin"], said);
        said.Clear();
        figure.Advance(3);
        Assert.Equal(
            ["half 7", "end 0text", "raise completes", "wave starts", "wave", "wave completes", "wave", "wave completes", "raise ends"],
            said);
        said.Clear();

        // What is replaced falls silent, but its end is told.
        State.Set(0, "still", loop: true).MixDuration = 1;
        figure.Advance(0.9f);
        Assert.Empty(said);
        figure.Advance(0.2f);
        Assert.Equal(["wave ends"], said);
    }

    [Fact]
    public void Handlers_may_change_everything_and_fail()
    {
        TrackEntry first = State.Set(0, "raise", loop: false);
        first.Completed += _ => throw new InvalidOperationException("a fault of the game");
        first.Completed += Again;
        State.EventReached += (_, e) =>
        {
            if (e.Name != "half") return;
            State.Clear(0);
            State.Set(0, "hold", loop: true);
            figure.Advance(0);
        };
        figure.Advance(1);
        Assert.Equal(["again"], said);
        Assert.Equal("wave", State.Current(0)!.AnimationName);
        figure.Advance(5);
        Assert.Equal(["again"], said);

        void Again(TrackEntry entry)
        {
            said.Add("again");
            entry.Completed -= Again;
            State.Set(0, "wave", loop: true);
        }
    }

    [Fact]
    public void An_unknown_name_fails_and_changes_nothing()
    {
        State.Set(0, "hold", loop: true);
        TrackEntry queued = State.Queue(0, "wave", loop: true, delay: 0.5f);
        ArgumentException fault = Assert.Throws<ArgumentException>(() => State.Set(0, "fly", loop: true));
        Assert.Contains("\"sketch\" has no animation \"fly\"", fault.Message);
        figure.Advance(0.6f);
        Assert.Same(queued, State.Current(0));
    }

    [Fact]
    public void A_cleared_track_leaves_its_pose_and_a_hand_made_pose_outlives_other_animations()
    {
        State.Set(0, "hold", loop: true);
        figure.Advance(0.1f);
        State.Clear(0);
        State.Set(1, "wave", loop: true);
        figure.Advance(0.1f);
        Assert.Equal(110, ArmX, 0.01f);

        figure.ToRest();
        figure.Apply(figure.Data.FindAnimation("raise")!, 0.5f);
        figure.Advance(0.1f);
        Assert.Equal(15, ArmX, 0.01f);
        Assert.Equal("happy", figure.Shown("face"));
        Assert.Equal("wave", State.Lowest!.AnimationName);
    }

    void Listen(TrackEntry entry)
    {
        entry.Started += e => said.Add($"{e.AnimationName} starts");
        entry.Completed += e => said.Add($"{e.AnimationName} completes");
        entry.Ended += e => said.Add($"{e.AnimationName} ends");
    }
}
