using System.Collections;
using System.Numerics;
using Engine;

namespace Game70;

/// <summary>
/// The older form of a counted win, whose steps depend on how many digits it has. A scene may use it in place of the
/// number that follows a curve.
/// </summary>
/// <param name="number">Its node is moved and scaled.</param>
public sealed class DigitRunScore(AbstractSpriteNumber number, Node endPoint)
{
    private const int DelayFrames = 5;

    /// <summary>Shares of what is left, for targets of three digits and more: while that is as long as the target, and after.</summary>
    private static readonly (float Long, float Shorter)[] Factors =
    [
        (0.07f, 0),
        (0.04f, 0.006f),
        (0.04f, 0.01f),
        (0.06f, 0.015f),
        (0.06f, 0.018f),
    ];

    /// <summary>What is shown after 0, frame by frame. Targets of more than seven digits count like those of seven.</summary>
    public static IEnumerable<long> Values(long target)
    {
        var digits = Math.Min(7, $"{target}".Length);
        for (var (left, frame) = (target, 1); left > 0; frame++)
            yield return target - (left -= Math.Min(left, Step(digits, left, frame)));
    }

    public IEnumerator StartShow(long target)
    {
        yield return Wait.Frames(DelayFrames);
        number.Alpha = 1;
        foreach (var value in Values(target).Prepend(0))
        {
            number.SetNumber(value);
            yield return null;
        }
    }

    /// <summary>It swells, shrinks on its way to the end point, and is hidden at its old place.</summary>
    public IEnumerator SetScoreMove()
    {
        var node = number.Node;
        var (home, size) = (node.LocalPosition, node.LocalScale);
        for (var frame = 1; frame < 15; frame++)
        {
            node.LocalScale *= frame < 5 ? new Vector3(1.1f, 1.1f, 1) : new(0.75f, 0.75f, 1);
            if (frame >= 5)
                (node.LocalPosition, number.Alpha) = (
                    Maths.MoveTowards(node.LocalPosition, endPoint.LocalPosition, frame * frame),
                    number.Alpha * 0.9f
                );
            yield return null;
        }
        (number.Alpha, node.LocalPosition, node.LocalScale) = (0, home, size);
    }

    private static long Step(int digits, long left, int frame) =>
        (digits, left) switch
        {
            (1, _) => 1,
            (2, _) => Math.Max(1, left / 10),
            (3, <= 100) => left > 10 ? left / 10 : left,
            (_, <= 100) => left > 50 ? left / 2 : left,
            _ => (long)(
                left
                * (left > Math.Pow(10, digits - 1) ? Factors[digits - 3].Long : Factors[digits - 3].Shorter)
                * frame
            ),
        };
}
