using System.Globalization;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>What was built, how fast the game runs, and where its buttons can be pressed.</summary>
public sealed class ContentGeneral : Component
{
    const float SlowestSpeed = 0.25f, FastestSpeed = 5, SpeedStep = 0.25f;

    static readonly string buildInfo =
        $"Build Generator: '{GeneratorConstants.GENERATOR_NAME}'\nBranch: '{GeneratorConstants.BRANCH_NAME}'\n"
        + $"Commit id: '{GeneratorConstants.COMMIT_ID}'";

    readonly List<SceneObject> hitboxes = [];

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

        SceneObject areas = Line(list, isRow: true);
        Label(areas, "Where buttons can be pressed");
        PushButton show = Button(areas, "Show"), remove = Button(areas, "Remove");

        ContentGeneral content = tab.Add(new ContentGeneral { SpeedField = field, CopyButton = copy });
        copy.Clicked = content.CopyInfo;
        slower.Clicked = () => content.UpdateGameSpeed(-SpeedStep);
        faster.Clicked = () => content.UpdateGameSpeed(SpeedStep);
        field.Ended = content.ChangeGameSpeed;
        show.Clicked = content.TryShowAllButtonsClickArea;
        remove.Clicked = content.RemoveAllHitboxes;
    });

    public required TextField SpeedField { get; init; }

    public required PushButton CopyButton { get; init; }

    protected override void OnEnabled() => SpeedField.Value = Time.Scale.ToString(CultureInfo.InvariantCulture);

    void CopyInfo()
    {
        Clipboard.Text = buildInfo;
        StopAllRoutines();
        Run(TellCopied());
    }

    IEnumerator<Wait> TellCopied()
    {
        CopyButton.Value = "Copied!";
        yield return Wait.Seconds(3);
        CopyButton.Value = "Copy Info";
    }

    /// <summary>What is no number stays there to be mended.</summary>
    void ChangeGameSpeed(string text)
    {
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out float speed) || !float.IsFinite(speed)) return;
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
