using Communication;
using Engine;
using Games.Kit;
using Public;

namespace Game40;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>What the count leaves of the server's win is the jackpot, and that is shown too.</summary>
    protected override bool ShowsOwnCount => true;

    private NormalGame Game => (NormalGame)View;

    public override void gameInitialData(byte[] payload)
    {
        m_HistoricalInfo.init();
        var data = new 封包解析(payload, 1);
        Panel.MachineNo = data.Get_UShort_2();
        m_HistoricalInfo.setNoBonusRounds(data, 2);
        Game.EnterRoom(Messages.ReadBoard(data));
        Game.Pool.Show(data.Get_Long(6));
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet, Maths.Dice);

    protected override void OnMessage(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        if (payload[0] == Messages.PoolHead)
            Game.Pool.Show(data.Get_Long(6));
        else if (payload[0] == MachineHistory.HistoryHead)
            m_HistoricalInfo.setHistoricalData(data);
        else if (payload[0] == MachineHistory.NextDayHead)
            m_HistoricalInfo.recvHistoricalData(data);
    }

    protected override void OnSettled(GameData result)
    {
        m_HistoricalInfo.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.TotalGameMoney);
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.m_lPlayerMoney);
    }
}
