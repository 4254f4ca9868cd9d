/*
 * Registers scenes for the developers' tools and testers, and offers the log console as lobby
 * pages. Register is the common frame, used from other classes too: it loads the bundles and
 * texts, builds the background and message box, and then lets the caller fill a fresh node. The
 * tools and the shop draw their controls through GuiColumn callbacks, which act on objects created
 * once when the scene is built.
 */
using Engine;
using House;

namespace Desktop;

/// <summary>The log console, the developers' tools, and the lobby's testers, which need no house.</summary>
internal sealed class DebugPages : LookPages
{
    public override IEnumerable<LobbyPage> InLobby =>
        [new("console", OpenConsole), new("console/places", _ => XMain.instance!.m_LogTool.m_bIsNeedShowGui = true)];

    public override void RegisterScenes()
    {
        Register("tester/tools", AddTools);
        Register("tester/friends", root => root.Add<Tester.FriendTester>(), "friendpanel", "playerimage");
        Register("tester/shop", AddShop, "shoppanel");
        // This one goes straight to Scenes.Register, so it gets none of the bundles, texts or
        // message box that Register below provides; TournamentDemo adds the page.
        Scenes.Register("tester/tournament", root => AddControls(TournamentDemo.AddPage(root)));
        // One scene comes from each enum value, its path in lower case whatever the machine's
        // language. The foreach variable is new in each round, so each callback keeps its own
        // type.
        foreach (var type in Enum.GetValues<ETutorialType>())
            Register(
                $"tester/tutorial/{type.ToString().ToLowerInvariant()}",
                root => root.Add<TutorialTester>(tester => tester.testTutorial = type),
                TutorialScene.Art,
                "lobby"
            );
    }

    public static void AddControls(TournamentTester tester) =>
        GuiColumn.On(tester.Node, nameof(TournamentTester), tester.Draw, x: 1115, y: 200, width: 165);

    /// <summary>A scene with the system's texts, the message box and these bundles, but without the shell.</summary>
    public static void Register(string name, Action<Node> addTester, params string[] bundles) =>
        Scenes.Register(
            name,
            root =>
            {
                // Art and texts are loaded before anything is built from them, and the message box
                // is ready before the tester is added. "ui" is included here, so callers list only
                // their further bundles.
                Assets.Load(["ui", .. bundles]);
                Assets.LoadTexts();
                Sky.Build(root);
                UIMsgBox.Build(root).Initialize();
                addTester(root.AddNode("Tester"));
            }
        );

    private static void OpenConsole(RealGame game)
    {
        XMain.instance!.m_LogTool.SetLogViewShow(true);
        game.EnterGame(240);
        // The log is already on show while the game is played, until the fourth spin has been
        // counted.
        game.PlayUntil(() => Public.GameControlPanel.HasSpinnedCount > 3);
    }

    private static void AddShop(Node root)
    {
        var shop = root.Add<TestShop>(it => it.Products = ProductTable.Read());
        // Lives as long as the callbacks below that hold it, so the choices last from one drawing
        // to the next.
        var sale = new ShopStyleData { startDateText = "2027/1/1", endDateText = "2027/2/1" };
        GuiColumn.On(
            root,
            nameof(ShopStyleData),
            column =>
            {
                sale.title = column.Choice(nameof(sale.title), sale.title);
                sale.background = column.Choice(nameof(sale.background), sale.background);
                // A choice above only changes the data; the shop takes it over when this button is
                // pressed.
                column.Button(nameof(shop.SetStyle), () => shop.SetStyle(sale, sale.startDateText));
            },
            x: 160
        );
    }

    private static void AddTools(Node root)
    {
        var console = root.AddNode(nameof(LogView)).Add<LogView>().Node;
        // it would cover the connection tester's window
        console.Active = false;
        root.AddNode("Connect").Add<Jux.ConnectTest>();
        root.Add<FPSTester>();
        root.AddNode("Ruler", -360, -300)
            .Add<createLine>(line => (line.m_sDotSpriteName, line.m_sStarSpriteName) = ("page_off", "page_on"));
        // Created once, outside the drawing callback, so that the button keeps its state between
        // drawings.
        var button = new IMGUITool.DragButton(new(1100, 600, 160, 60), new(0, 0, 1120, 660));
        // Exclusive or flips the console only when Draw returns true; on false, the console stays
        // as it is.
        Gui.On(root, gui => console.Active ^= button.Draw(gui, nameof(LogView)));
        GuiColumn.On(root, nameof(DebugTool), DrawTools, 630, 200);
    }

    /// <summary>
    /// Handed to the column as its drawing callback, so the number of widgets is worked out afresh
    /// at each drawing.
    /// </summary>
    private static void DrawTools(GuiColumn column)
    {
        column.Label($"Widgets under the pointer: {DebugTool.RaycastWidget<Widget>().Length}");
        column.Button(
            "Native libraries",
            () => DebugTool.Log("Loaded", string.Join('\n', DebugTool.GetNativeLibraries()))
        );
        column.Button("Line in the editor's log", () => DebugTool.LogEditorFile("Hello"));
        column.Button("Line in the error file", () => new LogFile().recvLogMsg(LogLevel.Error, "Hello"));
        column.Button(
            "Print the panels",
            () =>
            {
                // The timer spans both gathering the panels and printing them. It is stopped while
                // the log call's arguments are worked out, before that line is written.
                Jux.JuxOutFunction.TimerStart();
                foreach (var panel in Scenes.Current.GetBelow<Panel>())
                    Jux.SearchPanel.addPanel(panel);
                Jux.SearchPanel.printData();
                DebugTool.Log(Jux.SearchPanel.st_OutputFullName, Jux.JuxOutFunction.TimerStop());
            }
        );
    }
}
