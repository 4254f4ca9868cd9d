/// <summary>Time that is added up frame by frame.</summary>
public static class FrameTime
{
    // the sum is made of binary fractions, and half a millisecond is never a frame
    private const float Slack = 0.0005f;

    /// <summary>Whether the sum has come to so many seconds.</summary>
    public static bool HasReached(float time, float seconds) => time >= seconds - Slack;
}
