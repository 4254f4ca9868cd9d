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

    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(0.1);

    /// <summary>Returns when the process has ended, whether it could make everything or not.</summary>
    /// <param name="meanwhile">Called time and again.</param>
    public static void Bake(string checkout, string cache, IEnumerable<string> orders, Action meanwhile)
    {
        var start = new ProcessStartInfo(Host, [typeof(NextDoor).Assembly.Location, Word, cache, .. orders])
        {
            WorkingDirectory = checkout,
            RedirectStandardInput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var baker = Process.Start(start)!;
            var words = baker.StandardError.ReadToEndAsync();
            while (!baker.WaitForExit(Glance))
                meanwhile();
            if (baker.ExitCode == 0)
                Console.Error.Write(words.Result);
        }
        catch (Win32Exception)
        {
            // no process can be started here: the caller's bakes
        }
    }

    /// <summary>In that process: ends it with its caller, however that ends.</summary>
    public static void EndWithCaller() =>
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
