using Mollips;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>Single lines of stories, played in the house.</summary>
public sealed class StoryNodeTests : HouseVisit
{
    readonly Graph graph = new();

    static GrownAnimal Cat => Creature("cat");

    [Fact]
    public void A_thing_moves_turns_and_grows_in_the_time_it_has_and_tells_when_half_is_done()
    {
        Begin("""
            ball  new ball at -50 2 -3 size 3
            ball  move -46 2 -3 in 2 like linear when 0.5 half new none
            ball  turn 10 from 350 in 2 like linear
            ball  size 1 in 1
            arc   new ball at -50 0 -3
            arc   throw -46 0 -3 high 2 in 2
            """);
        Transform ball = Thing("ball").Transform, arc = Thing("arc").Transform;
        Wait(0.9f);
        Assert.Throws<GraphError>(() => graph.Get("half"));
        Wait(0.1f);
        Assert.Equal(-48, ball.Position.X, 0.2f);
        Assert.Equal(2, arc.Position.Y, 0.1f);

        // Angle by angle it is a long way from 350 to 10.
        Assert.Equal(180, ball.EulerAngles.Z, 15f);
        Wait(0.2f);
        Assert.NotNull(graph.Get("half"));
        Assert.Equal(Vector3.One, ball.LocalScale);
        Wait(1);
        Assert.Equal((new Vector3(-46, 2, -3), new Vector3(-46, 0, -3)), (ball.Position, arc.Position));
    }

    [Fact]
    public void A_change_leaves_what_it_does_not_name_and_a_fade_takes_its_time()
    {
        Begin("""
            ball  new ball at -50 2 -3 size 3
            ball  turn 30 in 0 then size 2 in 0 then change turn 60 in 0.5
            pale  new ball at -46 2 -3
            pale  fade 0 in 2 like linear
            bent  new ball at -48 2 -3
            bent  turn -30 in 0 then change size 2 in 2
            """);
        Wait(1);
        Assert.Equal(330, Thing("bent").Transform.EulerAngles.Z, 0.1f);
        Transform ball = Thing("ball").Transform;
        Assert.Equal((new Vector3(-50, 2, -3), new Vector3(2, 2, 1), 60), (ball.Position, ball.LocalScale, MathF.Round(ball.EulerAngles.Z)));
        Assert.Equal(0.5f, Thing("pale").GetAllInChildren<SpriteRenderer>()[0].Colour.A, 0.05f);
    }

    [Fact]
    public void What_comes_later_takes_the_place_of_what_played()
    {
        Begin("""
            A  play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
            A  loop reactions/bodyFrontWin02
            """);
        Wait(3);
        Assert.Equal("reactions/bodyFrontWin02", Cat.skeletonAnimation.Skeleton.State.Current(0)!.AnimationName);
    }

    [Fact]
    public void A_walk_that_is_cut_off_does_not_keep_the_story_waiting()
    {
        Begin("A walk -50 -3 speed 1 then arrival new none");
        Wait(0.3f);
        Cat.EnableDisableNavmeshAgent(false);
        Wait(2);
        Assert.Throws<GraphError>(() => graph.Get("arrival"));
        Wait(10);
        Assert.NotNull(graph.Get("arrival"));
    }

    /// <summary>The bed has no use for stories, and the machine is still in its box.</summary>
    [Theory]
    [InlineData("NurseryBed", "nursery-bed")]
    [InlineData("BabyFoodMachine", "baby-food-machine")]
    public void A_thing_that_cannot_be_used_does_not_keep_a_story_waiting_and_its_maker_is_told(string kind, string name)
    {
        Begin($"""
            thing  nearest {kind} to -54 2
            A      use thing then arrival new none
            """);
        Assert.NotNull(graph.Get("arrival"));
        Assert.Contains(name, Assert.Single(Errors));
    }

    [Fact]
    public void What_hangs_on_a_bone_is_let_go_where_it_is()
    {
        Begin("""
            hat  new small-hat at 0 0 0
            hat  hang-on A at hat by 0 0.5 -0.1
            """);
        Transform hat = Thing("hat").Transform;
        Wait(0.2f);
        Vector3 place = hat.Position;
        Assert.InRange((place - Cat.Transform.Position).Length(), 0.5f, 3);
        Assert.Equal("BoneFollowerParent_small-hat", hat.Parent!.Name);
        StoryTimeManager.Instance!.Stage.RemoveFollower(hat.Owner);
        Wait(0.1f);
        Assert.Equal((place, null), (hat.Position, hat.Parent));
        Assert.Null(SceneObject.Find("BoneFollowerParent_small-hat"));
    }

