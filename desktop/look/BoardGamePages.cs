/*
 * Builds the pages and tester scenes for the lobby's events. Each name in Events yields an opened
 * page, one with its rules, and two games in which the collector is seen. Changed makes further
 * pages by rewriting fields of the record that the account keeps and only then calling Open, so
 * that the event page comes up in that state. Open and Spin drive the running game step by step
 * with waits, and Find presses buttons by their node names.
 */
using Engine;
using Lobby;
using Lobby.Bingo;
using Lobby.Inbox;
using Lobby.SnakesLadder;

namespace Desktop;

/// <summary>Each event's page, rules and collector in a game, and the boards in the course of their events.</summary>
internal sealed class BoardGamePages : LookPages
{
    /// <summary>
    /// A name serves both as part of the page's path and as the page's Event, so the two have to
    /// stay equal. A new entry adds four pages to InLobby.
    /// </summary>
    private static readonly string[] Events =
    [
        "snakes",
        "candy",
        "halloween",
        "laborday",
        "bingo",
        "scratch",
        "fireworks",
        "cooking",
        "gate",
        "gifts",
        "eggs",
    ];

    /// <summary>
    /// Eleven names with four variants give 44 pages, and the Changed entries add eight. The
    /// collector variant spins in game 240, the crowded one in game 236.
    /// </summary>
    public override IEnumerable<LobbyPage> InLobby =>
        [
            .. Events.Select(name => new LobbyPage($"event/{name}", game => Open(game, withRules: false))
            {
                Event = name,
            }),
            .. Events.Select(name => new LobbyPage($"event/{name}/rules", game => Open(game, withRules: true))
            {
                Event = name,
            }),
            .. Events.Select(name => new LobbyPage($"event/{name}/collector", game => Spin(game, 240))
            {
                Event = name,
            }),
            .. Events.Select(name => new LobbyPage($"event/{name}/crowded", game => Spin(game, 236)) { Event = name }),
            Changed("snakes", "desert", ("Stage", 7), ("Cell", 33)),
            Changed("snakes", "night", ("Stage", 13), ("Cell", 88)),
            Changed("snakes", "card", ("Card", 3)),
            Changed("snakes", "clear", ("Cell", 60)),
            Changed("candy", "castle", ("Cell", 25)),
            Changed("candy", "pinata", ("Cell", 7), ("Waiting", new { eRewardItem = 5, lQuantity = 1 })),
            Changed("candy", "gift", ("Cell", 22), ("Waiting", new { eRewardItem = 4, lQuantity = 3 })),
            Changed("bingo", "late", ("Stage", 5), ("BoardsLeft", 3)),
        ];

    public override void RegisterScenes()
    {
        DebugPages.Register("tester/inbox", AddInBoxTester, "inbox", "shoppanel");
        DebugPages.Register("tester/flipbooks", AddFlipbooks);
        DebugPages.Register(
            "tester/bingo",
            root =>
            {
                var page = ActivityGameRoot.Build<BingoGameRoot>(BingoGameRoot.Art);
                page.Parent = root;
                page.Need<BingoGameRoot>().Init(null);
            },
            BingoGameRoot.Art
        );
    }

    private static void AddFlipbooks(Node root)
    {
        string[] pictures = [.. Game.Tool.CoinScene.Turning];
        var quick = root.AddSprite(pictures[0], -150);
        // The sprite and its picture names are handed over in the callback, so they are set by the
        // time start() is called.
        quick.Node.Add<SequenceAniMgr>(book => (book.m_spPic, book.m_sArySpriteName) = (quick, pictures)).start();
        var slowing = new CGameAnimate(root.AddSprite(pictures[0], 150));
        // One number per picture, with whole division: 1, 3, 5, 8, 11, 15. The distance between
        // neighbours grows, whereas the other flipbook gets no such list.
        slowing.setInitAnimate(
            pictures,
            loop: true,
            [.. Enumerable.Range(1, pictures.Length).Select(i => i + i * i / 4)]
        );
        slowing.play();
        // The tween's value is ignored; it only serves to call tick() again and again, which
        // nothing else here does. It is bound to the other sprite, quick.
        Tween.Value(0, 1, 3600, _ => slowing.tick()).Bind(quick);
    }

