using Baker;
using Engine;
using Games.Kit;
using House;
using Public;

namespace Tests.Games;

/// <summary>The files of this checkout as players get them, baked once for all tests.</summary>
internal static class Casino
{
    /// <summary>What ships with the program.</summary>
    private static readonly string[] Shipped = ["ui", "fonts", "loading", "login"];

    private static readonly Lazy<string> Baked = new(Bake);

    public static string GameTable => Path.Combine(Checkout, "content", "tables", "games.txt");

    private static string Checkout { get; } = FindCheckout();

    public static AssetServer Serve() => new(Baked.Value, Path.Combine(Checkout, "content"));

    /// <summary>Starts the client's program on an empty stage.</summary>
    public static void StartProgram()
    {
        Stage.Begin(new ManualClock());
        ScreenMgr.ClearScreenEvent(); // the panels of the program before
        foreach (var name in Shipped)
        {
            var bundle = LoadedBundle.Read(name, Path.Combine(Baked.Value, name));
            Fonts.Load(bundle.Content);
            AssetMgr.Instance.Bundles.AddShipped(bundle);
        }
        GameFileMgr.m_PrivateKey = ProtectedCook.ReadKey(Checkout);
        ShellScene.RegisterScenes();
        GameBook.RegisterScenes();
        ShellScene.Start();
    }

    private static string Bake()
    {
        var folder = Path.Combine(Checkout, "tests", "games", "bin", "bundles");
        Directory.CreateDirectory(folder);
        // the games are spread over several processes
        using var turn = new Mutex(false, "casino-tests-bake");
        turn.WaitOne();
        try
        {
            new Kitchen(Checkout).Bake(folder);
        }
        finally
        {
            turn.ReleaseMutex();
        }
        return folder;
    }

    private static string FindCheckout()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "content")))
            folder = folder.Parent!;
        return folder.FullName;
    }
}
