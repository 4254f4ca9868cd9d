using System.Diagnostics;
using Engine;
using Lobby;

namespace Desktop;

/// <summary>
/// What the lobby costs, and the way into a game and back. One run of the whole game gives all of it, servers included.
/// </summary>
/// <param name="Step">The median of a step's milliseconds while the games are scrolled, drawing lists included.</param>
/// <param name="Enter">Milliseconds from a downloaded game's logo until it can be played.</param>
/// <param name="Leave">Milliseconds from the back key until the hall is there.</param>
/// <param name="Memory">Megabytes that the program takes in the lobby.</param>
/// <param name="Growth">How many times as much it takes after every game was visited.</param>
internal sealed record LobbyFigures(double Step, double Enter, double Leave, double Memory, double Growth)
{
    private const int Frames = 600;
    private const int FewestVisits = 100;

    private static readonly Lazy<LobbyFigures> Measured = new(Measure);

    public static LobbyFigures Now => Measured.Value;

    private static BasicInfo Player => XMain.instance!.lobby!.basicInfo!;

    private static bool IsLoading => XMain.instance!.loadingMgr.IsLoading;

    private static LobbyFigures Measure()
    {
        var clock = new ManualClock();
        Stage.Begin(clock);
        using var game = new RealGame(LookOptions.Parse(["lobby", "-"]));
        var screen = new Painter();
        var hall = Scenes.Current.GetBelow<GameSelect>().Single().gameScrollView;
        Median(() => { });
        var step = Median(() => hall.Momentum = new(hall.Node.LocalPosition.X < -8000 ? 60000 : -1500, 0));

        int[] games = [.. GameSelectHandler.GameLogoDatas.Select(logo => logo.gameID).Where(CanVisit)];
        var (enter, leave) = (0d, 0d);
        // the first visit fetches the game
        for (var visit = 0; visit < 3; visit++)
            (enter, leave) = (Enter(games[0]), Leave());
        var before = Megabytes();
        for (var visit = 0; visit < Math.Max(FewestVisits, games.Length); visit++)
        {
            GameSelectHandler.changeToGameHall(games[visit % games.Length], askBeforeDownload: false);
            game.Until(() => XMain.instance!.IsInGame && !IsLoading && BasicInfo.BackEnabled);
            Player.OnClickBack(null);
            game.Until(() => XMain.instance!.IsInLobby && !IsLoading);
        }
        return new(step, enter, leave, before, Megabytes() / before);

        double Median(Action act)
        {
            var times = new double[Frames];
            for (var i = 0; i < Frames; i++)
            {
                act();
                var start = Stopwatch.GetTimestamp();
                Frame();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            return times[Frames / 2];
        }

        void Frame()
        {
            clock.Advance(TimeSpan.FromSeconds(Time.UnscaledDelta));
            Stage.Step();
            screen.PaintStage();
            Stage.EndFrame();
        }

        double Enter(int number) =>
            Watch(
                () => GameSelectHandler.changeToGameHall(number, askBeforeDownload: false),
                () => XMain.instance!.IsInGame && !IsLoading && BasicInfo.BackEnabled
            );

        double Leave() => Watch(() => Player.OnClickBack(null), () => XMain.instance!.IsInLobby && !IsLoading);

        // at the pace of a real screen, because files and servers take real time
        double Watch(Action begin, Func<bool> done)
        {
            var start = Stopwatch.GetTimestamp();
            begin();
            for (var frame = 1; !done(); frame++)
            {
                Frame();
                var ahead = TimeSpan.FromSeconds(frame * Time.UnscaledDelta) - Stopwatch.GetElapsedTime(start);
                if (ahead > TimeSpan.Zero)
                    Thread.Sleep(ahead);
            }
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    private static bool CanVisit(int game) => game is not (0 or 251) && GameSelectHandler.CanGoToGameHall(game);

    /// <summary>As the hall leaves it when its pictures have been drawn.</summary>
    private static double Megabytes()
    {
        Offscreen.Capture();
        Device.ReturnMemory();
        using var program = Process.GetCurrentProcess();
        return program.WorkingSet64 / 1e6;
    }
}
