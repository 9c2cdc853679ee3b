using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>Somebody who looks for a fault with the makers' console, and only taps and types.</summary>
static class ConsoleHand
{
    /// <summary>Taps and typed lines so far.</summary>
    public static int Actions { get; set; }

    static SceneObject Tabs => DebugConsole.instance!.console.tabArea;

    /// <summary>From the game to a tab.</summary>
    public static void Open(string tab)
    {
        Actions = 0;
        DebugConsole.KEY = ConsoleTests.Digest;
        for (int i = 0; i < 7; i++) TapAt(new Vector2(Screen.Width - 10, Screen.Height - 10));
        Write("open sesame");
        Press("Tabs");
        Press(tab);

        // A long list scrolls to its end.
        Wait(0.5f);
    }

    /// <summary>Taps a button by its name.</summary>
    /// <param name="row">Begins the text of the row in which it is; none for any.</param>
    public static void Press(string name, string row = "")
    {
        PushButton button = Tabs.Transform.Root.Owner.GetAllInChildren<PushButton>().Last(
            button => button.Value == name && (row == "" || TextBeside(button).StartsWith(row, StringComparison.Ordinal)));
        Assert.True(button.IsInteractable, name);
        TapAt(button.Owner.RectTransform.WorldRect.Centre);
    }

    /// <returns>What was pressed of all that the tab offers now; its fields hold a number.</returns>
    public static string PressAny(Random random)
    {
        foreach (TextField field in Tabs.GetAllInChildren<TextField>()) field.Value = $"{random.Next(30)}";
        PushButton[] buttons = [.. Tabs.GetAllInChildren<PushButton>().Where(static button => button.IsInteractable && !IsTab(button))];
        PushButton chosen = buttons[random.Next(buttons.Length)];
        string name = $"{chosen.Value} {TextBeside(chosen)}";
        chosen.Clicked!();
        return name;
    }

    static bool IsTab(PushButton button) => button.Owner.Get<ConsoleButton>() is not null;

    /// <summary>Writes into the first, second ... field of the tab, in place of what stands there.</summary>
    public static void Fill(int field, string text)
    {
        TapAt(Tabs.GetAllInChildren<TextField>()[field].Owner.RectTransform.WorldRect.Centre);
        Write(new string('\b', 10) + text);
    }

    static string TextBeside(PushButton button) => button.Transform.Parent!.Owner.GetInChildren<Text>()!.Value;

    static void Write(string text)
    {
        Actions++;
        Input.Typed(text + "\n");
        Wait(0.1f);
    }

    static void TapAt(Vector2 point)
    {
        Actions++;
        Tap(point);
        Wait(0.1f);
    }
}
