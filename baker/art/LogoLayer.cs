using SkiaSharp;

namespace Baker.Art;

/// <summary>How a game writes its name: three reliefs, one on the other.</summary>
internal sealed record Logo
{
    public Face Face { get; init; } = Face.Serif;

    public Material Fill { get; init; } = "gold";

    /// <summary>Taken dark, so that the letters stand off it.</summary>
    public Material Rim { get; init; } = "ruby";

    public Material Edge { get; init; } = "gold";

    /// <inheritdoc cref="TextLayer.Arch"/>
    public float Arch { get; init; }

    /// <inheritdoc cref="TextLayer.Slant"/>
    public float Slant { get; init; }
}

/// <summary>Words in the manner of a game's logo.</summary>
internal sealed class LogoLayer : Layer
{
    public required string Text { get; init; }

    public float Height { get; init; } = 64;

    public Logo Style { get; init; } = new();

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel) =>
        new TextLayer
        {
            Text = Text,
            Height = Height,
            Face = Style.Face,
            Arch = Style.Arch,
            Slant = Style.Slant,
            Material = Style.Fill,
            Light = 0.7f,
            Bevel = Height * 0.035f,
            Chisel = Style.Face is not (Face.Round or Face.Comic or Face.Plump or Face.Script),
            Rims = [new(Style.Rim, Height * 0.08f, Light: 0.07f), new(Style.Edge, Height * 0.05f, Light: 0.6f)],
            Shadow = Height * 0.07f,
        }.Paint(canvas, box, easel);
}
