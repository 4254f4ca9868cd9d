using SkiaSharp;
using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>
/// Builds the cabinet round a board. A game's bars leave some 34 units above and below it, so what is large stands at the sides.
/// </summary>
internal sealed class Frame(Theme theme)
{
    /// <summary>The room on each side of the board.</summary>
    private const float Margin = 90;

    /// <summary>How far ornaments may reach over the board.</summary>
    private const float Overlap = 36;

    private readonly Cabinet cabinet = theme.Cabinet;
    private readonly Material metal = theme.Metal;
    private readonly Material stone = theme.Stone;
    private readonly Material gem = theme.Gem;

    /// <summary>The board's right and lower edge, from its middle.</summary>
    private readonly float right = theme.BoardSize.Width / 2;
    private readonly float bottom = theme.BoardSize.Height / 2;

    private readonly Outline? outline = Outline.Of(theme);
    private readonly SKPath? body = theme.Cabinet.Body is { } commands ? Drawing.ReadPath(commands) : null;

    private readonly Random dice = new(5);

    /// <summary>What the scene draws: it leaves out the middle, where no part of the frame lies.</summary>
    private float[] Border
    {
        get
        {
            var free = outline?.Inside() ?? new(right, bottom);
            var (wide, high) = (right + Margin, bottom + Margin);
            var (x, y) = (
                Math.Min(wide - free.Width + Overlap, wide - 1),
                Math.Min(high - free.Height + Overlap, high - 1)
            );
            return [x, y, x, y];
        }
    }

    /// <summary>What isn't one band can't follow a board's outline.</summary>
    private Build Build =>
        outline != null && cabinet.Build is Build.Temple or Build.Pagoda or Build.Timber or Build.Blocks or Build.Scroll
            ? Build.Rails
            : cabinet.Build;

    public SpriteRecipe Draw(string name) =>
        new()
        {
            Name = name,
            Size = [2 * (right + Margin), 2 * (bottom + Margin)],
            Slice = Build == Build.None ? [] : Border,
            Scale = 1.5f,
            Layers =
            [
                .. Build switch
                {
                    Build.Temple => Temple(),
                    Build.Pagoda => Pagoda(),
                    Build.Machine => Machine(),
                    Build.Timber => Timber(),
                    Build.Blocks => Blocks(),
                    Build.Neon => Neon(),
                    Build.Scroll => Scroll(),
                    Build.Wreath => Wreath(),
                    Build.Jewels => Jewels(),
                    Build.None => [],
                    _ => Rails(),
                },
                .. Corners(),
            ],
        };

    private IEnumerable<Layer> Rails() =>
        [
            Band(29, 29, stone, bevel: 5),
            Rail(6, 7),
            Rail(31, 6, outside: true),
            .. UpTheSides(15, 52).Select(at => Stud(at, 19)),
        ];

    private IEnumerable<Layer> Temple()
    {
        var (eaves, wide) = (-bottom - 26, right + 74);
        return
        [
            Rail(5, 7),
            Carved($"M{-wide} {eaves}L0 {eaves - 52}L{wide} {eaves}Z", stone, 5, [new(metal, 4)]),
            .. Sides.SelectMany(side => Column(side * (right + 31), -bottom - 4, bottom + 6, 52, stone, metal)),
            Bar(0, -bottom - 16, 2 * wide, 26, stone),
            .. Along(wide - 16, 30).Select(x => Stud(new(x, -bottom - 16), 19)),
            Bar(0, eaves - 3, 2 * wide + 14, 7, metal),
            Bar(0, bottom + 27, 2 * wide + 16, 16, stone),
            Bar(0, bottom + 12, 2 * wide, 16, stone),
        ];
    }

