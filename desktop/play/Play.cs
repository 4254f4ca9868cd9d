using System.Net.Sockets;
using System.Runtime.InteropServices;
using Baker;
using Engine;
using Games.Kit;
using Public;

namespace Desktop;

/// <summary>The game in its window.</summary>
internal static class Play
{
    /// <summary>What the loading page and the login scene are made of.</summary>
    public static readonly string[] Shipped = ["ui", "loading"];

    public static int Run(string[] args)
    {
        // warnings are for developers, who find them in the log
        Log.ConsoleFrom = LogLevel.Missing;
        try
        {
            var options = PlayOptions.Parse(args);
            if (options.Data != null)
                Device.DataFolder = options.Data;
            LogTool.InitLogFile();
            // a fault on another thread ends the program past the lines below
            AppDomain.CurrentDomain.UnhandledException += (_, it) => Report((Exception)it.ExceptionObject);
            return options.House == null ? Run(options) : HouseAlone.Run(options);
        }
        catch (FormatException error)
        {
            Terminal.PrintError($"{error.Message} ./play --help tells more.");
            return 2;
        }
        catch (Exception error)
        {
            return Explain(error);
        }
    }

    /// <summary>Tells on the terminal why the game has ended, and gives the code to end with.</summary>
    private static int Explain(Exception error)
    {
        if (FindCause(error) is { } cause)
        {
            Terminal.PrintError(cause.Message);
            return 1;
        }
        Report(error);
        return 1;
    }

    private static void Report(Exception error)
    {
        Log.Error(error, "The game has crashed");
        if (LogTool.WriteLogFile() is { } file)
            Terminal.PrintError($"The game has crashed. What happened stands in '{file}': please send us that file.");
    }

    /// <summary>What a sentence can tell the player; none if it is a fault of the program, whose trace is worth more.</summary>
    private static Exception? FindCause(Exception? error) =>
        error switch
        {
            // something that was read side by side with others, such as a bundle that another program holds
            AggregateException or DamagedBundleException => FindCause(error.InnerException),
            GraphicsException or BakeException or IOException or UnauthorizedAccessException or SocketException =>
                error,
            _ => null,
        };

    /// <summary>
    /// Sets the stage up so that the game begins by itself as soon as frames run. Whoever calls this runs them, and
    /// disposes the house in the end.
    /// </summary>
    public static Preparation SetUp(PlayOptions options, LocalHouse house)
    {
        Stage.Begin();
        Mixer.Open();
        // where nothing has been baked, the loading page comes first and shows how far the rest is
        Assets.Kitchen.Bake(Shipped);
        var preparation = new Node(nameof(Preparation), Stage.Persistent).Add<Preparation>(it =>
            (it.Options, it.House) = (options, house)
        );
        Assets.Load(Shipped);
        return preparation;
    }

    /// <summary>For a player, whose program stays open and who waits for as little as can be.</summary>
    public static void OpenKitchen() =>
        Assets.Kitchen = new(Assets.Checkout)
        {
            BakesNextDoor = true,
            KeepsMenu = true,
            WaitsForFigures = false,
        };

    private static int Run(PlayOptions options)
    {
        Window.RequireDisplay();
        OpenKitchen();
        using var house = new LocalHouse();
        var preparation = SetUp(options, house);
        using var window = new Window(Device.ProgramName);
        window.SetIcon(AssetMgr.Instance.Bundles.Find("loading")!.Content.ReadBytes("program.png"));
        // asked to end from outside, it closes as by its button, and so writes down what the player has
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        window.Run();
        // the root writes down what the player has changed
        Stage.Begin();
        // before the window: X11 can end the program while that closes
        house.Dispose();
        return preparation.Fault == null ? 0 : Explain(preparation.Fault);
    }

    private static void Quit(PosixSignalContext signal)
    {
        // a second signal ends a program that hangs
        signal.Cancel = !Device.IsQuitting;
        Device.Quit();
    }

    /// <summary>Tells the client of every scene, and how to read its tables.</summary>
    public static void Register()
    {
        GameFileMgr.m_PrivateKey = ProtectedCook.ReadKey(Assets.Checkout);
        ShellScene.RegisterScenes();
        GameBook.RegisterScenes();
    }

    /// <summary>Lets the client begin; its servers are open.</summary>
    public static void Begin(PlayOptions options, LocalHouse house)
    {
        options.Failing.ForEach(name => StandIns.Failures[name]());
        var root = ShellScene.Start();
        new Node(nameof(SoundsToCome), Stage.Persistent).Add<SoundsToCome>();
        new Node(nameof(FullDiskNote), Stage.Persistent).Add<FullDiskNote>(note => note.House = house);
        var packages = new Node("Packages", Stage.Persistent);
        packages.Add<FiguresToCome>();
        packages.Add<ArrivalNote>(note => note.Page = root.loadingMgr);
        if (options.Game is not { } game)
            return;
        house.LiftLevelLimit();
        root.Node.Add<StraightToGame>(way => way.Game = game);
    }
}
