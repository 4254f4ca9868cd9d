/*
 * Shows which lines win, by drawing them and by lighting their numbered pebbles beside the board.
 * Create places a pebble for both ends of each line in Round.LineData. ShowWinLine and ResetLine
 * change m_LineData, and OnUpdate reads it on each update to colour the pebbles, so neither
 * touches a pebble itself.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game78;

/// <summary>The winning lines, and their numbers on pebbles at both ends: those blink while the others go dark.</summary>
public sealed class LineAnimMgr : Component
{
    private const int m_LightAnimTime = 5;
    private const int PebbleHeight = 27;

    private static readonly Color Dark = new(0.4f, 0.4f, 0.4f);

    private readonly List<(int Line, Sprite Pebble, Sprite Lit)> m_LineNumAnim = [];
    private DrawLine m_LineAnims = null!;
    /// <summary>
    /// Indices of the lines on show. Empty means that none is, and all pebbles then look normal.
    /// </summary>
    private int[] m_LineData = [];
    private int m_Tick;

    public static LineAnimMgr Create(SlotScene kit) =>
        kit.Front.Add<LineAnimMgr>(lines =>
        {
            lines.m_LineAnims = kit.AddLines();
            lines.AddNumbers(kit, side: -1, line => line[0]);
            lines.AddNumbers(kit, side: 1, line => line[^1]);
            lines.m_LineAnims.initLines(kit.Shape.CellsByColumns, Round.LineData, kit.Shape.CellWidth / 2);
        });

    public void ShowWinLine(int[] lines)
    {
        // Must come first, as it empties m_LineData.
        ResetLine();
        (m_LineData, m_Tick) = (lines, 0);
        m_LineAnims.runLine([.. lines]);
    }

    public void ResetLine()
    {
        m_LineData = [];
        m_LineAnims.stopLine();
    }

    protected override void OnUpdate()
    {
        // A triangle wave over 10 ticks: tick 1 gives 0.2, tick 5 gives 1 and tick 10 gives 0
        // again.
        var light = 1 - Math.Abs(++m_Tick % (2 * m_LightAnimTime) - m_LightAnimTime) / (float)m_LightAnimTime;
        foreach (var (line, pebble, lit) in m_LineNumAnim)
        {
            var wins = Array.IndexOf(m_LineData, line) >= 0;
            (pebble.Color, lit.Alpha) = (wins || m_LineData.Length == 0 ? Color.White : Dark, wins ? light : 0);
        }
    }

    /// <param name="endOf">The cell in which a line ends on that side.</param>
    private void AddNumbers(SlotScene kit, int side, Func<int[], int> endOf)
    {
        // Lines that end in the same cell share a stack of pebbles beside it.
        foreach (var row in Round.LineData.Index().GroupBy(line => endOf(line.Item)))
        foreach (var (place, (line, _)) in row.Index())
        {
            // Centres the stack on the cell: three lines get offsets of 27, 0 and -27, the first
            // on top.
            var y = kit.Shape.CellsByColumns[row.Key].Y + ((row.Count() - 1) / 2f - place) * PebbleHeight;
            var pebble = Node.AddSprite("pebble", side * (kit.Shape.Size.X / 2 + 17), y, atlas: kit.Bundle);
            m_LineNumAnim.Add((line, pebble, pebble.Node.AddSprite("pebble_lit", atlas: kit.Bundle)));
            pebble.Node.AddLabel($"{line + 1}", 0, 1, 16, TextStyle.Outlined).Depth = 1;
        }
    }
}
