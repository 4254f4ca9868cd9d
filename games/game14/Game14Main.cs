/*
 * Feeds the view with what the server sends. Room data sets the opening board, spin payloads
 * become a SpinResult for the view to play, and other messages are sorted by their first byte into
 * jackpot pools, a jackpot win or history. When a round is settled, the player's money and the
 * history are updated, and the server is told which extras were shown.
 */
using Games.Kit;
using Public;

namespace Game14;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and feeds the jackpot panel.</summary>
public sealed class Game14Main : RoundFlow<SpinResult>
{
    private const byte BonusShown = 1;
    private const byte JackpotShown = 2;

    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    private GameView Machine => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        m_HistoricalInfo.init();
        Machine.EnterRoom(board);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == Messages.JPUpdatePacket)
            Machine.uiJackpotMgr.UpdateJP(Messages.ReadPools(payload));
        else if (payload[0] == Messages.JPWinPacket)
            Machine.uiJackpotMgr.GetJP(Messages.ReadJackpot(payload));
        else
            m_HistoricalInfo.Hear(payload);
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"Error Money:SM = {server} , CM = {client}";

    protected override void OnSettled(SpinResult result)
    {
        Lobby.BasicInfo.EndRound(result.Money);
        // A result without a win goes into the history as 0.
        m_HistoricalInfo.updateHistoricalData(Machine.m_bBonus, Panel.TotalBetValue, result.Win ?? 0);
        if (Machine.m_bBonus)
            Send(Heads.GameEnd, BonusShown);
        // PlayJackpot leaves this mark even after a jackpot it passed over, so the message goes
        // out then too.
        if (result.Normal.m_iJPType == CGameData.NoMoreJackpot)
            Send(Heads.GameEnd, JackpotShown);
    }
}
