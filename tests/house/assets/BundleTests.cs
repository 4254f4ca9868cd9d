/*
 * Checks how long bundles and their pictures stay in memory, and in what order AssetMgr loads.
 * Each test bakes its bundles, registers code for scenes or templates of the same names, and only
 * then starts the client. Loads finish later through callbacks, so the tests wait with
 * Installation.Until before they look.
 */
using Engine;
using Public;

namespace Tests.House;

[Collection(nameof(Stage))]
public sealed class BundleTests : IDisposable
{
    private readonly Installation client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void Pictures_stay_as_long_as_what_they_were_loaded_for()
    {
        string[] withPanel = ["panel", "buttons", "frames"];
        foreach (var name in (string[])["game07", "game08", "pictures", "frames"])
            client.Bake(name);
        // The panel needs the buttons and these need the frames, so loading the panel alone must
        // bring in and hold all three.
        client.Bake("buttons", "frames");
        client.Bake("panel", "buttons");
        Scenes.Register("Game07", _ => { });
        Scenes.Register("Game08", _ => { });
        Template.Register("Panel", () => new Node("Panel"));
        client.Start();

        AssetMgr.Instance.GetAssetBundle<Atlas>("Pictures", _ => { });
        Enter("Game07");
        Node? panel = null;
        // A persistent parent lets the panel outlive the change of scene, and its bundles with it.
        AssetMgr.Instance.LoadFile("Panel", made => panel = made, parent: Stage.Persistent);
        Installation.Until(() => panel != null, "the panel");
        Assert.All(["game07", "pictures", .. withPanel], Held);

        Enter("Game08");
        Assert.All(["game08", "pictures", .. withPanel], Held);
        // Nothing but the scene used these pictures, so they go when it is left.
        Assert.Null(Atlas.Find("game07"));

        panel!.DestroyNow();
        AssetMgr.Instance.Bundles.Forget("game08"); // it is fetched anew, but still on screen
        // Only now, with the panel destroyed, may its chain of bundles go. The pictures that were
        // asked for directly and those of the current scene stay.
        XMain.instance!.ReleaseMemory();
        Assert.All(["game08", "pictures"], Held);
        Assert.All(withPanel, name => Assert.Null(Atlas.Find(name)));

        static void Held(string name) => Assert.True(Atlas.Find(name) != null, $"The pictures of {name} are gone.");
    }

    [Fact]
    public void Loads_run_one_after_the_other_and_a_name_is_pending_once()
    {
        client.Bake("first");
        client.Bake("second");
        foreach (var name in (string[])["First", "Second"])
            Template.Register(name, () => new Node(name));
        client.Start();
        var made = new List<string>();

        Assert.True(Load("First"));
        Assert.True(Load("Second"));
        // Names are compared without regard to case, so this one is still pending. Once it has
        // loaded, the same name is accepted again below.
        Assert.False(Load("first"));
        Assert.False(Load(""));
        Installation.Until(() => made.Count == 2, "both objects");

        Assert.Equal(["First", "Second"], made);
        Assert.True(Load("First"));

        bool Load(string name) => AssetMgr.Instance.LoadFile(name, node => made.Add(node.Name));
    }

    private static void Enter(string scene)
    {
        var isThere = false;
        AssetMgr.Instance.LoadScene(scene, () => isThere = true, "");
        // The callback can come before the loading screen is done, so both are awaited.
        Installation.Until(() => isThere && !XMain.instance!.loadingMgr.IsLoading, scene);
    }
}
