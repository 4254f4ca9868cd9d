using System.Diagnostics;
using Engine;
using Lobby;

namespace Desktop;

/// <summary>Runs a scene by hand, without a window and as fast as the machine can.</summary>
internal sealed class Rehearsal
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    /// <summary>A process runs the whole game once at a time.</summary>
    private static RealGame? game;

    private readonly ManualClock clock = new();

    /// <param name="words">A scene and its options, as <c>./look</c> takes them.</param>
    public Rehearsal(params string[] words)
        : this(words, opensAllGames: false) { }

    private Rehearsal(string[] words, bool opensAllGames)
    {
        Stage.Begin(clock);
        var options = LookOptions.Parse(words);
        if (RealGame.Plays(options))
        {
            game = new RealGame(options, opensAllGames);
            return;
        }
        var load = Scenes.Load(options.Scene);
        Frame();
        if (load.Error != null)
            throw new InvalidOperationException(load.Error);
    }

    public Painter Painter { get; } = new();

    /// <summary>The area of the latest frame's pictures over that of the window.</summary>
    public double Overdraw => Painter.AreaDrawnIn(Screen.Canvas) / (Screen.CanvasWidth * Screen.CanvasHeight);

    private static XMain Root => XMain.instance!;

    /// <summary>The lobby, with every game open to the new guest.</summary>
    public static Rehearsal OpenHall(params string[] options) => new(["lobby", .. options], opensAllGames: true);

    /// <summary>Closes the whole game, if it was run.</summary>
    public static void EndAll()
    {
        game?.Dispose();
        game = null;
    }

    /// <summary>
    /// Draws what a window would: only so do the graphics card's pictures come and go, and take the memory that they do.
    /// </summary>
    public static void Show() => Offscreen.Capture();

    /// <summary>What the program takes when the scene's pictures have been drawn.</summary>
    public static double Megabytes()
    {
        Show();
        // what the first picture no longer shows, the card gives back with the next
        Show();
        Device.ReturnMemory();
        using var program = Process.GetCurrentProcess();
        return program.WorkingSet64 / 1e6;
    }

    /// <summary>One step with everything that a frame costs but the graphics card's part; returns its milliseconds.</summary>
    public double Frame()
    {
        game?.Listen();
        return Step();
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    /// <summary>The median of so many frames' milliseconds.</summary>
    /// <param name="before">Is told each frame's number.</param>
    public double Median(int frames, Action<int> before)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            before(i);
            times[i] = Frame();
        }
        Array.Sort(times);
        return times[frames / 2];
    }

    /// <summary>From the lobby into a game, as after a click on its card and the OK for its download.</summary>
    /// <param name="isPaced">At the pace of a real screen, for the time to mean something.</param>
    public TimeSpan Enter(int number, bool isPaced = true)
    {
        game!.Until(() => GameSelectHandler.CanGoToGameHall(number));
        return Watch(
            () => GameSelectHandler.changeToGameHall(number, askBeforeDownload: false),
            () => Root.IsInGame && BasicInfo.BackEnabled,
            isPaced
        );
    }

    public static void TakeSeat() => game!.TakeSeat();

    /// <summary>From the back key until the hall is there.</summary>
    public TimeSpan Leave(bool isPaced = true) =>
        Watch(() => Root.lobby!.basicInfo!.OnClickBack(null), () => Root.IsInLobby, isPaced);

    private TimeSpan Watch(Action begin, Func<bool> done, bool isPaced)
    {
        Show();
        var watch = Stopwatch.StartNew();
        begin();
        for (var due = TimeSpan.Zero; !done() || Root.loadingMgr.IsLoading; )
        {
            Step();
            due += TimeSpan.FromSeconds(Time.UnscaledDelta);
            if (isPaced)
                Thread.Sleep(Math.Max(0, (int)(due - watch.Elapsed).TotalMilliseconds));
            else
                game!.Listen();
            if (watch.Elapsed > Patience)
                throw new TimeoutException($"The game never went on from the scene '{Scenes.Current.Name}'.");
        }
        Painter.AwaitPictures();
        return watch.Elapsed;
    }

    private double Step()
    {
        clock.Advance(TimeSpan.FromSeconds(Time.UnscaledDelta));
        var start = Stopwatch.GetTimestamp();
        Stage.Step();
        Painter.PaintStage();
        Stage.EndFrame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