    [Fact]
    public void What_is_caught_on_its_way_stays_with_whoever_has_caught_it()
    {
        Begin("""
            hat   new small-hat at 0 0 0
            hat   throw 5 0 0 high 1 in 0.5
            ball  new ball at 0 0 0
            ball  move 5 0 0 in 0.5
            """);
        foreach (string name in (string[])["hat", "ball"])
        {
            StoryTimeManager.Instance!.Stage.AddFollower(Cat.skeletonAnimation, Thing(name), "hat", new Vector3(0, 0.5f, 0));
        }

        Wait(1);
        Assert.Equal(new Vector3(0, 0.5f, 0), Thing("hat").Transform.LocalPosition);
        Assert.Equal(new Vector3(0, 0.5f, 0), Thing("ball").Transform.LocalPosition);
    }

    [Fact]
    public void The_sun_that_a_story_keeps_out_of_a_room_shines_again_when_the_play_is_over()
    {
        Begin("house sun off at -9 0");
        SceneObject light = SceneObject.Find("bedroom")!.Child("light")!;
        Assert.Equal((false, true), (light.IsActive, SceneObject.Find("kitchen")!.Child("light")!.IsActive));
        StoryTimeManager.Instance!.Stage.Clear();
        Assert.True(light.IsActive);
    }

    [Fact]
    public void Whoever_only_strolls_about_is_out_of_sight_until_the_play_is_over()
    {
        Begin("", "owl");
        GrownAnimal owl = Creature("owl");
        StoryTimeManager.Instance!.Stage.HideOthers([Cat]);
        Assert.Equal((true, false), (Cat.skeletonAnimation.Enabled, owl.skeletonAnimation.Enabled));
        StoryTimeManager.Instance.Stage.Clear();
        Assert.True(owl.skeletonAnimation.Enabled);
    }

    [Fact]
    public void Whoever_falls_when_a_play_begins_lives_on_after_it()
    {
        Begin("", "owl");
        GrownAnimal owl = Creature("owl");
        owl.GetInterrupted(instant: true, null);
        owl.Transform.Position += 3 * Vector3.UnitY;
        owl.FallToFloor();
        Wait(0.1f);
        Assert.Equal(GrownAnimal.ANIMAL_BODY_STATE.Falling, owl.bodyState);
        StoryTimeManager.Instance!.Stage.HideOthers([Cat]);
        Wait(5);
        Assert.NotEqual(GrownAnimal.ANIMAL_BODY_STATE.Falling, owl.bodyState);
    }

    [Fact]
    public void A_stop_that_comes_first_keeps_a_thing_from_beginning()
    {
        Begin("");
        GraphRunner runner = new SceneObject("story").Add(new GraphRunner(graph));

        // Nothing tells it what to play: it must not even ask.
        foreach (BaseDoUntilUnit node in (BaseDoUntilUnit[])
            [new PlaySoundUntilStoryTimeUnit(), new FollowWithEyesUntilStoryTimeUnit(), new PlayAnimationUntilStoryTimeAction()])
        {
            graph.On("stop").ConnectTo(node.Port<ControlInput>("Stop"));
            graph.On("start").ConnectTo(node.Port<ControlInput>("Start"));
            runner.Raise("stop");
            runner.Raise("start");
        }

        Assert.Equal([], Errors);
    }

    SceneObject Thing(string name) => (SceneObject)graph.Get(name)!;

    /// <summary>All lines begin at the same time; A is the cat.</summary>
    void Begin(string lines, params string[] others)
    {
        Own(6, [("cat", AnimalStage.Adult), .. others.Select(static other => (other, AnimalStage.Adult))]);
        Enter();
        Cat.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual);
        string text = "cast A cat adult\n0\n" + string.Concat(lines.Split('\n').Select(static line => $"  {line}\n"));
        Script script = new(text, new ScriptWords(Resources.Text("stories/words")!));
        StoryActions actions = new(new StoryValues(graph, script));
        Sequence together = new();
        foreach (ScriptAction action in script.Moments[0].Actions) together.AddBranch().ConnectTo(actions.Begin(action));
        foreach (string variable in graph.Declared) graph.Set(variable, StoryLibrary.Prop(variable) ?? (object)Cat);
        graph.Start.ConnectTo(together.Input);
        new SceneObject("story").Add(new GraphRunner(graph));
        Wait(0.04f);
    }
}
