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
        new("visits", new() { ["memory.growth"] = LobbyFigures.Growth }) { Games = [.. GameBook.All] },
        new("screens", new() { ["draws"] = BusiestScreen }),
        new("list", new() { ["list.step_ms"] = ListFigures.Milliseconds, ["list.bytes"] = ListFigures.Bytes }),
        new("start", new() { ["start.ms"] = StartFigure.Measure }),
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
        var due = Trials.Where(trial => subjects.Contains(trial.Subject) && figures.Any(trial.Figures.ContainsKey));
        var results = new List<(string Figure, double Value, string Subject)>();
        var failures = due.Count(trial => !RunApart(trial, figures, results));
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
        };
        yield return new(Assets.BundleOf(game), new() { ["first.game.s"] = () => FirstGameFigure.Measure(game) })
        {
            Games = [game],
        };
    }

    /// <summary>Draw calls of the busiest scene that stands by itself.</summary>
    private static double BusiestScreen() =>
        Engine
            .Scenes.Names.ToArray()
            .Max(scene =>
            {
                var screen = new Rehearsal(scene);
                screen.Frames(60);
                return screen.Painter.BatchCount;
            });

    /// <summary>A process has room for one client. Baking is done here, where its time and memory count for nothing.</summary>
    private static bool RunApart(Trial trial, string[] figures, List<(string, double, string)> results)
    {
        Assets.BakeRequired();
        Assets.Kitchen.Bake([.. Play.Shipped, "backgroundmusic"]);
        foreach (var game in trial.Games)
            Assets.Kitchen.Bake(Assets.BundleOf(game));
        string[] words =
        [
            Environment.GetCommandLineArgs()[0],
            TrialWord,
            $"{Array.IndexOf(Trials, trial)}",
            .. figures,
        ];
        using var process = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine()?.Split(' ') is [var figure, var value])
            results.Add((figure, double.Parse(value, CultureInfo.InvariantCulture), trial.Subject));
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
    }
}
