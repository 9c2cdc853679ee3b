using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The game's window with its OpenGL 3.3 core context. Sizes in pixels are those of the picture that is drawn.</summary>
public sealed unsafe class Window : IDisposable
{
    const int StartWidth = 1600, StartHeight = 900;

    readonly SDL.SDL_Window* window;
    readonly SDL.SDL_GLContextState* context;

    /// <summary>Opens the window, or throws a <see cref="NoWindowException"/> that says what the machine lacks.</summary>
    public Window(string title, int width = StartWidth, int height = StartHeight)
    {
        if (!SDL_Init(SDL.SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new NoWindowException($"There is no display to open a window on ({SDL_GetError()}).");
        }
        SDL_GL_SetAttribute(SDL.SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL.SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL.SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL.SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL.SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        window = SDL_CreateWindow(title, width, height, SDL.SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL.SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL.SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            string reason = SDL_GetError() ?? "";
            Dispose();
            throw new NoWindowException($"Mollips needs OpenGL 3.3, which this machine does not offer ({reason}).");
        }
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public GL Gl { get; }

    public void Show() => SDL_GL_SwapWindow(window);

    public void Dispose()
    {
        if (context != null)
        {
            SDL_GL_DestroyContext(context);
        }
        if (window != null)
        {
            SDL_DestroyWindow(window);
        }
        SDL_Quit();
    }
}

/// <summary>No window can be opened here; the message says why in words for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);
