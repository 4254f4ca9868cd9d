namespace Games.CoinBonus;

/// <summary>The reels of the game and its free games: one for each column.</summary>
public sealed class NormalReelMgr : CoinReelMgr
{
    public override void PlayReel(int column) => m_arrReel[column].StartSlots();

    public override void StopReel(int column)
    {
        base.StopReel(column);
        m_arrReel[column].StopSlots();
    }

    public override void SetSlotTarget(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        SetCoinColumns(coins.Keys);
        base.SetSlotTarget(board, coins);
    }

    protected override Reel[] InitReel() =>
        [
            .. Enumerable
                .Range(0, Shape.Columns)
                .Select(column =>
                    AddReel(Node, $"NormalReel_{column}", Shape.Cells[column].X, column, Shape.Rows, EGameType.Normal)
                ),
        ];

    protected override Reel ReelOf(int cell) => m_arrReel[cell % Shape.Columns];

    protected override int RowOf(int cell) => cell / Shape.Columns;

    protected override void CheckPlaySound(int column)
    {
        if (m_eStopType == EReelStopType.Normal || column < MostSounds)
            PlayStopSound(column);
    }
}
