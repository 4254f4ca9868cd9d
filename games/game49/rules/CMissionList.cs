using Games.Kit;

namespace Game49;

/// <summary>What a board brings: wins, features, and the place at which a near win is decided.</summary>
public sealed class CMissionList
{
    /// <summary>Counts for every symbol. Four of them open the free games, except in these.</summary>
    public const int IWILD_ICON = 8;

    /// <summary>Five of them open the chain of pearls.</summary>
    public const int IBONUS_ICON = 9;

    /// <summary>Ends the free games, where it lands on their goal.</summary>
    public const int IDEAD_ICON = 10;

    private const int Symbols = 8;
    private const int WildsForFree = 4;
    private const int IconsForBonus = 5;

    public CMissionList(int[] board, long totalBet, bool isFree = false)
    {
        Board = board;
        Wins = [.. Enumerable.Range(0, Symbols).Select(symbol => Find(symbol, totalBet)).Where(item => item.Win > 0)];
        HasFreeGames = !isFree && CellsWith(IWILD_ICON).Length >= WildsForFree;
        HasBonus = !isFree && CellsWith(IBONUS_ICON).Length >= IconsForBonus;
        if (!isFree)
            CheckExpect();
    }

    public int[] Board { get; }

    /// <summary>Of the symbols that win, the greatest first.</summary>
    public CWinLineItem[] Wins { get; }

    public long Win => Wins.Sum(item => item.Win);

    public bool HasFreeGames { get; }

    public bool HasBonus { get; }

    /// <summary>
    /// The place in the nest after which one more icon opens a feature. The places behind it keep the player waiting; none if
    /// there is no near win.
    /// </summary>
    public int? ExpectIndex { get; private set; }

    /// <summary>The cells of the icons that let hope.</summary>
    public int[] ExpectCells { get; private set; } = [];

    /// <summary>It ends the free games, if it is their board of this number, counted from 0.</summary>
    public bool HasSkullAt(int game) => Board[Nest.First + Nest.GoalOf(game)] == IDEAD_ICON;

    public int[] CellsWith(int icon) => [.. Enumerable.Range(0, Board.Length).Where(cell => Board[cell] == icon)];

    private CWinLineItem Find(int symbol, long totalBet)
    {
        var ways = new SymbolWays(
            Nest.Reels,
            cell => Board[cell] == symbol ? 1 : 0,
            cell => Board[cell] == IWILD_ICON ? 1 : 0
        );
        var win = ways.Count * totalBet * CWinLineItem.PayOf(symbol, ways.Length) / 100;
        return new(symbol, ways.Length, ways.Count, [.. ways.Cells], win);
    }

    /// <summary>The nest stops place by place, so the last icon but one may promise something.</summary>
    private void CheckExpect()
    {
        int[][] hopes = [CellsWith(IWILD_ICON), CellsWith(IBONUS_ICON)];
        foreach (var (cells, needed) in hopes.Zip([WildsForFree - 1, IconsForBonus - 1]))
        {
            if (cells.Length < needed || cells[needed - 1] - Nest.First is not (var place and < Nest.Size - 1))
                continue;
            if (ExpectIndex <= place)
                continue;
            (ExpectIndex, ExpectCells) = (place, cells[..needed]);
        }
    }
}
