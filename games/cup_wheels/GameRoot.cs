/*
 * Parses the service's messages into spin results and passes them to the panel and the view. The
 * first message sets up the board and either resumes a spin or restores the bet; later results go
 * through ReadResult. Parsing faults are handed to Report.
 */
using Engine;
using Games.Kit;
using Games.StayingWilds;
using Public;

namespace Games.CupWheels;

/// <summary>The root of the scene: it turns the service's messages into spins for the view.</summary>
public sealed class GameRoot : RoundFlow<SpinResult>
{
    /// <summary>Set by the scene.</summary>
    public GameData m_gameData { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        var (spin, totalBet) = Messages.ParseInitialDataToBoard(payload, m_gameData, Report);
        // One round and no wheel make 1, a finished spin; one round and one wheel make 2, so the
        // spin is resumed.
        var isUnfinished = spin.Rounds.Count + spin.Wheel.Count > 1;
        ((NormalView)View).InitStartBoardData(spin, isUnfinished);
        if (isUnfinished)
            Resume(spin, totalBet);
        else
            Panel.ReturnToBet(totalBet);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var spin = Messages.ParseNewGameData(payload, m_gameData, totalBet, Report);
        if (!GameControlPanel.OfflineMode)
            return spin;
        Log.Info("離線模式:磁磚資料改為Client運算結果");
        // Offline, the opened tiles are the first round's winning cells; the rest of the spin is
        // kept as parsed.
        return spin with { g_barrActiveTile = spin.Rounds[0].g_bArrAnimatingStatus };
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額錯誤 Server;{server}_Client;{client}";

    private static void Report(Exception fault) => LogEventMgr.instance?.SendTrackerException(fault);
}
