using Games.Kit;

namespace Game20;

/// <summary>All that one bet has brought.</summary>
/// <param name="FinalWin">The server's count.</param>
/// <param name="FinalMoney">The player's money after the round.</param>
/// <param name="Cells">Of the first board.</param>
public sealed record Round(int SingleBet, long FinalWin, long FinalMoney, byte[] Cells, IReadOnlyList<Step> Steps)
    : RoundResult(FinalWin)
{
    public IEnumerable<Change> Changes => Steps.OfType<Change>();

    /// <summary>The win, counted anew from the boards alone.</summary>
    public long GetTotalWinMoney()
    {
        var boards = new List<Board> { new(Cells, 0) };
        foreach (var change in Changes)
            boards.Add(new(change.Apply(boards[^1].Cells), boards.Count));
        return (long)SingleBet * boards.Sum(board => board.Pay);
    }
}
