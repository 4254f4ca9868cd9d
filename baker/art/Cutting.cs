/*
 * Models a cut stone as planes that fall outwards from its middle. The constructor samples the
 * cut's outline through Edge, then sets facets at even turns round it, with Of pushing each plane
 * out until it fits that outline. Lowest answers which plane forms the surface at a place: the
 * lowest one there, or the flat table where no plane lies below it. Turns start at the top and go
 * clockwise, with y growing downwards.
 */
using System.Numerics;

namespace Baker.Art;

/// <summary>The outline of a cut stone.</summary>
internal enum GemCut
{
    Round,
    Oval,
    Cushion,
    Pear,
    Trillion,
    Hexagon,

    /// <summary>An oblong with steps instead of a star.</summary>
    Emerald,
}

/// <summary>A plane that falls outwards.</summary>
/// <param name="Reach">Where it meets the girdle.</param>
internal readonly record struct Facet(Vector2 Outwards, float Reach, float Slope)
{
    /// <summary>
    /// The sideways part of the plane's upward normal, whose height part is 1: a steeper slope
    /// leans further outwards.
    /// </summary>
    public Vector2 Tilt => Outwards * Slope;
}

/// <summary>The facets of a cut, in a square from -1 to 1.</summary>
internal sealed class Cutting
{
    private const float Table = 0.3f;

    private readonly Vector2[] outline;

    public Cutting(GemCut cut)
    {
        // Has to come before the facets, because Of measures against it.
        outline = [.. Enumerable.Range(0, 96).Select(i => Edge(cut, i * MathF.Tau / 96))];
        var sides = cut is GemCut.Hexagon or GemCut.Trillion ? 6 : 8;
        var step = MathF.Tau / sides;
        List<Facet> crown = [];
        List<Facet> pavilion = [];
        for (var i = 0; i < sides; i++)
        {
            var turn = i * step;
            if (cut == GemCut.Emerald)
            {
                // Lower planes are steeper and further in, so each takes over from the next as a
                // step. With an extent of 1, the first rules from the rim to 0.76, the second to
                // 0.72 and the third to the table at about 0.59.
                crown.AddRange([Of(turn, 1, 0.95f), Of(turn, 1.14f, 0.6f), Of(turn, 1.42f, 0.36f)]);
                pavilion.AddRange([Of(turn, 1, 0.9f), Of(turn, 1.1f, 0.68f), Of(turn, 1.3f, 0.5f)]);
                continue;
            }
            // Four planes a side, 32 with eight sides: a main one, a flatter one halfway to the
            // next, and two steep ones by the girdle.
            crown.AddRange([
                Of(turn, 1, 0.7f),
                Of(turn + step / 2, 1.226f, 0.4375f),
                Of(turn + step / 4, 1, 0.83f),
                Of(turn - step / 4, 1, 0.83f),
            ]);
            pavilion.AddRange([
                Of(turn + step / 2, 1, 0.8f),
                Of(turn + step / 4, 1.02f, 0.86f),
                Of(turn - step / 4, 1.02f, 0.86f),
            ]);
        }
        (Crown, Pavilion) = ([.. crown], [.. pavilion]);
    }

    public Facet[] Crown { get; }

    public Facet[] Pavilion { get; }

    /// <returns>-1 for the flat table on top.</returns>
    public static (int Facet, float Height) Lowest(Facet[] facets, Vector2 place)
    {
        var (lowest, height) = (-1, Table);
        for (var i = 0; i < facets.Length; i++)
        {
            // Height above the girdle, negative beyond it. On a round cut, the first crown facet
            // gives (1 - 0.8) * 0.7 = 0.14 at (0, -0.8) and wins; in the middle it gives 0.7, and
            // the table at 0.3 lies lower.
            var own = (facets[i].Reach - Vector2.Dot(place, facets[i].Outwards)) * facets[i].Slope;
            if (own < height)
                (lowest, height) = (i, own);
        }
        return (lowest, height);
    }

    private Facet Of(float turn, float reach, float slope)
    {
        Vector2 outwards = new(MathF.Sin(turn), -MathF.Cos(turn));
        // The furthest outline point in this direction sets the distance, so reach 1 touches the
        // outline whatever the cut, and larger values start outside it.
        return new(outwards, reach * outline.Max(point => Vector2.Dot(point, outwards)), slope);
    }

    private static Vector2 Edge(GemCut cut, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        // The pear's width falls to 0 at turn 0, which makes its tip. The trillion reaches 1.05 at
        // three corners and 0.75 between them; moved down by 0.08 it spans -0.97 to 0.83 along the
        // middle.
        return cut switch
        {
            GemCut.Oval => new(sin * 0.8f, -cos),
            GemCut.Cushion => new Vector2(sin, -cos) * 0.94f / Squared(sin, cos, 3.4f),
            GemCut.Emerald => new Vector2(sin * 0.78f, -cos) * 0.98f / Squared(sin, cos, 8),
            GemCut.Pear => new(0.86f * sin * MathF.Pow(MathF.Abs(MathF.Sin(turn / 2)), 0.7f), -cos),
            GemCut.Trillion => new Vector2(sin, -cos) * (0.9f + 0.15f * MathF.Cos(3 * turn)) + new Vector2(0, 0.08f),
            GemCut.Hexagon => new Vector2(sin, -cos) * 0.9f / MathF.Cos(turn % (MathF.PI / 3) - MathF.PI / 6),
            _ => new(sin, -cos),
        };
    }

    /// <summary>1 on a circle; the higher the power, the nearer is what has this length to a square.</summary>
    private static float Squared(float x, float y, float power) =>
        MathF.Pow(MathF.Pow(MathF.Abs(x), power) + MathF.Pow(MathF.Abs(y), power), 1 / power);
}