    /// <summary>The page after some fields of what the account keeps have been set otherwise.</summary>
    public static LobbyPage Changed(string name, string scene, params (string Field, object Value)[] changes) =>
        Changed(name, scene, kept: name, changes);

    /// <param name="kept">The record's name in the account.</param>
    public static LobbyPage Changed(
        string name,
        string scene,
        string kept,
        params (string Field, object Value)[] changes
    ) =>
        new(
            $"event/{name}/{scene}",
            game =>
            {
                // Recall's result is used as non-null below, so the record has to be in the
                // account first.
                game.Until(() => game.Player.Kept.ContainsKey(kept));
                var state = game.Player.Recall<Dictionary<string, object>>(kept)!;
                // Fields that are not named keep their values. The indexer adds a missing key
                // instead of failing, so a misspelt field name raises no error here and leaves the
                // intended field as it was.
                foreach (var (key, value) in changes)
                    state[key] = value;
                // The record goes back before the page opens, so that the page is built from the
                // changed state.
                game.Player.Keep(kept, state);
                Open(game, withRules: false);
            }
        )
        {
            // This follows the page's name and not the record's: "fireworks" is its own event
            // although its state is kept under "scratch".
            Event = name,
        };

    /// <summary>
    /// Opens the current event's page from the lobby and leaves its rules open or shut as asked. It
    /// returns only after the page has shown one of its two rules buttons.
    /// </summary>
    private static void Open(RealGame game, bool withRules)
    {
        var lobby = XMain.instance!.lobby!;
        var events = lobby.g_activityFramework!.activityCreator;
        game.Until(() => events.activityCollector != null);
        XMain.instance.localSetting.FirstOpenBingo = false;
        // The asset's name is the text of the current activity's enum value, and the event's own
        // parser receives the loaded page through RegisterActivity.
        Public.AssetMgr.Instance.LoadFile(
            $"{events.g_eActivity}",
            events.g_activityPacketParse!.RegisterActivity,
            parent: lobby.functionPanel
        );
        // Find sees active buttons only, so this ends as soon as either button is on show. When
        // the rules are not wanted, they are closed if they came up by themselves; if no close
        // button is there, nothing is clicked.
        game.Until(() => Find("Rules") != null || Find("CloseRules") != null);
        if (withRules)
            Find("Rules")!.Click.Call();
        else
            Find("CloseRules")?.Click.Call();
    }

    private static void Spin(RealGame game, int number)
    {
        game.EnterGame(number);
        // The count must exceed 2, so play goes on until the third spin has been counted.
        game.PlayUntil(() => Public.GameControlPanel.HasSpinnedCount > 2);
    }

    /// <summary>
    /// Gives the first match below the persistent node, or null. Hidden buttons don't count, which
    /// lets Open wait for a button to appear.
    /// </summary>
    private static Button? Find(string name) =>
        Stage
            .Persistent.GetBelow<Button>()
            .FirstOrDefault(button => button.Node.Name == name && button.Node.ActiveInTree);

    private static void AddInBoxTester(Node root)
    {
        var inbox = new InBoxPacketParse();
        inbox.Init(root, root.Add<FakePurchaseService>());
        // The fake server sits on the inbox window's own node, so the inbox is set up first and
        // opened only after the fake has been registered with it.
        var fake = inbox.Window.Node.Add<InBoxFakeServer>(server => server.UseFakeData = true);
        fake.Register(inbox);
        inbox.OpenInBox();
        GuiColumn.On(
            fake.Node,
            nameof(InBoxFakeServer),
            column =>
            {
                // The column's parts take the present value and return the new one, so the result
                // has to be stored or the change would be lost at the next drawing.
                fake.UseFakeData = column.Toggle(nameof(fake.UseFakeData), fake.UseFakeData);
                fake.byteText = column.Text(nameof(fake.byteText), fake.byteText);
                column.Button("0, 254, 31 ...", () => fake.SendPacket([0, 254, 31]));
                column.Button("0, 254, 100 ...", () => fake.SendPacket([0, 254, 100]));
            }
        );
    }
}
