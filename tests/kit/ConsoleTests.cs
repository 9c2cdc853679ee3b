using Quillotar;
using Quillotar.Utils.Debug.Console;

namespace Tests;

public sealed class ConsoleTests : FreshKit
{
    /// <summary>The digest of "open sesame".</summary>
    const string Digest =
        "8470cdd3bf1ef85d5f092bce5ae5af97ce50820481bf43b2413807fec37e2785"
        + "b533a65d4c7d71695b141d81ebcd4b6c4def4284e6067f0b9ddc318b1b230205";

    static readonly Vector2 corner = new(1590, 890), elsewhere = new(700, 300);

    public ConsoleTests()
    {
        DebugConsole.KEY = Digest;
        StartKit();
        Wait(0.1f);
    }

    static DebugConsole Console => DebugConsole.instance!;

    public override void Dispose()
    {
        base.Dispose();
        DebugConsole.KEY = "";
    }

    [Fact]
    public void Only_seven_presses_in_a_row_and_the_exact_code_open_it()
    {
        for (int i = 0; i < 6; i++) Tap(corner);
        Tap(elsewhere);
        for (int i = 0; i < 6; i++) Tap(corner);
        Type("open sesame");
        Assert.False(DebugConsole.console_open);
        Tap(corner);
        Type("open sesame ");
        Assert.False(DebugConsole.console_open);
        Type("open sesame");
        Assert.False(DebugConsole.console_open);
        Open();
        Assert.True(DebugConsole.console_open);
        Type("close");
        Assert.False(DebugConsole.console_open);
        Assert.Equal(0, SavedData.ReadInt("debug_console_enabled"));
    }

    [Fact]
    public void Without_a_code_nobody_opens_it_not_even_a_save_that_says_it_was_open()
    {
        Open();
        DebugConsole.KEY = "";
        Assert.True(SavedData.Save() && SavedData.WaitForWrites());
        StartKit();
        Wait(0.1f);
        Assert.False(DebugConsole.console_open);
        Open();
        Type("");
        Assert.False(DebugConsole.console_open);

        DebugConsole.KEY = Digest;
        SavedData.SetInt("debug_console_enabled", 1);
        Assert.True(SavedData.Save() && SavedData.WaitForWrites());
        StartKit();
        Wait(0.1f);
        Assert.True(DebugConsole.console_open);
    }

    [Fact]
    public void The_game_below_feels_no_finger_and_gets_an_end_for_each_that_was_down()
    {
        Ear ear = new SceneObject("game").Add<Ear>();
        for (int i = 0; i < 7; i++) Tap(corner);
        Input.Began(1, elsewhere);
        Wait(0.1f);
        Console.Show();
        Wait(0.1f);
        Assert.Equal(TouchPhase.Canceled, ear.Last);
        ear.Last = null;
        Input.Ended(1, elsewhere);
        Tap(elsewhere);
        Input.Scrolled(Vector2.One);
        Input.Began(1, elsewhere);
        Wait(0.1f);
        Input.KeyPressed(Key.Escape);
        Wait(0.1f);
        Assert.False(DebugConsole.console_open);
        Assert.Null(ear.Last);
        Input.Ended(1, elsewhere);
        Tap(elsewhere);
        Assert.Equal(TouchPhase.Ended, ear.Last);
    }

    static void Open()
    {
        for (int i = 0; i < 7; i++) Tap(corner);
        Type("open sesame");
    }

    static void Type(string text)
    {
        Input.Typed(text + "\n");
        Wait(0.1f);
    }

    /// <summary>Hears what reaches the game.</summary>
    sealed class Ear : Component
    {
        public TouchPhase? Last { get; set; }

        protected override void Update()
        {
            foreach (Touch touch in Input.Touches) Last = touch.Phase;
            if (Input.Wheel != Vector2.Zero) Last = TouchPhase.Moved;
        }
    }
}
