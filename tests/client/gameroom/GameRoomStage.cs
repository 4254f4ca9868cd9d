using Engine;
using Lobby;
using Public;
using Utility;

namespace Tests.Client;

/// <summary>A shell without servers, a lobby with a player bar, and a slot panel whose game the test plays.</summary>
public abstract class GameRoomStage : TestStage, IDisposable
{
    protected static readonly BetAdjustmentSetting Ladder = new(100, [new(1, 1), new(1, 5), new(10, 10), new(20, 50)]);

    protected GameRoomStage()
    {
        BasicInfo.Level = 25;
        BasicInfo.Money = 1_000_000;
    }

    protected static BasicInfo Bar => XMain.instance!.lobby!.basicInfo!;

    public void Dispose()
    {
        Stage.Begin(new ManualClock());
        GameNetworkMgr.Destroy();
        ZibUtility.GameStreet = null;
        Time.Scale = 1;
    }

    /// <summary>The shell with its boxes; what it wants to download never comes.</summary>
    protected static global::Lobby.Lobby StartShell()
    {
        ZibUtility.initJuxSystem("2\t無法進入\n82\t等級上限 {0}\n390\t押注失敗\n678\t最高 {0}\n143002\t維護\n");
        var shell = ShellScene.Start();
        shell.m_Downloader.StopRoutines();
        shell.loadingMgr.Reset();
        shell.changeSceneInWhere(XMain.EWhere.Game);
        var node = new Node("Lobby");
        var back = node.AddNode("Back").Add<Button>();
        var bar = node.Add<BasicInfo>(info => info.btnBack = back);
        var lobby = node.Add<global::Lobby.Lobby>(l =>
        {
            l.basicInfo = bar;
            l.g_Creator = node.Add<Creator>(creator => (creator.m_Lobby, creator.m_tfParent) = (l, node));
        });
        node.Parent = Stage.Persistent;
        BasicInfo.Money = 1_000_000;
        Steps(1);
        return lobby;
    }

    /// <summary>The server grants a discount for an hour; 100 percent end it.</summary>
    protected static void SetBetCost(global::Lobby.Lobby lobby, byte percentage)
    {
        var news = new Communication.封包解析();
        news.Add_Bytes([0, 50, 1, percentage, 0, 60]);
        news.Add_TimeSpan(TimeSpan.FromHours(1));
        var payload = news.ToByteArray();
        lobby.Discount.RcvBetCostOff(ref payload);
    }

    protected static void SetTime(global::Lobby.Lobby lobby, DateTime time)
    {
        byte[] payload =
        [
            0,
            99,
            (byte)(time.Year - 1911),
            (byte)time.Month,
            (byte)time.Day,
            (byte)time.Hour,
            (byte)time.Minute,
            (byte)time.Second,
        ];
        lobby.Clock.RecvTime(ref payload);
    }

    protected static GameControlPanelWidget OpenPanel(Action<GameControlPanelWidget>? set = null)
    {
        var game = new Node("Game05");
        var street = new GameStreet { gameLogoDatas = [new() { gameID = 5, betAdjustmentSetting = Ladder }] };
        var panel = SlotPanelScene.Build(game, new() { GameStreet = street, FindSound = _ => null });
        set?.Invoke(panel);
        game.Parent = Root;
        panel.Init(5);
        StartPanel();
        return panel;
    }

    /// <summary>Lets the lobby and a new panel start. No server is there to answer the rating step, so it is taken out.</summary>
    protected static void StartPanel()
    {
        Steps(2);
        XMain.instance?.lobby?.g_beforeAutoBetEventMgr.UnRegisterEvent(Lobby.RoundEndSteps.Rating);
    }

    /// <summary>A click of a box's button.</summary>
    protected static void PressOk() =>
        XMain.instance!.m_UIMsgBox.Node.GetBelow<Button>().First(button => button.Node.ActiveInTree).Click.Call();
}
