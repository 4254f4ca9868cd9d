using System.Collections;
using Engine;

namespace Game32;

/// <summary>Motions that count thirtieths of a second.</summary>
public static class FlopAni
{
    private const float flopSpeed = 60;
    private const float jumpSpeed1 = 20;
    private const float jumpSpeed2 = 10;

    /// <summary>Falls from where it is to the height of its parent, and bounces twice.</summary>
    public static IEnumerator Drop(Node node)
    {
        var y = node.LocalPosition.Y;
        for (; y > 0; y -= flopSpeed)
            yield return Place();
        y = 0;
        for (var step = 0; step < 5; step++, y += jumpSpeed1)
            yield return Place();
        for (; y > 0; y -= jumpSpeed1)
            yield return Place();
        for (var step = 0; step < 3; step++, y += jumpSpeed2 / 2)
            yield return Place();
        for (; y > 0; y -= jumpSpeed2)
            yield return Place();
        y = 0;
        yield return Place();

        IEnumerator Place()
        {
            node.LocalPosition = node.LocalPosition with { Y = y };
            return Tick();
        }
    }

    /// <summary>Grows to a size by a tenth in each step, and shrinks back to its own if it went beyond.</summary>
    public static IEnumerator Grow(Node node, float most = 1)
    {
        for (var size = 0f; size < most; size += 0.1f)
            yield return Resize(size);
        for (var size = most; size > 1; size -= 0.07f)
            yield return Resize(size);
        yield return Resize(1);

        IEnumerator Resize(float size)
        {
            node.LocalScale = new(size, size, 1);
            return Tick();
        }
    }

    private static IEnumerator Tick() => Wait.Frames(Time.Rate / 30);
}
