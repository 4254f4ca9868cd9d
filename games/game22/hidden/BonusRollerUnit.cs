using System.Numerics;
using Engine;

namespace Game22;

/// <summary>A stone wheel with six sides, numbered 1 to 6, that turns about its own axle.</summary>
public sealed class BonusRollerUnit : Widget
{
    private const int Sides = 6;
    private const float m_Speed = 24;
    private const int WindUpFrames = 10;
    private const int StopFrames = 50;
    private const int SettleFrames = 12;

    private float m_Anguler = 360;

    // set by the scene

    public Atlas Art { get; set; } = null!;

    /// <summary>The wheel has been told where to stop.</summary>
    public bool IsStopping { get; set; }

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(Width, Height * 1.3f));

    /// <summary>Swings back, spins, and comes to rest on a number in so many frames after it is told to stop.</summary>
    /// <param name="wound">It begins to spin.</param>
    /// <param name="stopped">The number is there; the wheel still swings.</param>
    public System.Collections.IEnumerator Turn(int number, Action wound, Action stopped)
    {
        IsStopping = false;
        yield return Motions.OverFrames(WindUpFrames, _ => m_Anguler = (m_Anguler + 358) % 360);
        wound();
        while (!IsStopping)
        {
            m_Anguler = (m_Anguler + m_Speed) % 360;
            yield return null;
        }
        var (from, goal) = (m_Anguler, AngleOf(number) + 720);
        yield return Motions.OverFrames(StopFrames, share => m_Anguler = Maths.Lerp(from, goal, share) % 360);
        stopped();
        yield return Motions.OverFrames(
            SettleFrames,
            share => m_Anguler = goal % 360 + 5 * MathF.Sin(share * MathF.Tau) * (1 - share)
        );
    }

    protected override void Paint(Painter painter)
    {
        // a wheel seen from the side: only what faces the player
        var radius = Height / 2f / MathF.Cos(MathF.PI / Sides);
        for (var number = 1; number <= Sides; number++)
        {
            var turn = float.DegreesToRadians(m_Anguler - AngleOf(number));
            if (MathF.Cos(turn) <= 0)
                continue;
            var picture = Art.Need($"number_{number}")!;
            var (upper, lower) = (Edge(turn + MathF.PI / Sides), Edge(turn - MathF.PI / Sides));
            var light = 0.25f + 0.85f * MathF.Pow(MathF.Cos(turn - 0.35f), 2);
            var color = new Color(light, light, light);
            ReadOnlySpan<MeshVertex> corners =
            [
                new(new(-upper.Half, upper.Y), new(picture.Uv.X, picture.Uv.MaxY), color),
                new(new(upper.Half, upper.Y), new(picture.Uv.MaxX, picture.Uv.MaxY), color),
                new(new(lower.Half, lower.Y), new(picture.Uv.MaxX, picture.Uv.Y), color),
                new(new(-lower.Half, lower.Y), new(picture.Uv.X, picture.Uv.Y), color),
            ];
            painter.Mesh(picture.Texture, corners, [0, 3, 2, 0, 2, 1]);
        }

        // what is nearer is wider
        (float Y, float Half) Edge(float turn) =>
            (radius * MathF.Sin(turn), Width / 2f * (0.86f + 0.14f * MathF.Cos(turn)));
    }

    private static float AngleOf(int number) => 20 + 60 * (number - 1);
}
