using System.Globalization;
using Quillotar.PerformanceMonitor;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>What was built, how fast the game runs, and where its buttons can be pressed.</summary>
public sealed class ContentGeneral : Component
{
    const string SAVED_DATA_KEY = "vexa_perfomance_monitor_enabled";
    const string TEXT_ENABLED = "Disable Pop Up", TEXT_DISABLED = "Enable Pop Up";
    const float SlowestSpeed = 0.25f, FastestSpeed = 5, SpeedStep = 0.25f;

    static readonly string buildInfo =
        $"Build Generator: '{GeneratorConstants.GENERATOR_NAME}'\nBranch: '{GeneratorConstants.BRANCH_NAME}'\n"
        + $"Commit id: '{GeneratorConstants.COMMIT_ID}'";

    readonly List<SceneObject> hitboxes = [];
    SceneObject? popUp;

    public static Template Template { get; } = Tab("General", static tab =>
    {
        SceneObject list = List(tab);
        SceneObject build = Line(list, isRow: true);
        Label(build, buildInfo);
        PushButton copy = Button(build, "Copy Info");

        SceneObject speed = Line(list, isRow: true);
        Label(speed, "Game speed");
        PushButton slower = Button(speed, "Slower");
        TextField field = Field(speed, "", maxLength: 10, width: 100);
        PushButton faster = Button(speed, "Faster");

        SceneObject performance = Line(list, isRow: true);
        Label(performance, "Frame rate and memory in front of the game");
        PushButton popUp = Button(performance, "");

        SceneObject areas = Line(list, isRow: true);
        Label(areas, "Where buttons can be pressed");
        PushButton show = Button(areas, "Show"), remove = Button(areas, "Remove");

        ContentGeneral content = tab.Add(new ContentGeneral { SpeedField = field, PopUpButton = popUp });
        copy.Clicked = () => copy.Copy(buildInfo, "Copied!");
        slower.Clicked = () => content.UpdateGameSpeed(-SpeedStep);
        faster.Clicked = () => content.UpdateGameSpeed(SpeedStep);
        field.Ended = content.ChangeGameSpeed;
        popUp.Clicked = content.OnClick;
        show.Clicked = content.TryShowAllButtonsClickArea;
        remove.Clicked = content.RemoveAllHitboxes;
    });

    public required TextField SpeedField { get; init; }

    public required PushButton PopUpButton { get; init; }

    /// <summary>It comes back with the next start of the game.</summary>
    static bool PopUpEnabled
    {
        get => SavedData.ReadInt(SAVED_DATA_KEY) == 1;
        set => SavedData.SetInt(SAVED_DATA_KEY, value ? 1 : 0);
    }

    /// <summary>For what works before the tab is shown.</summary>
    public void Init()
    {
        if (PopUpEnabled) EnablePopUp();
        DebugConsole.AddCommand("performance", "Enables performance graph", EnablePopUp, enable_on_locked_console: true);
    }

    protected override void OnEnabled()
    {
        SpeedField.Value = Time.Scale.ToString(CultureInfo.InvariantCulture);
        ShowPopUpState();
    }

    void EnablePopUp(string line = "")
    {
        popUp ??= PerformancePopUp.Build(DebugConsole.instance!.Owner);
        popUp.SetActive(true);
    }

    void OnClick()
    {
        PopUpEnabled = !PopUpEnabled;
        if (PopUpEnabled) EnablePopUp();
        else popUp?.SetActive(false);
        ShowPopUpState();
    }

    void ShowPopUpState() => PopUpButton.Value = PopUpEnabled ? TEXT_ENABLED : TEXT_DISABLED;

    /// <summary>What is no number stays there to be mended.</summary>
    void ChangeGameSpeed(string text)
    {
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float speed) || !float.IsFinite(speed)) return;
        Time.Scale = Math.Clamp(speed, SlowestSpeed, FastestSpeed);
        SpeedField.Value = Time.Scale.ToString(CultureInfo.InvariantCulture);
    }

    void UpdateGameSpeed(float step)
    {
        Time.Scale = Math.Clamp(Time.Scale + step, SlowestSpeed, FastestSpeed);
        SpeedField.Value = Time.Scale.ToString("F2", CultureInfo.InvariantCulture);
    }

    /// <summary>Covers every button of the game with a mark as large as itself.</summary>
    void TryShowAllButtonsClickArea()
    {
        RemoveAllHitboxes();
        List<Button> buttons = [];
        Scenes.FindAll(buttons);
        foreach (Button button in buttons)
        {
            if (button.Transform.Root == Transform.Root) continue;
            SceneObject mark = new("click area", button.Owner, rect: true);
            mark.RectTransform.Stretch();
            mark.Add(new Image { Sprite = Sprite.Plain, Colour = Red with { A = 0.4f }, TakesPointer = false });
            hitboxes.Add(mark);
        }
    }

    void RemoveAllHitboxes()
    {
        foreach (SceneObject mark in hitboxes)
        {
            if (mark != null) mark.Destroy();
        }

        hitboxes.Clear();
    }
}
