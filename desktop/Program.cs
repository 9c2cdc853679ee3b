using System.Diagnostics;
using Desktop;
using Engine;
using Mollips;
using Quillotar;
using Quillotar.DeepLinking;
using Quillotar.SavedDataManager;
using DebugConsole = Quillotar.Utils.Debug.Console.DebugConsole;

const string title = "Mollips";

// The system hands over a link as the first argument, where a developer writes a scene.
string? scene = args.FirstOrDefault(static word => word != "--console");
if (scene?.Contains(':') == true) (Links.Start, scene) = (scene, null);
SceneList.Register();
if (scene is not null && !Scenes.Names.Contains(scene))
{
    Console.Error.WriteLine($"There is no scene \"{scene}\". ./look alone lists them.");
    return 1;
}

if (!Directory.Exists(Resources.Folder)) return Fail($"Parts of {title} are missing. Unpack it again, with all its folders.");

// What is tried by itself begins as if nobody had played, and leaves the player's own game as it is.
if (scene?.Contains('/') == true)
{
    DirectoryInfo trial = Directory.CreateTempSubdirectory("mollips-trial");
    Folders.Data = Path.Combine(trial.FullName, "data");
    Folders.Preferences = Path.Combine(trial.FullName, "preferences");
    AppDomain.CurrentDomain.ProcessExit += (_, _) => trial.Delete(recursive: true);
}

if (!SecondStart.IsFirst(Links.Start, SavedData.WriteLimit + TimeSpan.FromSeconds(5), out IDisposable? claim, out bool isTold))
{
    return isTold ? 0 : Fail($"{title} is open already, but does not answer. Close it, or start the computer again.");
}

using IDisposable? held = claim;
DebugConsole.OpensAtStart = args.Contains("--console");
DebugConsole.RegisterLogs();
try
{
    GameSnapshotController.TakeOver();
    using Window window = new(title);
    Play(window, scene ?? Scenes.Names.First());
}
catch (Exception e) when (e is NoWindowException or IOException or UnauthorizedAccessException)
{
    return Fail(e.Message);
}

if (World.WantsRestart)
{
    // The next one may begin only when the saved data is free. It does not follow a link again.
    held?.Dispose();
    Process.Start(Environment.ProcessPath!, args.Where(static word => !word.Contains(':'))).Dispose();
}

return 0;

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    Window.ShowMessage(title, why);
    return 1;
}

static void Play(Window window, string scene)
{
    using SecondStart secondStart = new();
    Painter painter = new(window.Gl);
    Pace pace = new();
    Loudspeaker? speaker = null;
    bool isFirst = true;
    Scenes.Load(scene);
    window.Redraw = () => ShowFrame(pace.Next(window.FrameRate));
    while (!window.IsClosing && !World.WantsRestart)
    {
        // Fingers are asked last, right before the frame: what they hold is drawn where they are.
        float seconds = pace.Next(window.FrameRate);
        window.TakeEvents(patience: window.IsMinimised ? 100 : 0);
        if (secondStart.Take() is { } link)
        {
            window.ComeForward();
            if (link != "") DeepLinkingManager.instance?.OnDeepLinkActivated(link);
        }

        World.Pause(window.IsMinimised);
        speaker?.IsOn = !window.IsMinimised;
        if (window.IsMinimised)
        {
            Time.Pass(seconds);
            continue;
        }

        ShowFrame(seconds);

        // A sound device may take long to open: the first picture does not wait for it.
        if (!isFirst) speaker ??= new Loudspeaker();
        speaker?.Follow();
        isFirst = false;
    }

    window.Redraw = null;

    // Whoever starts the game again from here on wants a window of its own.
    secondStart.Dispose();
    World.Quit();
    speaker?.Dispose();

    void ShowFrame(float seconds)
    {
        try
        {
            World.Step(seconds, draw: true);
            painter.Paint(DrawList.Main, window.Width, window.Height);
        }
        catch (Exception e)
        {
            // A fault that nobody has caught costs this frame, not what the child has done.
            Log.Exception(e, "A frame");
        }

        window.Show();
    }
}
