using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>The six reels. Cells are counted column by column.</summary>
public sealed class ReelMgr
{
    private readonly Reel[] m_arrReels = new Reel[GameData.Width];

    /// <param name="landed">Told the reel whose symbols are in their places.</param>
    public ReelMgr(SlotScene kit, Vector3[] cells, Action<int> landed)
    {
        for (var i = 0; i < m_arrReels.Length; i++)
        {
            var column = i;
            var reel = m_arrReels[i] = kit.Reels.AddNode("Reel", cells[i * GameData.Height].X, 0).Add<Reel>();
            reel.SlotTemplate = new(() => Reel.AddCoinLabel(kit.BuildCell()).Node.Parent!);
            reel.m_reelSetting = new()
            {
                m_fStartLift = 86,
                m_fMaximumSpeed = 58,
                m_fDeceleration = 4,
                m_fElasticEffectDuration = 0.3f,
            };
            reel.InitSlots(GameData.Height, kit.Shape.CellHeight, () => { }, () => landed(column));
        }
    }

    public int CoinValue
    {
        get;
        set
        {
            field = value;
            foreach (var reel in m_arrReels)
                reel.m_iCoinText = value;
        }
    }

    /// <param name="iconTypes">Icons below this number run by.</param>
    public void StartReel(int iconTypes)
    {
        foreach (var reel in m_arrReels)
        {
            reel.m_iSlotIconTypeCount = iconTypes;
            reel.StartSlots();
        }
    }

    public void SetSlotIcons(int[] board) => Put(board, isTarget: false);

    /// <summary>Stops the reels on a board, and waits until all are at rest.</summary>
    /// <param name="times">Of each reel, in seconds from now.</param>
    /// <param name="told">This reel begins to stop.</param>
    public IEnumerator Stop(int[] board, float[] times, Action<int>? told = null)
    {
        Put(board, isTarget: true);
        var watch = new Watch();
        for (var column = 0; column < m_arrReels.Length; column++)
        {
            yield return watch.Until(times[column]);
            m_arrReels[column].StopSlots();
            told?.Invoke(column);
        }
        yield return Wait.While(() => !Array.TrueForAll(m_arrReels, reel => reel.IsStop));
    }

    /// <summary>Hides a cell, because something else stands in its place.</summary>
    /// <param name="icon">What it shows once the cells are opened again; -1 leaves it as it is.</param>
    public void ChagneIconFromIndex(int cell, int icon = -1)
    {
        var (reel, row) = (m_arrReels[cell / GameData.Height], cell % GameData.Height);
        reel.DisableSloat(row);
        if (icon != -1)
            reel.Put(row, icon, isTarget: false);
    }

    public void OpenSlot(int cell) => m_arrReels[cell / GameData.Height].EnableSloat(cell % GameData.Height);

    public void OpenAllSlots()
    {
        foreach (var reel in m_arrReels)
            reel.EnableAllSloat();
    }

    private void Put(int[] board, bool isTarget)
    {
        for (var cell = 0; cell < board.Length; cell++)
            m_arrReels[cell / GameData.Height].Put(cell % GameData.Height, board[cell], isTarget);
    }
}
