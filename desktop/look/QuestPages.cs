using Lobby;
using Lobby.GameQuest;

namespace Desktop;

/// <summary>The journey: its page, its bar beside a game, and with the offline answerer the end of a game and of a stage.</summary>
internal sealed class QuestPages : LookPages
{
    private const string Quest = "quest";

    public override IEnumerable<LobbyPage> InLobby =>
        [
            new(Quest, OpenPage) { Event = Quest },
            new("quest/bar", game => game.EnterGame(StageOf(game).GameID)) { Event = Quest },
            new("quest/hint", game => game.EnterGame(StageOf(game).GetNextGameID())) { Event = Quest },
            new("quest/clear", game => Complete(game, station: 1)) { Event = Quest },
            new("quest/end", game => Complete(game, station: 5)) { Event = Quest },
        ];

    private static GameQuestPacketParse? Parser =>
        XMain.instance!.lobby!.g_activityFramework!.activityCreator.g_activityPacketParse as GameQuestPacketParse;

    private static GameQuestDataSet StageOf(RealGame game)
    {
        game.Until(() => Parser?.m_gameQuestDataSet != null);
        return Parser!.m_gameQuestDataSet!;
    }

    private static void OpenPage(RealGame game)
    {
        StageOf(game);
        Public.AssetMgr.Instance.LoadFile(
            "GameQuest",
            Parser!.RegisterActivity,
            parent: XMain.instance!.lobby!.functionPanel
        );
        game.Until(() => Engine.Stage.Persistent.GetBelow<Railway>().Any());
    }

    private static void Complete(RealGame game, int station)
    {
        StageOf(game);
        var table = File.ReadLines(Path.Combine(Assets.Checkout, "content", "tables", DataFactory.TableName));
        new FakeServer(Parser!, new(table), station).SendFakeUpdateProgressPacket(1_000_000);
        OpenPage(game);
    }
}
