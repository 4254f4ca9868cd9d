/*
 * Passes messages from the service to the view and reports finished rounds back. ReadResult opens
 * a round and OnSettled closes it; in between, isInRound keeps new pools from being drawn, though
 * they are stored. The next result, or the next pool message after the round, brings the bar up to
 * date.
 */
using Games.Kit;
using Public;

namespace Game34;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the pools.</summary>
public sealed class Game34Main : RoundFlow<SpinResult>
{
    private long[] m_aryJPMoney = new long[Messages.Levels];
    private bool isInRound;

    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo History { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    private GameView Machine => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadMachine(payload);
        Panel.MachineNo = machine.Number;
        Machine.m_SmallBarMgr.UpdateJP(m_aryJPMoney = machine.Pools);
        Machine.EnterRoom(machine);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var result = Messages.ReadResult(payload, totalBet);
        var highestBet = Panel.m_BetAdjustment?.GetMaxBetValueByLevel ?? totalBet;
        // Scales the win up to the highest bet: 5000 won at 100 with a highest bet of 500 gives
        // 25000. Without a bet adjustment both bets are equal and the win stays as it is.
        var fullWin = result.JackpotWin * highestBet / totalBet;
        Machine.m_SmallBarMgr.UpdateJP(m_aryJPMoney, result.JackpotLevel, fullWin);
        isInRound = true;
        return result;
    }

    protected override void OnMessage(byte[] payload)
    {
        History.Hear(payload);
        if (payload[0] != Messages.JPUpdatePacket)
            return;
        m_aryJPMoney = Messages.ReadPools(payload);
        if (!isInRound)
            Machine.m_SmallBarMgr.UpdateJP(m_aryJPMoney);
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"[Game34Main] SM = {server} , CM = {client}";

    protected override void OnSettled(SpinResult result)
    {
        isInRound = false;
        History.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.Win ?? 0);
        // An offline round still enters the history, but neither lobby nor service hears of it.
        if (GameControlPanel.OfflineMode)
            return;
        Lobby.BasicInfo.EndRound(result.Money);
        Send(Messages.GameEndPacket);
    }
}
