using Quillotar;
using Quillotar.Utils.Debug.Console;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips.Showroom;

/// <summary>All that tabs of the makers' console are made of.</summary>
static class ConsoleShowroom
{
    static readonly Template controls = Tab("Controls", static tab =>
    {
        SceneObject buttons = Grid(tab);
        string[] states = ["Ready", "Loading", "Disabled"];
        for (int i = 0; i < states.Length; i++) Button(buttons, states[i]).State = new[] { Green, Yellow, Red }[i];
        Button(buttons, "Resting").IsInteractable = false;
        Button(buttons, "Chosen").IsChosen = true;
        Button(buttons, "Ask", static () => DebugConsole.instance!.console.popup.Present(
            "Delete 'before the owl' snapshot?", "Cancel", "Delete", null, static () => Log.Info("Deleted")));

        SceneObject line = Line(tab);
        Label(line, "Sort by");
        DropDown(line, ["Name", "Date"]).SetSilently(1);
        DropDown(line, ["ASC", "DSC"]);
        Field(line, "Name of the snapshot", width: 300);
        Switch(line, "Only errors");
        Switch(line, "All scenes").IsOn = false;

        SceneObject rows = List(tab);
        for (int i = 0; i < 20; i++)
        {
            SceneObject row = Line(rows, isRow: true);
            Label(row, $"Row {i}: a text that is too long for one line goes on below, and the row grows with it. "
                + "<color=#7DE3A0>Colours</color> come from tags: { [ ( < = > ) ] } ~ `a` | b_c ^ d \\ e; $5 @home");
            Label(row, $"{i * 1171}", PaleInk);
            Button(row, "Load");
            Button(row, "Delete");
        }
    });

    public static void Build()
    {
        KitObjects.Build();
        Stage.Camera();
        new SceneObject("opener").Add<Opener>();
    }

    sealed class Opener : Component
    {
        protected override void Start()
        {
            SceneObject tab = DebugConsole.AddTab("Controls", controls);
            DebugConsole.instance!.console.ShowHideButtons();
            DebugConsole.instance.console.ShowCustomTab(tab);
            DebugConsole.instance.Open();
        }

        protected override void OnDestroyed() => DebugConsole.RemoveTab("Controls");
    }
}
