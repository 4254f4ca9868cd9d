using System.Collections.Concurrent;
using Engine;

namespace Baker;

/// <summary>
/// The raw material: icons, figures and fonts from the packages that package.json pins. Each package is fetched into the
/// cache when something is first baked from it, so a checkout that has nothing stale needs neither them nor npm.
/// </summary>
/// <param name="fetch">Unpacks a package into a folder; npm by default.</param>
/// <param name="waits">Whether <see cref="TryFind"/> fetches what is not there.</param>
public sealed class Pantry(string cache, Action<Package, string>? fetch = null, bool waits = true)
{
    /// <summary>Ends the name of a file that asks for a package.</summary>
    private const string Wanted = ".wanted";

    private const string Draft = ".draft";

    /// <summary>A package lies in the folder of its maker.</summary>
    private static readonly EnumerationOptions Below = new() { RecurseSubdirectories = true, MaxRecursionDepth = 1 };

    private readonly ConcurrentDictionary<Package, Lazy<string>> folders = new();
    private readonly ConcurrentDictionary<string, bool> lacking = new();

    /// <summary>Changes when another version of a package is pinned, but not when others than these are.</summary>
    /// <param name="makers">What the packages' names begin with, such as "@iconify-json".</param>
    public static string Version(params string[] makers) =>
        Fingerprint.Of([
            .. from package in Package.Pinned
            where makers.Any(maker => package.Name.StartsWith(maker + "/"))
            select package.Integrity,
        ]);

    /// <summary>Where this user's programs keep what they can make again.</summary>
    public static string UserCache =>
        Path.Combine(
            Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } folder
                ? folder
                : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"),
            "casino-baker"
        );

    /// <summary>How much has come, in bytes, of the packages that somebody waits for now, in whatever process.</summary>
    internal long Arriving =>
        Packages
            .EnumerateDirectories("*" + Npm.Workplace, Below)
            .Where(place => !File.Exists(place.FullName.Replace(Draft + Npm.Workplace, Wanted)))
            .Sum(Npm.Arrived);

    /// <summary>The packages that <see cref="TryFind"/> did without.</summary>
    internal ICollection<string> Lacking => lacking.Keys;

    /// <param name="path">The package's name and the file's path in it.</param>
    public string Find(string path)
    {
        var package = Package.Holding(path);
        if (!IsWhole(package, path))
            Stock(package);
        return Locate(package, path);
    }

    /// <summary>
    /// For material that a cook can do without: none if its package can't be fetched now. What is cooked without it is
    /// cooked again the next time it is wanted.
    /// </summary>
    public string? TryFind(string path)
    {
        var package = Package.Holding(path);
        if (IsWhole(package, path))
            return Locate(package, path);
        try
        {
            if (!waits)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(PlaceOf(package))!);
                File.WriteAllBytes(PlaceOf(package) + Wanted, []);
                throw new PackageException($"The package {package.Name} is not here yet.");
            }
            Stock(package);
        }
        catch (BakeException)
        {
            lacking[package.Name] = true;
            return null;
        }
        return Locate(package, path);
    }

    /// <summary>Fetches what <see cref="TryFind"/> did not wait for, in any process, first come, first served.</summary>
    /// <exception cref="PackageException">It can't be had now. The next call tries again.</exception>
    internal void FetchWanted()
    {
        foreach (var mark in Packages.EnumerateFiles("*" + Wanted, Below).OrderBy(mark => mark.LastWriteTimeUtc))
        {
            // a mark of an older program may name what nobody needs any more
            if (Array.Find(Package.Pinned, package => mark.FullName == PlaceOf(package) + Wanted) is { } package)
                Stock(package);
            mark.Delete();
        }
    }

    private bool IsWhole(Package package, string path) =>
        new Inventory(PlaceOf(package)).IsWhole(NameIn(package, path));

    private string Locate(Package package, string path)
    {
        var file = Path.Combine(PlaceOf(package), NameIn(package, path));
        return File.Exists(file) ? file : throw new BakeException($"The packages hold no \"{path}\".");
    }

    private static string NameIn(Package package, string path) => path[(package.Name.Length + 1)..];

    private string Stock(Package package) => folders.Once(package, () => Install(package));

    private DirectoryInfo Packages => Directory.CreateDirectory(Path.Combine(cache, "packages"));

    /// <summary>Written as the system writes it, whose lists of files <see cref="FetchWanted"/> compares it with.</summary>
    private string PlaceOf(Package package) =>
        Path.GetFullPath(Path.Combine(cache, "packages", $"{package.Name}@{package.Version}"));

    private string Install(Package package)
    {
        var folder = PlaceOf(package);
        var inventory = new Inventory(folder);
        Directory.CreateDirectory(Path.GetDirectoryName(folder)!);
        using var turn = Turn.Take(folder);
        // somebody else may have fetched it meanwhile
        if (inventory.Damaged?.Any() == false)
            return folder;

        // unpacked aside and moved at the end: a broken download never leaves half a package
        var draft = folder + Draft;
        if (Directory.Exists(draft))
            Directory.Delete(draft, recursive: true);
        (fetch ?? Npm.Fetch)(package, draft);
        inventory.Write(draft);
        if (!Directory.Exists(folder))
        {
            Insist.On(() => Directory.Move(draft, folder));
            return folder;
        }
        // what is whole may be in use: only the rest is replaced
        foreach (var file in inventory.Damaged ?? [])
        {
            var place = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            Insist.On(() => File.Move(Path.Combine(draft, file), place, overwrite: true));
        }
        Insist.On(() => Directory.Delete(draft, recursive: true));
        return folder;
    }
}
