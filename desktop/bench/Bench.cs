using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Games.Kit;

namespace Desktop;

/// <summary>
/// Prints the figures that the program is held to, one "name value" a line. A figure that several trials measure is the
/// worst of them, and standard error tells which that was.
/// </summary>
internal static class Bench
{
    /// <summary>Makes the program run one trial, by its place in the list.</summary>
    public const string TrialWord = "trial";

    private const string FirstGame = "first.game.s";

    /// <summary>Of a game's figures, those that company on the machine makes worse.</summary>
    private static readonly string[] Timed = ["enter.ms", "leave.ms"];

    /// <summary>Whoever has a new figure adds a line.</summary>
    private static readonly Trial[] Trials =
    [
        new("stress", new() { ["sprites.ratio"] = SpritesFigure.Measure }),
        new(
            "lobby",
            new()
            {
                ["idle.bytes"] = LobbyFigures.IdleBytes,
                ["overdraw"] = LobbyFigures.Overdraw,
                ["draws"] = LobbyFigures.Draws,
                ["lobby.step_ms"] = LobbyFigures.StepMilliseconds,
                ["memory.mb"] = LobbyFigures.Megabytes,
            }
        )
        {
            Games = [LobbyFigures.BeginnersGame],
        },
        new("visits", new() { ["memory.growth"] = LobbyFigures.Growth })
        {
            Games = [.. GameBook.All],
            BearsCompany = true,
        },
        new("screens", new() { ["draws"] = BusiestScreen }),
        new("list", new() { ["list.step_ms"] = ListFigures.Milliseconds, ["list.bytes"] = ListFigures.Bytes }),
        new("start", new() { ["start.ms"] = StartFigure.Returning, ["first.start.s"] = StartFigure.First }),
        .. GameBook.All.SelectMany(TrialsOf),
    ];

