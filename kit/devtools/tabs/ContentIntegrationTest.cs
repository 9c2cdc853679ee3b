using System.Globalization;
using System.Text;
using static Quillotar.IntegrationTestResult;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>What the game found when it tested itself: a row for each test, which a click opens.</summary>
public sealed class ContentIntegrationTest : Component
{
    static readonly Dictionary<Result, Colour> colours = new()
    {
        [Result.Succeeded] = Green,
        [Result.Warning] = Yellow,
        [Result.Failed] = Red,
    };

    readonly Dictionary<string, IntegrationTestEntry> integration_test_entries = [];

    public static Template Template { get; } = Tab("Integration tests", static tab =>
    {
        SceneObject buttons = Grid(tab);
        PushButton pause = Button(buttons, "Pause Tests"), clear = Button(buttons, "Clear warning");
        ContentIntegrationTest content = tab.Add(new ContentIntegrationTest { status = Label(tab), List = List(tab) });
        pause.Clicked = () =>
        {
            content.UpdateTestResult_State = !content.UpdateTestResult_State;
            pause.Value = content.UpdateTestResult_State ? "Pause Tests" : "Continue Tests";
        };
        clear.Clicked = () => content.consoleButton.WarningEnabled = false;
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

    static string GetFullText(List<IntegrationTestResult> results)
    {
        StringBuilder text = new();
        foreach (IntegrationTestResult line in results)
        {
            uint colour = colours[line.result].Packed();
            text.Append(CultureInfo.InvariantCulture, $"<color=#{(byte)colour:X2}{(byte)(colour >> 8):X2}{(byte)(colour >> 16):X2}>{line.text}</color>\n");
        }

        return text.ToString();
    }

    void Mark(Colour colour, bool isError)
    {
        consoleButton.HasError |= isError;
        consoleButton.WarningColor = colour;
        consoleButton.WarningEnabled = true;
    }
}
