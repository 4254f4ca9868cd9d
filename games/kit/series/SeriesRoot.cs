/*
 * Turns server payloads into a series of evaluated rounds for the view. The opening payload puts
 * its first board on the reels and may resume an unfinished spin. Results are evaluated the same
 * way, and a later message can replace only the win.
 */
using Communication;

namespace Games.Kit;

/// <summary>The root of a game whose result brings all free games with it, in the layout of <see cref="BoardMessages"/>.</summary>
public abstract class SeriesRoot<TRound> : RoundFlow<Series<TRound>>
    where TRound : SeriesRound
{
    /// <summary>Set by the scene.</summary>
    public SeriesRules<TRound> m_gameData { get; set; } = null!;

    protected override Protocol Protocol => BoardMessages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        var machine = BoardMessages.ReadMachine(payload, m_gameData.CellCount);
        var series = Evaluate(machine.Win, machine.Boards, machine.TotalBet);
        ((SeriesView<TRound>)View).ReceiveFirstPacket(series.Rounds[0]);
        // Without free games on the first board there is nothing left to play, so the unfinished
        // spin is not resumed.
        if (machine.IsUnfinished && series.Rounds[0].g_iFreeGameCount > 0)
            Resume(series with { Collected = machine.FirstWin }, machine.TotalBet);
    }

    protected override Series<TRound> ReadResult(byte[] payload, int totalBet)
    {
        var (win, boards) = BoardMessages.ReadResult(payload, m_gameData.CellCount);
        return Evaluate(win, boards, totalBet);
    }

    protected override void OnMessage(byte[] payload)
    {
        const int winAt = 7;
        // Needs at least 13 bytes, 7 before the win and 6 of it; the rounds stay as they were.
        if (payload is [Heads.SpecialGame, ..] && payload.Length >= winAt + 6 && Result != null)
            Result = Result with { Win = new 封包解析(payload, winAt).Get_Long(6) };
    }

    private Series<TRound> Evaluate(long win, byte[][] boards, int totalBet)
    {
        var rounds = Array.ConvertAll(boards, board => m_gameData.createRoundData(board, totalBet));
        return new(win, rounds) { HasFreeGames = Array.Exists(rounds, round => round.g_iFreeGameCount > 0) };
    }
}
