using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>
/// A switch for each service of the kit. It shows what the service says among the "SDK Debugging Logs", and some services also test
/// instead of working from their next start on.
/// </summary>
public sealed class ContentSDKDebugging : Component
{
    int rows;

    public static Template Template { get; } = Tab("SDK Debugging", static tab =>
    {
        Label(tab, "What an enabled service says shows under \"SDK Debugging Logs\". Some also test, from the next start of the game on.", PaleInk);
        tab.Add(new ContentSDKDebugging { List = List(tab) });
    });

    public required SceneObject List { get; init; }

    // Services may start at any time.
    protected override void Update()
    {
        while (rows < SDKDebug.Services.Count) AddRow(SDKDebug.Services[rows++]);
    }

    void AddRow(SDKDebug.ServiceName service)
    {
        SceneObject line = Line(List, isRow: true);
        Label(line, service.ToString());
        PushButton button = Button(line, "");
        Show();
        button.Clicked = () =>
        {
            SDKDebug.SetTestMode(service, !SDKDebug.IsServiceInTestMode(service));
            DebugConsole.instance!.console.GetTab<ContentText>("SDK Debugging Logs")?.ShowService(service, SDKDebug.IsServiceInTestMode(service));
            Show();
        };

        void Show()
        {
            bool isOn = SDKDebug.IsServiceInTestMode(service);
            button.Value = isOn ? "Enabled" : "Disabled";
            button.State = isOn ? Green : Red;
        }
    }
}
