using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Tests.Games;

/// <summary>
/// Holds the lines on the help's small boards against the game: cells must have the same numbers as the symbols that
/// celebrate, and a game that draws its lines over the reels must draw the same ones.
/// </summary>
internal static class HelpLines
{
    private static readonly Color Lit = Color.FromHex("#ffc83a");

    public static IEnumerable<string> Faults()
    {
        var scene = Scenes.Current;
        var pages = scene
            .GetBelow<MeshWidget>(inactiveToo: true)
            .Where(mesh => mesh.Vertices.Exists(corner => corner.Color == Lit))
            .GroupBy(mesh => mesh.Node.Parent!, CellsOf)
            .ToList();
        var layers = scene
            .GetBelow<SymbolLayer>(inactiveToo: true)
            .Select(layer => Ways([.. layer.Symbols.Select(symbol => symbol.Node.LocalPosition.AsVector2())]))
            .ToList();
        var drawn = scene
            .GetBelow<LineDrawer>(inactiveToo: true)
            // the ends lie beyond the board
            .Select(drawer => drawer.m_listShowLine.Select(line => line.v3Destination.Skip(1).SkipLast(1)))
            .Select(lines => lines.Select(line => line.Select(point => point.AsVector2()).ToArray()))
            .SelectMany(lines => Measure([.. lines.Where(line => line.Length > 1)]))
            .ToHashSet();
        foreach (var page in pages)
        {
            if (
                layers.Count > 0
                && !layers.Exists(layer => layer.Contains(Ways([.. page.First().Select(cell => cell.Middle)])))
            )
                yield return $"'{page.Key.Path}' does not count cells as the game does: see BoardShape.ByRows.";
            var lines = Measure([
                .. page.Select(board =>
                    board.Where(cell => cell.IsLit).Select(cell => cell.Middle).OrderBy(cell => cell.X).ToArray()
                ),
            ]);
            foreach (var (number, line) in lines.Index())
                if (drawn.Count > 0 && !drawn.Contains(line))
                    yield return $"'{page.Key.Path}' shows a line {number + 1} that the game does not draw.";
        }
    }

    private static (Vector2 Middle, bool IsLit)[] CellsOf(MeshWidget board) =>
        [.. board.Vertices.Chunk(4).Select(cell => ((cell[0].Position + cell[3].Position) / 2, cell[0].Color == Lit))];

    /// <summary>Whether it goes left or right, up or down from each cell to the next.</summary>
    private static string Ways(Vector2[] cells) =>
        string.Concat(cells.Skip(1).Zip(cells, (to, from) => to - from).Select(way => $"{Sign(way.X)}{Sign(way.Y)}"));

    /// <summary>Each line's way over the board, whatever its cells measure.</summary>
    private static string[] Measure(Vector2[][] lines)
    {
        var cell = new Vector2(Smallest(lines, place => place.X), Smallest(lines, place => place.Y));
        return Array.ConvertAll(
            lines,
            line => string.Join(' ', line.Select(place => 2 * place / cell).Select(it => (Whole(it.X), Whole(it.Y))))
        );
    }

    /// <summary>From one cell to another.</summary>
    private static float Smallest(Vector2[][] lines, Func<Vector2, float> side) =>
        lines
            .SelectMany(line => line.Skip(1).Zip(line, (to, from) => Math.Abs(side(to) - side(from))))
            .Where(step => step > 1)
            .DefaultIfEmpty(1)
            .Min();

    private static int Whole(float number) => (int)MathF.Round(number);

    private static int Sign(float way) => Math.Abs(way) < 1 ? 0 : Math.Sign(way);
}
