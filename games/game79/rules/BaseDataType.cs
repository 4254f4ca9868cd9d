namespace Game79;

/// <summary>What lies under the foil of one small game.</summary>
public abstract record BaseDataType
{
    /// <summary>The whole small game pays so many times as much; 0 for one that has no multiplier.</summary>
    public int m_iSpecialRate { get; init; }

    public bool m_bSpecialGame { get; init; }

    /// <summary>What it wins, for the house that pays it and the client that shows it.</summary>
    public long WinMoney => PlainWin * (m_bSpecialGame && m_iSpecialRate != 0 ? m_iSpecialRate : 1);

    protected abstract long PlainWin { get; }

    /// <summary>A single prize.</summary>
    public sealed record DataType0(bool m_bWinMoney, int m_iPrize) : BaseDataType
    {
        protected override long PlainWin => m_bWinMoney ? m_iPrize : 0;
    }

    /// <summary>Amounts, of which those win that stand there exactly three times.</summary>
    public sealed record DataType1(int[] m_listPrize) : BaseDataType
    {
        private const int Alike = 3;

        public int[] WinningPrizes =>
            [.. m_listPrize.CountBy(prize => prize).Where(prize => prize.Value == Alike).Select(prize => prize.Key)];

        protected override long PlainWin => WinningPrizes.Sum(prize => (long)prize);
    }

    /// <summary>Cells that win or lose each by itself.</summary>
    public sealed record DataType2(RecordAllItemMoney[] m_listItemMoney) : BaseDataType
    {
        protected override long PlainWin => m_listItemMoney.Sum(item => item.isWin ? (long)item.itemMoney : 0);
    }

    /// <param name="rate">The small game's multiplier, or 0.</param>
    /// <param name="firstPrize">The card's, or 0 where nothing depends on it.</param>
    public sealed record RecordAllItemMoney(bool isWin, int itemMoney, int rate = 0, int firstPrize = 0);
}