    private IEnumerable<Layer> Pagoda()
    {
        var (eaves, tip) = (-bottom - 14, right + 82);
        return
        [
            Rail(5, 7),
            .. Sides.Select(side => Pole(side * (right + 23), 4, 38, 2 * bottom + 40, stone)),
            .. UpTheSides(23, 92).Select(at => Stud(at, 28)),
            Bar(0, bottom + 17, 2 * right + 60, 24, stone),
            .. Along(right - 30, 60).Select(x => Stud(new(x, bottom + 17), 17)),
            .. Sides.Select(side => Bar(side * (right + 23), bottom + 4, 46, 12, metal, radius: 6)),
            .. Sides.Select(side => Bar(side * (right + 23), bottom + 20, 58, 24, stone, radius: 5)),
            .. Sides.Select(side => Bar(side * (right + 23), bottom + 31, 64, 8, metal, radius: 4)),
            .. Sides.Select(side => Bar(side * (right + 23), -bottom + 18, 46, 12, metal, radius: 6)),
            Bar(0, -bottom - 9, 2 * right + 110, 18, stone),
            Carved(
                $"M{-tip} {eaves - 42}Q{-tip + 14} {eaves} {-right + 10} {eaves}H{right - 10}Q{tip - 14} {eaves} {tip} {eaves - 42}Q{right + 10} {eaves - 14} {right - 36} {eaves - 44}H{-right + 36}Q{-right - 10} {eaves - 14} {-tip} {eaves - 42}Z",
                gem with
                {
                    Finish = Finish.Lacquer,
                },
                8,
                [new(metal, 4)]
            ),
            .. Along(right - 34, 21)
                .Select(x => Bar(x, eaves - 21, 10, 42, gem, radius: 5, shadow: 3, turn: -x / right * 22)),
            .. Along(right - 26, 21.4f).Select(x => Jewel(x, eaves, 6, metal)),
            Bar(0, eaves - 44, 2 * right - 60, 10, metal, radius: 5),
        ];
    }

    private IEnumerable<Layer> Machine()
    {
        var lever = right + 72;
        return
        [
            .. outline != null || body != null
                ? []
                : new[]
                {
                    Pole(lever, -30, 10, 170, metal),
                    Bar(lever - 10, 60, 40, 64, metal, radius: 14),
                    Jewel(lever, -118, 16, gem),
                },
            Band(48, 34, stone, bevel: 14, rim: 5),
            Rail(8, 10),
            .. Round(28, 21, 40).SelectMany(Bulb),
        ];
    }

    private IEnumerable<Layer> Timber() =>
        [
            .. Sides.Select(side => Pole(side * (right + 45), 0, 20, 2 * bottom + 40, stone)),
            .. Sides.Select(side => Pole(side * (right + 17), 0, 36, 2 * bottom + 104, stone)),
            .. UpTheSides(17, 96)
                .Select(at => cabinet.Stud == null ? Bar(at.X, at.Y, 40, 7, stone, radius: 4) : Stud(at, 27)),
            .. Sides.Select(side => Pole(0, side * (bottom + 15), 2 * right + 150, 32, stone)),
            .. from at in AtCorners(17, 15)
            from turn in (float[])[45, -45]
            from strand in (float[])[-8, 0, 8]
            select Bar(at.X + strand, at.Y, 52, 7, metal, radius: 4, shadow: 2, turn),
        ];

    private IEnumerable<Layer> Blocks()
    {
        Layer Block(float x, float y, float width, float height) =>
            new BoxLayer
            {
                At = [x, y],
                Size = [width, height],
                Contour = Contour.Octagon,
                Radius = Roll(3, 8),
                Turn = Roll(-1.5f, 1.5f),
                Material = stone,
                Chisel = true,
                Bevel = 6,
                Light = stone.Light + Roll(-0.1f, 0.08f),
                Shadow = 4,
            };
        var (rows, columns) = (Along(bottom - 22, 46), Along(right - 34, 72));
        return
        [
            Band(24, 24, "ink", bevel: 2),
            .. from side in Sides
            from x in columns
            select Block(x, side * (bottom + 17), columns[1] - columns[0] - 1, 31),
            .. from side in Sides
            from row in rows.Index()
            let width = row.Index % 2 == 0 ? 42 : 62
            select Block(side * (right + 2 + width / 2f), row.Item, width, rows[1] - rows[0] - 1),
            .. from side in Sides
            from y in rows.Where((_, row) => row % 2 == 1 && cabinet.Stud != null)
            select Stud(new(side * (right + 33), y), 30),
            .. AtCorners(34, 21).Select(at => Block(at.X, at.Y, 72, 44)),
            Rail(4, 5),
        ];
    }

