/*
 * Links the service to the view: Messages parses the payloads, the machine's state goes to the
 * panel and the view, and OnMessage feeds the history.
 */
using Games.Kit;
using Public;

namespace EdgeRuns;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public abstract class EdgeRunsRoot : RoundFlow<GameData>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The view must be an EdgeRunsView, or the cast throws.
    /// </summary>
    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var topRound, var icons) = Messages.ReadMachine(payload);
        ((EdgeRunsView)View).EnterRoom(topRound, icons);
    }

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    /// <summary>
    /// Reports the end of the game, then updates history and lobby. A missing win is recorded as 0.
    /// </summary>
    protected override void OnSettled(GameData result)
    {
        Send(Heads.GameEnd);
        m_HistoricalInfo.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.Win ?? 0);
        Lobby.BasicInfo.EndRound(result.Money);
    }
}
