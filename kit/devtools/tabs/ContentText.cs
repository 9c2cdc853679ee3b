using System.Globalization;
using System.Text;
using Quillotar.Logging;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>A tab of rows of text, the newest below: versions, the game's log, and what the services say.</summary>
public sealed class ContentText : Component
{
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss.fff";

    static readonly StringBuilder sb = new();

    readonly Queue<LogEntry> rows = [];
    readonly Dictionary<LogEntry, SDKDebug.ServiceName> speakers = [];
    DebugLog? lastDebugLog;
    LogEntry? lastLogEntry;
    bool showsErrorsOnly, wasAtEnd;
    float height;

    public static Template Versions { get; } = Tab("Versions", static tab => Add(tab, Ink));

    public static Template Logs { get; } = Tab("Logs", static tab =>
    {
        SceneObject buttons = Grid(tab, 210);
        PushButton errors = Button(buttons, "Errors only"), pause = Button(buttons, "Pause Logs");
        pause.Clicked = () => pause.Value = ChangePauseState() ? "Pause Logs" : "Continue Logs";
        Button(buttons, "Copy all", static () => CopyLogs(ofServices: false));
        Button(buttons, "Save to a file", static () => SaveLogs(ofServices: false));
        Button(buttons, "Unmark this tab", ClearWarningIndicator);
        Label(tab, "A press on a line shows all of it.", PaleInk);
        Colour red = Colour.Parse("#FF8C86"), yellow = Colour.Parse("#FFD56B");
        ContentText content = Add(tab, red, red, yellow, Ink, red);
        errors.Clicked = () => errors.Value = content.ShowOrHideOthers() ? "Errors only" : "All lines";
    });

    public static Template ServiceLogs { get; } = Tab("SDK Debugging Logs", static tab =>
    {
        SceneObject buttons = Grid(tab, 210);
        Button(buttons, "Copy all", static () => CopyLogs(ofServices: true));
        Button(buttons, "Save to a file", static () => SaveLogs(ofServices: true));
        Label(tab, "Only services that are enabled under \"SDK Debugging\" show here.", PaleInk);
        Add(tab, Ink).isSDKLogs = true;
    });

    /// <summary>The rows hold as much as is kept while the console is closed.</summary>
    public int rows_limit { get; init; } = DebugConsole.MostLogs;

    /// <summary>For errors, failed demands, warnings, plain lines and exceptions.</summary>
    public required Colour[] log_colors { get; init; }

    /// <summary>Takes what the services say.</summary>
    public bool isSDKLogs { get; private set; }

    public required SceneObject List { get; init; }

    ScrollView View => field ??= List.GetInParents<ScrollView>()!;

    bool IsAtEnd => View.NormalizedPosition.Y <= 40 / View.Owner.RectTransform.Size.Y;

    public LogEntry AddLog(string text, int colour)
    {
        bool isAtEnd = IsAtEnd;
        LogEntry row;
        if (rows.Count < rows_limit)
        {
            row = LogEntry.Add(List);
        }
        else
        {
            // The oldest one becomes the newest: however much is said, nothing is made anew.
            row = rows.Dequeue();
            row.Transform.SetAsLast();
        }

        rows.Enqueue(row);
        row.Init(text, log_colors[colour]);
        row.Owner.SetActive(IsShown(row));
        if (isAtEnd) ScrollDown();
        return row;
    }

    /// <summary>The same line again only raises the counter of its row.</summary>
    public void AddLog(DebugLog log)
    {
        sb.Clear().Append(log.logString).Append('\n').Append(log.stackTrace);
        if (log.stackTrace != "" && !log.stackTrace.EndsWith('\n')) sb.Append('\n');
        sb.Append(log.sceneName).Append('\n').Append(log.time.ToString(TimeFormat, CultureInfo.InvariantCulture)).Append('\n');
        if (lastDebugLog is { } last && (last.logString, last.stackTrace) == (log.logString, log.stackTrace))
        {
            lastLogEntry!.IncreaseCounter();
            lastLogEntry.UpdateText(sb.ToString());
            return;
        }

        lastDebugLog = log;
        lastLogEntry = AddLog(sb.ToString(), (int)log.type);
    }

