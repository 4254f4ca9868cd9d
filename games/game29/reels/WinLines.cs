/*
 * Winning lines are drawn over the symbols, and their numbered marks light up at both sides of the
 * board. One number tells both line and side: the demon's come first, the angel's follow after
 * SingleLine.Lines.Count, and NumberOf, Draw and m_LinePoint share that order. The constructor
 * gives the line manager a path per line for each side; Draw then clears the last result, splits
 * the numbers and starts the sides that have won.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game29;

/// <summary>
/// The lines of both armies, each uncovered from its own edge of the board, and their numbers on the cabinet: the demon's
/// on the left, the angel's on the right.
/// </summary>
public sealed class WinLines
{
    private const int Thickness = 10;
    private const int UncoverFrames = 20;

    /// <summary>From the board's edge to the middle of the cabinet's side.</summary>
    private const float Gap = 16;

    private static readonly Color Unlit = Color.FromHex("#70707c");

    private readonly SoundHolder sounds;
    private readonly UILinesMgr m_Lines;

    /// <summary>The demon's, then the angel's.</summary>
    private readonly Sprite[] m_LinePoint;

    /// <summary>
    /// Both lists count lines from 0 within their own side, so that the same value in both means
    /// the same path.
    /// </summary>
    private List<int> m_LineList = [];
    private List<int> m_LineRList = [];

    public WinLines(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        // Wider than the board by a gap on each side, so that the lines run out to the marks,
        // which stand at the edges of this size.
        var size = kit.Shape.Size + new Vector2(2 * Gap, 0);
        var node = new Node("Lines");
        m_Lines = node.Add<UILinesMgr>(lines =>
        {
            (lines.m_iWidth, lines.m_iHeight, lines.m_iLineDepth) = ((int)size.X, (int)size.Y, 4);
            lines.m_DirPanel = SlotScene.AddLayer(node, "Sparks", 4).Need<Panel>();
            // The two sides are shifted by -5 and 5, half a thickness each, so their bands touch
            // without covering each other.
            lines.Left = Describe(-Thickness / 2, "#ff4a10", "#ff8a20");
            lines.Right = Describe(Thickness / 2, "#38a8ff", "#a0e8ff");
        });
        node.Parent = kit.Symbols;
        var marks = SlotScene.AddLayer(kit.Board, "Marks", 4);
        m_LinePoint = [.. Add("mark_dark", -1), .. Add("mark_light", 1)];
        // The handler reads the lists when the event comes, not when it is added, so it sees those
        // of the latest Draw. Only lines won by both sides get the alpha animation.
        m_Lines.LinesFinish_R.Add(() =>
        {
            foreach (var line in m_LineList.Intersect(m_LineRList))
                m_Lines.StartLinesAlphaAni(line);
        });
        // Comes after the marks are made, because it goes through them to dim them.
        Reset();

        // a line that both win is seen in both colours
        UILinesMgr.SideSetting Describe(int raised, params string[] colors) =>
            new()
            {
                m_LineData = [.. SingleLine.Lines.Select(line => PathOf(kit.Shape, line, size, raised))],
                Colors = Array.ConvertAll(colors, Color.FromHex),
                m_Dir = new(WinLineScene.BuildTrail),
                UseTrail = true,
            };

        IEnumerable<Sprite> Add(string gem, int side)
        {
            var step = size.Y / SingleLine.Lines.Count;
            for (var line = 0; line < SingleLine.Lines.Count; line++)
            {
                var y = (SingleLine.Lines.Count / 2 - line) * step;
                var mark = marks.AddSprite(gem, side * size.X / 2, y, 24, 24, kit.Bundle);
                (mark.Depth, mark.Node.AddLabel($"{line + 1}", 0, 0, 14, TextStyle.Outlined).Depth) = (2, 3);
                yield return mark;
            }
        }
    }

    /// <summary>The number of a line among those of both armies.</summary>
    public static int NumberOf(SingleLine line) => line.Line + (line.Side == Side.Dark ? 0 : SingleLine.Lines.Count);

    public void Draw(IEnumerable<int> numbers, bool isHeard)
    {
        // Must come before the lists are filled, since it empties them and dims the marks of the
        // last result.
        Reset();
        var sides = numbers.ToLookup(number => number < SingleLine.Lines.Count);
        (m_LineList, m_LineRList) = ([.. sides[true]], [.. sides[false].Select(line => line - SingleLine.Lines.Count)]);
        // The marks are found by the full number, not by the one reduced for the angel's list:
        // Count + 2 lights the angel's third mark, while his list holds 2.
        foreach (var number in sides.SelectMany(side => side))
            (m_LinePoint[number].Color, m_LinePoint[number].Node.LocalScale) = (Color.White, new(1.3f, 1.3f, 1));
        if (m_LineList.Count > 0)
            m_Lines.SetLine(m_LineList, UncoverFrames);
        if (m_LineRList.Count > 0)
            m_Lines.SetLine_R(m_LineRList);
        if (!isHeard)
            return;
        sounds.PlaySound("marker");
        sounds.PlaySound("line");
    }

    public void Reset()
    {
        (m_LineList, m_LineRList) = ([], []);
        m_Lines.ResetLines();
        foreach (var mark in m_LinePoint)
            (mark.Color, mark.Node.LocalScale) = (Unlit, Vector3.One);
    }

    /// <summary>A row "x;lower edge;upper edge" for each bend, from the lower left corner.</summary>
    private static string PathOf(BoardShape shape, int[] line, Vector2 size, int raised)
    {
        // The first and last cells lend their height to two more bends at the outer edges, so a
        // line enters and leaves level. Half the size is added to move the origin from the middle
        // to the lower left: at a height of 400, a bend at 0 becomes 190 to 200 for the demon and
        // 200 to 210 for the angel.
        var cells = Array.ConvertAll(line, cell => shape.CellsByColumns[cell]);
        Vector3[] path = [cells[0] with { X = -size.X / 2 }, .. cells, cells[^1] with { X = size.X / 2 }];
        return string.Join(
            '\n',
            path.Select(bend => (X: (int)(bend.X + size.X / 2), Y: (int)(bend.Y + size.Y / 2) + raised))
                .Select(bend => $"{bend.X};{bend.Y - Thickness / 2};{bend.Y + Thickness / 2}")
        );
    }
}
