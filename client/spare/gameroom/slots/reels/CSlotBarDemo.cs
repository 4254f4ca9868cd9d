/*
 * Adds a column of buttons to its node when it starts; they call play, allStop and stopLine on the
 * reel manager, always with the same targets.
 */
using Engine;

namespace Public;

/// <summary>A bench whose buttons drive five reels of four cells.</summary>
public sealed class CSlotBarDemo : Component
{
    /// <summary>
    /// Twenty values, four for each of five reels: read in fours, each group starts one higher than
    /// the last, from 0-3 up to 4-7.
    /// </summary>
    private static readonly int[] m_aryITarget = [0, 1, 2, 3, 1, 2, 3, 4, 2, 3, 4, 5, 3, 4, 5, 6, 4, 5, 6, 7];

    /// <summary>Set by the scene.</summary>
    public CBarManager m_barMgr { get; set; } = null!;

    protected override void OnStart() => GuiColumn.On(Node, nameof(CSlotBarDemo), Draw, width: 140);

    private void Draw(GuiColumn column)
    {
        column.Button("onAllStart", () => m_barMgr.play(1, m_aryITarget));
        column.Button("onOrderStart", () => m_barMgr.play(0, m_aryITarget));
        column.Button("onAllStop", m_barMgr.allStop);
        // Labels count from 1 but stopLine gets the index from 0.
        foreach (var reel in Enumerable.Range(0, m_barMgr.m_listBarUnit.Count))
            column.Button($"onStopLine{reel + 1}", () => m_barMgr.stopLine(reel));
    }
}