    /// <summary>Shows or hides the rows of a service.</summary>
    public void ShowService(SDKDebug.ServiceName service, bool isShown)
    {
        foreach ((LogEntry row, SDKDebug.ServiceName speaker) in speakers)
        {
            if (speaker == service) row.Owner.SetActive(isShown);
        }
    }

    protected override void OnEnabled()
    {
        TakeServiceLogs();
        ScrollDown();
    }

    protected override void Update()
    {
        TakeServiceLogs();

        // Whoever sees the newest line sees it also when there is less room.
        float now = View.Owner.RectTransform.Size.Y;
        if (now != height && wasAtEnd) ScrollDown();
        (height, wasAtEnd) = (now, IsAtEnd);
    }

    static ContentText Add(SceneObject tab, params Colour[] colours) => tab.Add(new ContentText { List = List(tab), log_colors = colours });

    static bool ChangePauseState()
    {
        Console console = DebugConsole.instance!.console;
        return console.logsActive = !console.logsActive;
    }

    static void ClearWarningIndicator() => DebugConsole.instance!.console.LogsConsoleButton!.WarningEnabled = false;

    static void PrintLog(string text) => DebugConsole.instance!.console.HandleLog(new DebugLog(text, "", LogKind.Log));

    static string GetContentText(bool ofServices)
    {
        sb.Clear();
        foreach (LogEntry row in LogEntry.Instances)
        {
            if (row.is_debug_log == ofServices) sb.Append(row.full_text).Append('\n');
        }

        return sb.ToString();
    }

    /// <summary>All that the game has said, and at the end how its ads are set.</summary>
    static string GetLogsText()
    {
        if (AppConfig.settings is { } settings)
        {
            PrintLog($"AppConfig.settings.ads_enabled: {settings.ads_enabled}");
            PrintLog($"AppConfig.settings.rewarded_ads_enabled: {settings.rewarded_ads_enabled}");
            PrintLog($"AppConfig.settings.interstitial_ads_enabled: {settings.interstitial_ads_enabled}");
        }

        PrintLog($"AdServices.state: {AdServices.state}");
        return GetContentText(ofServices: false);
    }

    static string GetText(bool ofServices) => ofServices ? GetContentText(ofServices) : GetLogsText();

    static void CopyLogs(bool ofServices)
    {
        Clipboard.Text = GetText(ofServices);
        VexaLogger.Log("Logs were coppied");
    }

    static void SaveLogs(bool ofServices)
    {
        string time = Time.LocalNow.ToString("HH-mm", CultureInfo.InvariantCulture);
        string path = Path.Combine(
            Folders.Data, $"_{GeneratorConstants.BUNDLE_ID}_{time}{(ofServices ? "_sdk_logs" : "_logs")}.txt");
        FileWrapper.WriteFileAsync(path, GetText(ofServices), code =>
        {
            if (code == FileTaskCode.Success) VexaLogger.Log($"Logs were saved in: {path}");
            else VexaLogger.LogError($"Logs could not be saved in: {path}");
        });
    }

    void TakeServiceLogs()
    {
        while (isSDKLogs && SDKDebug.TryTake(out SDKLog line))
        {
            LogEntry row = AddLog($"{line.message}\n{line.date.ToString(TimeFormat, CultureInfo.InvariantCulture)}\n", 0);
            row.is_debug_log = true;
            speakers[row] = line.service_name;
            row.Owner.SetActive(SDKDebug.Services.Contains(line.service_name) && SDKDebug.IsServiceInTestMode(line.service_name));
        }
    }

    /// <returns>Whether all lines show now.</returns>
    bool ShowOrHideOthers()
    {
        showsErrorsOnly = !showsErrorsOnly;
        foreach (LogEntry row in rows) row.Owner.SetActive(IsShown(row));
        ScrollDown();
        return !showsErrorsOnly;
    }

    bool IsShown(LogEntry row) => !showsErrorsOnly || row.Label.Colour == log_colors[(int)LogKind.Error];

    void ScrollDown() => View.NormalizedPosition = Vector2.Zero;
}
