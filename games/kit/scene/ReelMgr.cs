using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>The reels of a board, a column each.</summary>
public class ReelMgr : Component
{
    private Reel[] m_arrReels = [];

    /// <summary>Where each cell of a board lies.</summary>
    private Place[] places = [];

    /// <summary>Makes one of the game's own reels. Set by the scene.</summary>
    public Template m_goReel { get; set; } = null!;

    /// <summary>The symbols of this column are in their places, and begin to bounce.</summary>
    public Signal<int> ColumnLanded { get; } = new();

    /// <summary>This column is at rest.</summary>
    public Signal<int> ColumnStopped { get; } = new();

    /// <summary>All are at rest; called once for each spin.</summary>
    public Signal AllStopped { get; } = new();

    public bool IsAtRest => Array.TrueForAll(m_arrReels, reel => reel.IsStop);

    public Reel this[int column] => m_arrReels[column];

    /// <summary>All of them, as the game's own reels.</summary>
    public IEnumerable<TReel> All<TReel>()
        where TReel : Reel => m_arrReels.Cast<TReel>();

    public void Init(BoardShape shape)
    {
        places = shape.Places;
        m_arrReels = [.. Enumerable.Range(0, shape.Columns).Select(AddReel)];

        Reel AddReel(int column)
        {
            var reel = m_goReel.Create<Reel>(Node);
            reel.Node.LocalPosition = shape.MiddleOfColumn(column);
            if (!shape.FillsColumns && shape.Form.Heights[column] < shape.Rows)
                AddWindow(reel.Node, new(shape.CellWidth, shape.Form.Heights[column] * shape.CellHeight));
            reel.InitSlots(
                shape.Form.Heights[column],
                shape.StepOf(column),
                () => OnStopped(column),
                () => ColumnLanded.Call(column)
            );
            return reel;
        }
    }

    /// <summary>Gives the columns other heights, in the same window.</summary>
    public void Reshape(BoardShape shape)
    {
        places = shape.Places;
        for (var column = 0; column < m_arrReels.Length; column++)
            m_arrReels[column].Reshape(shape.Form.Heights[column], shape.StepOf(column), shape.ScaleOf(column));
    }

    public void StartAllReel()
    {
        for (var column = 0; column < m_arrReels.Length; column++)
            StartTargetReel(column);
    }

    /// <summary>A locked reel stays where it is.</summary>
    public void StartTargetReel(int column)
    {
        if (!m_arrReels[column].IsLocked)
            m_arrReels[column].StartSlots();
    }

    public void StopTargetReel(int column)
    {
        if (!m_arrReels[column].IsLocked)
            m_arrReels[column].StopSlots();
    }

    /// <summary>Tells each reel at its frame to stop, and waits until all are at rest.</summary>
    public IEnumerator StopInTurn(int[] frames)
    {
        yield return Turns.At(frames, StopTargetReel);
        yield return Wait.While(() => !IsAtRest);
    }

    /// <summary>Shows a board at once.</summary>
    /// <param name="texts">What stands on the icons.</param>
    public void SetIcon(int[] board, string[]? texts = null) =>
        ForEachCell((reel, row, cell) => reel.SetIcons(row, board[cell], texts?[cell] ?? ""));

    /// <summary>The board on which the reels will stop.</summary>
    /// <param name="texts">What stands on the icons.</param>
    public void SetSloatTarget(int[] board, string[]? texts = null) =>
        ForEachCell((reel, row, cell) => reel.setTargets(row, board[cell], texts?[cell] ?? ""));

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

    /// <summary>A short column would show its spare cells in the window of the board.</summary>
    private void AddWindow(Node reel, Vector2 size) =>
        reel.Add<Panel>(window =>
        {
            (window.Depth, window.Clipping) = (Node.Get<Panel>()?.Depth ?? 0, Clipping.Soft);
            (window.BaseClip, window.Softness) = (Rect.Around(default, size), new(0, 5));
        });

    private void OnStopped(int column)
    {
        ColumnStopped.Call(column);
        if (IsAtRest)
            AllStopped.Call();
    }

    private void ForEachCell(Action<Reel, int, int> act)
    {
        for (var cell = 0; cell < places.Length; cell++)
            act(m_arrReels[places[cell].Column], places[cell].Row, cell);
    }
}
