using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The program's window. It runs the stage in fixed steps, draws at most once a refresh and hands on what the player
/// does. While nobody can see it nothing is drawn; the steps go on, since the servers don't wait.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    private readonly Graphics graphics;
    private readonly WindowEvents events;
    private readonly Pacer pacer = new(Stage.Clock);
    private bool isShown;
    private bool? isInSync;

    /// <exception cref="GraphicsException">There is no display that could show it.</exception>
    public Window(string title)
    {
        graphics = new Graphics(title, (int)Screen.DesignWidth, (int)Screen.DesignHeight, offscreen: false);
        SDL_SetWindowMinimumSize(graphics.Window, 640, 360);
        events = new WindowEvents(graphics.Window);
        // where the system counts in pixels, a window on a dense display has to ask for more of them
        var scale = Math.Max(
            1,
            SDL_GetWindowDisplayScale(graphics.Window) / SDL_GetWindowPixelDensity(graphics.Window)
        );
        events.Place.Center((int)(Screen.DesignWidth * scale), (int)(Screen.DesignHeight * scale));
        events.Place.Restore();
    }

    /// <summary>Whether a picture waits for the display's refresh. Some desktops refresh a covered window only once a second.</summary>
    private bool WaitsForRefresh => Screen.VerticalSync && !events.IsInBackground;

    /// <summary>For a program that has much to do before it opens a window, and would do it in vain.</summary>
    /// <exception cref="GraphicsException">There is no display.</exception>
    public static void RequireDisplay() => Graphics.OpenDisplay(offscreen: false);

    /// <summary>Runs until the player closes the window or the program quits.</summary>
    public void Run()
    {
        while (!Device.IsQuitting)
        {
            events.Pump();
            var steps = pacer.Take();
            for (var i = 1; i <= steps; i++)
            {
                Stage.Step();
                // a hidden window waits for its first picture
                var draws = i == steps && (events.IsVisible || !isShown) && pacer.TakePicture(events.IsInBackground);
                if (draws)
                    Draw();
                Stage.EndFrame();
            }
            if (steps == 0)
                SDL_DelayNS((ulong)pacer.Idle.TotalNanoseconds);
        }
        events.Place.Remember();
    }

    /// <summary>What task bars show for the program.</summary>
    public void SetIcon(byte[] png)
    {
        var format = SKBitmap.DecodeBounds(png).WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul);
        using var picture = SKBitmap.Decode(png, format);
        var icon = SDL_CreateSurfaceFrom(
            picture.Width,
            picture.Height,
            // bytes in the order red, green, blue, alpha
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            picture.GetPixels(),
            picture.RowBytes
        );
        SDL_SetWindowIcon(graphics.Window, icon);
        SDL_DestroySurface(icon);
    }

    public void Dispose() => graphics.Dispose();

    private void Draw()
    {
        var waits = WaitsForRefresh;
        if (isInSync != waits)
            SDL_GL_SetSwapInterval(waits ? 1 : 0);
        isInSync = waits;
        graphics.Renderer.Draw();
        // the first picture takes longest, and the player need not look at a black window meanwhile
        if (!isShown)
            isShown = SDL_ShowWindow(graphics.Window);
        SDL_GL_SwapWindow(graphics.Window);
    }
}