    /// <param name="words">Figures, and what to measure them on, such as "lobby" or "game223"; all by default.</param>
    public static int Run(string[] words)
    {
        string[] figures = [.. Trials.SelectMany(trial => trial.Figures.Keys).Distinct()];
        string[] subjects = [.. Trials.Select(trial => trial.Subject).Distinct()];
        if (words.Except(figures).Except(subjects).FirstOrDefault() is { } unknown)
        {
            Console.Error.WriteLine(
                $"'{unknown}' is no figure ({string.Join(' ', figures)}) and no subject ({string.Join(' ', subjects)})."
            );
            return 2;
        }
        (figures, subjects) = (Chosen(figures), Chosen(subjects));
        Trial[] due =
        [
            .. Trials.Where(trial => subjects.Contains(trial.Subject) && figures.Any(trial.Figures.ContainsKey)),
        ];
        Bake(due.SelectMany(trial => trial.Games).Distinct());
        var results = new List<Result>();
        var failures = LeaveOutSmallGames(due)
            .Count(trial => !trial.BearsCompany && !RunApart(trial, figures, results));
        Trial[] together = [.. due.Where(trial => trial.BearsCompany)];
        Parallel.ForEach(
            Partitioner.Create(together, loadBalance: true),
            new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            trial =>
            {
                if (!RunApart(trial, figures, results))
                    Interlocked.Increment(ref failures);
            }
        );
        if (together.Length > 1)
            failures += RepeatSlowest(together, [.. figures.Intersect(Timed)], results);
        foreach (var same in results.GroupBy(result => result.Figure))
        {
            var worst = same.MaxBy(result => result.Value);
            Console.WriteLine($"{same.Key} {worst.Value.ToString("0.##", CultureInfo.InvariantCulture)}");
            if (same.Count() > 1)
                Console.Error.WriteLine($"{same.Key} is worst in {worst.Subject}");
        }
        return failures == 0 && results.Count > 0 ? 0 : 1;

        string[] Chosen(string[] all) => all.Any(words.Contains) ? [.. all.Intersect(words)] : all;
    }

    public static int RunTrial(int place, string[] figures)
    {
        Play.OpenKitchen();
        SceneBook.RegisterAll();
        Engine.Log.ConsoleFrom = Engine.LogLevel.Missing;
        foreach (var (name, measure) in Trials[place].Figures)
            if (figures.Contains(name))
                Console.WriteLine($"{name} {measure().ToString(CultureInfo.InvariantCulture)}");
        Rehearsal.EndAll();
        return 0;
    }

    private static IEnumerable<Trial> TrialsOf(IGame game)
    {
        var played = new Lazy<GameFigures>(() => GameFigures.Measure(game));
        yield return new(
            Assets.BundleOf(game),
            new()
            {
                ["enter.ms"] = () => played.Value.Enter,
                ["leave.ms"] = () => played.Value.Leave,
                ["overdraw"] = () => played.Value.Overdraw,
                ["draws"] = () => played.Value.Draws,
                ["game.step_ms"] = () => played.Value.Step,
                ["game.memory.mb"] = () => played.Value.Memory,
            }
        )
        {
            Games = [game],
            BearsCompany = true,
        };
        yield return new(Assets.BundleOf(game), new() { [FirstGame] = () => FirstGameFigure.Measure(game) })
        {
            Games = [game],
        };
    }

    /// <summary>Draw calls of the busiest scene that stands by itself.</summary>
    private static double BusiestScreen()
    {
        var busiest = Engine
            .Scenes.Names.ToArray()
            .Select(scene =>
            {
                var screen = new Rehearsal(scene);
                screen.Frames(60);
                return (Scene: scene, Draws: screen.Painter.BatchCount);
            })
            .MaxBy(screen => screen.Draws);
        Console.Error.WriteLine($"The busiest screen is {busiest.Scene}");
        return busiest.Draws;
    }

    /// <summary>Its time and memory count for nothing here.</summary>
    private static void Bake(IEnumerable<IGame> games)
    {
        Assets.Kitchen.LeaveCard();
        Assets.BakeRequired();
        Assets.Kitchen.Bake([.. Play.Shipped, "backgroundmusic"]);
        foreach (var game in games)
            Assets.Kitchen.Bake(Assets.BundleOf(game));
    }

    /// <summary>A game takes as long to bake as it is large, so the largest ones stand for all.</summary>
    private static IEnumerable<Trial> LeaveOutSmallGames(Trial[] due)
    {
        const int Largest = 3;
        var menu = Assets.Kitchen.ReadMenu();
        var bakings = due.Where(trial => trial.Figures.ContainsKey(FirstGame));
        return due.Except(bakings.OrderByDescending(trial => menu[trial.Subject].Size).Skip(Largest));
    }

    /// <summary>What was slow in company is measured again alone, and only that counts.</summary>
    private static int RepeatSlowest(Trial[] trials, string[] figures, List<Result> results)
    {
        const int Slowest = 3;
        var subjects = results
            .Where(result => figures.Contains(result.Figure))
            .GroupBy(result => result.Figure)
            .SelectMany(same => same.OrderByDescending(result => result.Value).Take(Slowest))
            .Select(result => result.Subject)
            .ToHashSet();
        results.RemoveAll(result => figures.Contains(result.Figure));
        return trials.Count(trial => subjects.Contains(trial.Subject) && !RunApart(trial, figures, results));
    }

    /// <summary>A process has room for one client.</summary>
    private static bool RunApart(Trial trial, string[] figures, List<Result> results)
    {
        string[] words =
        [
            Environment.GetCommandLineArgs()[0],
            TrialWord,
            $"{Array.IndexOf(Trials, trial)}",
            .. figures,
        ];
        var program = new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true };
        using var process = Process.Start(program)!;
        while (process.StandardOutput.ReadLine()?.Split(' ') is [var figure, var value])
            lock (results)
                results.Add(new(figure, double.Parse(value, CultureInfo.InvariantCulture), trial.Subject));
        process.WaitForExit();
        if (process.ExitCode != 0)
            Console.Error.WriteLine($"The trial of {trial.Subject} has failed.");
        return process.ExitCode == 0;
    }

    /// <summary>Figures that are measured in one process, in this order.</summary>
    private sealed record Trial(string Subject, Dictionary<string, Func<double>> Figures)
    {
        /// <summary>The games that it enters.</summary>
        public IGame[] Games { get; init; } = [];

        /// <summary>Its figures stay the same, or are measured again, when others run beside it.</summary>
        public bool BearsCompany { get; init; }
    }

    private readonly record struct Result(string Figure, double Value, string Subject);
}
