namespace Quillotar.Utils.Debug.Console;

/// <summary>The window of the console: a button for each tab, and the tab that is shown.</summary>
public sealed class Console : Component
{
    readonly List<(SceneObject Contents, ConsoleButton Button)> tabs = [];
    bool isPortrait;

    /// <summary>Holds the buttons of the tabs.</summary>
    public required SceneObject navigationMenu { get; init; }

    /// <summary>Holds what the tabs show.</summary>
    public required SceneObject tabArea { get; init; }

    /// <summary>Tells that something went wrong, whatever is shown.</summary>
    public required Image warningImage { get; init; }

    /// <summary>Asks yes or no, for all tabs.</summary>
    public required ConfirmationDialogPopup popup { get; init; }

    /// <summary>"Pause Logs" clears it; what is logged meanwhile is not kept.</summary>
    public bool logsActive { get; set; } = true;

    /// <summary>Room that the tabs leave free below them.</summary>
    public float Foot
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            tabArea.RectTransform.OffsetMin = tabArea.RectTransform.OffsetMin with { Y = value };
        }
    }

    public bool buttons_enabled { get; private set; }

    public bool has_errors { get; private set; }

    public ConsoleButton? LogsConsoleButton => field ??= GetButtonForTab("Logs");

    public ContentText? content_logs => field ??= GetTab<ContentText>("Logs");

    public ContentText? content_versions => field ??= GetTab<ContentText>("Versions");

    /// <returns>What the tab shows, made from the template. Its components wake when it is shown for the first time.</returns>
    public SceneObject AddTab(string name, Template template)
    {
        SceneObject tab = World.Build(() =>
        {
            SceneObject copy = template.Copy(tabArea);
            copy.SetActive(false);
            return copy;
        });
        tab.Name = "Tab-" + name;
        ConsoleButton button = ConsoleTemplate.AddTabButton(navigationMenu, name);
        button.OnWarningImageUpdate += UpdateWarningImage;
        button.OnClick += () => ShowCustomTab(tab);
        tabs.Add((tab, button));
        tab.RectTransform.Stretch(bottom: 50, top: 96);
        return tab;
    }

    public void RemoveTab(string name)
    {
        int index = tabs.FindIndex(tab => tab.Button.ButtonText == name);
        if (index < 0) return;
        (SceneObject contents, ConsoleButton button) = tabs[index];
        tabs.RemoveAt(index);
        contents.Destroy();
        button.Owner.Destroy();
        UpdateWarningImage();
    }

    public ConsoleButton? GetButtonForTab(string name) => tabs.Find(tab => tab.Button.ButtonText == name).Button;

    /// <summary>The component of a tab, whether it was shown yet or not.</summary>
    public T? GetTab<T>(string name) where T : Component =>
        tabs.Find(tab => tab.Button.ButtonText == name).Contents?.GetInChildren<T>(includeInactive: true);

    /// <summary>A line of the game's log marks the button of the logs and becomes a row there.</summary>
    public void HandleLog(DebugLog log)
    {
        if (!logsActive) return;
        if (log.type is LogKind.Error or LogKind.Exception)
        {
            has_errors = true;
            MarkLogs(ConsoleControls.Red, isError: true);
        }
        else if (log.type == LogKind.Warning && !has_errors)
        {
            MarkLogs(ConsoleControls.Yellow, isError: false);
        }

        content_logs?.AddLog(log);
    }

    public void LogVersion(string text) => content_versions?.AddLog(text, 0);

    public void ShowTab(string name)
    {
        if (!buttons_enabled) ShowHideButtons();
        if (tabs.Find(tab => tab.Button.ButtonText == name).Contents is { } contents) ShowCustomTab(contents);
    }

    public void ShowCustomTab(SceneObject shown)
    {
        HideAllTabs();
        shown.SetActive(true);
        foreach ((SceneObject contents, ConsoleButton button) in tabs) button.Button.IsChosen = contents == shown;
    }

    /// <summary>Without them only a strip of the console is left, and the game is seen. The tab comes back with them.</summary>
    public void ShowHideButtons()
    {
        buttons_enabled = !buttons_enabled;
        Owner.SetActive(buttons_enabled);
    }

    public void ClearIndicator()
    {
        has_errors = false;
        warningImage.Owner.SetActive(false);
    }

    public void HideAllTabs()
    {
        foreach ((SceneObject contents, ConsoleButton button) in tabs)
        {
            contents.SetActive(false);
            button.Button.IsChosen = false;
        }
    }

    protected override void OnEnabled() => UpdateSizes();

    protected override void Update()
    {
        if (isPortrait != Screen.Aspect < 1) UpdateSizes();
    }

    void MarkLogs(Colour colour, bool isError)
    {
        if (LogsConsoleButton is not { } button) return;
        button.HasError = isError;
        button.WarningColor = colour;
        button.WarningEnabled = true;
    }

    void UpdateSizes()
    {
        isPortrait = Screen.Aspect < 1;
        navigationMenu.Get<GridLayout>()!.CellSize = isPortrait ? new Vector2(125, 40) : new Vector2(154, 42);
    }

    /// <summary>An error wins over warnings, and among those the last one.</summary>
    void UpdateWarningImage()
    {
        warningImage.Owner.SetActive(false);
        foreach ((_, ConsoleButton button) in tabs)
        {
            if (!button.WarningEnabled) continue;
            warningImage.Colour = button.WarningColor;
            warningImage.Owner.SetActive(true);
            if (button.HasError) return;
        }
    }
}
