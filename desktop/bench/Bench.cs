using System.Diagnostics;
using System.Globalization;

namespace Desktop;

/// <summary>Prints the figures that the program is held to, one "name value" a line: all of them, or those named.</summary>
internal static class Bench
{
    /// <summary>
    /// A figure is a class of its own; whoever has one adds a line. Those of one row are measured in one run. A process
    /// has room for one client, so every row gets a process.
    /// </summary>
    private static readonly Dictionary<string, Func<double>>[] Runs =
    [
        new() { ["sprites.ratio"] = SpritesFigure.Measure },
        new() { ["idle.bytes"] = IdleFigure.Measure },
        new()
        {
            ["lobby.step_ms"] = () => LobbyFigures.Now.Step,
            ["enter.ms"] = () => LobbyFigures.Now.Enter,
            ["leave.ms"] = () => LobbyFigures.Now.Leave,
            ["memory.mb"] = () => LobbyFigures.Now.Memory,
            ["memory.growth"] = () => LobbyFigures.Now.Growth,
        },
        new() { ["game.step_ms"] = GameFigures.StepMilliseconds },
        new() { ["draws"] = DrawsFigure.Measure },
        new() { ["list.step_ms"] = ListFigures.Milliseconds, ["list.bytes"] = ListFigures.Bytes },
        new() { ["start.ms"] = StartFigure.Measure },
    ];

    public static int Run(string[] names)
    {
        string[] known = [.. Runs.SelectMany(run => run.Keys)];
        if (names.Except(known).FirstOrDefault() is { } unknown)
        {
            Console.Error.WriteLine($"There is no figure '{unknown}'; there are: {string.Join(", ", known)}");
            return 2;
        }
        if (names.Length == 0)
            names = known;
        var wanted = Runs.Where(run => run.Keys.Intersect(names).Any()).ToArray();
        if (wanted.Length > 1)
            return wanted.Max(run => RunApart(run.Keys.Intersect(names)));
        SceneBook.RegisterAll();
        foreach (var (name, measure) in wanted[0])
            if (names.Contains(name))
                Console.WriteLine($"{name} {measure().ToString("0.##", CultureInfo.InvariantCulture)}");
        return 0;
    }

    private static int RunApart(IEnumerable<string> names)
    {
        using var process = Process.Start("dotnet", [Environment.GetCommandLineArgs()[0], "bench", .. names]);
        process.WaitForExit();
        return process.ExitCode;
    }
}
