using Mollips;
using static Mollips.GrownAnimal;

namespace Tests;

public sealed class MotionTests : PlaygroundVisit
{
    [Fact]
    public void A_jump_that_is_to_end_soon_ends_at_its_goal_and_says_so_once()
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3));
        List<string> heard = [];
        Vector3 goal = cat.Transform.Position + new Vector3(4, 0, 0);
        cat.jumpingController.JumpTo(goal, time: 1, height: 1, JumpLandingType.None, jumpInLocalSpace: false,
            success => heard.Add($"jump {success}"), () => heard.Add("ground"));
        Wait(0.6f);
        cat.jumpingController.End(instant: false, () => heard.Add("end"));
        Wait(2);
        Assert.Equal(["ground", "jump False", "end"], heard);
        Assert.Equal(goal, cat.Transform.Position);

        // The next jump knows nothing of that.
        heard.Clear();
        cat.jumpingController.JumpTo(goal, time: -1, height: -1, JumpLandingType.Instant, jumpInLocalSpace: false,
            success => heard.Add($"jump {success}"), null);
        Wait(3);
        Assert.Equal(["jump True"], heard);
    }

    [Fact]
    public void Stopping_a_jump_at_once_tells_everybody_who_waits()
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3));
        List<string> heard = [];
        cat.jumpingController.JumpToDynamic(cat.Transform.Position + new Vector3(10, 0, 0), speed: 1, JumpLandingType.Slide,
            jumpInLocalSpace: false, success => heard.Add($"jump {success}"), null, instantStart: true);
        Wait(1);
        Assert.InRange(cat.jumpingController.GetProgress(), 0.48f, 0.53f);
        cat.jumpingController.End(instant: false, () => heard.Add("soon"));
        cat.jumpingController.End(instant: true, () => heard.Add("now"));
        Assert.Equal(["jump False", "soon", "now"], heard);
        Assert.False(cat.jumpingController.isJumping);
    }

    [Fact]
    public void Who_is_put_to_sleep_twice_sleeps_once_and_everybody_who_waits_is_told()
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3));
        List<string> heard = [];
        cat.Sleep(20, (success, _) => heard.Add($"first {success}"));
        Wait(2);
        cat.Sleep(5, (success, _) => heard.Add($"second {success}"));
        Assert.Equal(["first False"], heard);
        WaitFor(() => cat.skeletonAnimation.Skeleton.State.Current(0)?.AnimationName == "sleep/bodyRightSleepEnd01");
        cat.sleepController.End(instant: false, () => heard.Add("waited"));
        WaitFor(() => heard.Count > 1);
        cat.sleepController.End(instant: false, () => heard.Add("awake"));
        Assert.Equal(["first False", "second True", "waited", "awake"], heard);
    }

    [Fact]
    public void A_walk_without_a_way_fails_once_and_frees_the_place_that_was_reserved()
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3)), other = Add<Adult>("other", -53, -5);
        Wall(-45);
        List<bool> heard = [];
        cat.WalkTo(new Vector3(-40, 0, -3), heard.Add);
        Assert.Equal([false], heard);
        Assert.Equal(ANIMAL_BODY_STATE.None, cat.bodyState);

        Lamp lamp = SceneObject.Find("lamp-nursery")!.Get<Lamp>()!;
        ObjectOfInterest use = lamp.Get<ObjectOfInterest>()!;
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.AI);
        Wait(0.2f);
        use.DeclareIntent(cat);
        Assert.False(use.CheckAvailability(other, checkIntent: true));
        use.InvokeAction(cat, heard.Add);
        Assert.Equal([false, false], heard);
        Assert.True(use.CheckAvailability(other, checkIntent: true));
    }

    [Fact]
    public void Who_can_reach_nothing_stands_about_and_tries_again()
    {
        Adult cat = Add<Adult>("cat", -47, -3);
        Wall(-48.5f);
        Wall(-45.5f);
        Wait(60);
        AssertAllLive();
        Assert.Equal(ANIMAL_BODY_STATE.Idle, cat.bodyState);
        Assert.InRange(cat.Transform.Position.X, -48.5f, -45.5f);
    }

    [Fact]
    public void Two_in_each_others_way_who_can_go_nowhere_stand_about()
    {
        Add<Adult>("cat", -47, -3);
        Add<Adult>("other", -46.5f, -3.5f);
        List<ObjectOfInterest> uses = [];
        Scenes.FindAll(uses);
        uses.ForEach(static use => use.LockAction(null));
        Wall(-48.5f);
        Wall(-45.5f);
        Wait(60);
        AssertAllLive();
    }

    [Theory]
    [InlineData(-49, 1)]
    [InlineData(-41, 1.5f)]
    [InlineData(-53.8f, 0.5f)]
    public void Let_go_over_furniture_it_comes_down_where_it_can_stand(float x, float z)
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3));
        cat.Transform.Position = new Vector3(x, 4, z);
        cat.ChangeBodyState(ANIMAL_BODY_STATE.Falling);
        bool hasLanded = false;
        cat.animalMotor.Throw(new Vector3(40, 0, 0));
        cat.animalMotor.StartFall(draggedOnMesh: true, () => hasLanded = true);
        Vector3 last = cat.Transform.Position;
        while (!hasLanded)
        {
            World.Step(1f / 30);
            Assert.InRange(Vector3.Distance(cat.Transform.Position, last), 0, 0.6f);
            last = cat.Transform.Position;
        }

        Assert.True(Walking.Nearest(last, 0.05f, out _));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2.9f, 1)]
    [InlineData(3, 2)]
    [InlineData(-2.9f, -1)]
    [InlineData(-3, -2)]
    public void Its_legs_show_how_fast_it_goes(float speed, int animation) =>
        Assert.Equal(animation, Add<Adult>("cat", -47, -3).movementController.GetIndex(speed));

    [Fact]
    public void At_the_pace_between_a_walk_and_a_run_it_keeps_its_step() =>
        Assert.InRange(ShownOnTheWay(new Vector3(-56, 0, -4), speed: 0.5f, seconds: 3).Count, 1, 3);

    [Fact]
    public void On_a_short_way_it_digs_its_heels_in_once() => Assert.Single(
        ShownOnTheWay(new Vector3(-48.75f, 0, -3), speed: 1, seconds: 2),
        static entry => entry?.AnimationName.Contains("Stop0") == true);

    /// <summary>What a cat's body has played after so many seconds of a walk.</summary>
    HashSet<TrackEntry?> ShownOnTheWay(Vector3 target, float speed, float seconds)
    {
        Adult cat = Grab(Add<Adult>("cat", -47, -3));
        cat.WalkTo(target, callback: null, movementSpeed: speed);
        HashSet<TrackEntry?> shown = [];
        for (float time = 0; time < seconds; time += Frame)
        {
            World.Step(Frame);
            shown.Add(cat.skeletonAnimation.Skeleton.State.Current(0));
        }

        return shown;
    }

    static Adult Grab(Adult cat)
    {
        cat.ChangeBehaviourState(ANIMAL_BEHAVIOUR_STATE.Manual);
        Wait(0.1f);
        return cat;
    }

    /// <summary>Cuts the rooms in two.</summary>
    static void Wall(float x)
    {
        SceneObject wall = new("wall");
        wall.Transform.Position = new Vector3(x, 0, 0);
        wall.Add(new WalkObstacle { Outline = [new(-0.1f, -12), new(0.1f, -12), new(0.1f, 9), new(-0.1f, 9)] });
    }
}
