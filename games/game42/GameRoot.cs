/*
 * Links the service to the view. On entry gameInitialData spreads the machine's message over
 * panel, history and board; after a round OnSettled books the final score, reports the end and
 * updates the history. Panel, View and m_HistoricalInfo must be set beforehand, as the scene does.
 */
using Games.Kit;
using Lobby;
using Public;

namespace Game42;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board, var history) = Messages.ReadMachine(payload);
        m_HistoricalInfo.init();
        // The stored history gets the head byte put in front, so that it can go through the same
        // Hear as the messages from OnMessage.
        m_HistoricalInfo.Hear([MachineHistory.HistoryHead, .. history]);
        ((Game42MainGame)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額錯誤了唷!! Client: {client} Server Money: {server}"
        + $" 我加總後所有的錢: {BasicInfo.Money + client} 伺服器所有的錢: {Result?.m_lFinalScore}";

    protected override void OnSettled(GameData result)
    {
        // Offline the player's money is left alone, but the end is still sent and the history
        // updated.
        if (!GameControlPanel.OfflineMode)
            BasicInfo.EndRound(result.m_lFinalScore);
        Send(Heads.GameEnd);
        m_HistoricalInfo.updateHistoricalData(result.PlaysBonus, Panel.TotalBetValue, Panel.ScoreValue);
    }
}
