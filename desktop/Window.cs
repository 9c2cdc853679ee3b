using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Engine;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;
using Screen = Engine.Screen;

namespace Desktop;

/// <summary>The game's window with its OpenGL 3.3 core context. What happens to it reaches the game as input and screen size.</summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>Nanoseconds in which no hand presses the same place again: under some window managers X tells a quick click twice.</summary>
    const ulong Echo = 20_000_000;

    static Window? open;
    static nint usualHandler;

    readonly PosixSignalRegistration[] signals = [];
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    SDL_MouseButtonEvent lastPress;

    /// <summary>Opens the window, or throws a <see cref="NoWindowException"/> that says what the machine lacks.</summary>
    /// <param name="width">In pixels; 0 = as large as the game likes it on this display.</param>
    /// <param name="height">In pixels.</param>
    public Window(string title, int width = 0, int height = 0)
    {
        // A finger is a finger and a pen is a mouse; neither counts twice. The click that activates the window counts too.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);

        // Windows would only let the task bar blink when the game is started a second time.
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new NoWindowException($"There is no display to open a window on ({SDL_GetError()}).");
        }

        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            SetErrorHandler(&IgnoreError);
            SetEndHandler(&SaveAtOnce);
        }

        Device.Language = FindLanguage() ?? Device.Language;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        if (width == 0) (width, height) = LikedSize();
        window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        context = window == null ? null : SDL_GL_CreateContext(window);

        // Windows without a graphics driver gives OpenGL 1.1, whatever was asked for.
        if (context == null || SDL_GL_GetProcAddress("glGenSamplers") == 0)
        {
            string reason = SDL_GetError() ?? "";
            Dispose();
            throw new NoWindowException($"{title} needs OpenGL 3.3, which this computer does not offer ({reason}).");
        }

        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        SDL_SetWindowMinimumSize(window, 320, 180);
        SetIcon();
        TakeSize();
        FollowMonitor();
        signals = [.. ((PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP]).Select(CloseOn)];
        Clipboard.System = (static () => SDL_GetClipboardText() ?? "", static text => SDL_SetClipboardText(text));
        open = this;
        SDL_AddEventWatch(&RedrawWhenExposed, 0);

        // A program of 32 bits finds no such function there.
        if (OperatingSystem.IsWindows() && Environment.Is64BitProcess)
        {
            const int MessageHandler = -4;
            nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
            usualHandler = Replace(handle, MessageHandler, &SaveWhenSessionEnds);
        }
    }

    public GL Gl { get; }

    /// <summary>Size of the picture in pixels.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>How many pictures a second the game shows: 30 to 60, as the monitor allows.</summary>
    public float FrameRate { get; private set; }

    public bool IsMinimised { get; private set; }

    /// <summary>The player has closed it, or the system asks the game to end.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>
    /// Draws a frame. While the player drags the window's edge some systems let nothing else run, so the window itself has to ask.
    /// </summary>
    public Action? Redraw { get; set; }

    /// <summary>Tells the player what is wrong, where there is a screen. Not every system breaks long lines by itself.</summary>
    public static void ShowMessage(string title, string text) => SDL_ShowSimpleMessageBox(
        SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, LongLine().Replace(text, "$1\n").TrimEnd(), null);

    /// <summary>Hands over all that has happened since the last call.</summary>
    /// <param name="patience">How many milliseconds to wait for something to happen.</param>
    public void TakeEvents(int patience = 0)
    {
        SDL_Event e;
        if (patience > 0 ? !SDL_WaitEventTimeout(&e, patience) : !SDL_PollEvent(&e)) return;
        do Take(in e);
        while (SDL_PollEvent(&e));
    }

    /// <summary>Shows what has been drawn.</summary>
    public void Show()
    {
        SDL_GL_SwapWindow(window);
        if (SDL_TextInputActive(window) != Input.WantsTyping)
        {
            if (Input.WantsTyping) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
        }

        if (SDL_ScreenSaverEnabled() != Device.StaysAwake) return;
        if (Device.StaysAwake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>The player looks for it.</summary>
    public void ComeForward()
    {
        if (IsMinimised) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&RedrawWhenExposed, 0);
        open = null;
        Clipboard.System = null;
        foreach (PosixSignalRegistration signal in signals) signal.Dispose();
        if (context != null) SDL_GL_DestroyContext(context);
        if (window != null) SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <summary>As many whole words as can be read well in one line.</summary>
    [GeneratedRegex(@"(.{1,60})(\s+|$)")]
    private static partial Regex LongLine();

    /// <summary>Without it, X ends the program where a graphics driver is missing, before anybody can say so.</summary>
    [DllImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    static extern nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int IgnoreError(nint display, nint error) => 0;

    [DllImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    static extern nint SetEndHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    /// <summary>The screen has gone, as when the user logs out. X ends the program as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int SaveAtOnce(nint display)
    {
        World.Quit();
        return 0;
    }

    [DllImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    static extern nint Replace(nint window, int what, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> handler);

    [DllImport("user32.dll", EntryPoint = "CallWindowProcW")]
    static extern nint PassOn(nint handler, nint window, uint message, nint wParam, nint lParam);

    /// <summary>SDL does not tell that the user logs out, and Windows ends the program as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint SaveWhenSessionEnds(nint window, uint message, nint wParam, nint lParam)
    {
        const uint SessionEnds = 0x16;

        // With 0 it goes on after all.
        if (message == SessionEnds && wParam != 0)
        {
            World.Quit();
            open?.IsClosing = true;
        }

        return PassOn(usualHandler, window, message, wParam, lParam);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool RedrawWhenExposed(nint owner, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && open is { IsMinimised: false, Redraw: { } redraw })
        {
            open.TakeSize();
            redraw();
        }

        return true;
    }

    /// <summary>The runtime would end the game at once, and lose what is saved only when it closes.</summary>
    PosixSignalRegistration CloseOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        IsClosing = true;
    });

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsClosing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                IsMinimised = true;
                SDL_EnableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                IsMinimised = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Device.HasFocus = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Device.HasFocus = false;
                Input.LetGo();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                TakeSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                FollowMonitor();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_F11 && !e.key.repeat:
                SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_ESCAPE && !Input.WantsEscape:
                SDL_SetWindowFullscreen(window, false);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(e.key.key) is { } key && !e.key.repeat:
                Input.KeyPressed(key);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_BACKSPACE:
                Input.Typed("\b");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_TAB && !e.key.repeat:
                Input.Typed("\t");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER && !e.key.repeat:
                Input.Typed("\n");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_V && (e.key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0:
                // A line break in it is no Enter.
                Input.Typed(Clipboard.Text.ReplaceLineEndings(" ").Replace('\t', ' ').Replace("\b", ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Typed(e.text.GetText() ?? "");
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.MouseMoved(FromWindow(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsEcho(e.button):
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when ButtonOf(e.button.Button) is { } button:
                lastPress = e.button;
                Input.MousePressed(button, FromWindow(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when ButtonOf(e.button.Button) is { } button:
                Input.MouseReleased(button, FromWindow(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Scrolled(new Vector2(e.wheel.x, e.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN when IsOnScreen(e.tfinger):
                Input.Began((long)e.tfinger.fingerID, FromShare(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when IsOnScreen(e.tfinger):
                Input.Moved((long)e.tfinger.fingerID, FromShare(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when IsOnScreen(e.tfinger):
                Input.Ended((long)e.tfinger.fingerID, FromShare(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when IsOnScreen(e.tfinger):
                Input.Canceled((long)e.tfinger.fingerID, FromShare(e.tfinger));
                break;
        }
    }

    static MouseButton? ButtonOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
        SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
        SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
        _ => null,
    };

    static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        _ => null,
    };

    /// <summary>Touch pads report fingers too, but those only move the mouse.</summary>
    static bool IsOnScreen(in SDL_TouchFingerEvent finger) => SDL_GetTouchDeviceType(finger.touchID)
        is not (SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE);

    static Vector2 FromShare(in SDL_TouchFingerEvent finger) => new(finger.x * Screen.Width, (1 - finger.y) * Screen.Height);

    /// <summary>The window counts y downwards, in units that need not be pixels.</summary>
    Vector2 FromWindow(float x, float y)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return new Vector2(x / width * Screen.Width, (1 - (y / height)) * Screen.Height);
    }

    /// <summary>Events that have come within one frame all have nearly the same time, so the place counts as well.</summary>
    bool IsEcho(in SDL_MouseButtonEvent press) =>
        press.timestamp < lastPress.timestamp + Echo && (press.Button, press.x, press.y) == (lastPress.Button, lastPress.x, lastPress.y);

    void TakeSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (width, height);
        Screen.Resize(width, height);
    }

    /// <summary>What the user reads first: "de_AT", or "de" where the system knows no more.</summary>
    static string? FindLanguage()
    {
        using SDLPointerArray<SDL_Locale>? languages = SDL_GetPreferredLocales();
        if (languages is not { Count: > 0 }) return null;
        string? region = Marshal.PtrToStringUTF8((nint)languages[0].country);
        return Marshal.PtrToStringUTF8((nint)languages[0].language) + (region is null ? "" : "_" + region);
    }

    /// <summary>
    /// A monitor that is faster than the game shows each picture twice, or three times: always equally long. Where that would be too
    /// slow, as with 75 a second, the clock alone sets the pace.
    /// </summary>
    void FollowMonitor()
    {
        const float Fastest = 60.5f, Slowest = 45;
        SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        float rate = mode == null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        int times = (int)MathF.Ceiling(rate / Fastest);
        if (rate / times < Slowest) times = 1;
        if (!SDL_GL_SetSwapInterval(times)) SDL_GL_SetSwapInterval(1);
        FrameRate = Math.Clamp(rate / times, 30, 60);
    }

    void SetIcon()
    {
        using UnmanagedMemoryStream picture = (UnmanagedMemoryStream)typeof(Window).Assembly.GetManifestResourceStream("icon.png")!;
        SDL_Surface* icon = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)picture.PositionPointer, (nuint)picture.Length), true);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>1600 x 900 at the display's scale, or as much of it as fits well.</summary>
    static (int Width, int Height) LikedSize()
    {
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room)) return (1600, 900);
        float height = MathF.Min(900 * SDL_GetDisplayContentScale(display), 0.9f * MathF.Min(room.h, room.w * 9 / 16f));
        return ((int)(height * 16 / 9), (int)height);
    }
}

/// <summary>No window can be opened here; the message says why in words for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);
