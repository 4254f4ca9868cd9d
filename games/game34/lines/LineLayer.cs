/*
 * Keeps the visible segments in a dictionary and rebuilds the whole mesh from it at each change.
 * Walk starts a new picture, ShowBigPurpleLine adds to the present one or recolours it, and
 * FadeOut only makes it transparent. The segments outlast the fading, and what is painted
 * afterwards stays invisible until Walk sets the alpha back to 1.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game34;

/// <summary>Draws lines from cell to cell: thick where they have won, and thin along every way that they could have gone on.</summary>
public sealed class LineLayer(Node parent, Func<int, Vector3> placeOf)
{
    private const float FadeStep = 0.05f;

    private static readonly Color Green = Color.FromHex("#50ff9a");
    private static readonly Color Purple = Color.FromHex("#d070ff");
    private static readonly Color Rim = Color.FromHex("#100620c0");

    private readonly MeshWidget mesh = parent.AddNode("Lines").Add<MeshWidget>();
    private readonly Dictionary<(int From, int To), (bool IsBig, Color Color)> segments = [];

    public void ClearLine()
    {
        segments.Clear();
        mesh.Clear();
    }

    /// <summary>Shows lines in green, and tries the ways from their ends to the last reel, one every two frames.</summary>
    public IEnumerator Walk(IReadOnlyList<LineData> lines, bool isBonus, Action step)
    {
        ClearLine();
        mesh.Alpha = 1;
        Paint(lines, Green);
        // A base line of three ends on reel 2, and two cells follow on each of the three reels
        // after it: 8 ways in 16 frames. A line that has reached the last reel gives a single way
        // without segments, which still steps and waits once.
        foreach (var way in lines.SelectMany(line => WaysFrom(line.listSlotLoc[^1], isBonus)))
        {
            step();
            Paint(way, isBig: false, Green);
            yield return Wait.Frames(2);
            Paint(way, isBig: false, Purple);
        }
    }

    public void ShowBigPurpleLine(IReadOnlyList<LineData> lines) => Paint(lines, Purple);

    public IEnumerator FadeOut()
    {
        for (; mesh.Alpha > 0; mesh.Alpha = Math.Max(0, mesh.Alpha - FadeStep))
            yield return null;
    }

    private static IEnumerable<int[]> WaysFrom(int cell, bool isBonus) =>
        Board.Next(cell, isBonus) is { Length: > 0 } nexts
            ? nexts.SelectMany(next => WaysFrom(next, isBonus)).Select(rest => (int[])[cell, .. rest])
            : new[] { new[] { cell } };

    private void Paint(IReadOnlyList<LineData> lines, Color color)
    {
        foreach (var line in lines)
            Paint(line.listSlotLoc, isBig: true, color);
    }

    private void Paint(int[] cells, bool isBig, Color color)
    {
        // Cells 0, 2, 5 give the segments (0, 2) and (2, 5). A thin way never replaces a thick
        // segment, while a thick one replaces whatever is there.
        foreach (var segment in cells.Zip(cells[1..]))
            if (isBig || !segments.GetValueOrDefault(segment).IsBig)
                segments[segment] = (isBig, color);
        mesh.Clear();
        foreach (var ((from, to), look) in segments)
        {
            // between the symbols, so that they stay in sight
            var (start, end) = (placeOf(from).AsVector2(), placeOf(to).AsVector2());
            var gap = Vector2.Normalize(end - start) * 24;
            Vector2[] points = [start + gap, end - gap];
            // The strokes go from the widest to the narrowest, so that each leaves the edges of
            // the one before in sight.
            mesh.AddLine(points, look.IsBig ? 17 : 7, Rim);
            mesh.AddLine(points, look.IsBig ? 12 : 4, look.Color);
            if (look.IsBig)
                mesh.AddLine(points, 3, Color.White);
        }
    }
}
