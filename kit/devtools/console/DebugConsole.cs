using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quillotar.Utils.Debug.Console;

/// <summary>
/// The makers' console. It opens after seven presses in the corner and a code, of which the build knows only the digest. While it is
/// open the game below feels no finger and no key.
/// </summary>
public sealed class DebugConsole : Component
{
    const string KEY_SAVED_STATE = "debug_console_enabled";
    const int CLICK_THRESHOLD = 7;
    const float INPUT_ACTIVATION_LIMIT = 15;

    /// <summary>More lines than that are not kept.</summary>
    public const int MostLogs = 500;

    /// <summary>What was logged, from any thread, until the open console takes it.</summary>
    static readonly Queue<DebugLog> logsQueue = new(MostLogs);

    readonly Dictionary<string, DebugConsoleCommand> command_list = [], locked_command_list = [];
    readonly Pointers pointers = new();
    bool input_active, hasInput;
    float input_timeout;

    public static event Action? OnShow;

    public static event Action? OnHide;

    public static DebugConsole? instance { get => field.Living(); private set; }

    public static bool console_open
    {
        get => SDKDebug.IsConsoleOpen;
        private set => SDKDebug.IsConsoleOpen = value;
    }

    /// <summary>As soon as the game begins it does what <see cref="Open"/> does.</summary>
    public static bool OpensAtStart { get; set; }

    /// <summary>The SHA-512 digest of the code, in lower-case hexadecimal digits. Empty: only who builds the game opens the console.</summary>
    internal static string KEY { get; set; } = MakerSettings.Get("ConsoleCode").Split(' ')[0]; // sha512sum writes a "-" behind it

    /// <summary>This is the game that players get.</summary>
    internal static bool IsPublished { get; set; } = MakerSettings.Get("IsPublished") == "true";

    public required Console console { get; init; }

    /// <summary>The line for the code, and for commands once the console is open.</summary>
    public required TextField input_field { get; init; }

    /// <summary>All that shows only while the console is open.</summary>
    public required SceneObject consoleContainer { get; init; }

    public required Canvas canvas { get; init; }

    public required Text txtGameInfo { get; init; }

    public required DebugErrorText error_text { get; init; }

    /// <summary>The tabs that are there from the beginning.</summary>
    public required IReadOnlyList<(string Name, Template Template)> tabs { get; init; }

    /// <summary>Begins to keep what is logged; called before anything else starts.</summary>
    public static void RegisterLogs()
    {
        Log.Written -= HandleLogs;
        Log.Written += HandleLogs;
    }

    public static SceneObject AddTab(string name, Template template) => instance!.console.AddTab(name, template);

    public static void RemoveTab(string name) => instance?.console.RemoveTab(name);

    /// <param name="enable_on_locked_console">It can be typed in place of the code, too.</param>
    public static void AddCommand(
        string name, string description, DebugConsoleCommand.CommandCallback callback, bool enable_on_locked_console = false)
    {
        DebugConsoleCommand command = new(name, description, callback);
        instance!.command_list[name] = command;
        if (enable_on_locked_console) instance.locked_command_list[name] = command;
    }

    /// <summary>Writes what a part of the kit contains as one row of the versions.</summary>
    public static void AddSDKVersion(IReadOnlyList<PackageVersion>? versions)
    {
        if (versions is not null) instance!.console.LogVersion(string.Concat(versions.Select(static version => $"{version}\n")));
    }

    /// <summary>Tells how the last show has ended, open or closed.</summary>
    public static void UpdateLastAdInfo(string network, string ad_type, bool is_reward_given) =>
        instance?.console.GetTab<ContentAds>("Ads")?.lastAdInfoText.Value =
            $"Last completed ad info:\nAd network: {network}\nAd type: {ad_type}\nReward given: {is_reward_given}\n";

    /// <summary>Opens it without a code, for those who build the game themselves. In the game that is given away nothing happens.</summary>
    public void Open()
    {
        if (!IsPublished) Reopen();
    }

    void Reopen()
    {
        ShowUnlockField();
        Show();
    }

    void Show()
    {
        if (console_open) return;
        console_open = true;
        input_field.IsSecret = false;
        consoleContainer.SetActive(true);
        SavedData.SetInt(KEY_SAVED_STATE, 1);
        OnShow?.Invoke();
    }

    public void Close(string line = "")
    {
        ActionButton.Reset();
        DebugErrorText.Close();
        input_active = console_open = Input.WantsEscape = false;
        consoleContainer.SetActive(false);
        input_field.Value = "";
        input_field.Owner.SetActive(false);
        canvas.Owner.SetActive(false);
        SavedData.SetInt(KEY_SAVED_STATE, 0);
        OnHide?.Invoke();
    }

