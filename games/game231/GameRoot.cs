using Engine;
using Game.Tool;
using Games.Kit;

namespace Game231;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<SpinResult>
{
    private static readonly int Cells = GameData.Shape.Cells.Length;

    /// <summary>Answers the spins of a scene that runs by itself.</summary>
    public FakeServer? TestServer { get; set; }

    protected override Protocol Protocol => BoardMessages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        var machine = BoardMessages.ReadMachine(payload, Cells);
        var rounds = new GameData(machine.TotalBet).ProcessByteToRoundData(machine.Boards);
        ((NormalView)View).SetSlotIcons(rounds[0].g_iArrIcons);
        if (!machine.IsUnfinished)
            return;
        // the total of an unfinished spin is not read: the view counts all its boards again
        Resume(new(null, rounds), machine.TotalBet);
        Panel.ScoreValue = machine.FirstWin;
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var (win, boards) = BoardMessages.ReadResult(payload, Cells);
        var data = new GameData(totalBet);
        var rounds = data.ProcessByteToRoundData(boards);
        if (rounds.Sum(round => round.g_lScore) != win)
        {
            Log.Info(ScoreReport.Write(win, rounds, data.m_iBetRatio));
            Log.Warn("伺服器分數與用戶端分數不符合");
        }
        return new(win, rounds) { HasFreeGames = Array.Exists(rounds, round => round.g_iFreeGameCount > 0) };
    }

    protected override void RequestOffline() => TestServer?.sendSpecialBoard();
}
