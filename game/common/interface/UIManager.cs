namespace Mollips;

/// <summary>Keeps the one active window: opening another closes it, and while there is one the world gets no touches.</summary>
public sealed class UIManager : Component
{
    const string BUTTON_FIRST_ANIM_SAVED_DATA_STRING = "Button_First_Animation";

    public UserInterfaceBase? activeWindow;

    /// <summary>A picker of drawings or items above the active window.</summary>
    public UserInterfaceBase? activeDrawingWindow;

    /// <summary>By <see cref="Button"/>: 1 once it has shown itself.</summary>
    SaveDataContainer<int> buttonFirstAnimations = null!;

    /// <summary>Buttons that show themselves to the player once.</summary>
    public enum Button
    {
        MinigamesButton,
    }

    public static UIManager? Instance { get => field.Living(); private set; }

    /// <summary>Somebody else decides when the world gets touches, as a story does while it plays.</summary>
    public bool LeavesTouches { get; set; }

    /// <param name="changeTouchValue">The world gets touches exactly while there is no window.</param>
    public void SetActiveWindow(UserInterfaceBase? window, bool changeTouchValue)
    {
        if (activeWindow != null && window != null)
        {
            window.Transform.SetAsLast();
            activeWindow.Close();
        }

        activeWindow = window;
        if (changeTouchValue) EnableTouches(window == null);
    }

    public void RemoveActiveWindow() => SetActiveWindow(null, true);

    public void RemoveActiveWindowWithoutClose() => activeWindow = null;

    /// <summary>Shows a picker above the active window, which stays open.</summary>
    public void SetActiveDrawingWindow(UserInterfaceBase? window, bool changeTouchValue)
    {
        if (activeWindow == null)
        {
            SetActiveWindow(window, changeTouchValue);
            activeDrawingWindow = window;
            return;
        }

        if (window == activeWindow) return;
        window?.Transform.SetAsLast();
        activeDrawingWindow = window;
        if (changeTouchValue) EnableTouches(window == null);
    }

    public void RemoveActiveDrawingWindowWithoutClose()
    {
        if (activeWindow == activeDrawingWindow) activeWindow = null;
        activeDrawingWindow = null;
    }

    public UserInterfaceBase? GetActiveWindow() => activeWindow.Living();

    public void SetButtonFirstAnimationCompleted(Button button, bool animPlayed) =>
        buttonFirstAnimations.SetValue((int)button, animPlayed ? 1 : 0);

    public bool GetButtonFirstAnimationCompleted(Button button) => buttonFirstAnimations.GetValue((int)button) != 0;

    protected override void Wake()
    {
        if (Instance is not null)
        {
            Destroy();
            return;
        }

        Instance = this;
        Owner.KeepAcrossScenes();
        buttonFirstAnimations = new SaveDataContainer<int>(BUTTON_FIRST_ANIM_SAVED_DATA_STRING, 0);
        Scenes.ActiveChanged += ForgetWindows;
    }

    protected override void OnDestroyed() => Scenes.ActiveChanged -= ForgetWindows;

    void EnableTouches(bool enable)
    {
        if (!LeavesTouches) TouchControls.Instance?.EnableTouches(enable);
    }

    void ForgetWindows(string oldScene, string newScene) => SetActiveWindow(null, true);
}