    private IEnumerable<Layer> Neon()
    {
        IEnumerable<Layer> Tube(float reach, Material colour, bool outside) =>
            new[] { (Width: 16f, Blur: 9f, Light: 0.45f), (6, 0, 0.6f), (2.5f, 0, 0.95f) }.Select(line => new PathLayer(
                Outline.Trace(Edge(reach, outside), line.Width)
            )
            {
                Colour = colour.Tone(line.Light),
                Blur = line.Blur,
            });
        return
        [
            Band(33, 33, stone, bevel: 4, rim: 2),
            .. Tube(5, metal, outside: false),
            .. Tube(24, gem, outside: true),
            .. UpTheSides(54, 70).Where(_ => cabinet.Stud != null).Select(at => Stud(at, 30)),
        ];
    }

    private IEnumerable<Layer> Scroll() =>
        [
            Band(30, 28, stone, bevel: 2),
            Rail(4, 4),
            .. Sides.Select(side => Bar(0, side * (bottom + 27), 2 * right + 40, 4, metal, shadow: 1)),
            .. from side in Sides from x in Along(right - 14, 38) select Stud(new(x, side * (bottom + 15)), 18),
            .. Sides.Select(side => Pole(side * (right + 42), 0, 16, 2 * bottom + 96, metal)),
            .. Sides.Select(side => Pole(side * (right + 42), 0, 44, 2 * bottom + 60, stone)),
            .. AtCorners(42, 30).Select(at => Bar(at.X, at.Y, 54, 12, metal, radius: 6)),
            .. AtCorners(42, 52).Select(at => Jewel(at.X, at.Y, 13, gem, metal)),
        ];

    private IEnumerable<Layer> Wreath()
    {
        var leaf = cabinet.Stud ?? "g:oak-leaf";
        return
        [
            Band(20, 20, stone, bevel: 10),
            .. UpTheSides(42, 30)
                .Select(at => Ornament(leaf, at.X + Roll(-8, 8), at.Y, Roll(44, 64), stone, turn: Roll(0, 360))),
            .. Round(22, 20, 25)
                .Select(at =>
                    Ornament(leaf, at.X, at.Y, Roll(36, 50), dice.Next(4) == 0 ? metal : stone, turn: Roll(0, 360))
                ),
            Rail(5, 6),
            .. Round(22, 19, 88).Select(at => Jewel(at.X + Roll(-5, 5), at.Y + Roll(-5, 5), Roll(5, 8), gem)),
        ];
    }

    private IEnumerable<Layer> Jewels() =>
        [
            Band(33, 31, metal, bevel: 6),
            Rail(4, 5),
            .. Round(18, 17, 29)
                .Select(
                    (at, i) =>
                        i % 2 == 1
                            ? Stud(at, 18, "pearl")
                            : new GemLayer
                            {
                                At = [at.X, at.Y],
                                Size = [22, 22],
                                Cut = i % 4 == 0 ? GemCut.Hexagon : GemCut.Round,
                                Gem = i % 4 == 0 ? gem : stone,
                                Rims = [new(metal, 2, Light: 0.25f)],
                            }
                ),
            .. Sides.Select(side => Jewel(side * (right + 26), 0, 17, gem, metal)),
        ];

