using Baker;
using Engine;
using Games.Kit;
using Public;
using Utility;

namespace Desktop;

/// <summary>The bundles of this checkout.</summary>
internal static class Assets
{
    public static readonly string Checkout = Kitchen.FindCheckout();

    /// <summary>What has been read stays in memory, but each stage begins without it.</summary>
    private static readonly Dictionary<string, LoadedBundle> Loaded = [];

    public static Kitchen Kitchen { get; set; } = new(Checkout) { BakesNextDoor = true };

    public static string BundleOf(IGame game) => AssetMgr.FormatAssetBundleName(GameBook.SceneName(game.Number));

    /// <summary>
    /// Bakes the bundles that the client insists on before the login, and the banners that it fetches there. It would
    /// fetch them one by one; side by side is quicker.
    /// </summary>
    /// <exception cref="BakeException">Something can't be made; the message says what.</exception>
    public static void BakeRequired(Action<float>? progress = null)
    {
        var menu = Kitchen.ReadMenu();
        Kitchen.Bake([.. Required(menu), .. menu["banner"].Entries], progress, ahead: true);
    }

    /// <summary>
    /// Gives a client that knows the published labels the bundles that it insists on before the login: on this machine,
    /// that spares a picture the longest part of a first start.
    /// </summary>
    public static void Install()
    {
        var menu = Kitchen.ReadMenu();
        var required = Required(menu).ToArray();
        foreach (var (bundle, file) in required.Zip(Kitchen.Bake(required)))
        {
            var manifest = bundle.Name + BundleManifest.Ending;
            if (OperatingSystem.IsWindows()) // where a link takes an administrator
                File.Copy(file, PlaceOf(bundle.Name));
            else
                File.CreateSymbolicLink(PlaceOf(bundle.Name), file);
            File.WriteAllBytes(PlaceOf(manifest), new BundleManifest(bundle.Label, bundle.Needs).ToBytes());
            ZibUtility.SaveCRC32(bundle.Name);
            ZibUtility.SaveCRC32(manifest);
        }
        // a banner that counts as current and isn't there is fetched when it is shown
        foreach (var banner in menu["banner"].Entries)
            ZibUtility.SaveCRC32(banner.Name);

        static string PlaceOf(string file) => PathMgr.GetDocumentDirectoryPath(file, false, PathMgr.EUseType.OTHER);
    }

    /// <summary>Brings these bundles up to date and registers their atlases, and the fonts.</summary>
    public static void Load(params string[] bundles)
    {
        if (Loaded.Count == 0)
            Kitchen.LoadFonts();
        var unread = bundles.Where(name => !Loaded.ContainsKey(name)).ToArray();
        if (unread.Length > 0)
            foreach (var bundle in Read(unread))
                Loaded[bundle.Name] = bundle;
        var onStage = AssetMgr.Instance.Bundles;
        foreach (var name in bundles.Where(name => onStage.Find(name) == null))
            onStage.AddShipped(Loaded[name]);
    }

    /// <summary>A sound of a bundle; none if it has none of this name.</summary>
    public static Sound? FindSound(string bundle, string name)
    {
        Load(BundleManager.SoundsOf(bundle));
        return AssetMgr.Instance.Bundles.FindSound(bundle, name);
    }

    /// <summary>Puts the system texts in place, for scenes whose widgets look them up by number.</summary>
    public static void LoadTexts() =>
        ZibUtility.initJuxSystem(
            string.Concat(
                Directory.GetFiles(Path.Combine(Checkout, "content", "texts"), "*.txt").Select(File.ReadAllText)
            )
        );

    private static LoadedBundle[] Read(string[] bundles) =>
        [.. bundles.Zip(Kitchen.Bake(bundles)).AsParallel().Select(file => LoadedBundle.Read(file.First, file.Second))];

    private static IEnumerable<Dish> Required(IReadOnlyDictionary<string, Dish> menu) =>
        RequiredAssets
            .m_listAssetNames.Select(AssetMgr.FormatAssetBundleName)
            .Where(menu.ContainsKey)
            .Select(name => menu[name]);
}
