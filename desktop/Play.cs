using Engine;

namespace Desktop;

/// <summary>Opens the window.</summary>
internal static class Play
{
    public static int Run(string[] args)
    {
        SceneBook.RegisterAll();
        Stage.Begin();
        Scenes.Load(args.FirstOrDefault() ?? "gallery");
        try
        {
            using var window = new Window("Casino");
            window.Run();
            return 0;
        }
        catch (GraphicsException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
