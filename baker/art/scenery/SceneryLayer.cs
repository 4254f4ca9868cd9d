using SkiaSharp;

namespace Baker.Art;

internal enum SceneryKind
{
    Ridges,
    Peaks,
    Hills,
    Dunes,
    Mesas,
    Skyline,
    City,
    Forest,
    Waves,
    Underwater,
    Clouds,
    Space,
    Cave,
    Falls,
    Papercut,
    Stadium,

    /// <summary>A terrace, open to the sky; it and all that follow are built by <see cref="Interior"/>.</summary>
    Pillars,
    Curtains,
    Room,
    Vault,
    Arcade,
}

/// <summary>
/// A place in depth, lit by one light. Its own lengths are measured from the middle, right and down, for a picture 720 high.
/// </summary>
internal sealed class SceneryLayer : Layer
{
    public SceneryKind Kind { get; init; }

    /// <summary>Outdoors: what stands behind what, from far to near, in place of what the kind has.</summary>
    public Terrain[]? Planes { get; init; }

    /// <summary>From the top to the horizon; indoors, the wall.</summary>
    public required Colours Sky { get; init; }

    /// <summary>The colour of the light.</summary>
    public Colours Glow { get; init; } = "#ffe0a0";

    /// <summary>What things fade to as they come nearer.</summary>
    public Colours Near { get; init; } = "#0c0614";

    /// <summary>Where the light comes from.</summary>
    public float[] Sun { get; init; } = [-500, -130];

    /// <summary>The radius of a disc at the light's place.</summary>
    public float Moon { get; init; }

    public int Stars { get; init; }

    /// <summary>How much of the sky is clouded, from 0 to 1.</summary>
    public float Clouds { get; init; } = 0.5f;

    public Colours? Aurora { get; init; }

    /// <summary>Silhouettes, in turn: the houses of a skyline, the trees of a forest, the pattern of a wall.</summary>
    public string[] Shapes { get; init; } = [];

    /// <summary>What pillars, curtains and walls are made of.</summary>
    public Material? Walls { get; init; }

    /// <summary>Where torches hang in a vault; on both sides of the board if left out.</summary>
    public float[]? Torches { get; init; }

    public Prop[] Props { get; init; } = [];

    /// <summary>Whatever else belongs to the place; it lies in the same light.</summary>
    public Layer[] Layers { get; init; } = [];

    /// <summary>Another number gives other mountains. A theme takes one from its name.</summary>
    public int Seed { get; set; }

    /// <summary>Units of the sprite to one of the scenery; without it, 720 fill the box's height.</summary>
    public float? Zoom { get; set; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var zoom = Zoom ?? box.Height / 720;
        canvas.ClipRect(box);
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(zoom);
        var (right, bottom) = (box.Width / zoom / 2, box.Height / zoom / 2);
        var stage = new Stage(this, canvas, new(-right, -bottom, right, bottom), easel);

        if (Kind >= SceneryKind.Pillars)
            new Interior(stage).Draw();
        else if (Kind == SceneryKind.Falls)
            new Falls(stage).Draw();
        else if (Kind == SceneryKind.Papercut)
            new Papercut(stage).Draw();
        else
        {
            new Heavens(stage).Draw();
            new Landscape(stage).Draw();
        }
        stage.Add(Layers);
        foreach (var prop in Props)
            prop.Draw(stage);
        stage.DrawAir();
    }
}
