using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>An SDL window with its graphics context; hidden for pictures that nobody watches.</summary>
internal sealed unsafe class Graphics : IDisposable
{
    private readonly SDL_GLContextState* context;
    private readonly DisplayWatch watch;

    /// <param name="offscreen">Needs no display: the picture is only read back. A window is hidden at first, too.</param>
    public Graphics(string title, int width, int height, bool offscreen)
    {
        OpenDisplay(offscreen);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (!offscreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        Window = SDL_CreateWindow(title, width, height, flags);
        Check(Window != null, "open a window");
        context = SDL_GL_CreateContext(Window);
        Check(context != null, "use OpenGL 3.3");
        // Windows without a graphics driver hands out version 1.1 as if it were what was asked for
        Check(SDL_GL_GetProcAddress("glGenVertexArrays") != 0, "use OpenGL 3.3");
        Renderer = new Renderer(GL.GetApi(name => SDL_GL_GetProcAddress(name)));
        watch = new DisplayWatch(Window);
    }

    public SDL_Window* Window { get; }

    public Renderer Renderer { get; }

    /// <summary>May be called again; the display closes with the program.</summary>
    public static void OpenDisplay(bool offscreen)
    {
        // elsewhere there always is a display, and a hidden window does
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        // text fields show what an input method composes; its candidates are the system's
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        SDL_SetAppMetadata(Device.ProgramName, Device.AppVersion, Device.ProgramName.ToLowerInvariant());
        if (!offscreen && OperatingSystem.IsLinux())
            ChooseDisplay();
        Check(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), "open a display");
    }

    public void Dispose()
    {
        Renderer.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Window);
        watch.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>SDL would look for all kinds of displays, each with a complaint of its own.</summary>
    private static void ChooseDisplay()
    {
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") != null)
            return;
        if (Environment.GetEnvironmentVariable("DISPLAY") == null)
            throw new GraphicsException("There is no display that could show a window.");
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
    }

    private static void Check(bool worked, string task)
    {
        if (!worked)
            throw new GraphicsException($"This machine can't {task}: {SDL_GetError()}");
    }
}

/// <summary>There is no display, or none that can draw what the game needs. The message is for the player.</summary>
public sealed class GraphicsException(string message) : Exception(message);
