using Games.Kit;
using Public;
using TwinWindows;

namespace Game46;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class Game46Main : RoundFlow<CGameData>
{
    /// <summary>What a spin brings while the scene runs by itself. It ends early: the rest reads as 0.</summary>
    private static readonly byte[] testData = Convert.FromHexString(
        "14025FB455000000007BCA12A6B961AA13A8900CAA58A981951A58A981C51A58A381351A88A321381A82A321381A82A951"
    );

    /// <summary>The characters on the reels of the left window, then of the right one, while the scene runs by itself.</summary>
    private static readonly int[] TestReels = [0, 0, 1, 1, 1, 1, 1, 0, 1, 1];

    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var icons) = Messages.ReadMachine(payload);
        m_HistoricalInfo.init();
        ((GameView)View).EnterRoom(icons);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnCreated()
    {
        base.OnCreated();
        Panel.onBtnSpinEvent.Add(() => JuxFB.Instance?.setBtnFBShareActive(false));
    }

    protected override void OnStart()
    {
        if (!GameControlPanel.OfflineMode)
            return;
        var icons = TestReels.SelectMany(
            (icon, strip) => Enumerable.Repeat(icon, strip < TwinBoard.Reels ? TwinBoard.LeftRows : TwinBoard.RightRows)
        );
        gameInitialData(Messages.WriteMachine([.. icons]));
        GuiColumn.On(Node, nameof(Game46), ((GameView)View).DrawTestPanel, width: 170);
    }

    protected override void RequestOffline() => Deliver(testData);

    protected override CGameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet / Protocol.BetUnit);

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override string DescribeWrongCount(long server, long client) =>
        $"[Game46] Money Error! CM={client} , SM={server}";

    protected override void OnSettled(CGameData result)
    {
        m_HistoricalInfo.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.ServerWinMoney);
        if (GameControlPanel.OfflineMode)
            return;
        if (result.ServerWinMoney > 0)
            Send(Heads.GameEnd);
        Lobby.BasicInfo.EndRound(result.m_lServerPlayerMoney);
    }
}
