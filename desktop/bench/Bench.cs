using System.Globalization;

namespace Desktop;

/// <summary>Prints the figures that the program is held to, one "name value" a line: all of them, or those named.</summary>
internal static class Bench
{
    /// <summary>A figure is a class of its own; whoever has one adds a line.</summary>
    private static readonly Dictionary<string, Func<double>> Figures = new()
    {
        ["sprites.ratio"] = SpritesFigure.Measure,
        ["idle.bytes"] = IdleFigure.Measure,
        ["lobby.step_ms"] = () => LobbyFigures.Now.Step,
        ["enter.ms"] = () => LobbyFigures.Now.Enter,
        ["leave.ms"] = () => LobbyFigures.Now.Leave,
        ["memory.mb"] = () => LobbyFigures.Now.Memory,
        ["memory.growth"] = () => LobbyFigures.Now.Growth,
        ["draws"] = DrawsFigure.Measure,
        ["list.step_ms"] = ListFigures.Milliseconds,
        ["list.bytes"] = ListFigures.Bytes,
        ["start.ms"] = StartFigure.Measure,
        ["game.step_ms"] = GameFigures.StepMilliseconds,
        ["enter.ms"] = GameFigures.EnterMilliseconds,
        ["leave.ms"] = GameFigures.LeaveMilliseconds,
    };

    public static int Run(string[] names)
    {
        if (Array.Find(names, name => !Figures.ContainsKey(name)) is { } unknown)
        {
            Console.Error.WriteLine($"There is no figure '{unknown}'; there are: {string.Join(", ", Figures.Keys)}");
            return 2;
        }
        SceneBook.RegisterAll();
        foreach (var (name, measure) in Figures)
            if (names.Length == 0 || names.Contains(name))
                Console.WriteLine($"{name} {measure().ToString("0.##", CultureInfo.InvariantCulture)}");
        return 0;
    }
}
