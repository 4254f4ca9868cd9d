using System.Numerics;

namespace Games.Kit;

/// <summary>Places on an ellipse in even steps. Even angles would crowd at its narrow ends.</summary>
public sealed class Ellipse
{
    private const int Steps = 720;

    private readonly Vector2 radii;

    /// <summary>The way from the top to each angle.</summary>
    private readonly float[] walked = new float[Steps + 1];

    public Ellipse(float wide, float high)
    {
        radii = new(wide, high);
        for (var i = 1; i <= Steps; i++)
            walked[i] = walked[i - 1] + Vector2.Distance(AtAngle(i - 1), AtAngle(i));
    }

    /// <param name="turns">Clockwise from the top: 0.5 is the bottom, 1 the top again.</param>
    public Vector2 At(float turns)
    {
        var goal = (turns - MathF.Floor(turns)) * walked[^1];
        var next = Array.BinarySearch(walked, goal);
        if (next < 0)
            next = ~next;
        if (next == 0)
            return AtAngle(0);
        var rest = (goal - walked[next - 1]) / (walked[next] - walked[next - 1]);
        return AtAngle(next - 1 + rest);
    }

    /// <summary>How near a place is to the viewer, when the ellipse is a circle that lies on the ground: 0 is far, 1 near.</summary>
    public float NearnessOf(Vector2 place) => 0.5f - place.Y / radii.Y / 2;

    private Vector2 AtAngle(float step)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / Steps);
        return new(radii.X * sin, radii.Y * cos);
    }
}
