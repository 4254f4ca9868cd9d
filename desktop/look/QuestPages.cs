/*
 * Lists scenes of the journey, each with the event "quest" running. Scenes that need the stage go
 * through StageOf, which waits until the parser holds its data. Complete and ShowClosableBoard
 * first have CompleteOffline feed the parser a made-up progress answer, and then show what comes
 * of it. The coin window needs no stage and is built directly.
 */
using Engine;
using Lobby;
using Lobby.GameQuest;

namespace Desktop;

/// <summary>The journey: its page, its bar beside a game, and with the offline answerer the end of a game and of a stage.</summary>
internal sealed class QuestPages : LookPages
{
    /// <summary>
    /// Serves both as the name of the first scene and as the name of the event.
    /// </summary>
    private const string Quest = "quest";

    public override IEnumerable<LobbyPage> InLobby =>
        [
            new(Quest, OpenPage) { Event = Quest },
            new("quest/bar", game => game.EnterGame(StageOf(game).GameID)) { Event = Quest },
            new("quest/hint", game => game.EnterGame(StageOf(game).GetNextGameID())) { Event = Quest },
            new("quest/clear", game => Complete(game, station: 1)) { Event = Quest },
            new("quest/end", game => Complete(game, station: 5)) { Event = Quest },
            new("quest/closable", ShowClosableBoard) { Event = Quest },
            new("quest/coins", _ => ShowCoinBag()) { Event = Quest },
        ];

    /// <summary>
    /// Null while the event's parser is missing or of another type, which lets StageOf go on
    /// waiting. The lobby and its framework, however, must already be there.
    /// </summary>
    private static GameQuestPacketParse? Parser =>
        XMain.instance!.lobby!.g_activityFramework!.activityCreator.g_activityPacketParse as GameQuestPacketParse;

    private static GameQuestDataSet StageOf(RealGame game)
    {
        game.Until(() => Parser?.m_gameQuestDataSet != null);
        return Parser!.m_gameQuestDataSet!;
    }

    private static void OpenPage(RealGame game)
    {
        // Called for its wait alone: Parser is used below as not null.
        StageOf(game);
        Public.AssetMgr.Instance.LoadFile(
            "GameQuest",
            Parser!.RegisterActivity,
            parent: XMain.instance!.lobby!.functionPanel
        );
        game.Until(() => Stage.Persistent.GetBelow<Railway>().Any());
    }

    private static void Complete(RealGame game, int station)
    {
        // Progress comes before the page, so that the page opens on the finished station.
        CompleteOffline(game, station);
        OpenPage(game);
    }

    private static void ShowClosableBoard(RealGame game)
    {
        CompleteOffline(game, station: 2);
        // Single demands exactly one bar at this moment.
        Stage.Persistent.GetBelow<GameQuestBarMgr>().Single().ShowClearBoard(withCloseButton: true);
    }

    /// <summary>The bag's window, and under it a light that shines through a row of digits.</summary>
    private static void ShowCoinBag()
    {
        var layer = XMain.instance!.lobby!.functionPanel;
        var window = new GameQuestGetCoin(layer);
        var bag = window.Frame.Body.AddReward("prize_bag", 0, 60, 200).Node;
        window.enable(120_000, bag, () => { });
        var art = Atlas.Find("ui")!;
        var mask = window.Frame.Body.AddNode("Mask", 0, -290).Add<PanelMaskCreator>();
        mask.m_iSpriteCoinOffset = 12;
        mask.SetContent(art.Need("glow")!);
        mask.Color = Color.FromHex("#ffd860");
        // Makes one sprite per character: digit_1, digit_2 and five times digit_0.
        mask.setPanelMask([.. "1200000".Select(digit => art.Need($"digit_{digit}")!)]);
    }

    private static void CompleteOffline(RealGame game, int station)
    {
        // The answerer is given the parser, so the stage must have arrived first.
        StageOf(game);
        var table = File.ReadLines(Path.Combine(Assets.Checkout, "content", "tables", DataFactory.TableName));
        new FakeServer(Parser!, new(table), station).SendFakeUpdateProgressPacket(1_000_000);
    }
}
