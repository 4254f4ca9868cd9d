using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Motions that a routine waits for; they stop with it.</summary>
public static class Moves
{
    /// <param name="show">Gets the share of the way, last of all exactly 1.</param>
    public static IEnumerator Over(float seconds, Action<float> show, Ease ease = Ease.Linear)
    {
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            show(ease.At(time / seconds));
            yield return null;
        }
        show(1);
    }

    /// <summary>From where it is to a place, along an arc of this height.</summary>
    public static IEnumerator FlyTo(this Node node, Vector2 place, float seconds, float arc = 0)
    {
        var from = node.LocalPosition;
        return Over(
            seconds,
            t => node.LocalPosition = Vector3.Lerp(from, new(place, 0), t) + new Vector3(0, arc * 4 * t * (1 - t), 0),
            Ease.InOutSine
        );
    }

    /// <summary>Shakes, and stands upright again.</summary>
    public static IEnumerator Rattle(this Node node, float degrees, float seconds) =>
        Over(seconds, t => node.LocalAngle = t < 1 ? degrees * MathF.Sin(t * seconds * 38) : 0);
}