    protected override void Wake()
    {
        if (instance != null)
        {
            Owner.Destroy();
            return;
        }

        instance = this;
        console_open = false;
        foreach ((string name, Template template) in tabs) console.AddTab(name, template);
        PackageVersions.Init();
        AdServices.LastAdChanged -= UpdateLastAdInfo;
        AdServices.LastAdChanged += UpdateLastAdInfo;
        console.GetTab<ContentGeneral>("General")?.Init();
        AdServices.ErrorFound -= DebugErrorText.Show;
        AdServices.ErrorFound += DebugErrorText.Show;
    }

    protected override void Start()
    {
        AddCommand("close", "Closes console", Close);
        AddCommand("help", "List of all commands", ListAllCommands);
        input_field.Ended = onInputFieldChange;
        if (KEY != "" && SavedData.ReadInt(KEY_SAVED_STATE) > 0) Reopen();
        else if (OpensAtStart) Open();
    }

    protected override void OnDestroyed()
    {
        if (instance == this) console_open = false;
    }

    protected override void Update()
    {
        if (console_open)
        {
            UpdateGameInfo();
            TakeLogs();
        }
        else
        {
            TryShow();
        }

        canvas.Match = Screen.Aspect < 1 ? 0 : 1;
        if ((console_open || input_active) && Input.IsPressed(Key.Escape))
        {
            if (canvas.Owner.GetInChildren<ConsoleDialog>() is { } dialog) dialog.Cancel();
            else Close();
        }

        if (input_active && !console_open && (input_timeout -= Time.UnscaledDelta) <= 0) Close();
        TakeInput();
    }

    /// <summary>Fingers change hands only when none is down, so that neither side waits for one that never lifts.</summary>
    void TakeInput()
    {
        if (hasInput != console_open)
        {
            if (Input.IsAtRest) hasInput = console_open;
            else Input.LetGo();
        }

        if (!hasInput) return;
        pointers.Follow();
        Input.Take();
    }

    void TryShow()
    {
        if (input_active || ActionButton.actions_couted < CLICK_THRESHOLD) return;
        ActionButton.Reset();
        if (KEY == "")
        {
            Open();
            return;
        }

        ShowUnlockField();
        input_active = true;
        input_timeout = INPUT_ACTIVATION_LIMIT;
    }

    void ShowUnlockField()
    {
        Input.WantsEscape = input_field.IsSecret = true;
        canvas.Owner.SetActive(true);
        input_field.Owner.SetActive(true);
        input_field.BeginEdit();
    }

    void onInputFieldChange(string text)
    {
        // Hiding the field ends its edit too, but enters nothing.
        if (!input_field.Owner.IsActive) return;
        input_field.Value = "";
        string word = text.Split(' ', 2)[0];
        bool isCode = KEY != "" && computeHash(text) == KEY;
        if (!console_open)
        {
            if (isCode) Show();
            else if (locked_command_list.TryGetValue(word, out DebugConsoleCommand? command)) command.commandCallback(text);
            else Close();
        }
        else if (word != "" && !isCode)
        {
            if (command_list.TryGetValue(word, out DebugConsoleCommand? command)) command.commandCallback(text);
            else Print($"Command '{word}' not found, use 'help' to get all commands");
        }
    }

    static string computeHash(string text) =>
        Device.HasCryptography ? Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(text))) : "";

    static void HandleLogs(string message, string stackTrace, LogKind type)
    {
        lock (logsQueue)
        {
            if (logsQueue.Count == MostLogs) logsQueue.Dequeue();
            logsQueue.Enqueue(new DebugLog(message, stackTrace, type));
        }
    }

    /// <summary>As in a new process.</summary>
    internal static void ForgetLogs()
    {
        lock (logsQueue) logsQueue.Clear();
    }

    void TakeLogs()
    {
        while (true)
        {
            DebugLog? log;
            lock (logsQueue)
            {
                if (!logsQueue.TryDequeue(out log)) return;
            }

            console.HandleLog(log);
        }
    }

    void ListAllCommands(string line) => Print(
        "List of all available commands:"
        + string.Concat(command_list.Values.Select(static command => $"\n'{command.command}' - {command.description}")));

    /// <summary>Answers what was typed, where it is seen.</summary>
    void Print(string text)
    {
        console.content_logs?.AddLog(text, (int)LogKind.Log).ShowAll();
        console.ShowTab("Logs");
    }

    void UpdateGameInfo()
    {
        // A date or a number within a text would be boxed until the runtime has compiled that for good.
        Span<char> text = stackalloc char[256], time = stackalloc char[23], rate = stackalloc char[11];
        Time.LocalNow.TryFormat(time, out _, "yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture);
        TimeUtils.frame_rate.TryFormat(rate, out int digits, provider: CultureInfo.InvariantCulture);
        text.TryWrite(
            CultureInfo.InvariantCulture,
            $"Game ID: {GeneratorConstants.BUNDLE_ID}, v:{App.Version}\nScene ID: {Scenes.ActiveName}\n"
            + $"Current time: {time}   FPS: {rate[..digits]}",
            out int length);
        txtGameInfo.Set(text[..length]);
    }
}
