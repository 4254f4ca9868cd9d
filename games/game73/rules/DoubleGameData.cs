using static Game73.enuRatioKind;

namespace Game73;

public enum enuDGResult
{
    Lose,
    Draw,
    Win,
}

/// <summary>What a draw has put into the bank.</summary>
public readonly record struct BKItemData(int iSymbol, long iSocre);

/// <summary>The halves of a player's stakes that draws have put aside, until a line pays them out.</summary>
/// <param name="History">The newest first.</param>
public sealed record Bank(long Score, BKItemData[] History)
{
    public const int BK_ITEM_MAX = 10;

    public static readonly Bank Empty = new(0, []);

    public Bank With(BKItemData item) => new(Score + item.iSocre, [item, .. History.Take(BK_ITEM_MAX - 1)]);
}

/// <summary>One round of the double-up, and all that follows from it. The house counts with it too.</summary>
/// <param name="Board">The dealer's symbol, then the player's three.</param>
/// <param name="PlayerIdx">The picked cell, 1 to 3.</param>
/// <param name="BaseWin">Of the spin that opened the double-up; lines pay multiples of it.</param>
/// <param name="Bank">Before this round.</param>
public sealed record DoubleGameData(int[] Board, int PlayerIdx, long BaseWin, long Stake, Bank Bank)
{
    public const int Cells = 4;

    /// <summary>After so many won rounds the double-up is over.</summary>
    public const int MostRounds = 5;

    /// <summary>By kind of line.</summary>
    public static readonly int[] m_DGRatioMap = [10, 9, 7, 6, 5, 4, 3, 2, 1, 8];

    public static readonly int[] PlayerCells = [1, 2, 3];

    /// <summary>A lower number is a higher symbol.</summary>
    public enuDGResult Result =>
        Board[PlayerIdx] < Board[0] ? enuDGResult.Win
        : Board[PlayerIdx] == Board[0] ? enuDGResult.Draw
        : enuDGResult.Lose;

    /// <summary>What the comparison adds to the stake.</summary>
    public long Score =>
        Result switch
        {
            enuDGResult.Win => Stake,
            enuDGResult.Draw => -(Stake / 2),
            _ => -Stake,
        };

    public Bank BankAfterComparison => Result == enuDGResult.Draw ? Bank.With(new(Board[PlayerIdx], -Score)) : Bank;

    public bool HasForecast => Board[1] == Board[2];

    public enuRatioKind? LineKind => GameData.KindOf(Board.AsSpan(1));

    public bool HasSevenLine => LineKind is SevenBlue or SevenRed or SevenAny;

    public long LineScore => LineKind is { } kind ? m_DGRatioMap[(int)kind] * BaseWin : 0;

    /// <summary>A line also empties the bank.</summary>
    public long LineAndBankScore => LineKind == null ? 0 : LineScore + BankAfterComparison.Score;

    public Bank BankAfter => LineKind == null ? BankAfterComparison : Bank.Empty;

    /// <summary>What the player may take after this round.</summary>
    public long TotalMoney => Stake + Score + LineAndBankScore;
}
