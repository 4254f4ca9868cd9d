using Games.Kit;
using Public;

namespace Game50;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    /// <summary>What stands there if the house tells no board: in a tournament it doesn't.</summary>
    private static readonly int[] FirstBoard = [2, 0, 5, 7, 9, 9, 9, 3, 8, 1, 4, 10, 6, 1, 5, 0, 2];

    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo m_HistoricalInfo { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        m_HistoricalInfo.init();
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(board ?? FirstBoard);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnMessage(byte[] payload) => m_HistoricalInfo.Hear(payload);

    protected override void OnSettled(GameData result)
    {
        Send(Heads.GameEnd);
        m_HistoricalInfo.updateHistoricalData(result.HasBonus, Panel.TotalBetValue, result.Win ?? 0);
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
    }
}
