using Baker;
using Engine;

namespace Tests.Baker;

/// <summary>A small checkout of its own, with a cache that nobody else uses.</summary>
internal sealed class Checkout : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("baker").FullName;
    private readonly Dictionary<string, string> files = [];

    /// <summary>How many files lie in its own cache.</summary>
    public int CachedFiles => Directory.CreateDirectory(Path.Combine(root, "cache", "baked")).GetFiles("*.").Length;

    /// <summary>Does this to the content of every file in its own cache.</summary>
    public void Damage(Func<byte[], byte[]> damage)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(root, "cache", "baked"), "*."))
            File.WriteAllBytes(file, damage(File.ReadAllBytes(file)));
    }

    public Kitchen Kitchen => new(root, Path.Combine(root, "cache"));

    public Kitchen KitchenNextDoor => new(root, Path.Combine(root, "cache")) { BakesNextDoor = true };

    public Kitchen KitchenOfPlayer => new(root, Path.Combine(root, "cache")) { KeepsMenu = true };

    /// <summary>Borrows the packages that it can get from the user's cache.</summary>
    public Kitchen KitchenWith(Func<string, bool> canBeFetched, bool waitsForFigures = true) =>
        new(root, Path.Combine(root, "cache"))
        {
            WaitsForFigures = waitsForFigures,
            Fetch = (package, folder) =>
            {
                if (!canBeFetched(package.Name))
                    throw new PackageException("The line is down.");
                var borrowed = new Pantry(Pantry.UserCache).Find(package.Name + "/package.json");
                Directory.CreateSymbolicLink(folder, Path.GetDirectoryName(borrowed)!);
            },
        };

    public void Write(string file, string content)
    {
        var path = Path.Combine(root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }

    public void Delete(string file) => File.Delete(Path.Combine(root, file));

    /// <returns>The bundles that are not what they were the last time.</returns>
    public string[] Bake(string? cache = null)
    {
        var kitchen = cache == null ? Kitchen : new(root, cache);
        string[] names = [.. kitchen.ReadMenu().Keys];
        var changed = names
            .Zip(kitchen.Bake(names))
            .Where(it => files.GetValueOrDefault(it.First) != it.Second)
            .ToArray();
        foreach (var (name, file) in changed)
            files[name] = file;
        return [.. changed.Select(it => it.First)];
    }

    public Bundle Open(string bundle) => Bundle.Open(files[bundle]);

    public void Dispose() => Directory.Delete(root, recursive: true);
}
