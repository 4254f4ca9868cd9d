using System.Numerics;
using Engine;

namespace Game49;

/// <summary>The river of fire on which the pearls roll: from the left, round the nest of the golden egg, and away to the right.</summary>
public static class Track
{
    /// <summary>Pearls that go beyond it are gone.</summary>
    public const float End = 34;

    /// <summary>The places under the talons.</summary>
    public static readonly int[] Talons = [3, 8, 18, 23];

    /// <summary>From one pearl to the next.</summary>
    private const float Step = 64;

    /// <summary>The place in the middle, under the nest.</summary>
    private const int Middle = 13;

    /// <summary>The river's right half.</summary>
    private static readonly Vector2[] Bed =
    [
        new(0, -166),
        new(98, -150),
        new(178, -86),
        new(208, 8),
        new(288, 92),
        new(400, 122),
        new(520, 108),
        new(660, 66),
        new(900, 40),
        new(1300, 40),
    ];

    /// <summary>Across the river.</summary>
    private static readonly (float Left, Color Color)[] Fire =
    [
        (-62, Color.FromHex("#00000000")),
        (-48, Color.FromHex("#000000a0")),
        (-46, Color.FromHex("#5a2c04")),
        (-43, Color.FromHex("#fff0a0")),
        (-39, Color.FromHex("#c9820f")),
        (-36, Color.FromHex("#3a1402")),
        (-34, Color.FromHex("#4a0408")),
        (-27, Color.FromHex("#c01c08")),
        (-12, Color.FromHex("#ff7a18")),
        (0, Color.FromHex("#ffe880")),
        (12, Color.FromHex("#ff7a18")),
        (27, Color.FromHex("#c01c08")),
        (34, Color.FromHex("#4a0408")),
        (36, Color.FromHex("#3a1402")),
        (39, Color.FromHex("#ffe080")),
        (43, Color.FromHex("#f7c53a")),
        (46, Color.FromHex("#7a3c05")),
        (48, Color.FromHex("#00000060")),
        (54, Color.FromHex("#00000000")),
    ];

    private static readonly (Vector2 Place, float Way)[] Points = [.. Measure()];

    /// <summary>Where a pearl is.</summary>
    /// <param name="position">Counted in pearls from the river's source.</param>
    public static Vector2 At(float position)
    {
        var way = Math.Abs(position - Middle) * Step;
        var next = Math.Clamp(Array.FindIndex(Points, point => point.Way > way), 1, Points.Length - 1);
        var ((from, start), (to, end)) = (Points[next - 1], Points[next]);
        var place = Vector2.Lerp(from, to, (way - start) / (end - start));
        return position < Middle ? place with { X = -place.X } : place;
    }

    /// <summary>Fire between two golden banks.</summary>
    public static void Draw(Node stage)
    {
        Vector2[] way = [.. Enumerable.Range(-24, 190).Select(quarter => At(quarter / 4f))];
        stage.AddNode("River").Add<MeshWidget>().AddBand(way, fades: false, Fire);
    }

    /// <summary>Points on a smooth curve through the bed, with the way to each.</summary>
    private static IEnumerable<(Vector2 Place, float Way)> Measure()
    {
        var (last, way) = (Bed[0], 0f);
        for (var i = 0; i < Bed.Length - 1; i++)
        {
            // before the middle the bed goes on as its mirror image
            var before = i == 0 ? Bed[1] with { X = -Bed[1].X } : Bed[i - 1];
            var after = Bed[Math.Min(i + 2, Bed.Length - 1)];
            for (var t = 0f; t < 1; t += 0.05f)
            {
                var place = Curve(before, Bed[i], Bed[i + 1], after, t);
                way += Vector2.Distance(last, place);
                yield return (last = place, way);
            }
        }
    }

    private static Vector2 Curve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
