using SkiaSharp;

namespace Baker.Art;

/// <summary>The edge of a board that is no rectangle, in units from the board's middle: its cabinet and its ground follow it.</summary>
internal sealed class Outline(SKPath path, SKSize board)
{
    private const string Columns = "columns";

    /// <returns>Null for a rectangle.</returns>
    public static Outline? Of(Theme theme) =>
        theme.Cabinet.Outline switch
        {
            null => null,
            Columns => new(AroundColumns(theme), theme.BoardSize),
            var name when Enum.TryParse<Contour>(name, ignoreCase: true, out var contour) => new(
                // its corners are as large as a cell
                contour.Round(Whole(theme.BoardSize), theme.Board[2]),
                theme.BoardSize
            ),
            var commands => new(Drawing.ReadPath(commands), theme.BoardSize),
        };

    /// <param name="reach">How far outside the board's edge.</param>
    public SKPath Grow(float reach)
    {
        if (reach <= 0)
            return new(path);
        using var edge = Trace(path, 2 * reach);
        return path.Op(edge, SKPathOp.Union);
    }

    /// <summary>A band of even width along a line.</summary>
    public static SKPath Trace(SKPath line, float width)
    {
        using var pen = new SKPaint
        {
            IsStroke = true,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return pen.GetFillPath(line);
    }

    /// <summary>Even places round the board, about a step apart.</summary>
    public IEnumerable<SKPoint> Along(float reach, float step)
    {
        using var edge = Grow(reach);
        using var way = new SKPathMeasure(edge);
        var count = Math.Max(3, (int)MathF.Round(way.Length / step));
        return [.. Enumerable.Range(0, count).Select(i => way.GetPosition(way.Length * (i + 0.5f) / count))];
    }

    /// <summary>The point that lies farthest out on the way to one of the board's corners; the left ones mirror the right ones.</summary>
    /// <param name="side">-1 or 1, as <paramref name="down"/>.</param>
    public SKPoint Corner(int side, int down)
    {
        var corner = Along(0, 4).MaxBy(point => point.X / board.Width + point.Y * down / board.Height);
        return new(corner.X * side, corner.Y);
    }

    /// <summary>Shows only what lies on the board.</summary>
    public ClipLayer Clip(Layer[] layers)
    {
        using var square = new SKPath(path);
        square.Transform(SKMatrix.CreateScaleTranslation(100 / board.Width, 100 / board.Height, 50, 50));
        return new() { Path = square.ToSvgPathData(), Layers = layers };
    }

    /// <summary>The half of the largest rectangle, with the board's proportions, that lies within the outline.</summary>
    public SKSize Inside()
    {
        var points = Along(0, 4).ToArray();
        var share = points.Min(point => Math.Max(MathF.Abs(point.X) / board.Width, MathF.Abs(point.Y) / board.Height));
        return new(board.Width * share, board.Height * share);
    }

    private static SKRect Whole(SKSize size) =>
        SKRect.Create(-size.Width / 2, -size.Height / 2, size.Width, size.Height);

    private static SKPath AroundColumns(Theme theme)
    {
        var (left, width, height) = (-theme.BoardSize.Width / 2, theme.Board[2], theme.Board[3]);
        var columns = new SKPath();
        foreach (var (i, open) in theme.Cabinet.Open.Index())
        {
            using var column = new SKPathBuilder();
            column.AddRect(SKRect.Create(left + i * width, -open * height / 2, width, open * height));
            using var box = column.Detach();
            using var before = columns;
            columns = before.Op(box, SKPathOp.Union);
        }
        return columns;
    }
}
