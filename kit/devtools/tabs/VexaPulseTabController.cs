using System.Globalization;
using System.Text;
using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.VexaPulsePackage;

/// <summary>Which events the event service wants from whom, and where this player stands among all.</summary>
public sealed class VexaPulseTabController : Component
{
    bool eventsAdded;

    public static Template Template { get; } = Tab("VexaPulse", static tab =>
    {
        SceneObject user = Line(tab, isRow: true);
        Text id = Label(user);
        PushButton copy = Button(user, "Copy");
        SceneObject draw = Line(tab, isRow: true);
        Label(draw, "Place among all players, from 0 to 1. An event for a share of 0.2 comes from those up to 0.2.");
        VexaPulseTabController content = tab.Add(new VexaPulseTabController
        {
            userIDText = id,
            percentageInputField = Field(draw, "0 to 1", width: 150),
            eventsHint = Label(tab, colour: PaleInk),
            eventContentsParent = List(tab),
        });
        copy.Clicked = content.OnClickUserId;
        content.percentageInputField.Ended = content.SetCurrentValue;
    });

    public required Text userIDText { get; init; }

    public required TextField percentageInputField { get; init; }

    /// <summary>How to read the rules, or why there are none.</summary>
    public required Text eventsHint { get; init; }

    public required SceneObject eventContentsParent { get; init; }

    protected override void OnEnabled()
    {
        OnInitialized();
        VexaPulseWrapper.onInitialized += OnInitialized;
    }

    protected override void OnDisabled() => VexaPulseWrapper.onInitialized -= OnInitialized;

    static void CreateEventEntry(LogEntry entry, EventConfig rule)
    {
        StringBuilder text = new();
        text.Append(CultureInfo.InvariantCulture, $"{rule.ev}\nEnabled: {rule.en}\n");
        text.Append(CultureInfo.InvariantCulture, $"Maximum times event can be tracked: {(rule.mts < 0 ? "infinite" : rule.mts)}\n");
        text.Append(CultureInfo.InvariantCulture, $"Maximum amount of additional parameters: {rule.mp}\n");
        text.Append(CultureInfo.InvariantCulture, $"Percentage of events tracked: {rule.p}\n");
        if (rule.pr is { Count: > 0 } parameters)
        {
            text.Append("Custom Parameters: \n");
            foreach (KeyValue? parameter in parameters) text.Append($"  '{parameter?.k}': '{parameter?.v}'\n");
        }

        entry.Init(text.ToString());
    }

    void OnInitialized()
    {
        ShowUserId();
        ShowPercentage();
        GenerateCurrentEventsText();
    }

    void ShowUserId() => userIDText.Value = string.Create(CultureInfo.InvariantCulture, $"User ID: {VexaPulseWrapper.UserID}");

    void ShowPercentage()
    {
        string percentage = VexaPulseWrapper.UserPercentageString;
        percentageInputField.Value = percentage[..Math.Min(percentage.Length, 10)];
    }

    void GenerateCurrentEventsText()
    {
        if (eventsAdded) return;
        if (VexaPulseWrapper.Config is not { } config)
        {
            eventsHint.Value = Servers.Events == ""
                ? "This build has no event server, so nothing is sent."
                : "The event server has not said yet which events it wants.";
            return;
        }

        eventsAdded = true;
        eventsHint.Value = "A press on an event shows its whole rule. What was sent, and when, shows under \"SDK Debugging Logs\" "
            + "once VexaPulse is enabled under \"SDK Debugging\".";
        foreach (EventConfig rule in (IEnumerable<EventConfig>)[.. config.defaultEvents ?? [], .. config.customEvents ?? []])
        {
            CreateEventEntry(LogEntry.Add(eventContentsParent), rule);
        }
    }

    void OnClickUserId()
    {
        Clipboard.Text = VexaPulseWrapper.UserID.ToString(CultureInfo.InvariantCulture);
        StopAllRoutines();
        Run(TellCopied());
    }

    IEnumerator<Wait> TellCopied()
    {
        userIDText.Value = "User ID copied";
        yield return Wait.Seconds(1);
        ShowUserId();
    }

    /// <summary>What is no number counts as 0.</summary>
    void SetCurrentValue(string text)
    {
        double value = MathUtils.ParseDouble(text, 0);
        VexaPulseWrapper.SetUserEventsPercentage(double.IsNaN(value) ? 0 : value);
        ShowPercentage();
    }
}
