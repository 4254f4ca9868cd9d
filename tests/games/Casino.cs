using Baker;
using Engine;
using Games.Kit;
using House;
using Public;

namespace Tests.Games;

/// <summary>The files of this checkout as players get them.</summary>
internal static class Casino
{
    /// <summary>What the program has without a download, read once for all guests.</summary>
    private static readonly Lazy<LoadedBundle[]> Shipped = new(ReadShipped);

    /// <summary>Of the house's chance. "SEED=7" repeats the rounds of a run.</summary>
    public static int Seed { get; set; } =
        int.TryParse(Environment.GetEnvironmentVariable("SEED"), out var seed) ? seed : Random.Shared.Next();

    /// <summary>All games, unless "GAME=223" names one, or "GAMES=1/4" takes every fourth from the second on.</summary>
    public static TheoryData<int> GamesUnderTest
    {
        get
        {
            if (int.TryParse(Environment.GetEnvironmentVariable("GAME"), out var only))
                return [only];
            var part = (Environment.GetEnvironmentVariable("GAMES") ?? "0/1").Split('/').Select(int.Parse).ToArray();
            return new(GameBook.All.Where((_, i) => i % part[1] == part[0]).Select(game => game.Number));
        }
    }

    private static Kitchen Kitchen { get; } = new(SourceTree.Folder) { KeepsMenu = true };

    public static AssetServer Serve() => new(Kitchen);

    /// <summary>Starts the client's program on an empty stage.</summary>
    public static void StartProgram()
    {
        Stage.Begin(new ManualClock());
        ScreenMgr.ClearScreenEvent(); // the panels of the program before
        ScreenMgr.SetUnLockDoEvent(true);
        (Atlas.DecodesAhead, Device.SavesMemory) = (false, false);
        Add(Shipped.Value);
        GameFileMgr.m_PrivateKey = ProtectedCook.ReadKey(SourceTree.Folder);
        ShellScene.RegisterScenes();
        GameBook.RegisterScenes();
        ShellScene.Start();
    }

    /// <summary>Gives the client bundles without a download.</summary>
    public static void Load(params string[] names) => Add(Read(names));

    private static LoadedBundle[] ReadShipped()
    {
        Kitchen.LoadFonts();
        return Read(["ui", "loading", .. BundleManager.SilentAtFirst.Select(BundleManager.SoundsOf)]);
    }

    private static LoadedBundle[] Read(params string[] names) => [.. names.Zip(Kitchen.Bake(names), LoadedBundle.Read)];

    private static void Add(LoadedBundle[] bundles) => Array.ForEach(bundles, AssetMgr.Instance.Bundles.AddShipped);
}
