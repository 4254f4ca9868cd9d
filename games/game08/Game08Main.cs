/*
 * Links the messages of the service to the view: it unpacks the room's data and each result,
 * passes other messages to the history, and books a settled round. When the score has run out, the
 * view first clears its show, and then the base flow goes on.
 */
using System.Collections;
using Games.Kit;
using Public;

namespace Game08;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game08Main : RoundFlow<SpinResult>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    private GameView Machine => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var jackpot, var highestLevel) = Messages.ReadMachine(payload);
        m_HistoricalInfo.init();
        Machine.EnterRoom(jackpot, highestLevel);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override void OnSettled(SpinResult result)
    {
        Lobby.BasicInfo.EndRound(result.Money);
        // A missing win is booked as 0. The round counts as a bonus only if this runs before
        // EndShow, which clears m_bBonus.
        m_HistoricalInfo.updateHistoricalData(Machine.m_bBonus, Panel.TotalBetValue, result.Win ?? 0);
    }

    /// <summary>
    /// The base call is put off into NewGame, because EndShow takes several frames when it leaves
    /// the bonus stage.
    /// </summary>
    protected override void ScoreRunEndCall() => Run(NewGame());

    private IEnumerator NewGame()
    {
        yield return Machine.EndShow();
        base.ScoreRunEndCall();
    }
}
