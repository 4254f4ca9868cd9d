namespace Baker.Art;

/// <summary>Reliefs that cabinets and interiors are put together from, each placed by its middle.</summary>
internal static class Pieces
{
    /// <summary>Left and right, or above and below.</summary>
    public static readonly int[] Sides = [-1, 1];

    public static Layer Bar(
        float x,
        float y,
        float width,
        float height,
        Material material,
        float radius = 3,
        float shadow = 4,
        float turn = 0
    ) =>
        new BoxLayer
        {
            At = [x, y],
            Size = [width, height],
            Radius = radius,
            Material = material,
            Bevel = Math.Min(Math.Min(width, height) / 2, Math.Max(radius, 4)),
            Shadow = shadow,
            Turn = turn,
        };

    /// <summary>A bar that is round across its narrow side.</summary>
    public static Layer Pole(float x, float y, float width, float height, Material material) =>
        new BoxLayer
        {
            At = [x, y],
            Size = [width, height],
            Radius = 5,
            Material = material,
            Bevel = Math.Min(width, height) / 2,
            Shadow = 6,
        };

    /// <param name="setting">The metal round it.</param>
    public static Layer Jewel(float x, float y, float radius, Material gem, Material? setting = null) =>
        new BoxLayer
        {
            At = [x, y],
            Size = [2 * radius, 2 * radius],
            Contour = Contour.Oval,
            Material = gem,
            Bevel = radius,
            Light = gem.Light - 0.06f,
            Rims = setting == null ? [] : [new(setting, Math.Clamp(radius * 0.35f, 2, 7))],
            Shadow = Math.Min(3, radius / 3),
        };

    /// <param name="material">What a silhouette is made of; a picture keeps its colours.</param>
    public static Layer Ornament(
        string icon,
        float x,
        float y,
        float size,
        Material? material,
        bool mirrored = false,
        float turn = 0
    ) =>
        new IconLayer
        {
            Icon = icon,
            At = [x, y],
            Size = [size, size],
            Material = Icons.IsSilhouette(icon) ? material : null,
            Mirrored = mirrored,
            Turn = turn,
            Shadow = Math.Min(5, size / 12),
        };

    /// <summary>A fluted shaft between a capital and a foot.</summary>
    public static IEnumerable<Layer> Column(
        float x,
        float top,
        float bottom,
        float width,
        Material stone,
        Material metal
    )
    {
        var (middle, height) = ((top + bottom) / 2, bottom - top);
        yield return Pole(x, middle, width, height, stone);
        foreach (var flute in (float[])[-0.36f, -0.2f, 0, 0.2f, 0.36f])
        {
            yield return new BoxLayer
            {
                At = [x + flute * width, middle],
                Size = [width * (0.11f - 0.14f * MathF.Abs(flute)), height - width * 1.3f],
                Fill = new(stone.Tone(0.05f, 0.3f + flute * 0.3f)),
            };
        }
        foreach (var (end, inwards) in new[] { (top, 1), (bottom, -1) })
        {
            yield return Bar(
                x,
                end + inwards * width * 0.46f,
                width * 1.08f,
                width * 0.13f,
                metal,
                radius: 9,
                shadow: 2
            );
            yield return Bar(
                x,
                end + inwards * width * 0.3f,
                width * 1.22f,
                width * 0.22f,
                stone,
                radius: 9,
                shadow: 2
            );
            yield return Bar(x, end + inwards * width * 0.1f, width * 1.42f, width * 0.22f, stone);
        }
        foreach (var side in Sides)
            yield return Jewel(x + side * width * 0.56f, top + width * 0.34f, width * 0.11f, stone, metal);
    }

    /// <param name="path">Commands as in SVG, in units from the sprite's middle.</param>
    public static Layer Carved(FormattableString path, Material material, float bevel, Rim[]? rims = null) =>
        new PathLayer(Drawing.ReadPath(FormattableString.Invariant(path)))
        {
            Material = material,
            Bevel = bevel,
            Rims = rims ?? [],
            Shadow = 5,
        };
}
