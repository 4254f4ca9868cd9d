using System.Text.Json;
using Engine;

namespace Public;

/// <summary>
/// The bundles in memory. One that was loaded for an object stays until that object is gone; which bundles need others
/// stands in the server's overall manifest.
/// </summary>
public sealed class BundleManager
{
    /// <summary>
    /// The program doesn't start without these, nor the first game without the event's collector. Their sounds are bundles of
    /// their own, which come when they are ready: the instruments that play them are a large download on a first start.
    /// </summary>
    public static readonly string[] SilentAtFirst =
    [
        "ui",
        "dailybonus",
        "card",
        "collectionbook",
        "gamequest",
        "gamequestbar",
        "christmascollector",
        "dicecollector",
        "dragongatepokercollector",
        "eastercollector",
        "luckyirishcollector",
        "mothersdaycollector",
        "nationaldaycollector",
    ];

    private readonly Dictionary<string, LoadedBundle> loaded = [];

    /// <summary>Replaced by a newer download, but still on screen.</summary>
    private readonly List<LoadedBundle> overtaken = [];
    private Dictionary<string, string[]> needs = [];

    /// <summary>Reads the overall manifest: the names of the bundles that each bundle needs.</summary>
    public void Initialize(string manifestPath) =>
        needs = JsonSerializer.Deserialize<Dictionary<string, string[]>>(File.ReadAllBytes(manifestPath)) ?? [];

    public LoadedBundle? Find(string name) => loaded.GetValueOrDefault(name);

    /// <summary>Takes a bundle that ships with the program; it stays in memory.</summary>
    public void AddShipped(LoadedBundle bundle)
    {
        bundle.IsKept = true;
        Add(bundle);
    }

    /// <summary>A sound of a bundle in memory; none if either isn't there.</summary>
    public Sound? FindSound(string bundle, string sound) => Find(SoundsOf(bundle))?.FindSound(sound);

    /// <summary>The bundle that holds the sounds of this one.</summary>
    public static string SoundsOf(string bundle) => SilentAtFirst.Contains(bundle) ? bundle + "sounds" : bundle;

    /// <summary>
    /// Starts to read a bundle and what it needs in the background. <see cref="Add"/> takes the result in, on the main
    /// thread and in the given order.
    /// </summary>
    public Task<LoadedBundle[]> Read(string name)
    {
        var missing = WithNeeds(name).Where(bundle => !loaded.ContainsKey(bundle)).ToArray();
        var paths = missing.Select(bundle => PathMgr.GetDocumentDirectoryPath(bundle, false, PathMgr.EUseType.OTHER));
        var files = missing.Zip(paths).ToArray();
        return Background.Watch(
            Task.Run(() => files.Select(file => LoadedBundle.Read(file.First, file.Second)).ToArray())
        );
    }

    public void Add(LoadedBundle bundle)
    {
        bundle.Register();
        loaded[bundle.Name] = bundle;
    }

    /// <summary>The next load of this bundle reads its file anew.</summary>
    public void Forget(string name)
    {
        if (loaded.Remove(name, out var bundle))
            overtaken.Add(bundle);
    }

    /// <summary>Frees the bundles whose objects are gone.</summary>
    public void FreeUnused()
    {
        var inUse = loaded
            .Values.Where(bundle => bundle.IsUsed)
            .SelectMany(bundle => WithNeeds(bundle.Name))
            .ToHashSet();
        foreach (var bundle in loaded.Values.Where(bundle => !inUse.Contains(bundle.Name)).ToArray())
        {
            loaded.Remove(bundle.Name);
            bundle.Free();
        }
        foreach (var bundle in overtaken.Where(bundle => !bundle.IsUsed))
            bundle.Free();
        overtaken.RemoveAll(bundle => !bundle.IsUsed);
    }

    /// <summary>The bundle's name, behind those of all bundles it needs.</summary>
    public IEnumerable<string> WithNeeds(string name)
    {
        var found = new List<string>();
        Visit(name, []);
        return found;

        void Visit(string bundle, HashSet<string> above)
        {
            if (found.Contains(bundle) || !above.Add(bundle))
                return;
            foreach (var need in needs.GetValueOrDefault(bundle, []))
                Visit(need, above);
            found.Add(bundle);
        }
    }
}
