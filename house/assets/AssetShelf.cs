using System.Globalization;
using System.Text.Json;
using Baker;
using Engine;

namespace House;

/// <summary>
/// Everything that can be fetched at one moment. Lists of labels, sizes and needs are made from the recipes: a bundle
/// is baked only when it is fetched.
/// </summary>
internal sealed class AssetShelf
{
    /// <summary>What a client fetches first: which bundles need others.</summary>
    public const string First = "/" + RequiredAssets.Platform;

    /// <summary>Loose files have their recipe in a bundle of their folder's name.</summary>
    private static readonly string[] LooseFolders = ["Banner", "BackgroundMusic", "GameHelp"];

    private readonly Dictionary<string, ServedFile> files = [];

    /// <param name="version">The program version that the files belong to.</param>
    /// <param name="address">The server's own, which takes the place of "{house}" in the texts.</param>
    public AssetShelf(Kitchen kitchen, BakeOrders orders, string version, string address)
    {
        var content = Path.Combine(kitchen.Checkout, "content");
        var tables = Path.Combine(content, "tables");
        var menu = kitchen.ReadMenu();
        var bundles = menu.Values.ToDictionary(dish => dish.Name, dish => ServedBundle.ToOrder(dish, orders));
        foreach (var folder in LooseFolders)
            if (bundles.Remove(folder.ToLowerInvariant(), out var bundle))
                Add(menu[bundle.Name].Entries.Select(entry => ServedFile.ToOrder("/" + folder, entry, orders)));
        var street = new GameCatalogue(bundles.ContainsKey).Build(Path.Combine(tables, "games.txt"));
        AddData("gamestreet", street);
        AddData("productlist", File.ReadAllBytes(Path.Combine(tables, "products.json")));
        // the client insists on having these
        foreach (var name in RequiredAssets.m_listAssetNames.Concat(RequiredAssets.m_listAnotherAssetNames))
            bundles.TryAdd(name.ToLowerInvariant(), ServedBundle.Blank(name.ToLowerInvariant()));
        Add(bundles.Values.SelectMany(bundle => bundle.Files));

        Add(
            Directory
                .GetFiles(tables, "*.ver")
                .Select(table => InSystem(Path.GetFileName(table), File.ReadAllText(table)))
        );
        Add([InSystem("System.ver", ReadTexts(Path.Combine(content, "texts")).Replace("{house}", address))]);
        Add([InSystem("AssetBundleDataList.ver", List(file => $"{file.Name}\t{(file.Size + 1023) / 1024}\n"))]);
        Add([InSystem("SceneUsa.ver", $"Ver,{version}\n" + List(file => $"{file.Name},{file.Label}\n"))]);
        var needs = bundles.Values.ToDictionary(bundle => bundle.Name, bundle => bundle.Manifest.Dependencies);
        Add([
            ServedFile.Of("", RequiredAssets.Platform, JsonSerializer.SerializeToUtf8Bytes(needs)),
            ServedFile.Of("", RequiredAssets.Platform + BundleManifest.Ending, "{}"),
        ]);

        void AddData(string name, byte[] json) => bundles.Add(name, ServedBundle.Pack(name, (name + ".json", json)));
    }

    /// <param name="path">Below the version's address.</param>
    public ServedFile? Find(string path) => files.GetValueOrDefault(path);

    private static ServedFile InSystem(string name, string text) => ServedFile.Of("/System", name, text);

    /// <summary>All texts as one list, sorted by number.</summary>
    private static string ReadTexts(string folder) =>
        string.Join(
            '\n',
            Directory
                .GetFiles(folder, "*.txt")
                .SelectMany(File.ReadLines)
                .Where(line => line.Contains('\t'))
                .OrderBy(line => int.Parse(line.AsSpan(0, line.IndexOf('\t')), CultureInfo.InvariantCulture))
        );

    private string List(Func<ServedFile, string> line) => string.Concat(files.Values.Select(line));

    private void Add(IEnumerable<ServedFile> more)
    {
        foreach (var file in more)
            files.Add(file.Path, file);
    }
}
