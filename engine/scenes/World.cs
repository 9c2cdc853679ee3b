namespace Engine;

/// <summary>The loop: time goes in, and what is to be seen and heard comes out. The order of a frame stands here, and only here.</summary>
public static class World
{
    static readonly MainThreadContext context = new();
    static float physicsTime;
    static bool isPaused;

    /// <summary>The program shall end and begin anew, as it does when the player closes and opens it.</summary>
    public static bool WantsRestart { get; set; }

    /// <summary>All objects are gone: the last chance to write files.</summary>
    public static event Action? Ended;

    /// <summary>All stands still but what <see cref="SceneObject.NeverRests"/>. The game clock then goes on from where it was.</summary>
    public static bool IsResting
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Time.Hold(value);
        }
    }

    /// <summary>What is made inside wakes together at its end, in the order of the <see cref="OrderTable"/>.</summary>
    public static T Build<T>(Func<T> build) => Lifecycle.Build(build);

    public static void Build(Action build) => Lifecycle.Build<object?>(() =>
    {
        build();
        return null;
    });

    /// <summary>One frame.</summary>
    /// <param name="seconds">Real seconds since the last one.</param>
    /// <param name="draw">False works out only what is visible, for games without a window.</param>
    public static void Step(float seconds, bool draw = false)
    {
        SynchronizationContext.SetSynchronizationContext(context);
        Time.Advance(seconds);
        Input.Advance();
        context.RunPosted();
        Scenes.ChangeWhenDue();
        DrawList.Main.RunVisibilityNotices();
        if (!IsResting)
        {
            StepPhysics();
            Walking.Move(Time.Delta);
        }

        Lifecycle.RunStarts();
        if (!IsResting) Presses.Tell();
        Lifecycle.Updates.Run();
        DelayedCalls.Run();
        Routines.Resume(Wait.Kind.NextFrame);
        Tween.Advance(Time.Delta);
        Lifecycle.Animations.Run();
        Lifecycle.RunLateStarts();
        Lifecycle.LateUpdates.Run();
        Lifecycle.RunDestroys();
        Bodies.HoldBack(physicsTime / Time.Step);
        DrawList.Main.Build(draw);
        Bodies.Return();
        Mixer.Step(seconds);
    }

    /// <summary>The window is minimised or back. While paused no frames run.</summary>
    public static void Pause(bool paused)
    {
        if (isPaused == paused) return;
        isPaused = paused;
        if (paused) Input.LetGo();
        foreach (Component component in Lifecycle.PauseListeners())
        {
            try { component.OnPause(paused); }
            catch (Exception e) { Log.Exception(e, component, nameof(Component.OnPause)); }
        }
    }

    /// <summary>The end of the game: everybody may save, then everything goes.</summary>
    public static void Quit()
    {
        Pause(true);
        foreach (Component component in Lifecycle.PauseListeners())
        {
            try { component.OnQuit(); }
            catch (Exception e) { Log.Exception(e, component, nameof(Component.OnQuit)); }
        }

        Lifecycle.DestroyAll(keptToo: true);
        try { Ended?.Invoke(); }
        catch (Exception e) { Log.Exception(e, "The end of the game"); }
    }

    /// <summary>Forgets everything, for a fresh start within one process.</summary>
    public static void Reset()
    {
        Lifecycle.DestroyAll(keptToo: true);
        Routines.Clear();
        DelayedCalls.Clear();
        Tween.Clear();
        Bodies.Reset();
        Bodies2D.Reset();
        DrawList.Main.Clear();
        Mixer.Reset();
        Scenes.Reset();
        Input.Reset();
        IsResting = false;
        Time.Reset();
        physicsTime = 0;
        isPaused = WantsRestart = false;
    }

    static void StepPhysics()
    {
        Lifecycle.RunStarts();
        physicsTime += Time.Delta;
        if (physicsTime >= Time.Step) Bodies2D.Show(1);
        while (physicsTime >= Time.Step)
        {
            physicsTime -= Time.Step;
            Lifecycle.PhysicsSteps.Run();
            Routines.Resume(Wait.Kind.Physics);
            Bodies.Step(Time.Step);
            Bodies2D.Step(Time.Step);
        }

        Bodies2D.Show(physicsTime / Time.Step);
    }
}
