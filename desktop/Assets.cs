using Baker;
using Engine;
using Public;
using Utility;

namespace Desktop;

/// <summary>The bundles of this checkout.</summary>
internal static class Assets
{
    /// <summary>The commands start the program there.</summary>
    public static readonly string Checkout = Directory.GetCurrentDirectory();

    /// <summary>Where they lie baked.</summary>
    public static readonly string Folder = Path.Combine(Checkout, "desktop", "bin", "bundles");

    private static readonly HashSet<string> Loaded = [];

    /// <summary>Brings all bundles up to date.</summary>
    /// <exception cref="BakeException">Something can't be made; the message says what.</exception>
    public static void Bake(IProgress<BakeProgress> progress) => new Kitchen(Checkout).Bake(Folder, progress);

    /// <summary>Brings these bundles up to date and registers their atlases and fonts.</summary>
    public static void Load(params string[] bundles)
    {
        var wanted = bundles.Where(Loaded.Add).ToArray();
        if (wanted.Length == 0)
            return;
        new Kitchen(Checkout).Bake(Folder, wanted: wanted.Contains);
        // decoding the pictures takes longest, and each bundle can be decoded by itself
        foreach (var bundle in wanted.AsParallel().Select(Read).ToArray())
        {
            Fonts.Load(bundle.Content);
            AssetMgr.Instance.Bundles.AddShipped(bundle);
        }
    }

    /// <summary>A sound of a bundle; none if it has none of this name.</summary>
    public static Sound? FindSound(string bundle, string name)
    {
        Load(bundle);
        return AssetMgr.Instance.Bundles.FindSound(bundle, name);
    }

    /// <summary>Puts the system texts in place, for scenes whose widgets look them up by number.</summary>
    public static void LoadTexts() =>
        ZibUtility.initJuxSystem(
            string.Concat(
                Directory.GetFiles(Path.Combine(Checkout, "content", "texts"), "*.txt").Select(File.ReadAllText)
            )
        );

    private static LoadedBundle Read(string name) => LoadedBundle.Read(name, Path.Combine(Folder, name));
}
