/*
 * Registers the scenes by name and puts together the node on which the whole client lives.
 * RegisterScenes has to run before the client moves on to the login scene, since that scene is
 * built by the method registered here. Start adds the components to one node, hands XMain its
 * references to them, and only then hangs the node on the persistent stage. CreateSnow and
 * CreateAdBox build their nodes the same way, joining the parent last.
 */
using Engine;
using Public;

/// <summary>Builds the root of the client with everything that it holds, from the pictures that ship with the program.</summary>
public static class ShellScene
{
    /// <summary>Above the screens, below the loading page.</summary>
    private const int AdBoxDepth = 800;
    /// <summary>
    /// Lower than AdBoxDepth, so the flakes fall behind the ad box.
    /// </summary>
    private const int SnowDepth = 700;

    public static void RegisterScenes()
    {
        Scenes.Register(XMain.loginSceceName, LoginScene.Build);
        Lobby.LobbyScene.Register();
        Game251.TournamentLobbyScene.Register();
        // Lobby features are found by their type and register themselves, so none is named here.
        foreach (var feature in Implementations.CreateAll<Lobby.LobbyFeature>())
            feature.Register();
    }

    /// <summary>From here on the client runs by itself: it loads what it needs and goes on to the login scene.</summary>
    public static XMain Start()
    {
        var node = new Node(nameof(XMain));
        node.Add<LogEventMgr>();
        node.Add<AudioPlayer>();
        node.Add<BackgroundMusicPlayer>();
        node.Add<JuxFB>();
        var root = node.Add<XMain>();
        root.m_Downloader = node.Add<Downloader>();
        root.m_LogTool = node.Add<LogTool>();
        root.ConnectionInterrupter = node.Add<ConnectionInterrupter>();
        root.IPRegionChecker = node.Add<Utility.IPRegionChecker>();
        root.loadingMgr = new LoadingMgr(Loading.Build(node));
        root.m_UIMsgBox = UIMsgBox.Build(node);
        root.m_adBox = CreateAdBox(node);
        // Comes last, so that the fields above are filled before the node joins the stage.
        node.Parent = Stage.Persistent;
        return root;
    }

    public static Node CreateSnow(Node parent)
    {
        // Starts 40 above the upper edge, so flakes come into view already falling: a canvas 720
        // high puts the node at 400.
        var node = new Node("Snow") { LocalPosition = new(0, Screen.CanvasHeight / 2 + 40, 0) };
        node.Add<Panel>(panel => panel.Depth = SnowDepth);
        // Rate times life is 14 × 12 = 168, which stays under the limit of 200; raise the limit
        // along with either of them.
        node.AddNode("Flakes")
            .Add<Particles>(flakes =>
            {
                (flakes.Atlas, flakes.SpriteNames) = (Atlas.Find("ui"), ["snow"]);
                (flakes.Rate, flakes.Life, flakes.Limit) = (14, 12, 200);
                (flakes.Direction, flakes.Speed) = ((255, 285), (50, 110));
                (flakes.Size, flakes.Spin) = ((0.25f, 0.8f), (-60, 60));
                flakes.Spread = new(Screen.CanvasWidth, 0);
            });
        node.Parent = parent;
        return node;
    }

    private static AdBox CreateAdBox(Node parent)
    {
        // Built inactive, so the box stays out of sight until something activates its node.
        var node = new Node("AdBox") { Active = false };
        node.Add<Panel>(panel => panel.Depth = AdBoxDepth);
        UITextureWithBlackBG.Create(node);
        node.AddFrame(560, 340);
        node.AddSprite("icon_gift", 0, 80);
        var box = node.Add<AdBox>();
        box.m_lbMsg = node.AddLabel("", 0, 8, 26, width: 480);
        box.m_btnShowAd = node.AddButton("btn_green", "觀看", 0, -95, 200, 62);
        box.m_btnClose = node.AddRoundButton("red", "close", 258, 148, 64);
        node.Parent = parent;
        return box;
    }
}
