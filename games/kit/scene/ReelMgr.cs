using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>The reels of a board, a column each.</summary>
public class ReelMgr : Component
{
    private Reel[] m_arrReels = [];
    private int m_iHeight;
    private Action? m_dOnAllReelStop;

    /// <summary>Makes one of the game's own reels. Set by the scene.</summary>
    public Template m_goReel { get; set; } = null!;

    /// <summary>Counts the cells of boards column by column, and not row by row. Set by the scene.</summary>
    public bool ByColumns { get; set; }

    /// <summary>The symbols of this column are in their places, and begin to bounce.</summary>
    public Signal<int> ColumnLanded { get; } = new();

    /// <summary>This column is at rest.</summary>
    public Signal<int> ColumnStopped { get; } = new();

    private int Width => m_arrReels.Length;

    /// <param name="cells">The places of all cells.</param>
    /// <param name="allStopped">Called once for each spin.</param>
    /// <param name="landed">A reel's symbols are in their places.</param>
    public void Init(Vector3[] cells, int height, float distance, Action allStopped, Action landed)
    {
        (m_iHeight, m_dOnAllReelStop) = (height, allStopped);
        m_arrReels = new Reel[cells.Length / height];
        for (var i = 0; i < Width; i++)
        {
            m_arrReels[i] = m_goReel.Create<Reel>(Node);
            m_arrReels[i].Node.LocalPosition = new(cells[CellAt(i, 0)].X, 0, 0);
            var column = i;
            Action stopped = () => ColumnStopped.Call(column);
            m_arrReels[i]
                .InitSlots(height, distance, stopped + CheckReelAllStop, landed + (() => ColumnLanded.Call(column)));
        }
    }

    public void StartAllReel()
    {
        foreach (var reel in m_arrReels)
            reel.StartSlots();
    }

    public void StartTargetReel(int column) => m_arrReels[column].StartSlots();

    public void StopTargetReel(int column) => m_arrReels[column].StopSlots();

    /// <summary>Tells each reel at its frame to stop, and waits until all are at rest.</summary>
    public IEnumerator StopInTurn(int[] frames)
    {
        for (var column = 0; column < Width; column++)
        {
            yield return Wait.Frames(frames[column] - (column == 0 ? 0 : frames[column - 1]));
            StopTargetReel(column);
        }
        yield return Wait.While(() => !Array.TrueForAll(m_arrReels, reel => reel.IsStop));
    }

    /// <summary>Shows a board at once.</summary>
    public void SetIcon(int[] board) => ForEachCell((reel, row, cell) => reel.SetIcons(row, board[cell]));

    /// <summary>The board on which the reels will stop.</summary>
    public void SetSloatTarget(int[] board) => ForEachCell((reel, row, cell) => reel.setTargets(row, board[cell]));

    /// <summary>Hides the marked cells; the others stay as they are.</summary>
    public void SetSloatDisable(bool[] cells) =>
        ForEachCell(
            (reel, row, cell) =>
            {
                if (cells[cell])
                    reel.DisableSloat(row);
            }
        );

    public void EnableAllSloat()
    {
        foreach (var reel in m_arrReels)
            reel.EnableAllSloat();
    }

    private void CheckReelAllStop()
    {
        if (Array.TrueForAll(m_arrReels, reel => reel.IsStop))
            m_dOnAllReelStop?.Invoke();
    }

    private void ForEachCell(Action<Reel, int, int> act)
    {
        for (var row = 0; row < m_iHeight; row++)
        for (var column = 0; column < Width; column++)
            act(m_arrReels[column], row, CellAt(column, row));
    }

    private int CellAt(int column, int row) => ByColumns ? column * m_iHeight + row : row * Width + column;
}
