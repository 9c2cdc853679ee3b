using Mollips;
using Quillotar;

namespace Tests;

public sealed class SceneTransitionTests : FreshKit, IDisposable
{
    readonly List<TransitionState> states = [];
    readonly SceneTransitionManager transitions;

    public SceneTransitionTests()
    {
        StartStore();
        foreach (string scene in (string[])["_StartScene", "House", "Golf", "HatDecoration"])
        {
            Scenes.Register(scene, () => new SceneObject("camera").Add(new Camera()).Transform.Position = new Vector3(3, 1, -10));
        }

        World.Build(() =>
        {
            new SceneObject("game").Add<GameManager>();
            SceneTransitionTemplate.Build();
        });
        transitions = SceneTransitionManager.Instance!;
        transitions.OnSceneTransitionStateChanged += states.Add;
        Enter("House");
    }

    static GameManager Game => GameManager.Instance!;

    [Fact]
    public void The_new_scene_takes_over_behind_the_closed_iris_and_a_second_change_is_refused()
    {
        List<string> said = [];
        transitions.OnSceneLoadedEvent += scene => said.Add($"{scene} loaded, iris at {transitions.logo.LocalScale.X}");
        Assert.True(Game.ChangeScene("Golf"));
        Assert.False(Game.ChangeScene("_StartScene"));
        Wait(transitions.animationTime / 2);
        Assert.Equal("House", Scenes.ActiveName);
        Wait(4);
        Assert.Equal(["Golf loaded, iris at 0"], said);
        Assert.Equal("Golf", Scenes.ActiveName);
        Assert.Equal(
            [
                TransitionState.AnimateOutStart, TransitionState.AnimateOutDone, TransitionState.AdFinished,
                TransitionState.AnimateInStart, TransitionState.AnimateInDone,
            ],
            states);
        Assert.False(transitions.IsTransitionActive || transitions.logo.Owner.IsActive);
        Assert.False(Game.ChangeScene("no such scene"));
        Assert.False(transitions.IsTransitionActive);
    }

    [Fact]
    public void Who_leaves_while_the_iris_still_opens_after_a_story_sees_no_scene_come_or_go()
    {
        transitions.AnimateTransition(true);
        Wait(transitions.animationTime + 0.1f);
        transitions.AnimateTransition(false);
        Wait(transitions.animationTime / 2);
        float size = transitions.logo.LocalScale.X;
        bool isCovered = false;
        transitions.OnSceneLoadedEvent += _ =>
            isCovered = transitions is { IsTransitionActive: true, logo.Owner.IsActive: true, logo.LocalScale.X: 0 };
        Assert.True(Game.ChangeScene("Golf"));
        Assert.Equal(size, transitions.logo.LocalScale.X, 0.001f);
        Wait(4);
        Assert.True(isCovered);
        Assert.Equal(("Golf", false), (Scenes.ActiveName, transitions.IsTransitionActive));
    }

    [Fact]
    public void What_begins_while_the_new_scene_still_comes_into_view_is_covered()
    {
        Game.ChangeScene("Golf");
        while (transitions.State != TransitionState.AnimateInStart) Wait(0.02f);
        Wait(transitions.animationTime / 2);
        transitions.AnimateTransition(true);
        Wait(transitions.animationTime + 0.1f);
        Assert.True(transitions is { IsTransitionActive: false, logo: { Owner.IsActive: true, LocalScale.X: 0 } });
    }

    [Fact]
    public void Nobody_closes_the_iris_once_more_while_a_scene_goes()
    {
        bool isCovered = false;
        Game.ChangeScene("Golf");
        Wait(transitions.animationTime * 0.8f);
        transitions.AnimateTransition(true, () => isCovered = true);
        Wait(4);
        Assert.Single(states, state => state == TransitionState.AnimateOutStart);
        Assert.False(isCovered || transitions.IsTransitionActive || transitions.logo.Owner.IsActive);
    }

    [Fact]
    public void Leaving_the_house_remembers_the_camera_once()
    {
        Assert.False(Game.GetSavedCameraPosition(out _));
        Game.ChangeScene("Golf");
        Assert.True(Game.GetSavedCameraPosition(out Vector3 position));
        Assert.Equal(new Vector3(3, 1, -10), position);
        Assert.False(Game.GetSavedCameraPosition(out position));
        Assert.Equal(Vector3.Zero, position);
    }

    [Theory]
    [InlineData("Golf", "House", true)]
    [InlineData("Golf", "Golf", true)]
    [InlineData("Golf", "_StartScene", false)]
    [InlineData("HatDecoration", "House", false)]
    [InlineData("House", "Golf", false)]
    public void Only_on_the_way_out_of_a_minigame_an_ad_may_show(string from, string to, bool shows)
    {
        SmallNetwork network = SmallNetwork.Start(AdLocation.KEYWORD_BETWEEN_SCENES);
        Enter(from);
        Game.ChangeScene(to);
        Wait(3);
        Assert.Equal(shows, network.IsShowing);
        Assert.Equal(shows ? from : to, shows ? Scenes.ActiveName : to);
        network.End(false);
        Wait(3);
        Assert.Equal((to, TransitionState.AnimateInDone), (Scenes.ActiveName, transitions.State));
    }

    [Fact]
    public void An_ad_that_vanishes_without_a_word_does_not_leave_the_screen_covered()
    {
        SmallNetwork.Start(AdLocation.KEYWORD_BETWEEN_SCENES);
        Enter("Golf");
        Game.ChangeScene("House");
        Wait(10);
        Assert.Equal(TransitionState.ShowingAd, transitions.State);
        AdServices.state = AdServices.STATE_ENABLED;
        Wait(3);
        Assert.Equal("House", Scenes.ActiveName);
        Assert.Single(states, state => state == TransitionState.AdFinished);
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(2560, 1080)]
    [InlineData(600, 900)]
    public void The_iris_covers_the_window_when_closed_and_leaves_it_free_when_open(int width, int height)
    {
        transitions.AnimateTransition(true);
        Screen.Resize(width, height);
        World.Step(0);
        Assert.True(transitions.left.Size.X <= 0 && transitions.top.Size.Y <= 0);
        bool isCovered = false;
        transitions.AnimateTransition(true, () => isCovered = true);
        Wait(transitions.animationTime + 0.1f);
        Assert.True(isCovered);
        Assert.Equal(Screen.Width, transitions.left.Size.X + transitions.right.Size.X);
        Assert.Equal(Screen.Height, transitions.top.Size.Y + transitions.bottom.Size.Y);
    }

    [Fact]
    public void Managers_of_a_second_visit_go_at_once()
    {
        GameManager game = Game;
        World.Build(() =>
        {
            new SceneObject("second game").Add<GameManager>();
            SceneTransitionTemplate.Build().Owner.Name = "second iris";
        });
        Assert.Equal((game, transitions), (Game, SceneTransitionManager.Instance));
        Assert.True(SceneObject.Find("second game") == null && SceneObject.Find("second iris") == null);
    }

    [Fact]
    public void Switches_of_the_settings_are_on_until_set_and_survive()
    {
        Game.SetSettingState(Setting.Music, false);
        Assert.Equal([true, false, true], Enum.GetValues<Setting>().Select(Game.GetSettingState));
        Assert.Equal("1|0", new SaveDataContainer<int>("Toggle_Settings", 1).ToString());
    }

    void Enter(string scene)
    {
        Scenes.Load(scene);
        World.Step(0.01f);
        states.Clear();
    }
}
