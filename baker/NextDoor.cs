using System.ComponentModel;
using System.Diagnostics;

namespace Baker;

/// <summary>
/// Bakes in a process of its own, for a program that stays open. There all code is compiled well at once, which saves a third
/// of the time, and what baking takes of memory is gone when it ends.
/// </summary>
internal static class NextDoor
{
    /// <summary>What tells the baker's own program to work for another.</summary>
    public const string Word = "--next-door";

    /// <summary>How that process ends when something can't be made; what it wrote says why.</summary>
    private const int Failed = 3;

    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(0.1);

    /// <summary>Returns when the process has ended. If that was before its time, not everything is made.</summary>
    /// <param name="waits">See <see cref="Kitchen.WaitsForFigures"/>.</param>
    /// <param name="meanwhile">Called time and again.</param>
    /// <exception cref="BakeException">Something can't be made.</exception>
    public static void Bake(string checkout, string cache, bool waits, IEnumerable<string> orders, Action meanwhile)
    {
        string[] words = [typeof(NextDoor).Assembly.Location, Word, checkout, cache, $"{waits}", .. orders];
        var start = new ProcessStartInfo(Host, words) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // pictures come and go all the time: if each gave its memory back to the system, that would take a tenth longer
        start.Environment["MALLOC_TOP_PAD_"] = $"{64 << 20}";
        try
        {
            using var baker = Process.Start(start)!;
            var fault = baker.StandardOutput.ReadToEndAsync();
            while (!baker.WaitForExit(Glance))
                meanwhile();
            if (baker.ExitCode == Failed)
                throw new BakeException(fault.Result);
        }
        catch (Win32Exception)
        {
            // no process can be started here: the caller's bakes
        }
    }

    /// <summary>In that process: bakes, and gives the code to end with.</summary>
    public static int Serve(Kitchen kitchen, string[] orders)
    {
        EndWithCaller();
        try
        {
            kitchen.Bake(orders);
            return 0;
        }
        catch (BakeException error)
        {
            Console.Write(error.Message);
            return Failed;
        }
    }

    /// <summary>However the caller ends.</summary>
    private static void EndWithCaller() =>
        new Thread(() =>
        {
            Console.In.Read();
            Environment.Exit(1);
        })
        {
            IsBackground = true,
        }.Start();

    /// <summary>The runtime that runs this program, if it was not started by a file of its own.</summary>
    private static string Host =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? Environment.ProcessPath! : "dotnet";
}
