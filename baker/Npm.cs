using System.ComponentModel;
using System.Diagnostics;
using System.Formats.Tar;
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Baker;

/// <summary>Fetches single packages with the user's npm, which knows his registry. No code of a package is run.</summary>
internal static class Npm
{
    /// <summary>Ends the name of the folder that a package arrives in.</summary>
    public const string Workplace = ".npm";

    private const string Cache = "cache";

    private const int Tries = 3;

    /// <summary>Unpacks the package as a new folder, and tells on standard error that it begins.</summary>
    public static void Fetch(Package package, string folder)
    {
        Terminal.PrintError($"Fetching {package.Name} ...");
        var work = Directory.CreateDirectory(folder + Workplace);
        try
        {
            Download(package, work);
            using var archive = work.GetFiles("*.tgz").Single().OpenRead();
            HoldUp(archive.Length);
            if (package.Integrity != "sha512-" + Convert.ToBase64String(SHA512.HashData(archive)))
                throw new PackageException($"The package {package.Name} is not the one that is pinned.");
            archive.Position = 0;
            using var content = new GZipStream(archive, CompressionMode.Decompress);
            var unpacked = work.CreateSubdirectory("unpacked");
            TarFile.ExtractToDirectory(content, unpacked.FullName, overwriteFiles: true);
            Parallel.ForEach(
                unpacked.EnumerateFiles("*", SearchOption.AllDirectories),
                file => Insist.On(() => WriteThrough(file))
            );
            Insist.On(() => unpacked.GetDirectories().Single().MoveTo(folder));
        }
        finally
        {
            Insist.On(() => work.Delete(recursive: true));
        }
    }

    /// <summary>How much has come so far, in bytes, of the package that arrives in this folder.</summary>
    public static long Arrived(DirectoryInfo work)
    {
        try
        {
            return work.EnumerateDirectories(Cache)
                .SelectMany(cache => cache.EnumerateFiles("*", SearchOption.AllDirectories))
                .Sum(file => file.Exists ? file.Length : 0);
        }
        catch (DirectoryNotFoundException)
        {
            // it has just gone to its place
            return 0;
        }
    }

    /// <summary>What the disk has not yet got when the power fails would be empty afterwards.</summary>
    private static void WriteThrough(FileInfo file)
    {
        using var handle = File.OpenHandle(file.FullName, FileMode.Open, FileAccess.Write);
        RandomAccess.FlushToDisk(handle);
    }

    private static void Download(Package package, DirectoryInfo work)
    {
        for (var triesLeft = Tries - 1; Pack(package, work) is { } errors; triesLeft--)
        {
            if (errors.Contains("ENOSPC"))
                throw new PackageException(
                    $"There is no room for the package {package.Name}: the disk that holds {work.Parent} is full."
                );
            // npm asks again by itself when nobody answers, but not when an answer is cut in its middle
            if (triesLeft == 0 || Arrived(work) == 0)
                throw new PackageException(
                    $"The package {package.Name} could not be fetched. Is this machine online? ({Reason(errors)})"
                );
        }
    }

    /// <returns>What npm says if it fails.</returns>
    private static string? Pack(Package package, DirectoryInfo work)
    {
        // with a cache of its own npm keeps no second copy, and without logs the cache holds only what has arrived
        using var npm = Start(
            $"pack {package.Name}@{package.Version} --cache {Cache} --logs-max 0 --ignore-scripts --loglevel error "
                + "--no-update-notifier --fetch-retries 1 --fetch-retry-mintimeout 1000",
            work.FullName
        );
        var errors = npm.StandardError.ReadToEndAsync();
        npm.WaitForExit();
        return npm.ExitCode == 0 ? null : errors.Result;
    }

    /// <summary>BAKER_LINE=50 lets packages arrive as over a line of 50 Mbit/s, to see how a first start feels there.</summary>
    private static void HoldUp(long bytes)
    {
        if (
            !float.TryParse(
                Environment.GetEnvironmentVariable("BAKER_LINE"),
                CultureInfo.InvariantCulture,
                out var line
            )
        )
            return;
        // all processes share the line
        using var turn = Turn.Take(Path.Combine(Path.GetTempPath(), "casino-line"));
        Thread.Sleep(TimeSpan.FromSeconds(bytes * 8 / (line * 1_000_000)));
    }

    /// <summary>The line that says most; npm goes on about where to look and whom to ask.</summary>
    private static string Reason(string errors)
    {
        var lines = errors.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return lines.FirstOrDefault(line => line.Contains("reason:")) ?? lines.FirstOrDefault("npm gives no reason");
    }

    private static Process Start(string arguments, string folder)
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        try
        {
            return Process.Start(start)!;
        }
        catch (Win32Exception error)
        {
            throw new PackageException(
                "The art and the instruments are fetched with \"npm\", which is not installed.",
                error
            );
        }
    }
}