    private IEnumerable<Layer> Corners()
    {
        if (cabinet.Corner is not { } corner || Build == Build.None)
            yield break;
        foreach (var at in AtCorners(16, 10))
        {
            yield return Ornament(corner, at.X, at.Y, 76, metal, mirrored: at.X > 0);
            if (Icons.IsSilhouette(corner) && Build is Build.Rails or Build.Jewels)
                yield return Jewel(at.X, at.Y, 8, gem, metal);
        }
    }

    /// <summary>All that lies between the board and the cabinet's contour.</summary>
    private PathLayer Band(float wide, float high, Material material, float bevel, float rim = 0)
    {
        var hole = new SKRect(-right, -bottom, right, bottom);
        using var outer =
            body != null ? new(body)
            : outline != null ? outline.Grow(high)
            : cabinet.Contour.Round(SKRect.Inflate(hole, wide, high), Math.Max(wide, high));
        using var inner = outline?.Grow(rim) ?? Contour.Rounded.Round(hole.Shrink(-rim), 4);
        return new(outer.Op(inner, SKPathOp.Difference))
        {
            Material = material,
            Bevel = bevel,
            Rims = rim > 0 ? [new(metal, rim)] : [],
            Shadow = 9,
        };
    }

    /// <param name="reach">From the board to the rail's outer edge.</param>
    /// <param name="outside">It runs along the cabinet's own edge.</param>
    private PathLayer Rail(float reach, float width, bool outside = false) =>
        new(Outline.Trace(Edge(reach - width / 2, outside), width))
        {
            Material = metal,
            Bevel = Math.Min(width / 2, 6),
            Shadow = 2,
        };

    private SKPath Edge(float reach, bool outside)
    {
        if (outside && body != null)
            return new(body);
        var box = new SKRect(-right - reach, -bottom - reach, right + reach, bottom + reach);
        return outline?.Grow(reach) ?? (outside ? cabinet.Contour : Contour.Rounded).Round(box, reach + 2);
    }

    private Layer Stud(SKPoint at, float size, Material? material = null) =>
        cabinet.Stud is { } stud
            ? Ornament(stud, at.X, at.Y, size, material ?? metal)
            : Jewel(at.X, at.Y, size * 0.28f, material ?? metal);

    private IEnumerable<Layer> Bulb(SKPoint at) =>
        [
            new GlowLayer
            {
                At = [at.X, at.Y],
                Size = [46, 46],
                Fill = "#ffe08a",
            },
            cabinet.Stud == null ? Jewel(at.X, at.Y, 6.5f, "lacquer #ffe890", metal) : Stud(at, 20),
            new GlowLayer
            {
                At = [at.X, at.Y],
                Size = [16, 16],
                Focus = 1,
            },
        ];

    /// <summary>Even places from one end to the other, about a step apart.</summary>
    private static float[] Along(float end, float step)
    {
        var gaps = Math.Max(1, (int)MathF.Round(2 * end / step));
        return [.. Enumerable.Range(0, gaps + 1).Select(i => end * (2f * i / gaps - 1))];
    }

    private IEnumerable<SKPoint> UpTheSides(float reach, float step) =>
        outline?.Along(reach, step).Where(at => MathF.Abs(at.Y) < bottom)
        ?? Sides.SelectMany(side =>
            Along(bottom - step * 0.9f, step).Select(y => new SKPoint(side * (right + reach), y))
        );

    private IEnumerable<SKPoint> AtCorners(float wide, float high) =>
        from x in Sides
        from y in Sides
        let corner = outline?.Corner(x, y) ?? new(x * right, y * bottom)
        select new SKPoint(corner.X + x * wide, corner.Y + y * high);

    private IEnumerable<SKPoint> Round(float wide, float high, float step) =>
        outline?.Along(high, step)
        ?? Sides.SelectMany(side =>
            Along(right - 6, step)
                .Select(x => new SKPoint(x, side * (bottom + high)))
                .Concat(Along(bottom - 8, step).Select(y => new SKPoint(side * (right + wide), y)))
        );

    private float Roll(float from, float to) => float.Lerp(from, to, dice.NextSingle());
}
