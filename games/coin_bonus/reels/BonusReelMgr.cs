using Engine;

namespace Games.CoinBonus;

/// <summary>The reels of the coin bonus: one for each cell. Coins that have landed stay; only the other cells spin.</summary>
public sealed class BonusReelMgr : CoinReelMgr
{
    /// <summary>The columns on the right sound together after a press on stop.</summary>
    private bool m_bClickSoundPlayOnce;
    private int m_iClickSoundCoinCount;

    public override void Init()
    {
        for (var row = 0; row < Shape.Rows; row++)
        {
            // a cell's reel must not run over its neighbours
            var line = Node.AddNode($"Row{row}", 0, Shape.Cells[row * Shape.Columns].Y);
            line.Add<Panel>(panel =>
            {
                (panel.Depth, panel.Clipping) = (Node.GetAbove<Panel>()?.Depth ?? 0, Clipping.Soft);
                (panel.BaseClip, panel.Softness) = (
                    new(Shape.Area.X, -Shape.CellHeight / 2, Shape.Size.X, Shape.CellHeight),
                    new(0, 4)
                );
            });
            AddPart(line, 1, EGameType.Bonus);
        }
    }

    public override void StartAllReel()
    {
        (m_iClickSoundCoinCount, m_bClickSoundPlayOnce) = (0, false);
        for (var cell = 0; cell < Shape.Cells.Length; cell++)
            ReelOf(cell).IsLocked = !IsNew(cell);
        base.StartAllReel();
    }

    protected override bool IsNew(int cell) => IconAt(cell) != GameData.Coin;

    /// <summary>A column sounds when its last cell has landed.</summary>
    protected override void OnLanded(int column)
    {
        if (!HasLanded(column))
            return;
        if (!IsHurried)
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
            Sound(CoinColumns.Any(coin => coin >= column) ? m_iClickSoundCoinCount : -1);
        }
    }
}
