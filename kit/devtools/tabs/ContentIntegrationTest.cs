using System.Globalization;
using static Quillotar.IntegrationTestResult;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>What the game found when it tested itself: a row for each test, which a click opens.</summary>
public sealed class ContentIntegrationTest : Component
{
    /// <summary>Of what succeeded, warns and failed.</summary>
    static readonly string[] colours = ["#00FF00", "#FFEB04", "#FF0000"];

    readonly Dictionary<string, IntegrationTestEntry> integration_test_entries = [];

    public static Template Template { get; } = Tab("Integration tests", static tab =>
    {
        SceneObject buttons = Grid(tab);
        PushButton pause = Button(buttons, "Pause Tests"), unmark = Button(buttons, "Unmark this tab");
        Text status = Label(tab);
        Label(tab, "A press on a test shows what it has found.", PaleInk);
        ContentIntegrationTest content = tab.Add(new ContentIntegrationTest { status = status, List = List(tab) });
        pause.Clicked = () =>
        {
            content.UpdateTestResult_State = !content.UpdateTestResult_State;
            pause.Value = content.UpdateTestResult_State ? "Pause Tests" : "Continue Tests";
        };
        unmark.Clicked = () => content.consoleButton.WarningEnabled = false;
    });

    public required Text status { get; init; }

    public required SceneObject List { get; init; }

    /// <summary>While it is false no test runs.</summary>
    public bool UpdateTestResult_State { get; private set; } = true;

    ConsoleButton consoleButton => field ??= DebugConsole.instance!.console.GetButtonForTab("Integration tests")!;

    /// <param name="results">The first one sums up the others.</param>
    public void UpdateTestResult(string test, List<IntegrationTestResult> results)
    {
        if (results[0].result == Result.Failed) Mark(Red, isError: true);
        else if (results[0].result == Result.Warning && !consoleButton.HasError) Mark(Yellow, isError: false);
        if (!integration_test_entries.TryGetValue(test, out IntegrationTestEntry? row))
        {
            integration_test_entries[test] = row = IntegrationTestEntry.Add(List);
        }

        row.Init(GetFullText(results));
    }

    public void UpdateTimer(float seconds)
    {
        Span<char> text = stackalloc char[60];
        text.TryWrite(CultureInfo.InvariantCulture, $"Time till next attempt: {MathF.Round(seconds, 2)}", out int length);
        status.Set(text[..length]);
    }

    public void ShowPassed()
    {
        ShowStatus("All integration tests passed");
        consoleButton.WarningEnabled = consoleButton.HasError = false;
    }

    public void ShowStatus(string text) => status.Value = text;

    static string GetFullText(List<IntegrationTestResult> results) =>
        string.Concat(results.Select(static line => $"<color={colours[(int)line.result]}>{line.text}</color>\n"));

    void Mark(Colour colour, bool isError)
    {
        consoleButton.HasError |= isError;
        consoleButton.WarningColor = colour;
        consoleButton.WarningEnabled = true;
    }
}
