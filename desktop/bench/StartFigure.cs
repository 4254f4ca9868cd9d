using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// Milliseconds from the start of the program to the login scene, for a player who has been here before. The program is
/// started anew for it, house and downloads included; only the window is left out.
/// </summary>
internal static class StartFigure
{
    /// <summary>Makes the program end as soon as the login scene stands.</summary>
    public const string Word = "start";

    private const int Starts = 3;

    public static double Measure()
    {
        var data = Directory.CreateTempSubdirectory("start").FullName;
        try
        {
            // the first start installs everything
            StartProgram(data);
            return Enumerable.Range(0, Starts).Min(_ => StartProgram(data));
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    public static int StartAndEnd(string data)
    {
        using var house = new LocalHouse();
        var preparation = Play.SetUp(PlayOptions.Parse(["--data", data]), house);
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

    private static double StartProgram(string data)
    {
        var start = Stopwatch.GetTimestamp();
        var program = new ProcessStartInfo("dotnet", [Environment.GetCommandLineArgs()[0], Word, data])
        {
            RedirectStandardError = true,
        };
        using var process = Process.Start(program)!;
        var faults = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? Stopwatch.GetElapsedTime(start).TotalMilliseconds
            : throw new InvalidOperationException("The program did not start: " + faults);
    }
}
