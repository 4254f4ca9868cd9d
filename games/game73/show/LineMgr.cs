using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game73;

/// <summary>The eight lines. Each starts at a numbered buoy on the frame, and lights another where it ends.</summary>
public sealed class LineMgr
{
    /// <summary>From the edge of the board to the buoys.</summary>
    private const float Rail = 14;

    private readonly DrawLine m_LinesMgr;
    private readonly List<Node> m_LineNumber = [];
    private readonly List<Node> m_LinePoint = [];
    private int[] m_LineList = [];

    public LineMgr(SlotScene kit)
    {
        m_LinesMgr = kit.AddLines();
        var (cells, buoys) = (kit.Shape.Cells, SlotScene.AddLayer(kit.Front, "Buoys", 4));
        var outwards = new Vector3(kit.Shape.CellWidth / 2 + Rail, kit.Shape.CellHeight / 2 + Rail, 0);
        foreach (var (i, line) in GameData.m_LineMap.Index())
        {
            var (first, last) = (cells[line[0]], cells[line[^1]]);
            var beyond = outwards * new Vector3(Math.Sign(last.X - first.X), Math.Sign(last.Y - first.Y), 0);
            var (from, to) = (first - beyond, last + beyond);
            // the logo takes the upper rail, so the columns are numbered below
            if (beyond.X == 0)
                (from, to) = (to, from - new Vector3(0, 2 * Rail, 0));
            m_LinesMgr.addLine([from, cells[line[1]], to]);
            buoys.AddSprite("buoy", from.X, from.Y, atlas: kit.Bundle);
            m_LineNumber.Add(buoys.AddSprite("buoy_lit", from.X, from.Y, atlas: kit.Bundle).Node.Beating(1.25f));
            buoys.AddLabel($"{i + 1}", from.X, from.Y + 1, 21, TextStyle.Amount).Depth = 1;
            m_LinePoint.Add(buoys.AddSprite("buoy_lit", to.X, to.Y, 26, 26, kit.Bundle).Node);
        }
        m_LinesMgr.onAllLinesEnded.Add(() => Show(m_LinePoint, m_LineList));
        ResetLine();
    }

    public void SetLine(int[] lines)
    {
        Show(m_LineNumber, m_LineList = lines);
        m_LinesMgr.runLine([.. lines]);
    }

    /// <summary>Shows lines at once that have been drawn before, without the spark that draws them.</summary>
    public void ShowLine(int[] lines)
    {
        foreach (var line in lines)
            m_LinesMgr.m_listShowLine[line].Node.Active = true;
        Show(m_LineNumber, m_LineList = lines);
        Show(m_LinePoint, lines);
    }

    public void ResetLine()
    {
        m_LinesMgr.stopLine();
        Show(m_LineNumber, m_LineList = []);
        Show(m_LinePoint, []);
    }

    private static void Show(List<Node> marks, int[] lines)
    {
        foreach (var (line, mark) in marks.Index())
            mark.Active = lines.Contains(line);
    }
}
