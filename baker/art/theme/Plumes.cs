using SkiaSharp;

namespace Baker.Art;

/// <summary>What a great win's further wings are made of.</summary>
internal enum Plume
{
    Feather,
    Leaf,
    Petal,
    Flame,
    Crystal,
    Blade,
}

/// <summary>A wing for the right side, of shapes that spread from its lower left corner.</summary>
internal static class Plumes
{
    private const int Count = 6;

    /// <param name="turn">Degrees from the upright to the first.</param>
    /// <param name="spread">Degrees from the first to the last.</param>
    public static IEnumerable<ShapeLayer> Fan(Plume plume, Material metal, float light, float turn, float spread) =>
        // the lowest lies behind all others
        Enumerable
            .Range(0, Count)
            .Reverse()
            .Select(i => new ShapeLayer
            {
                Path = Spread(Outline(plume), turn + spread * i / (Count - 1), 1 - 0.085f * i),
                Material = metal,
                Light = light,
                Bevel = plume is Plume.Leaf or Plume.Crystal ? 30 : 16,
                Chisel = plume is Plume.Leaf or Plume.Crystal or Plume.Blade,
                Rims = [new(metal, 3, Light: 0.86f), new(metal, 3, Light: 0.14f)],
                Shadow = 8,
            });

    /// <summary>Of one that lies on its side and points to the right.</summary>
    private static string Outline(Plume plume) =>
        plume switch
        {
            Plume.Leaf => "M0 0C29-20 69-14 98 0C69 12 29 14 0 0Z",
            Plume.Petal => "M0 0C34-9 57-28 86 0C60 17 34 9 0 0Z",
            Plume.Flame => "M0 0C17-17 48-15 60-3C69 3 79-5 86-19C88 3 69 14 50 9C34 5 17 9 0 0Z",
            Plume.Crystal => "M0-5L76-11L98-2L82 9L0 5Z",
            _ => "M0-5L29-8L98 0L29 8L0 5Z",
        };

    private static string Spread(string outline, float degrees, float size)
    {
        using var path = Drawing.ReadPath(outline);
        path.Transform(SKMatrix.CreateRotationDegrees(degrees - 90).PreConcat(SKMatrix.CreateScale(size, size)));
        path.Transform(SKMatrix.CreateTranslation(2, 88));
        return path.ToSvgPathData();
    }
}
