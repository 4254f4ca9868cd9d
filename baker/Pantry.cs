using System.Diagnostics;

namespace Baker;

/// <summary>
/// The raw material: icons and fonts from the packages that package.json pins. They are installed into the cache when
/// something is baked from them for the first time, so a checkout that has nothing stale needs neither them nor npm.
/// </summary>
public sealed class Pantry(string cache)
{
    private const string Npm = "npm";
    private static readonly string[] Lists = ["package.json", "package-lock.json"];
    private readonly Lazy<string> packages = new(() => Install(cache));

    /// <summary>Changes when another version of a package is pinned.</summary>
    public static string Version { get; } = Fingerprint.Of(Lists.Select(Sources.Read).ToArray());

    /// <summary>Where this user's programs keep what they can make again.</summary>
    public static string UserCache =>
        Path.Combine(
            Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } folder
                ? folder
                : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"),
            "casino-baker"
        );

    /// <param name="path">The package's name and the file's path in it.</param>
    public string Find(string path)
    {
        var file = Path.Combine(packages.Value, path);
        return File.Exists(file) ? file : throw new BakeException($"The packages hold no \"{path}\".");
    }

    private static string Install(string cache)
    {
        var folder = Path.Combine(cache, "packages-" + Version);
        var modules = Path.Combine(folder, "node_modules");
        if (Directory.Exists(modules))
            return modules;

        // installed aside and moved at the end: a broken or a second installation never leaves half a folder
        var draft = $"{folder}.{Environment.ProcessId}";
        Directory.CreateDirectory(draft);
        try
        {
            foreach (var list in Lists)
                File.WriteAllBytes(Path.Combine(draft, list), Sources.Read(list));
            Run(Npm, "ci --no-audit --no-fund --ignore-scripts", draft);
            if (!Directory.Exists(modules))
                Directory.Move(draft, folder);
        }
        catch (IOException) when (Directory.Exists(modules)) { }
        finally
        {
            if (Directory.Exists(draft))
                Directory.Delete(draft, recursive: true);
        }
        return modules;
    }

    private static void Run(string program, string arguments, string folder)
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "cmd" : program)
        {
            Arguments = OperatingSystem.IsWindows() ? $"/c {program} {arguments}" : arguments,
            WorkingDirectory = folder,
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        Process process;
        try
        {
            process = Process.Start(start)!;
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            throw new BakeException($"The art's icons are fetched with \"{program}\", which is not installed.", error);
        }
        using (process)
        {
            var output = process.StandardOutput.ReadToEndAsync();
            var errors = process.StandardError.ReadToEnd();
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new BakeException($"The art's icons could not be fetched:\n{errors}{output.Result}");
        }
    }
}
