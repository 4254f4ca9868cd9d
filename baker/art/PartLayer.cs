using Engine;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Layers that belong together: in a composed figure, a part that moves by itself.</summary>
internal sealed class PartLayer : Layer
{
    public required Layer[] Layers { get; init; }

    /// <summary>What clips call it. Without a name it does not move.</summary>
    public string Name { get; init; } = "";

    /// <summary>Where it hangs on the figure, in the square of 100 that paths are written for.</summary>
    public float[] Joint { get; init; } = [50, 50];

    /// <summary>Degrees clockwise and back, with each breath.</summary>
    public float Sway { get; init; } = 2;

    /// <summary>Degrees clockwise when the figure strikes, cheers or wins.</summary>
    public float Swing { get; init; }

    /// <summary>How often it sways in a breath: a wing beats faster than a chest.</summary>
    public int Beats { get; init; } = 1;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        foreach (var layer in Layers)
            layer.Paint(canvas, box, easel);
    }

    /// <param name="x">Of the joint in the whole picture, as a <see cref="SpriteJoint"/> has it.</param>
    /// <param name="y">Likewise.</param>
    public SpriteJoint JointAt(float x, float y) => new(Name, x, y, Sway, Swing, Beats);
}
