using Engine;

namespace Games.CoinBonus;

/// <summary>The reels of the coin bonus: one for each cell. Coins that have landed stay; only the other cells spin.</summary>
public sealed class BonusReelMgr : CoinReelMgr
{
    /// <summary>The cells that showed a coin when a spin began: they don't move any more.</summary>
    private readonly HashSet<int> m_ilistDontMoveList = [];

    /// <summary>The columns on the right sound together after a press on stop.</summary>
    private bool m_bClickSoundPlayOnce;
    private int m_iClickSoundCoinCount;

    public override IReelMgr ChangeModel()
    {
        m_ilistDontMoveList.Clear();
        return base.ChangeModel();
    }

    public override void SetSlotTarget(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        SetCoinColumns(coins.Keys.Where(cell => IconAt(cell) != GameData.Coin));
        base.SetSlotTarget(board, coins);
    }

    public override void PlayReel(int column)
    {
        foreach (var cell in MovingCells(column))
        {
            if (IconAt(cell) == GameData.Coin)
                m_ilistDontMoveList.Add(cell);
            else
                m_arrReel[cell].StartSlots();
        }
    }

    public override void StopReel(int column)
    {
        base.StopReel(column);
        foreach (var cell in MovingCells(column))
            m_arrReel[cell].StopSlots();
        // with a full board nothing moves, and so nothing would ever come to rest
        if (m_ilistDontMoveList.Count == m_arrReel.Length && column == Shape.Columns - 1)
            CheckAllStop();
    }

    public override void SetStopType(EReelStopType type)
    {
        base.SetStopType(type);
        (m_iClickSoundCoinCount, m_bClickSoundPlayOnce) = (0, false);
    }

    protected override Reel[] InitReel()
    {
        var cells = Shape.Cells;
        var reels = new Reel[cells.Length];
        for (var row = 0; row < Shape.Rows; row++)
        {
            // a cell's reel must not run over its neighbours
            var line = Node.AddNode($"Row{row}", 0, cells[row * Shape.Columns].Y);
            line.Add<Panel>(panel =>
            {
                (panel.Depth, panel.Clipping) = (Node.GetAbove<Panel>()?.Depth ?? 0, Clipping.Soft);
                (panel.BaseClip, panel.Softness) = (
                    new(Shape.Area.X, -Shape.CellHeight / 2, Shape.Size.X, Shape.CellHeight),
                    new(0, 4)
                );
            });
            for (var column = 0; column < Shape.Columns; column++)
            {
                var cell = row * Shape.Columns + column;
                reels[cell] = AddReel(line, $"BonusReel_{cell}", cells[cell].X, column, 1, EGameType.Bonus);
            }
        }
        return reels;
    }

    protected override Reel ReelOf(int cell) => m_arrReel[cell];

    protected override int RowOf(int cell) => 0;

    /// <summary>A column sounds when its last cell has landed.</summary>
    protected override void CheckPlaySound(int column)
    {
        if (!MovingCells(column).All(cell => m_arrReel[cell].IsReBound || m_arrReel[cell].IsStop))
            return;
        if (m_eStopType == EReelStopType.Normal)
        {
            PlayStopSound(column);
        }
        else if (column < MostSounds)
        {
            if (PlayStopSound(column))
                m_iClickSoundCoinCount++;
        }
        else if (!m_bClickSoundPlayOnce)
        {
            m_bClickSoundPlayOnce = true;
            PlaySoundOf(CoinColumns.Any(coin => coin >= column) ? m_iClickSoundCoinCount : -1);
        }
    }

    private IEnumerable<int> MovingCells(int column)
    {
        for (var cell = column; cell < m_arrReel.Length; cell += Shape.Columns)
            if (!m_ilistDontMoveList.Contains(cell))
                yield return cell;
    }
}
