using Games.Kit;
using Lobby;
using Public;

namespace Cascades;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class GameRoot : RoundFlow<NewGameData>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => NewGameData.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = NewGameData.ReadMachine(payload);
        m_HistoricalInfo.init();
        ((CascadeView)View).EnterRoom(board);
    }

    public override void backToSelector() => ((CascadeView)View).Close();

    protected override NewGameData ReadResult(byte[] payload, int totalBet) => NewGameData.Read(payload, totalBet);

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override void OnSettled(NewGameData result)
    {
        BasicInfo.EndRound(result.PlayerMoney_Server);
        Send(Heads.GameEnd);
        m_HistoricalInfo.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.GameScore_Server);
    }
}
