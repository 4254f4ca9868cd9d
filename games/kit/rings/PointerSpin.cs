using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>
/// A pointer or wheel that speeds up, turns at its top speed, brakes and swings out on its goal, frame by frame. Angles
/// are degrees. For a turn along a curve there is <c>RouletteAni</c>.
/// </summary>
/// <example><c>yield return new PointerSpin().Run(from, goal, angle => pin.LocalAngle = angle);</c></example>
public sealed record PointerSpin
{
    /// <summary>Below which a swing is over.</summary>
    private const float Stillness = 0.1f;

    /// <summary>Below which nobody doubts any more where the pointer stands.</summary>
    private const float Calm = 0.25f;

    /// <summary>The speed grows by this factor each frame until it is at its top.</summary>
    public float SpeedUp { get; init; } = 1.2f;

    public float TopSpeed { get; init; } = 45;

    /// <summary>In which it speeds up and runs, before it brakes.</summary>
    public int Frames { get; init; } = 60;

    /// <summary>The way on which it brakes has at least so many turns, and up to <see cref="MoreTurns"/> more.</summary>
    public int Turns { get; init; } = 2;

    public int MoreTurns { get; init; } = 4;

    /// <summary>Otherwise it runs at its top speed until it is there, and only swings.</summary>
    public bool Brakes { get; init; } = true;

    /// <summary>The share of the swing that is left after each frame.</summary>
    public float Damping { get; init; } = 0.9f;

    /// <param name="turn">Told the angle in each frame. It only grows, until the pointer swings.</param>
    /// <param name="arrived">The pointer has reached its goal, and begins to swing.</param>
    /// <param name="calmed">It hardly swings any more.</param>
    public IEnumerator Run(float from, float goal, Action<float> turn, Action? arrived = null, Action? calmed = null)
    {
        var (angle, speed) = (from, 1f);
        for (var frame = 1; frame <= Frames; frame++)
        {
            speed = Math.Min(speed * SpeedUp, TopSpeed);
            turn(angle += speed);
            yield return null;
        }
        var way = ((goal - angle) % 360 + 360) % 360 + 360 * Maths.RandomInt(Turns, Turns + MoreTurns + 1);
        var end = angle + way;
        // a little less than needed, so that it arrives with some speed to swing with
        var brake = Brakes ? speed / (2 + 2 * way / speed) : 0;
        while (angle + (speed -= brake) < end && speed > 0)
        {
            turn(angle += speed);
            yield return null;
        }
        arrived?.Invoke();
        for (var (swing, phase) = (speed * Damping, 1); swing >= Stillness; swing *= Damping, phase++)
        {
            if (swing < Calm)
                TellOnce(ref calmed);
            turn(end + swing * MathF.Cos(phase));
            yield return null;
        }
        TellOnce(ref calmed);
        turn(end);

        static void TellOnce(ref Action? waiting)
        {
            waiting?.Invoke();
            waiting = null;
        }
    }
}
