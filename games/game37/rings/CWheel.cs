using System.Collections;
using Engine;

namespace Game37;

/// <summary>The eye in the middle, which turns with the rings and swings back a little at the end.</summary>
public sealed class CWheel(Node eye)
{
    private const float TopSpeed = 10;
    private const float LastSpeed = 1;

    public IEnumerator Turn(Func<bool> isStop)
    {
        var speed = 0f;
        while (!isStop())
            yield return Turn(speed = Math.Min(speed + 0.25f, TopSpeed));
        for (; speed > 0.5f; speed -= 0.15f)
            yield return Turn(speed);
        for (var frame = 0; frame < 12; frame++)
            yield return Turn(frame < 7 ? LastSpeed : -4);
    }

    private object? Turn(float speed)
    {
        eye.LocalAngle = (eye.LocalAngle - speed) % 360;
        return null;
    }
}
