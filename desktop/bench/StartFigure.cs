using System.Diagnostics;
using Baker;
using Engine;

namespace Desktop;

/// <summary>
/// How long it takes from the start of the program to the login scene. The program is started anew for it, house and
/// downloads included; only the window is left out.
/// </summary>
internal static class StartFigure
{
    /// <summary>Makes the program end as soon as the login scene stands.</summary>
    public const string Word = "start";

    private const int Starts = 3;

    /// <summary>Milliseconds, for a player who has been here before.</summary>
    public static double Returning() =>
        Measure(folder =>
        {
            // the first start installs everything
            StartProgram(folder);
            return Enumerable.Range(0, Starts).Min(_ => StartProgram(folder)).TotalMilliseconds;
        });

    /// <summary>Seconds, where nobody has baked anything yet; the packages are there.</summary>
    public static double First() =>
        Measure(folder =>
        {
            var cache = Directory.CreateDirectory(Path.Combine(folder, Path.GetFileName(Pantry.UserCache))).FullName;
            Directory.CreateSymbolicLink(Path.Combine(cache, "packages"), Path.Combine(Pantry.UserCache, "packages"));
            return StartProgram(folder, cache: folder).TotalSeconds;
        });

    public static int StartAndEnd(string data)
    {
        Device.DataFolder = data;
        Play.OpenKitchen();
        using var house = new LocalHouse();
        var preparation = Play.SetUp(new PlayOptions(), house);
        var pacer = new Pacer(Stage.Clock);
        while (Scenes.Current.Name != XMain.loginSceceName && preparation.Fault == null)
        {
            for (var steps = pacer.Take(); steps > 0; steps--)
            {
                Stage.Step();
                Stage.EndFrame();
            }
            Thread.Sleep(pacer.Idle);
        }
        Stage.Begin();
        return preparation.Fault == null ? 0 : 1;
    }

    private static double Measure(Func<string, double> start)
    {
        var folder = Directory.CreateTempSubdirectory("start").FullName;
        try
        {
            return start(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static TimeSpan StartProgram(string folder, string? cache = null)
    {
        var start = Stopwatch.GetTimestamp();
        var program = new ProcessStartInfo(
            "dotnet",
            [Environment.GetCommandLineArgs()[0], Word, Path.Combine(folder, "data")]
        )
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        if (cache != null)
            program.Environment["XDG_CACHE_HOME"] = cache;
        using var process = Process.Start(program)!;
        var faults = process.StandardError.ReadToEnd();
        process.WaitForExit();
        var time = Stopwatch.GetElapsedTime(start);
        // a baker that it has started holds the same output, and ends a little later
        process.StandardOutput.ReadToEnd();
        return process.ExitCode == 0
            ? time
            : throw new InvalidOperationException("The program did not start: " + faults);
    }
}
