/*
 * Turns the path of each win line into data for a UILinesMgr, which draws it as a jagged bolt.
 * Build takes the paths from the markers and lets Describe write each one as text, with Kinks
 * supplying the shaken points. The jags are rolled once, in Build, so a line keeps its shape for
 * as long as the manager lives.
 */
using System.Numerics;
using Cascades;
using Engine;
using Games.Kit;
using Public;

namespace Game17;

/// <summary>Builds the win lines as bolts of lightning, which are uncovered from the left.</summary>
public static class BoltLines
{
    private const int KinksPerStretch = 6;
    private const int Jag = 9;
    private const int Thickness = 8;

    public static UILinesMgr Build(SlotScene kit, LineMarkers markers)
    {
        var paths = Enumerable.Range(0, NormalGameData.LineMapData.Count).Select(markers.PathOf).ToArray();
        // The first path starts at the left edge and x counts from the middle, so a start at -300
        // makes a width of 600.
        var size = new Vector2(-2 * paths[0][0].X, kit.Shape.Size.Y);
        var node = new Node("Lines");
        var lines = node.Add<UILinesMgr>(it =>
        {
            (it.m_iWidth, it.m_iHeight, it.m_iLineDepth) = ((int)size.X, (int)size.Y, 4);
            it.m_DirPanel = SlotScene.AddLayer(node, "Sparks", 5).Need<Panel>();
            it.Left = new()
            {
                m_LineData = Array.ConvertAll(paths, path => Describe(path, size)),
                Colors = [.. WinLineScene.Colors.Select(color => Color.Lerp(color, Color.White, 0.45f))],
                m_Dir = new(WinLineScene.BuildTrail),
                UseTrail = true,
            };
        });
        node.Parent = kit.Symbols;
        return lines;
    }

    /// <summary>A row "x;lower edge;upper edge" for each kink, from the lower left corner.</summary>
    private static string Describe(Vector3[] path, Vector2 size) =>
        string.Join(
            '\n',
            path.Zip(path.Skip(1))
                .SelectMany(stretch => Kinks(stretch.First, stretch.Second))
                .Append(path[^1])
                .Select(point => (X: (int)(point.X + size.X / 2), Y: (int)(point.Y + size.Y / 2)))
                .Select(point => $"{point.X};{point.Y - Thickness / 2};{point.Y + Thickness / 2}")
        );

    /// <summary>
    /// Gives the start and five points after it, but not the end, which the next stretch or
    /// Describe's Append supplies: five path points make 4 * 6 + 1 = 25 rows. Kink 0 is not shaken,
    /// so the bolt meets each path point.
    /// </summary>
    private static IEnumerable<Vector3> Kinks(Vector3 from, Vector3 to) =>
        Enumerable
            .Range(0, KinksPerStretch)
            .Select(kink =>
                Vector3.Lerp(from, to, (float)kink / KinksPerStretch)
                + new Vector3(0, kink == 0 ? 0 : Maths.RandomInt(-Jag, Jag + 1), 0)
            );
}
