/*
 * Builds the layers of a symbol's plate from back to front: for a special one a blurred shape and
 * slanted glows, then a patterned ground cut to the contour, and the frame's ring on top. Draw
 * settles the contour and the measures shared by these layers, and DrawPattern adds what lies over
 * the ground's colour. Draw is an iterator, so the layers are made only as the caller enumerates
 * them.
 */
namespace Baker.Art;

internal enum Pattern
{
    Rays,
    Rings,
    Lattice,
    /// <summary>
    /// Has no arm of its own in DrawPattern and takes the default one, which adds no layer.
    /// </summary>
    Plain,
}

/// <summary>What a game's higher symbols stand on.</summary>
internal sealed record Plates
{
    public Contour High { get; init; }

    public Contour Special { get; init; } = Contour.Oval;

    public Pattern Pattern { get; init; }

    public IEnumerable<Layer> Draw(Material ground, Material frame, Contour? own, bool special)
    {
        var contour = own ?? (special ? Special : High);
        var inset = special ? 9 : 4;
        var radius = contour switch
        {
            Contour.Rounded => 16,
            Contour.Arch => 44,
            Contour.Hexagon => 28,
            _ => 22,
        };
        if (special)
        {
            // Inset 6 against the ring's 9, so a soft edge looks out around the frame.
            yield return new BoxLayer
            {
                Contour = contour,
                Radius = radius,
                Inset = 6,
                Fill = ground.Tones(0.58f),
                Blur = 3,
            };
            // light reaches into the corners that the plate leaves free
            foreach (var side in Pieces.Sides)
                yield return new GlowLayer
                {
                    Size = [166, 48],
                    Turn = side * 45,
                    Fill = ground.Tones(0.62f),
                    Focus = 0.7f,
                };
        }
        // Starts 3 further in than the ring, which is 7.5 wide, so the ground's edge ends hidden
        // under the frame with no gap between them.
        yield return new ClipLayer
        {
            Contour = contour,
            Radius = radius - 2,
            Inset = inset + 3,
            Layers =
            [
                new BoxLayer
                {
                    Fill = ground.Tones(0.8f, 0.46f, 0.14f),
                    Radial = true,
                    Radius = 0,
                },
                .. DrawPattern(),
            ],
        };
        yield return new RingLayer
        {
            Contour = contour,
            Radius = radius,
            Inset = inset,
            Width = 7.5f,
            Material = frame,
            Shadow = 2,
        };
    }

    private IEnumerable<Layer> DrawPattern() =>
        Pattern switch
        {
            Pattern.Rays => [new RaysLayer { Alpha = 0.35f, Inset = -30 }],
            Pattern.Rings => Enumerable
                .Range(0, 6)
                .Select(i => new BoxLayer
                {
                    Contour = Contour.Oval,
                    Inset = i * 11 - 16,
                    Line = "#ffffff28",
                    LineWidth = 4,
                }),
            Pattern.Lattice => from i in Enumerable.Range(-6, 13)
            from side in Pieces.Sides
            select new BoxLayer
            {
                // Places run from -120 to 120 in steps of 20, 13 for each slant; the bars
                // overshoot the plate and rely on the clip in Draw.
                At = [i * 20, 0],
                Size = [2, 200],
                Turn = side * 45,
                Fill = "#ffffff30",
            },
            _ => [],
        };
}
