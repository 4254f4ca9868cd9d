namespace Baker.Art;

/// <summary>A number for each pixel of a picture, row by row: how much is covered, how far the edge is, how high.</summary>
internal sealed class Field(int width, int height)
{
    private const float Far = 1e12f;

    public int Width => width;

    public int Height => height;

    public float[] Values { get; } = new float[width * height];

    public Field Map(Func<float, float> change)
    {
        var changed = new Field(width, height);
        for (var i = 0; i < Values.Length; i++)
            changed.Values[i] = change(Values[i]);
        return changed;
    }

    /// <summary>Of a shape's cover: pixels from its edge, above 0 inside it. Partly covered pixels place the edge.</summary>
    /// <param name="outside">Without it, all that lies outside counts as just beside the edge, in half the time.</param>
    public Field Depths(bool outside)
    {
        var depths = Map(cover => cover > 0.5f ? (cover > 0.98f ? Far : Square(cover - 0.5f)) : 0);
        depths.Spread();
        var beyond = Map(cover => cover < 0.5f ? Square(0.5f - cover) : 0);
        if (outside)
        {
            // what is faint and touches nothing belongs to a soft shadow
            for (var i = 0; i < Values.Length; i++)
            {
                if (Values[i] < 0.5f && !Touches(i))
                    beyond.Values[i] = Far;
            }
            beyond.Spread();
        }
        for (var i = 0; i < Values.Length; i++)
            depths.Values[i] = MathF.Sqrt(depths.Values[i]) - MathF.Sqrt(beyond.Values[i]);
        return depths;
    }

    /// <summary>Averages over a square, twice; takes the same time for any radius.</summary>
    public void Soften(int radius)
    {
        var sums = new double[Math.Max(width, height) + 1];
        for (var pass = 0; pass < 2; pass++)
        {
            EachLine(values =>
            {
                for (var i = 0; i < values.Length; i++)
                    sums[i + 1] = sums[i] + values[i];
                for (var i = 0; i < values.Length; i++)
                {
                    var (from, to) = (Math.Max(i - radius, 0), Math.Min(i + radius + 1, values.Length));
                    values[i] = (float)(sums[to] - sums[from]) / (to - from);
                }
            });
        }
    }

    /// <summary>Whether a pixel beside this one is covered.</summary>
    private bool Touches(int i) =>
        (i % width > 0 && Values[i - 1] >= 0.5f)
        || (i % width < width - 1 && Values[i + 1] >= 0.5f)
        || (i >= width && Values[i - width] >= 0.5f)
        || (i < Values.Length - width && Values[i + width] >= 0.5f);

    private static float Square(float value) => value * value;

    /// <summary>Changes every column, then every row.</summary>
    /// <param name="work">Leaves a line alone whose values are all the same.</param>
    private void EachLine(Action<Span<float>> work)
    {
        // values below each other lie far apart in memory, so columns are taken out and put back a few at a time
        const int together = 16;
        var columns = new float[together * height];
        for (var left = 0; left < width; left += together)
        {
            var count = Math.Min(together, width - left);
            for (var y = 0; y < height; y++)
            for (var i = 0; i < count; i++)
                columns[i * height + y] = Values[y * width + left + i];
            for (var i = 0; i < count; i++)
                Change(columns.AsSpan(i * height, height));
            for (var y = 0; y < height; y++)
            for (var i = 0; i < count; i++)
                Values[y * width + left + i] = columns[i * height + y];
        }
        for (var y = 0; y < height; y++)
            Change(Values.AsSpan(y * width, width));

        void Change(Span<float> line)
        {
            if (line.ContainsAnyExcept(line[0]))
                work(line);
        }
    }

    /// <summary>
    /// The exact distance transform of Felzenszwalb and Huttenlocher: each value becomes the least, over all pixels, of
    /// that pixel's value and the square of the way there. Along a line that is the lower outline of a row of parabolas.
    /// </summary>
    private void Spread()
    {
        var longest = Math.Max(width, height);
        var (line, lowest, from) = (new double[longest], new int[longest], new double[longest + 1]);
        EachLine(values =>
        {
            for (var i = 0; i < values.Length; i++)
                line[i] = values[i];
            (lowest[0], from[0], from[1]) = (0, double.NegativeInfinity, double.PositiveInfinity);
            for (int i = 1, last = 0; i < values.Length; i++)
            {
                double crossing;
                do
                {
                    var other = lowest[last];
                    crossing = (line[i] - line[other] + i * i - other * other) / (2 * (i - other));
                } while (crossing <= from[last] && --last >= 0);
                last++;
                (lowest[last], from[last], from[last + 1]) = (i, crossing, double.PositiveInfinity);
            }
            for (int i = 0, k = 0; i < values.Length; i++)
            {
                while (from[k + 1] < i)
                    k++;
                values[i] = (float)line[lowest[k]] + Square(i - lowest[k]);
            }
        });
    }
}
