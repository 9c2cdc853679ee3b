namespace Tests;

/// <summary>The game stands still while something else is on.</summary>
public sealed class RestTests : FreshWorld
{
    [Fact]
    public void Nothing_of_the_game_moves_while_it_rests_and_then_it_goes_on_as_if_no_time_had_passed()
    {
        Clock game = Make("game"), stage = Make("stage");
        Body2D stone = new SceneObject("stone").Add<Body2D>();
        stage.Owner.NeverRests = true;
        Wait(1);
        float began = Time.Now;
        (Vector3 place, string before) = (stone.Transform.Position, game.ToString());
        World.IsResting = true;
        Wait(3);
        Assert.Equal((place, before), (stone.Transform.Position, game.ToString()));
        string after = stage.ToString();
        Assert.Equal("updates 120, waits 3, glides 4, called True", after);
        World.IsResting = false;
        Assert.Equal(began, Time.Now);
        Wait(3);
        Assert.Equal(after, game.ToString());
        Assert.NotEqual(place, stone.Transform.Position);
    }

    [Fact]
    public void Nothing_jumps_after_a_frame_that_took_seconds()
    {
        World.Step(5);
        Assert.Equal((Time.LongestFrame, Time.LongestFrame), (Time.Delta, Time.Now));
    }

    [Fact]
    public void No_finger_reaches_a_game_that_rests()
    {
        int clicks = 0;
        Mollips.InterfaceTemplate.Build();
        SceneObject canvas = Mollips.Controls.Canvas();
        Mollips.Controls.PillButton(canvas, "Play", () => clicks++);
        Wait(0.1f);
        World.IsResting = true;
        Tap(new Vector2(800, 450));
        canvas.NeverRests = true;
        Tap(new Vector2(800, 450));
        Assert.Equal(1, clicks);
    }

    static Clock Make(string name) => new SceneObject(name).Add<Clock>();

    sealed class Clock : Component
    {
        int updates, waits;
        float glided;
        bool isCalled;

        public override void Call(string method) => isCalled = true;

        public override string ToString() => FormattableString.Invariant($"updates {updates}, waits {waits}, glides {glided:0}, called {isCalled}");

        protected override void Start()
        {
            CallLater(nameof(Call), 2);
            Tween.Value(this, 0, 4, 4, value => glided = value);
            Run(Count());
        }

        protected override void Update() => updates++;

        IEnumerator<Wait> Count()
        {
            while (true)
            {
                yield return Engine.Wait.Seconds(0.99f);
                waits++;
            }
        }
    }
}
