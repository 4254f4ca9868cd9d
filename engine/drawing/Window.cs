namespace Engine;

/// <summary>The program's window.</summary>
public static class Window
{
    public static void Run(string title) => throw new GraphicsException("There is no window yet.");
}
