using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Baker.Art;

/// <summary>
/// A number for each pixel of a picture, row by row: how much is covered, how far the edge is, how high. The numbers lie in
/// a lent array, which holds anything at first: each picture takes a dozen large ones, and the collector would stop all
/// cores for new ones again and again.
/// </summary>
internal sealed class Field(int width, int height) : IDisposable
{
    private const float Far = 1e12f;

    /// <summary>Up to here it is quicker to look at every pixel nearby.</summary>
    private const int Near = 24;

    private readonly float[] lent = ArrayPool<float>.Shared.Rent(width * height);

    public Span<float> Values => lent.AsSpan(0, width * height);

    public void Dispose() => ArrayPool<float>.Shared.Return(lent);

    public Field Map(Func<float, float> change)
    {
        var changed = new Field(width, height);
        var before = Values;
        var after = changed.Values;
        for (var i = 0; i < before.Length; i++)
            after[i] = change(before[i]);
        return changed;
    }

    /// <summary>Of a shape's cover: pixels from its edge, above 0 inside it. Partly covered pixels place the edge.</summary>
    /// <param name="outside">Without it, all that lies outside counts as just beside the edge, in half the time.</param>
    /// <param name="within">What lies farther from the edge may come out farther still.</param>
    public Field Depths(bool outside, float within)
    {
        var inside = Map(cover => cover > 0.5f ? (cover > 0.98f ? Far : Square(cover - 0.5f)) : 0);
        inside.Spread(within);
        using var beyond = Map(cover => cover < 0.5f ? Square(0.5f - cover) : 0);
        var depths = inside.Values;
        var ways = beyond.Values;
        if (outside)
        {
            // what is faint and touches nothing belongs to a soft shadow
            for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                if (!IsCovered(x, y) && !Touches(x, y))
                    ways[y * width + x] = Far;
            }
            beyond.Spread(within);
        }
        for (var i = 0; i < depths.Length; i++)
            depths[i] = MathF.Sqrt(depths[i]) - MathF.Sqrt(ways[i]);
        // the second time it finds the way back by slopes that are nearly straight
        for (var pass = 0; pass < 2; pass++)
            Straighten(inside, within);
        return inside;
    }

    /// <summary>Averages over a square, twice.</summary>
    /// <param name="radius">A few pixels: the time grows with it.</param>
    public void Soften(int radius)
    {
        using var sums = new Field(width, height);
        // clear on both sides, so that a pixel at the edge has as many neighbours as any other
        var line = new float[width + 2 * radius];
        var shares = Enumerable.Range(0, width).Select(x => Share(x, width)).ToArray();
        for (var pass = 0; pass < 2; pass++)
        {
            for (var y = 0; y < height; y++)
            {
                var sum = sums.Row(y);
                sum.Clear();
                for (var near = Math.Max(y - radius, 0); near < Math.Min(y + radius + 1, height); near++)
                    Add(sum, Row(near));
            }
            for (var y = 0; y < height; y++)
            {
                var row = Row(y);
                row.Clear();
                sums.Row(y).CopyTo(line.AsSpan(radius));
                for (var shift = 0; shift <= 2 * radius; shift++)
                    Add(row, line.AsSpan(shift, width));
                Multiply(row, shares, Share(y, height));
            }
        }

        float Share(int i, int length) => 1f / (Math.Min(i + radius + 1, length) - Math.Max(i - radius, 0));
    }

    /// <summary>
    /// Depths count whole pixels, so a gentle slope would climb in steps. The way back from a pixel leads to where they
    /// have the edge; how much is covered there tells how far away it really is.
    /// </summary>
    private void Straighten(Field depths, float within)
    {
        using var before = new Field(width, height);
        var rough = before.Values;
        var straight = depths.Values;
        straight.CopyTo(rough);
        for (var y = 1; y < height - 1; y++)
        for (var x = 1; x < width - 1; x++)
        {
            var i = y * width + x;
            // what lies deeper is flat
            if (MathF.Abs(rough[i]) > within + 1)
                continue;
            var slope = new Vector2(rough[i + 1] - rough[i - 1], rough[i + width] - rough[i - width]) / 2;
            var steepness = slope.Length();
            // a ridge has no way back
            if (steepness > 0.3f)
                straight[i] += CoverAt(new Vector2(x, y) - slope * (rough[i] / steepness)) - 0.5f;
        }
    }

    /// <summary>Between the four pixels round a point.</summary>
    private float CoverAt(Vector2 point)
    {
        point = Vector2.Clamp(point, Vector2.Zero, new(width - 1.001f, height - 1.001f));
        var (left, top) = ((int)point.X, (int)point.Y);
        var (right, down) = (point.X - left, point.Y - top);
        var covers = Values.Slice(top * width + left, width + 2);
        return float.Lerp(
            float.Lerp(covers[0], covers[1], right),
            float.Lerp(covers[width], covers[width + 1], right),
            down
        );
    }

    private Span<float> Row(int y) => Values.Slice(y * width, width);

    /// <summary>As many at once as the processor takes, then the few that are left over.</summary>
    private static void Add(Span<float> sums, ReadOnlySpan<float> values)
    {
        var together = MemoryMarshal.Cast<float, Vector<float>>(sums);
        var more = MemoryMarshal.Cast<float, Vector<float>>(values);
        for (var i = 0; i < together.Length; i++)
            together[i] += more[i];
        for (var i = together.Length * Vector<float>.Count; i < sums.Length; i++)
            sums[i] += values[i];
    }

    private static void Lower(Span<float> values, ReadOnlySpan<float> to, float plus)
    {
        var together = MemoryMarshal.Cast<float, Vector<float>>(values);
        var others = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < together.Length; i++)
            together[i] = Vector.Min(together[i], others[i] + new Vector<float>(plus));
        for (var i = together.Length * Vector<float>.Count; i < values.Length; i++)
            values[i] = Math.Min(values[i], to[i] + plus);
    }

    private static void Multiply(Span<float> values, ReadOnlySpan<float> by, float all)
    {
        var together = MemoryMarshal.Cast<float, Vector<float>>(values);
        var more = MemoryMarshal.Cast<float, Vector<float>>(by);
        for (var i = 0; i < together.Length; i++)
            together[i] *= more[i] * all;
        for (var i = together.Length * Vector<float>.Count; i < values.Length; i++)
            values[i] *= by[i] * all;
    }

    /// <summary>Whether a pixel beside this one is covered.</summary>
    private bool Touches(int x, int y) =>
        (x > 0 && IsCovered(x - 1, y))
        || (x < width - 1 && IsCovered(x + 1, y))
        || (y > 0 && IsCovered(x, y - 1))
        || (y < height - 1 && IsCovered(x, y + 1));

    private bool IsCovered(int x, int y) => Values[y * width + x] >= 0.5f;

    private static float Square(float value) => value * value;

    /// <summary>Changes every column, then every row, but for lines whose values are all the same.</summary>
    private void EachLine(Action<Span<float>> work)
    {
        // values below each other lie far apart in memory, so columns are taken out and put back a few at a time
        const int together = 16;
        var columns = new float[together * height];
        var values = Values;
        for (var left = 0; left < width; left += together)
        {
            var count = Math.Min(together, width - left);
            for (var y = 0; y < height; y++)
            for (var i = 0; i < count; i++)
                columns[i * height + y] = values[y * width + left + i];
            for (var i = 0; i < count; i++)
                Change(columns.AsSpan(i * height, height));
            for (var y = 0; y < height; y++)
            for (var i = 0; i < count; i++)
                values[y * width + left + i] = columns[i * height + y];
        }
        for (var y = 0; y < height; y++)
            Change(Values.Slice(y * width, width));

        void Change(Span<float> line)
        {
            if (line.ContainsAnyExcept(line[0]))
                work(line);
        }
    }

    /// <summary>Each value becomes the least, over all pixels, of that pixel's value and the square of the way there.</summary>
    /// <param name="within">Pixels farther away may be left out.</param>
    private void Spread(float within)
    {
        if (within > Near)
            SpreadFar();
        else
            SpreadNear((int)MathF.Ceiling(within));
    }

    private void SpreadNear(int reach)
    {
        using var columns = new Field(width, height);
        for (var y = 0; y < height; y++)
        {
            var column = columns.Row(y);
            Row(y).CopyTo(column);
            for (var near = Math.Max(y - reach, 0); near < Math.Min(y + reach + 1, height); near++)
                Lower(column, Row(near), Square(near - y));
        }
        for (var y = 0; y < height; y++)
        {
            var row = Row(y);
            var column = columns.Row(y);
            column.CopyTo(row);
            for (var shift = 1; shift <= Math.Min(reach, width - 1); shift++)
            {
                Lower(row[shift..], column[..^shift], Square(shift));
                Lower(row[..^shift], column[shift..], Square(shift));
            }
        }
    }

    /// <summary>
    /// The exact distance transform of Felzenszwalb and Huttenlocher: along a line, the least values are the lower outline
    /// of a row of parabolas.
    /// </summary>
    private void SpreadFar()
    {
        var longest = Math.Max(width, height);
        var (line, lowest, from) = (new double[longest], new int[longest], new double[longest + 1]);
        EachLine(values =>
        {
            for (var i = 0; i < values.Length; i++)
                line[i] = values[i];
            var last = -1;
            for (var i = 0; i < values.Length; i++)
            {
                // a far pixel is nobody's nearest, nor is one between clear ones: they are most of a line
                if (values[i] >= Far || values.Slice(Math.Max(i - 1, 0), Math.Min(3, values.Length - i)) is [0, 0, 0])
                    continue;
                var crossing = double.NegativeInfinity;
                while (last >= 0)
                {
                    var other = lowest[last];
                    crossing = (line[i] - line[other] + i * i - other * other) / (2 * (i - other));
                    if (crossing > from[last])
                        break;
                    last--;
                }
                last++;
                (lowest[last], from[last], from[last + 1]) = (i, crossing, double.PositiveInfinity);
            }
            for (int i = 0, k = 0; i < values.Length; i++)
            {
                while (from[k + 1] < i)
                    k++;
                if (values[i] > 0)
                    values[i] = (float)line[lowest[k]] + Square(i - lowest[k]);
            }
        });
    }
}
