using Mollips;
using Quillotar;

namespace Robot;

/// <summary>The game as a program: it begins, ends or is killed, and begins again later.</summary>
public static class Session
{
    /// <summary>What a new process would do: nothing is left but the files.</summary>
    public static void StartStore()
    {
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        Preferences.Load();
        SavedData.Init(force: true);
        FileQueue.Wait(TimeSpan.FromSeconds(10));
    }

    /// <summary>The program begins, and the child presses the one button that it understands.</summary>
    public static void Begin()
    {
        Scenes.Load(0);
        WaitFor("the title", 20, static () => Scenes.ActiveName == "_StartScene");
        Wait(1);
        PressPlay();
    }

    public static void PressPlay()
    {
        Tap(OnScreen(SceneObject.Find("canvas/screen/button-play")!.Transform.Position));
        WaitFor("the house", 10, static () => Scenes.ActiveName == "House" && !SceneTransitionManager.Instance!.IsTransitionActive);
    }

    /// <summary>Ends the program and starts it again later. One that is killed gets no chance to save.</summary>
    public static void ComeBack(double hours, bool isKilled = false)
    {
        DateTime clock = Time.UtcNow;
        if (!isKilled) World.Quit();
        World.Reset();
        StartStore();
        Time.SetWallClock(clock.AddHours(hours));
        Begin();
    }
}
